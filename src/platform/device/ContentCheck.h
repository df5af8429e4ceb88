#pragma once

class Driver;

// Loads everything that is installed, folder by folder, and tells what is broken. True when nothing is.
bool checkContent(Driver& driver);

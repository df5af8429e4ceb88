#pragma once
#include <string>
#include <vector>

#include "platform/data/Value.h"

class Driver;

// The new rows of one class that the game has sent to the backend, oldest first.
std::vector<Value> sentRows(Driver& driver, const std::string& className);

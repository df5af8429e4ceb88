#pragma once
#include <string_view>

// One line for developers, never shown to players; no keys, ids or addresses of the build.
void logLine(std::string_view line);

// The same for what goes as it should. Silent unless asked for: a player's terminal tells only of trouble.
void logStep(std::string_view line);
void showLoggedSteps(bool areShown);

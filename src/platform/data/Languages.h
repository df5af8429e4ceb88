#pragma once
#include <string>
#include <vector>

// The tags that the player's system prefers, best first, such as "pt-BR". May be empty.
std::vector<std::string> languages();
void setLanguages(std::vector<std::string> tags);  // tests; an empty list asks the system again

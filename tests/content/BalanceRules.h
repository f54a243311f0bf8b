#pragma once

#include "data/tables/DataStorage.h"

#include <string>
#include <vector>

// Checks the assumptions that the game makes about its tables. Each entry names the row and the broken rule:
//
//     Crane Rate 3: a price must have at most three figures
std::vector<std::string> BrokenRules(const Corvane::DataStorage& balancing);

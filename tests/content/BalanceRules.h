#pragma once

#include "data/tables/DataStorage.h"

#include <string>
#include <vector>

// What the game relies on in its numbers. Each entry names the row and the rule that it breaks:
//
//     Crane Rate 3: a price has at most three figures
std::vector<std::string> BrokenRules(const Corvane::DataStorage& balancing);

#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <string>
#include <vector>

namespace Corvane {

// Puts the texts of these nodes in place of their names: "{price}". What has no node, or one without a text,
// stays as it is written.
std::string WithSubstitutions(const std::string& text, const std::vector<Ref<UiDataStorageNode>>& nodes);

}  // namespace Corvane

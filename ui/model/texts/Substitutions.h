#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <string>
#include <vector>

namespace Corvane {

// Replaces names such as "{price}" with the texts of these nodes. Names without a node, or whose node has no
// text, are kept.
std::string ProcessSubstitutions(const std::string& text, const std::vector<Ref<UiDataStorageNode>>& nodes);

// The same, one name after the other, so that the text of a node may contain later names.
std::string ProcessSubstitutionsInTurn(const std::string& text,
                                       const std::vector<Ref<UiDataStorageNode>>& nodes);

// Removes the nodes that have no text, and reports each as an error.
void DropUnsuitable(std::vector<Ref<UiDataStorageNode>>& nodes);

}  // namespace Corvane

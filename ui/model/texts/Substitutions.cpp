/*
 * Fills names in braces with texts from a list of nodes. ProcessSubstitutions builds its result in
 * one pass and does not look into inserted texts. ProcessSubstitutionsInTurn walks the original
 * text but replaces in a copy, so a later name can also change what an earlier one inserted. Both
 * expect a list of substitutions, from which DropUnsuitable removes nodes of other kinds.
 */
#include "ui/model/texts/Substitutions.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/classes/Classes.h"
#include "engine/running/Runtime.h"
#include "ui/model/texts/IUiDataStorageTextSubstitution.h"

#include <fmt/format.h>

#include <string_view>

namespace Corvane {
namespace {

const IUiDataStorageTextSubstitution* FindSubstitution(const std::vector<Ref<UiDataStorageNode>>& nodes,
                                                       std::string_view identifier) {
    for (const Ref<UiDataStorageNode>& node : nodes) {
        // The cast to a reference throws std::bad_cast for a node of another kind. If two nodes
        // share an identifier, the first one wins.
        const auto& substitution = dynamic_cast<const IUiDataStorageTextSubstitution&>(*node);
        if (substitution.SubstitutionIdentifier() == identifier)
            return &substitution;
    }
    return nullptr;
}

}  // namespace

std::string ProcessSubstitutions(const std::string& text, const std::vector<Ref<UiDataStorageNode>>& nodes) {
    std::string shown;
    std::size_t from = 0;
    for (;;) {
        const std::size_t open = text.find('{', from);
        const std::size_t close = open == std::string::npos ? open : text.find('}', open);
        // Without a complete pair of braces the rest is copied as it is. A from of 0 means that no
        // pair has been handled yet, since it otherwise lies behind a '}'.
        if (close == std::string::npos)
            return from == 0 ? text : shown + text.substr(from);
        shown += text.substr(from, open - from);
        const auto* found =
            FindSubstitution(nodes, std::string_view(text).substr(open + 1, close - open - 1));
        if (found && found->Assigned()) {
            shown += found->Format(found->AssignedText());
        } else {
            // Copies the name with its braces, so an unknown or unassigned one stays visible.
            shown += text.substr(open, close + 1 - open);
        }
        from = close + 1;
    }
}

std::string ProcessSubstitutionsInTurn(const std::string& text,
                                       const std::vector<Ref<UiDataStorageNode>>& nodes) {
    std::string shown = text;
    std::size_t close = 0;
    for (;;) {
        // Searches text and not shown, so a name that occurs only in an inserted text stays: "{a}"
        // with "{b}" as the text of a gives "{b}".
        const std::size_t open = text.find('{', close);
        close = text.find('}', open);
        if (open == std::string::npos || close == std::string::npos)
            return shown;
        // A view into text, which does not change, so it stays valid while shown is moved and
        // replaced.
        const std::string_view name = std::string_view(text).substr(open, close + 1 - open);
        const auto* found = FindSubstitution(nodes, name.substr(1, name.size() - 2));
        if (found && found->Assigned())
            shown = Replaced(std::move(shown), name, found->Format(found->AssignedText()));
    }
}

void DropUnsuitable(std::vector<Ref<UiDataStorageNode>>& nodes) {
    std::erase_if(nodes, [](const Ref<UiDataStorageNode>& node) {
        if (!node || dynamic_cast<const IUiDataStorageTextSubstitution*>(node.Get()))
            return false;
        const InvalidCast error(fmt::format("\"{}\" is a {}, which cannot be part of a text",
                                            node->ObjectName(), node->GetClass().Name()));
        // Reported instead of thrown, so that the remaining nodes are still checked.
        Current().Report(std::make_exception_ptr(error), node.Get());
        return true;
    });
}

}  // namespace Corvane

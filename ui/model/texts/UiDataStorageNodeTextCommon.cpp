/*
 * Composes the final text of a node: substitutions first, then prefix and suffix. Loading gathers
 * the substitutions into one list beforehand.
 */
#include "ui/model/texts/UiDataStorageNodeTextCommon.h"

#include "ui/model/texts/Substitutions.h"
#include "ui/model/texts/UiDataStorageNodeLocalisationValue.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"

namespace Corvane {

void UiDataStorageNodeTextCommon::AfterLoading() {
    UiDataStorageNode::AfterLoading();
    const auto merge = [this](auto& older) {
        substitutionList.insert(substitutionList.end(), older.begin(), older.end());
        // Emptied so that a second pass would not add the same entries again.
        older.clear();
    };
    merge(substitutionTextList);
    merge(substitutionStringList);
    merge(substitutionLocalisationList);
    DropUnsuitable(substitutionList);
}

std::string UiDataStorageNodeTextCommon::Formatted(const std::string& text) const {
    // While this is set, Format returns its input unchanged, which ends a cycle of texts that
    // contain each other.
    isBeingFormatted = true;
    struct Ends {
        bool& isGoingOn;
        // A destructor resets the flag even if FormatText throws.
        ~Ends() { isGoingOn = false; }
    } const ends{isBeingFormatted};
    return FormatText(text);
}

std::string UiDataStorageNodeTextCommon::FormatText(const std::string& text) const {
    std::string shown = ProcessSubstitutions(text, substitutionList);
    if (prefix.Assigned())
        shown = prefix.Value() + shown;
    if (suffix.Assigned())
        shown += suffix.Value();
    return shown;
}

}  // namespace Corvane

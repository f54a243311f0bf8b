#pragma once

#include "ui/model/nodes/DataValue.h"
#include "ui/model/texts/FontStyle.h"
#include "ui/model/texts/IUiDataStorageTextSubstitution.h"

#include <string>
#include <vector>

namespace Corvane {

class UiDataStorageNodeLocalisationValue;
class UiDataStorageNodeStringValue;

// What all texts have in common: their look, and how they are put together. "{name}" in a text stands for the
// text of the substitution that has this name.
class UiDataStorageNodeTextCommon : public UiDataStorageNode, public IUiDataStorageTextSubstitution {
public:
    StringValue prefix, suffix;
    ColourValue colour;
    FontValue font, proFont;
    FontStyleValue fontStyle, proFontStyle;
    FloatValue fontSize, fontScale;

    // The text stands alone, as it was written: "MAX" in place of a price.
    void SetBypassFormatting(bool bypass) { bypassFormatting = bypass; }

    std::string SubstitutionIdentifier() const override { return Identifier(); }
    std::string Format(const std::string& text) const final {
        return bypassFormatting || isBeingFormatted ? text : Formatted(text);
    }

protected:
    virtual std::string FormatText(const std::string& text) const;
    bool BypassFormatting() const { return bypassFormatting; }

    void AfterLoading() override;

private:
    FIELDS(UiDataStorageNode, prefix, suffix, colour, font, proFont, fontStyle, proFontStyle, fontSize,
           fontScale, substitutionList, substitutionTextList, substitutionStringList,
           substitutionLocalisationList, bypassFormatting)

    std::string Formatted(const std::string& text) const;

    std::vector<Ref<UiDataStorageNode>> substitutionList;
    // Older forms of the same, which are added to it.
    std::vector<Ref<UiDataStorageNodeTextCommon>> substitutionTextList;
    std::vector<Ref<UiDataStorageNodeStringValue>> substitutionStringList;
    std::vector<Ref<UiDataStorageNodeLocalisationValue>> substitutionLocalisationList;
    bool bypassFormatting = false;
    mutable bool isBeingFormatted = false;  // a text inside itself stays as it is written
};

}  // namespace Corvane

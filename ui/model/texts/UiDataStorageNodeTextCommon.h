#pragma once

#include "ui/model/nodes/DataValue.h"
#include "ui/model/texts/FontStyle.h"
#include "ui/model/texts/IUiDataStorageTextSubstitution.h"

#include <string>
#include <vector>

namespace Corvane {

class UiDataStorageNodeLocalisationValue;
class UiDataStorageNodeStringValue;

// The common part of all texts: their look and composition. "{name}" is replaced by the text of the
// substitution with this name.
class UiDataStorageNodeTextCommon : public UiDataStorageNode, public IUiDataStorageTextSubstitution {
public:
    StringValue prefix, suffix;
    ColourValue colour;
    FontValue font, proFont;
    FontStyleValue fontStyle, proFontStyle;
    FloatValue fontSize, fontScale;

    // Displays the text without prefix, suffix and format: "MAX" instead of a price.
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
    // An older form of the list above; both are used.
    std::vector<Ref<UiDataStorageNodeTextCommon>> substitutionTextList;
    std::vector<Ref<UiDataStorageNodeStringValue>> substitutionStringList;
    std::vector<Ref<UiDataStorageNodeLocalisationValue>> substitutionLocalisationList;
    bool bypassFormatting = false;
    mutable bool isBeingFormatted = false;  // stops a text from being inserted into itself
};

}  // namespace Corvane

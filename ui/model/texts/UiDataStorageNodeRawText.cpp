/*
 * Produces the game's name and version as texts. Both nodes ignore the text handed to FormatText
 * and use their own, unless formatting is bypassed, when the text set by code is shown.
 */
#include "ui/model/texts/UiDataStorageNodeRawText.h"

#include "data/device/ApplicationHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"

namespace Corvane {

std::string UiDataStorageNodeApplicationNameText::AssignedText() const {
    return BypassFormatting() ? text.Value() : Current().GetDevice().productName;
}

std::string UiDataStorageNodeApplicationNameText::FormatText(const std::string&) const {
    return UiDataStorageNodeRawText::FormatText(AssignedText());
}

std::string UiDataStorageNodeVersionText::AssignedText() const {
    if (BypassFormatting())
        return text.Value();
    // The dot is added together with a suffix: "1.2" and "b" give "1.2.b", while no suffix leaves
    // "1.2".
    const std::string suffix = Suffix();
    return ApplicationHelper::BundleVersion() + (suffix.empty() ? "" : "." + suffix);
}

std::string UiDataStorageNodeVersionText::FormatText(const std::string&) const {
    return UiDataStorageNodeRawText::FormatText(AssignedText());
}

}  // namespace Corvane

#include "idle/reports/ReportEntry.h"

#include "engine/objects/Objects.h"

namespace Template {

void ReportEntry::Init(Value logType, const Ref<Texture>& tex, const std::string& label,
                       const Colour& bgColor, Clicked triggerCallback) {
    type = std::move(logType);
    Show(tex ? Sprite::Of(tex) : nullptr, label, bgColor, std::move(triggerCallback));
}

void ReportEntry::Init(LogLevel logType, const Ref<Sprite>& sprite, std::int32_t spriteIndex,
                       const std::string& label, const Colour& bgColor, Clicked triggerCallback) {
    type = static_cast<std::int32_t>(logType);
    m_SpriteIndex = spriteIndex;
    Show(sprite, label, bgColor, std::move(triggerCallback));
}

void ReportEntry::Show(const Ref<Sprite>& sprite, const std::string& label, const Colour& bgColor,
                       Clicked triggerCallback) {
    if (m_BGImage)
        m_BGImage->SetColour(bgColor);
    m_IconImage->GetSceneObject().SetActive(static_cast<bool>(sprite));
    if (sprite)
        m_IconImage->SetSprite(sprite);
    m_LabelRichText->SetText(label);
    m_ClickedCallback = std::move(triggerCallback);
}

void ReportEntry::OnPointerClick(PointerData&) {
    if (const Clicked clicked = m_ClickedCallback)  // copied, since the callback may reinitialise the row
        clicked(*this);
}

}  // namespace Template

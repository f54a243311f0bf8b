#pragma once

#include "core/EngineBehaviour.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/classes/Value.h"
#include "engine/input/PointerHandlers.h"
#include "engine/system/Logger.h"

#include <functional>
#include <string>

namespace Template {

// A clickable row in a developer list: an icon, a text and a colour.
class ReportEntry : public EngineBehaviour, public PointerClickHandler {
public:
    using Clicked = std::function<void(ReportEntry& entry)>;

    Value type;  // used by the owner for sorting

    std::int32_t SpriteIndex() const { return m_SpriteIndex; }  // index in the owner's list of icons
    const std::string& Text() const { return m_LabelRichText->Text(); }

    // The icon is hidden without a texture.
    void Init(Value logType, const Ref<Texture>& tex, const std::string& label, const Colour& bgColor,
              Clicked triggerCallback = {});
    void Init(LogLevel logType, const Ref<Sprite>& sprite, std::int32_t spriteIndex, const std::string& label,
              const Colour& bgColor, Clicked triggerCallback = {});

    void OnPointerClick(PointerData& pointer) override;

private:
    FIELDS(EngineBehaviour, m_BGImage, m_IconImage, m_LabelRichText, m_ContentSizeFitter, m_FitToMin)

    void Show(const Ref<Sprite>& sprite, const std::string& label, const Colour& bgColor,
              Clicked triggerCallback);

    Ref<Image> m_BGImage;  // null: no background colour
    Ref<Image> m_IconImage;
    Ref<Label> m_LabelRichText;
    Ref<ContentFitter> m_ContentSizeFitter;
    bool m_FitToMin = false;
    Clicked m_ClickedCallback;
    std::int32_t m_SpriteIndex = 0;
};

}  // namespace Template

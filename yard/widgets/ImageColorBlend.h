#pragma once

#include "core/EngineBehaviour.h"
#include "yard/tools/ExtensionMethods.h"

namespace Engine {
class Image;
}

namespace Game {

// Sets an image to a blend of two colours.
class ImageColorBlend : public EngineBehaviour {
public:
    void ApplyBlend();

protected:
    void FieldsChanged() override;  // after a change by an author or an animation

private:
    FIELDS(EngineBehaviour, m_Image, m_BaseColor, m_BlendColor, m_BlendMode)
    CALLS(ApplyBlend)

    Ref<Image> m_Image;
    Colour m_BaseColor, m_BlendColor;
    ColorMode m_BlendMode = ColorMode::Replace;
};

}  // namespace Game

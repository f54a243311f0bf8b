/*
 * Recolours an image with a blend of a base colour and a second colour whenever a field changes.
 */
#include "yard/widgets/ImageColorBlend.h"

#include "engine/canvas/Image.h"
#include "engine/objects/SceneObject.h"

namespace Game {

void ImageColorBlend::ApplyBlend() {
    if (m_Image)
        m_Image->SetColour(ExtensionMethods::ProcessColor(m_BaseColor, m_BlendColor, m_BlendMode));
}

void ImageColorBlend::FieldsChanged() {
    if (!m_Image) {
        m_Image = GetSceneObject().Get<Image>();
        // Read only when the image is first found; reading it again would blend an already blended
        // colour.
        if (m_Image)
            m_BaseColor = m_Image->GetColour();
    }
    ApplyBlend();
}

}  // namespace Game

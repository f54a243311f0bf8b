/*
 * Blends two colours by the tween's factor and writes the result to the label, image, light and
 * renderers of the object. Each update first looks for the components whose references are still
 * empty, so those set in content are kept and one that is added later is picked up.
 */
#include "yard/tweens/TweenColor.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/objects/SceneObject.h"

namespace Game {

void TweenColor::FindTargets() {
    const SceneObject& object = GetSceneObject();
    if (!m_RichText)
        m_RichText = object.Get<Label>();
    if (!m_Image)
        m_Image = object.Get<Image>();
    if (!m_Light)
        m_Light = object.Get<Light>();
    if (!m_SpriteRenderer)
        m_SpriteRenderer = object.Get<SpriteRenderer>();
    if (!m_MeshRenderer)
        m_MeshRenderer = object.Get<Renderer>();
}

void TweenColor::UpdateTween() {
    FindTargets();
    // Factor() has already passed through the curve, so the blend itself is linear.
    const Colour colour = Lerp(m_StartColor, m_EndColor, Factor());
    if (m_RichText)
        m_RichText->SetColour(colour);
    if (m_Image)
        m_Image->SetColour(colour);
    if (m_Light)
        m_Light->SetColour(colour);
    if (m_SpriteRenderer)
        m_SpriteRenderer->SetColour(colour);
    if (m_MeshRenderer)
        m_MeshRenderer->SetColour(colour);
}

}  // namespace Game

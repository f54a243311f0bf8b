#include "yard/tweens/TweenColor.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/objects/SceneObject.h"

namespace Game {
namespace {

Engine::Colour Between(const Engine::Colour& from, const Engine::Colour& to, float factor) {
    const auto part = [factor](float a, float b) { return a + (b - a) * factor; };
    return {part(from.r, to.r), part(from.g, to.g), part(from.b, to.b), part(from.a, to.a)};
}

}  // namespace

void TweenColor::FindTargets() {
    const Engine::SceneObject& object = Holder();
    if (!m_RichText)
        m_RichText = object.Get<Engine::Label>();
    if (!m_Image)
        m_Image = object.Get<Engine::Image>();
    if (!m_Light)
        m_Light = object.Get<Engine::Light>();
    if (!m_SpriteRenderer)
        m_SpriteRenderer = object.Get<Engine::SpriteRenderer>();
    if (!m_MeshRenderer)
        m_MeshRenderer = object.Get<Engine::Renderer>();
}

void TweenColor::UpdateTween() {
    FindTargets();
    const Engine::Colour colour = Between(m_StartColor, m_EndColor, Factor());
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

#pragma once

#include "yard/tweens/Tweener.h"

namespace Engine {
class Image;
class Label;
class Light;
class Renderer;
class SpriteRenderer;
}  // namespace Engine

namespace Game {

// Colours everything on its object that has a colour.
class TweenColor : public Tweener {
public:
    const Engine::Colour& StartColor() const { return m_StartColor; }
    const Engine::Colour& EndColor() const { return m_EndColor; }
    void SetStartColor(const Engine::Colour& color) { m_StartColor = color; }
    void SetEndColor(const Engine::Colour& color) { m_EndColor = color; }

protected:
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartColor, m_EndColor, m_RichText, m_Image, m_SpriteRenderer, m_MeshRenderer, m_Light)
    void FindTargets();

    Engine::Colour m_StartColor;
    Engine::Colour m_EndColor{0.0f, 0.0f, 0.0f, 0.5f};
    // Looked for on the same object as long as they are none.
    Engine::Ref<Engine::Label> m_RichText;
    Engine::Ref<Engine::Image> m_Image;
    Engine::Ref<Engine::SpriteRenderer> m_SpriteRenderer;
    Engine::Ref<Engine::Renderer> m_MeshRenderer;
    Engine::Ref<Engine::Light> m_Light;
};

}  // namespace Game

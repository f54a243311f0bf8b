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

// Animates the colour of all components on its object that have one.
class TweenColor : public Tweener {
public:
    const Colour& StartColor() const { return m_StartColor; }
    const Colour& EndColor() const { return m_EndColor; }
    void SetStartColor(const Colour& color) { m_StartColor = color; }
    void SetEndColor(const Colour& color) { m_EndColor = color; }

protected:
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartColor, m_EndColor, m_RichText, m_Image, m_SpriteRenderer, m_MeshRenderer, m_Light)
    void FindTargets();

    Colour m_StartColor;
    Colour m_EndColor{0.0f, 0.0f, 0.0f, 0.5f};
    // If none are set, they are searched for on the same object.
    Ref<Label> m_RichText;
    Ref<Image> m_Image;
    Ref<SpriteRenderer> m_SpriteRenderer;
    Ref<Renderer> m_MeshRenderer;
    Ref<Light> m_Light;
};

}  // namespace Game

#pragma once

#include "core/EngineBehaviour.h"

#include <vector>

namespace Engine {
class Canvas;
class HorizontalLayout;
class Sprite;
}  // namespace Engine

namespace Game {

class Tweener;
class UIProgressIcon;

// A row of progress icons, one for each unit of a batch.
class UIProgressCanvas : public EngineBehaviour {
public:
    void CreateIcons(const UIProgressIcon& icon, int quantity, const Ref<Sprite>& sprite,
                     const Colour& color);
    void Show();
    void Hide();

    // Returns true when that unit is complete, which hides its icon. Returns false for an unknown index.
    bool AddExtractProgress(int index, float progress);

private:
    FIELDS(EngineBehaviour, m_Canvas, m_IconGroup, m_TweenIn, m_TweenOut)
    NEEDS(m_Canvas, m_IconGroup)

    Ref<Canvas> m_Canvas;
    Ref<HorizontalLayout> m_IconGroup;
    Ref<Tweener> m_TweenIn, m_TweenOut;
    std::vector<Ref<UIProgressIcon>> m_ProgressIcons;
};

}  // namespace Game

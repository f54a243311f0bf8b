/*
 * Keeps a row of progress icons in step with a batch of units. CreateIcons rebuilds the row, and
 * the position of an icon in m_ProgressIcons is the index that AddExtractProgress expects. Show
 * and Hide act on the canvas as a whole.
 */
#include "yard/widgets/UIProgressCanvas.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/objects/Objects.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/tweens/Tweener.h"
#include "yard/widgets/UIProgressIcon.h"

namespace Game {

void UIProgressCanvas::CreateIcons(const UIProgressIcon& icon, int quantity, const Ref<Sprite>& sprite,
                                   const Colour& color) {
    // Removes everything under the group, so the references to the old icons are dropped with it.
    // A quantity of zero or less leaves the row empty.
    ExtensionMethods::DestroyChildren(m_IconGroup->GetTransform());
    m_ProgressIcons.clear();
    for (int unit = 0; unit < quantity; ++unit) {
        UIProgressIcon& copy = Copy(icon, &m_IconGroup->GetSceneObject());
        copy.GetTransform().SetLocalScale(Vector3(0.5f));
        copy.SetIcon(sprite);
        copy.SetFillColor(ExtensionMethods::ToAlpha(color, 1.0f));
        m_ProgressIcons.emplace_back(copy);
    }
}

void UIProgressCanvas::Show() {
    m_Canvas->GetSceneObject().SetActive(true);
}

void UIProgressCanvas::Hide() {
    // The opening tween is turned off so that it does not work against the closing one. The name
    // is qualified because Tweener has a Turn of its own, which hides the component's.
    if (m_TweenIn)
        m_TweenIn->Component::Turn(false);
    // Without a closing tween the canvas disappears at once; otherwise it stays active here while
    // the tween plays.
    if (!m_TweenOut)
        return m_Canvas->GetSceneObject().SetActive(false);
    m_TweenOut->Component::Turn(true);
    m_TweenOut->ResetToStart();
    m_TweenOut->Play();
}

bool UIProgressCanvas::AddExtractProgress(int index, float progress) {
    if (index < 0 || index >= static_cast<int>(m_ProgressIcons.size()))
        return false;
    UIProgressIcon& icon = *m_ProgressIcons[static_cast<std::size_t>(index)];
    // The fill stops at 1, so surplus progress is not passed on to the next unit.
    icon.AddFill(progress);
    const bool isDone = icon.Fill() >= 1.0f;
    if (isDone)
        icon.Hide();
    return isDone;
}

}  // namespace Game

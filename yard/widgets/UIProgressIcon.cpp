/*
 * Shows the progress, picture and quantity of a piece of work on optional images. The fill is
 * stored here as well as in the image, so progress is tracked without one. All changes of the fill
 * go through SetFill, and AddProgress and SetProgress add the check for completion.
 */
#include "yard/widgets/UIProgressIcon.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/objects/Objects.h"
#include "idle/items/PartData.h"
#include "yard/tools/ExtensionMethods.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

void UIProgressIcon::Init(const PartData& part, int qty, bool reset) {
    SetFillColor(ExtensionMethods::ToAlpha(part.progressColor, 1.0f));
    SetBackgroundColor(ExtensionMethods::ToAlpha(part.iconBackgroundColor, 1.0f));
    SetIcon(part.icon);
    m_Qty = qty;
    // Three units show "x3"; a single one clears the text.
    if (m_QtyLabel)
        m_QtyLabel->SetText(qty >= 2 ? fmt::format("x{0}", qty) : "");
    if (reset)
        ResetFill();
    // Starts at zero size, from which the opening animation enlarges it.
    GetTransform().SetLocalScale(Vector3(0.0f));
}

bool UIProgressIcon::AddProgress(float progress) {
    AddFill(progress);
    const bool isDone = Fill() >= 1.0f;
    // Hide is virtual, so a derived icon can leave in its own way. With several units the icon
    // stays full until its fill is reset; the quantity is not counted down here.
    if (isDone && m_Qty < 2)
        Hide();
    return isDone;
}

bool UIProgressIcon::SetProgress(float progress) {
    SetFill(progress);
    // Adding nothing reuses the check for completion and the hiding.
    return AddProgress(0.0f);
}

void UIProgressIcon::Hide() {
    GetSceneObject().SetActive(false);
}

void UIProgressIcon::SetFill(float amount) {
    // The limits make the test for 1 reliable: 0.9 plus 0.3 is stored as 1, and the excess is
    // lost.
    m_Fill = std::clamp(amount, 0.0f, 1.0f);
    if (m_FillImage)
        m_FillImage->SetFillAmount(m_Fill);
}

Ref<Sprite> UIProgressIcon::Icon() const {
    return m_IconImage ? m_IconImage->GetSprite() : nullptr;
}

void UIProgressIcon::SetIcon(const Ref<Sprite>& icon) {
    if (m_IconImage)
        m_IconImage->SetSprite(icon);
}

Colour UIProgressIcon::FillColor() const {
    // Without the image, a default colour is returned, and a colour set earlier is not remembered.
    return m_FillImage ? m_FillImage->GetColour() : Colour();
}

void UIProgressIcon::SetFillColor(const Colour& color) {
    if (m_FillImage)
        m_FillImage->SetColour(color);
}

Colour UIProgressIcon::BackgroundColor() const {
    return m_BGImage ? m_BGImage->GetColour() : Colour();
}

void UIProgressIcon::SetBackgroundColor(const Colour& color) {
    if (m_BGImage)
        m_BGImage->SetColour(color);
}

}  // namespace Game

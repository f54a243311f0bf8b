/*
 * Cutscene clips for interface elements: sliding bars, a colour fade on an image and a text that
 * is typed out. Their look follows from the time given to OnClipFrame, except that the typing
 * itself advances by the clock's frame time. Starting a clip shows or prepares its elements, and
 * ending it hides or resets them.
 */
#include "services/cutscenes/ScreenPlayables.h"

#include "engine/objects/SceneObject.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {
namespace {

// A whole of 0 or less counts as complete, which also avoids dividing by zero; 3 of 4 gives 0.75.
float ShareOf(float time, float whole) {
    return whole > 0.0f ? std::clamp(time / whole, 0.0f, 1.0f) : 1.0f;
}

float Ease(CutsceneBarsPlayable::EaseType type, float share) {
    using Type = CutsceneBarsPlayable::EaseType;
    // Each curve leads from 0 to 1. The two halves of EaseInOut meet at share 0.5, where both
    // formulas give 0.5.
    switch (type) {
        case Type::Linear:
            return share;
        case Type::EaseIn:
            return share * share;
        case Type::EaseOut:
            return share * (2.0f - share);
        case Type::EaseInOut:
            return share < 0.5f ? 2.0f * share * share : share * (4.0f - 2.0f * share) - 1.0f;
    }
    return share;
}

}  // namespace

// ---- Bars

RectTransform* CutsceneBarsPlayable::Bar(std::size_t index) const {
    // The first child is the top bar and the second the bottom one, so the order of the children
    // matters.
    if (!barsRoot || barsRoot->GetSceneObject().Children().size() < 2)
        return nullptr;
    return dynamic_cast<RectTransform*>(&barsRoot->GetSceneObject().Children()[index]->GetTransform());
}

// Share 0 is the resting place and 1 is a full bar height outwards. At 0.25 a top bar 100 high
// moves to y 25, and an equal bottom bar to -25.
void CutsceneBarsPlayable::MoveOut(float share) {
    RectTransform *top = Bar(0), *bottom = Bar(1);
    if (!top || !bottom)
        return;
    top->SetAnchoredPosition({top->AnchoredPosition().x, top->Size().y * share});
    bottom->SetAnchoredPosition({bottom->AnchoredPosition().x, -bottom->Size().y * share});
}

void CutsceneBarsPlayable::Show(bool shown) {
    if (!Bar(0) || !Bar(1))
        return;
    barsRoot->GetSceneObject().SetActive(shown);
    MoveOut(0.0f);
}

void CutsceneBarsPlayable::OnClipStart() {
    Show(true);
}

void CutsceneBarsPlayable::OnClipEnd(bool) {
    Show(false);
}

void CutsceneBarsPlayable::OnClipFrame(float time, float duration) {
    const float remaining = duration - time;
    // Closing takes precedence when a clip is too short for both slides. With duration 5 and
    // easing 1, times 0.25 and 4.75 both give a `passed` of 0.25 and so a share of 0.75.
    const bool isClosing = remaining <= easingDuration;
    const float passed = isClosing ? remaining : time;
    if (passed > easingDuration || easingDuration <= 0.0f || !(isClosing ? slideOut : slideIn)) {
        MoveOut(0.0f);
        return;
    }
    // With EaseIn, a share of 0.75 gives 0.5625 on the way in, but 0.9375 on the way out.
    EaseType type = easingType;  // uses the reversed easing on the way out
    if (isClosing && type == EaseType::EaseIn)
        type = EaseType::EaseOut;
    else if (isClosing && type == EaseType::EaseOut)
        type = EaseType::EaseIn;
    MoveOut(std::clamp(Ease(type, 1.0f - passed / easingDuration), 0.0f, 1.0f));
}

// ---- Fading an image

Curve FadeToBlackPlayable::GetAnimationCurve() const {
    // A curve value of 0 stands for sourceColor and 1 for destinationColor, so FadeToFrom reaches
    // the destination halfway and returns.
    switch (fadeType) {
        case FadeType::FadeToBlack:
            return Curve::Straight(0.0f, 0.0f, 1.0f, 1.0f);
        case FadeType::FadeFromBlack:
            return Curve::Straight(0.0f, 1.0f, 1.0f, 0.0f);
        case FadeType::FadeToFrom:
            return {{{0.0f, 0.0f}, {0.5f, 1.0f}, {1.0f, 0.0f}}};
        case FadeType::FadeFromTo:
            return {{{0.0f, 1.0f}, {0.5f, 0.0f}, {1.0f, 1.0f}}};
        case FadeType::Custom:
            return fadeCurve;
    }
    return {{}};
}

void FadeToBlackPlayable::Show(bool shown) {
    // Switches the image's parent, and thereby whatever else is below it; an image without a
    // parent is left as it is.
    if (SceneObject* parent = fadeUi ? fadeUi->GetSceneObject().Parent() : nullptr)
        parent->SetActive(shown);
}

void FadeToBlackPlayable::OnClipStart() {
    Show(true);
}

void FadeToBlackPlayable::OnClipFrame(float time, float duration) {
    if (!fadeUi)
        return;
    // Clamped because a custom curve may go beyond the range from 0 to 1.
    const float share = std::clamp(GetAnimationCurve().At(ShareOf(time, duration)), 0.0f, 1.0f);
    fadeUi->SetColour(Lerp(sourceColor, destinationColor, share));
}

void FadeToBlackPlayable::OnClipEnd(bool) {
    if (fadeUi)
        fadeUi->SetColour(resetColor);
    Show(false);
}

// ---- Typing a text

void FadeTypewritePlayable::OnClipStart() {
    m_typewrite.emplace(localisedText, parameters.letterPause);
    m_typewrite->Play();
}

void FadeTypewritePlayable::OnClipFrame(float time, float) {
    if (!m_typewrite || !textUi)
        return;
    m_typewrite->Update(Current().GetClock().DeltaTime());
    textUi->SetText(m_typewrite->Text());
    // Counts from the end of typing or of the fade-in, whichever is later, plus the delay. With 3
    // s of typing, 1 s of fade-in and a delay of 2, fading out begins at 5; if it takes 2 s, the
    // alpha at 6 is half the target.
    const float sinceRead =
        time - std::max(m_typewrite->TotalDuration(), parameters.fadeInTime) - parameters.readDelay;
    const bool fadesOut = m_typewrite->Complete() && sinceRead > 0.0f;
    SetAlpha(parameters.targetAlpha * (fadesOut ? 1.0f - ShareOf(sinceRead, parameters.fadeOutTime)
                                                : ShareOf(time, parameters.fadeInTime)));
}

void FadeTypewritePlayable::OnClipEnd(bool jumped) {
    m_typewrite.reset();
    // A jump out of the clip brings no last OnClipFrame, so the text is hidden here.
    if (jumped)
        SetAlpha(0.0f);
}

void FadeTypewritePlayable::SetAlpha(float alpha) {
    if (!textUi)
        return;
    Colour colour = textUi->GetColour();
    colour.a = alpha;
    textUi->SetColour(colour);
}

}  // namespace Corvane

#pragma once

#include "core/text/AnimationTypewrite.h"
#include "engine/animation/Curve.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/RectTransform.h"
#include "engine/classes/Enumeration.h"
#include "services/cutscenes/CutsceneClip.h"

#include <optional>
#include <string>

namespace Corvane {

// Slides cinematic bars over the upper and lower edge of the screen, and out again. They are the first two
// children of their root, which is only visible while the clip plays.
class CutsceneBarsPlayable : public CutsceneClip {
public:
    enum class EaseType { Linear, EaseIn, EaseOut, EaseInOut };
    NESTED_ENUMERATION(EaseType, Linear, EaseIn, EaseOut, EaseInOut)

protected:
    void OnClipStart() override;
    void OnClipFrame(float time, float duration) override;
    void OnClipEnd(bool jumped) override;

private:
    FIELDS(CutsceneClip, easingType, easingDuration, barsRoot, slideIn, slideOut)

    RectTransform* Bar(std::size_t index) const;  // null when missing
    void Show(bool shown);
    void MoveOut(float share);  // 0: in place, 1: fully hidden

    EaseType easingType = EaseType::EaseInOut;
    float easingDuration = 1.0f;
    Ref<RectTransform> barsRoot;
    bool slideIn = true;
    bool slideOut = true;
};

// Fades the colour of an image whose parent is only visible while the clip plays.
class FadeToBlackPlayable : public CutsceneClip {
public:
    enum class FadeType { FadeToBlack, FadeFromBlack, FadeToFrom, FadeFromTo, Custom };
    NESTED_ENUMERATION(FadeType, FadeToBlack, FadeFromBlack, FadeToFrom, FadeFromTo, Custom)

    Curve GetAnimationCurve() const;  // the weight of the destination colour over the normalised duration

protected:
    void OnClipStart() override;
    void OnClipFrame(float time, float duration) override;
    void OnClipEnd(bool jumped) override;

private:
    FIELDS(CutsceneClip, fadeUi, sourceColor, destinationColor, resetColor, fadeType, fadeCurve)

    void Show(bool shown);

    Ref<Image> fadeUi;
    Colour sourceColor{0.0f, 0.0f, 0.0f, 1.0f};
    Colour destinationColor{0.0f, 0.0f, 0.0f, 1.0f};
    Colour resetColor{0.0f, 0.0f, 0.0f, 1.0f};
    FadeType fadeType = FadeType::FadeToBlack;
    Curve fadeCurve;  // for the custom type
};

// Types text while fading it in, waits until it can be read, and fades it out.
class FadeTypewritePlayable : public CutsceneClip {
public:
    struct AnimationParameters {  // in seconds
        float letterPause = 0.05f;
        float fadeInTime = 1.0f;
        float readDelay = 2.0f;  // after the text is complete
        float fadeOutTime = 1.0f;
        float targetAlpha = 1.0f;
        RECORD(letterPause, fadeInTime, readDelay, fadeOutTime, targetAlpha)
    };

    void SetLocalisedText(std::string text) { localisedText = std::move(text); }

protected:
    void OnClipStart() override;
    void OnClipFrame(float time, float duration) override;
    void OnClipEnd(bool jumped) override;

private:
    FIELDS(CutsceneClip, textUi, localisedText, parameters)

    void SetAlpha(float alpha);

    Ref<Label> textUi;
    std::string localisedText;
    AnimationParameters parameters;
    std::optional<AnimationTypewrite> m_typewrite;
};

}  // namespace Corvane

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

// Slides the bars of a film over the upper and lower edge of the screen, and away again. They are the first
// two children of their root, which is only seen while the clip plays.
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

    RectTransform* Bar(std::size_t index) const;  // null: the author has made none
    void Show(bool shown);
    void MoveOut(float share);  // 0: in place, 1: by their own height

    EaseType easingType = EaseType::EaseInOut;
    float easingDuration = 1.0f;
    Ref<RectTransform> barsRoot;
    bool slideIn = true;
    bool slideOut = true;
};

// Fades the colour of an image, whose parent is only seen while the clip plays.
class FadeToBlackPlayable : public CutsceneClip {
public:
    enum class FadeType { FadeToBlack, FadeFromBlack, FadeToFrom, FadeFromTo, Custom };
    NESTED_ENUMERATION(FadeType, FadeToBlack, FadeFromBlack, FadeToFrom, FadeFromTo, Custom)

    Curve GetAnimationCurve() const;  // how much of the destination is seen, over the clip's length as 1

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
    Curve fadeCurve;  // of the custom type
};

// Types a text while it fades in, leaves it to be read, and fades it out.
class FadeTypewritePlayable : public CutsceneClip {
public:
    struct AnimationParameters {  // in seconds
        float letterPause = 0.05f;
        float fadeInTime = 1.0f;
        float readDelay = 2.0f;  // for the complete text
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

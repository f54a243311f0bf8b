/*
 * Reveals a text over repeated updates that bank their dT while playing; when the bank exceeds the
 * pause, an update spends one pause on the next character.
 */
#include "core/text/AnimationTypewrite.h"

#include "core/Namespaces.h"
#include "engine/base/Text.h"

#include <string_view>

namespace Corvane {

AnimationTypewrite::AnimationTypewrite(std::string text, float letterPause)
    : fullText(std::move(text)), animationTime(0.0f), characterPause(letterPause) {
    if (characterPause < 0.0f)
        revealed = fullText.size();
}

void AnimationTypewrite::Rewind() {
    state = State::Stop;
    revealed = characterPause < 0.0f ? fullText.size() : 0;
    // With a full pause already banked, the first update's dT tips it over and the second update
    // shows the first character.
    animationTime = characterPause;
}

void AnimationTypewrite::Restart(std::optional<std::string> text) {
    if (text)
        fullText = std::move(*text);
    Rewind();
    Play();
}

void AnimationTypewrite::Update(float dT) {
    if (Complete() || state != State::Play)
        return;
    if (animationTime > characterPause) {
        animationTime -= characterPause;
        revealed += FirstCharacter(std::string_view(fullText).substr(revealed)).size();
    }
    animationTime += dT;
    totalAnimationTime += dT;
}

}  // namespace Corvane

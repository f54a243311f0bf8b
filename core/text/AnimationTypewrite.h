#pragma once

#include "engine/classes/Enumeration.h"

#include <optional>
#include <string>

namespace Corvane {

// Reveals a text character by character, at most one per update. With a negative pause, everything is
// revealed at once.
class AnimationTypewrite {
public:
    enum class State { Stop, Play };
    NESTED_ENUMERATION(State, Stop, Play)

    AnimationTypewrite(std::string text, float letterPause);

    std::string Text() const { return fullText.substr(0, revealed); }
    const std::string& FullText() const { return fullText; }
    bool Complete() const { return revealed == fullText.size(); }
    float TotalDuration() const { return totalAnimationTime; }  // of all texts played

    void Play() { state = State::Play; }
    void Stop() { state = State::Stop; }
    void Rewind();
    void Restart(std::optional<std::string> text = std::nullopt);
    void Update(float dT);

private:
    std::string fullText;
    std::size_t revealed = 0;  // in bytes, always at a character boundary
    State state = State::Stop;
    float animationTime;
    float totalAnimationTime = 0.0f;
    float characterPause;
};

}  // namespace Corvane

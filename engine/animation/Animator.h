#pragma once

#include "engine/animation/AnimatorStates.h"
#include "engine/objects/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AnimatorRun;
class Motion;

// Plays a state machine of clips on its object, driven by named parameters. It runs in scaled time, also
// headless and off screen, because the events of its clips are game logic. Parameters can be set and read at
// any time, also while the object is inactive; an unknown name only logs a warning.
//
// While its current state animates nothing, the animator writes nothing, so other code may move the same
// fields.
class Animator : public Component {
public:
    ~Animator() override;

    const std::vector<AnimatorStates::Parameter>& Parameters() const;
    void SetBool(std::string_view name, bool value);
    void SetFloat(std::string_view name, float value);
    void SetInt(std::string_view name, int value);
    // Stays set until a transition consumes it; a bool parameter becomes true.
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    bool GetBool(std::string_view name) const;
    float GetFloat(std::string_view name) const;
    int GetInt(std::string_view name) const;

    // The id of a parameter name, the same in every animator, and the name of an id; empty for an unknown id.
    static int IdOf(std::string_view name);
    std::string_view NameOf(int id) const;

    // Whether one of its states calls the operation, ends, and lets another follow, whatever its mix.
    bool Ends(std::string_view operation) const;

    void SetStates(const Ref<AnimatorStates>& states);  // and starts over
    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }

    // Whether state and parameters survive while the object is inactive. Otherwise they are reset when it
    // becomes inactive.
    void SetKeepsState(bool keeps) { m_keepsState = keeps; }

    const std::string& StateName(int layer = 0) const;  // empty when there is no such layer
    float NormalisedTime(int layer = 0) const;          // of the current state; keeps growing past 1
    void Play(std::string_view state, int layer = 0, float normalisedTime = 0.0f);
    void Advance(float seconds);  // immediately, events included

protected:
    Animator();
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Classes;
    friend class Motion;
    FIELDS(Component, m_states, m_speed, m_keepsState)

    AnimatorRun& Run() const;
    void Advance();
    void PlayOn(double seconds);

    Ref<AnimatorStates> m_states;
    float m_speed = 1.0f;
    bool m_keepsState = false;

    mutable std::shared_ptr<AnimatorRun> m_run;  // null until it is first needed
    double m_now = 0.0;                          // the time up to which it has played
};

}  // namespace Engine

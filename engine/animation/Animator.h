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

// Takes its object through states, each with a clip, as its parameters tell. It plays in scaled time, also
// headless and off screen: the events of its clips are game logic. Parameters can be set and read back at any
// time, on an inactive object too; an unknown name is a warning and no more.
//
// While its state moves nothing it writes nothing, so that others may move the same fields.
class Animator : public Component {
public:
    ~Animator() override;

    const std::vector<AnimatorStates::Parameter>& Parameters() const;  // as they were written
    void SetBool(std::string_view name, bool value);
    void SetFloat(std::string_view name, float value);
    void SetInt(std::string_view name, int value);
    void SetTrigger(std::string_view name);  // stays set until a transition takes it; a bool becomes true
    void ResetTrigger(std::string_view name);
    bool GetBool(std::string_view name) const;
    float GetFloat(std::string_view name) const;
    int GetInt(std::string_view name) const;

    // A number that stands for a name everywhere, and the name again; empty when no parameter has it.
    static int IdOf(std::string_view name);
    std::string_view NameOf(int id) const;

    const Ref<AnimatorStates>& GetStates() const { return m_states; }
    void SetStates(const Ref<AnimatorStates>& states);  // begins anew with them
    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }

    // Whether state and parameters outlast a time in which the object is inactive. Without it they begin
    // anew, with what has been set in the meantime.
    bool KeepsState() const { return m_keepsState; }
    void SetKeepsState(bool keeps) { m_keepsState = keeps; }

    const std::string& StateName(int layer = 0) const;  // empty: there is no such layer
    float NormalisedTime(int layer = 0) const;          // of its state; goes on growing past 1
    void Play(std::string_view state, int layer = 0, float normalisedTime = 0.0f);
    void Advance(float seconds);  // at once, events included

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

    mutable std::shared_ptr<AnimatorRun> m_run;  // null: nobody has asked yet
    double m_now = 0.0;                          // to which it has been played
};

}  // namespace Engine

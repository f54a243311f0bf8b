#include "engine/animation/Animator.h"

#include "engine/animation/ClipPlayer.h"

namespace Engine {
class Pose {};

void Clip::AfterLoading() {}
void Clip::Add(Track track) {
    m_tracks.push_back(std::move(track));
}
void Clip::Add(Call event) {
    m_events.push_back(std::move(event));
}
void Clip::SetLength(float seconds) {
    m_length = seconds;
}

ClipPlayer::ClipPlayer() = default;
ClipPlayer::~ClipPlayer() = default;
void ClipPlayer::TurnedOn() {}
void ClipPlayer::TurnedOff() {}
float ClipPlayer::Playing::NormalisedTime() const {
    return 0.0f;
}
void ClipPlayer::Playing::SetNormalisedTime(float) {}
void ClipPlayer::Add(const Ref<Clip>&, std::string) {}
ClipPlayer::Playing* ClipPlayer::Find(std::string_view) {
    return nullptr;
}
void ClipPlayer::SetClip(const Ref<Clip>& clip) {
    m_clip = clip;
}
bool ClipPlayer::Play() {
    return false;
}
bool ClipPlayer::Play(std::string_view) {
    return false;
}
bool ClipPlayer::IsPlaying() const {
    return false;
}
bool ClipPlayer::IsPlaying(std::string_view) const {
    return false;
}
void ClipPlayer::Stop() {}
void ClipPlayer::Rewind() {}
void ClipPlayer::Sample() {}

struct AnimatorStates::Chart {};
AnimatorStates::AnimatorStates() = default;
AnimatorStates::~AnimatorStates() = default;
void AnimatorStates::AfterLoading() {}
void AnimatorStates::Add(Parameter parameter) {
    m_parameters.push_back(std::move(parameter));
}
void AnimatorStates::Add(Layer layer) {
    m_layers.push_back(std::move(layer));
}

struct Animator::Run {};
Animator::Animator() = default;
Animator::~Animator() = default;
void Animator::TurnedOn() {}
void Animator::TurnedOff() {}
const std::vector<Animator::Parameter>& Animator::Parameters() const {
    static const std::vector<Parameter> none;
    return none;
}
void Animator::SetBool(std::string_view, bool) {}
void Animator::SetFloat(std::string_view, float) {}
void Animator::SetInt(std::string_view, int) {}
void Animator::SetTrigger(std::string_view) {}
void Animator::ResetTrigger(std::string_view) {}
bool Animator::GetBool(std::string_view) const {
    return false;
}
float Animator::GetFloat(std::string_view) const {
    return 0.0f;
}
int Animator::GetInt(std::string_view) const {
    return 0;
}
int Animator::IdOf(std::string_view) {
    return 0;
}
std::string_view Animator::NameOf(int) const {
    return "";
}
void Animator::SetStates(const Ref<AnimatorStates>& states) {
    m_states = states;
}
const std::string& Animator::StateName(int) const {
    static const std::string none;
    return none;
}
float Animator::NormalisedTime(int) const {
    return 0.0f;
}
void Animator::Play(std::string_view, int, float) {}
void Animator::Advance(float) {}
}  // namespace Engine

/*
 * Plays the states of an animator: it keeps the parameter values and, for each layer, the current
 * state, its clips, its time and a possible fade. Advance moves the layers on one after another,
 * calls the events that are passed and follows open transitions, and finally writes the blended
 * pose if something visible has changed. Changes enter through Set, Play and Restart, which lead
 * to Change or Enter; these clear m_isShown and isSettled, the two flags that save work in idle
 * frames. An event can call back into the animator at any point, so the playing code checks after
 * each one whether its state is still valid.
 */
#include "engine/animation/AnimatorRun.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipEvents.h"
#include "engine/base/Nearest.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace Engine {
namespace {

constexpr int MostTransitions = 100;  // per frame, in case two states lead to each other

}  // namespace

AnimatorRun::AnimatorRun(const Animator& animator, const Ref<AnimatorStates>& states)
    : m_animator(animator), m_states(states), m_pose(animator) {
    Restart();
}

void AnimatorRun::Restart() {
    m_isShown = false;
    if (!m_states)
        return;
    // The parameters must be complete before the layers are entered, because MixOf reads them.
    m_parameters.clear();
    for (const AnimatorStates::Parameter& parameter : m_states->Parameters())
        m_parameters.push_back(parameter.value);
    m_layers.resize(m_states->Layers().size());
    // State 0 exists even in an empty layer, since the chart adds one there.
    for (std::size_t layer = 0; layer < m_layers.size(); ++layer)
        Enter(layer, 0, 0.0f, 0.0f);
}

void AnimatorRun::Leave() {
    // Tells PlayLayer and PlayTo to stop, in case an event of this run has caused the change.
    m_hasLeft = true;
    m_pose.Begin();
    // Shows a pose into which no clip has been mixed.
    m_pose.ShowAll();
}

int AnimatorRun::FindParameter(std::string_view name) const {
    const std::vector<AnimatorStates::Parameter>& all = m_animator.Parameters();
    const auto found = std::ranges::find(all, name, &AnimatorStates::Parameter::name);
    if (found != all.end())
        return static_cast<int>(found - all.begin());
    std::vector<std::string_view> known;
    for (const AnimatorStates::Parameter& parameter : all)
        known.push_back(parameter.name);
    Current().Warn(fmt::format("The animator has no parameter \"{}\"{}", name, DidYouMean(name, known)),
                   &m_animator);
    return -1;
}

float AnimatorRun::Get(std::string_view name) const {
    const int parameter = FindParameter(name);
    // m_parameters has the order of the list that FindParameter searches, so one index fits both.
    // An unknown parameter reads as 0.
    return parameter < 0 ? 0.0f : m_parameters[static_cast<std::size_t>(parameter)];
}

void AnimatorRun::Set(std::string_view name, float value) {
    const int parameter = FindParameter(name);
    if (parameter >= 0)
        Change(static_cast<std::size_t>(parameter), value);
}

void AnimatorRun::Change(std::size_t parameter, float value) {
    // Setting the same value again costs nothing and does not make the layers check their
    // transitions anew.
    if (std::exchange(m_parameters[parameter], value) == value)
        return;
    for (std::size_t index = 0; index < m_layers.size(); ++index) {
        // A transition in any layer may depend on this parameter.
        m_layers[index].isSettled = false;
        if (StateOf(index).mixBy != static_cast<int>(parameter))
            continue;
        // The blended length is not updated here; Measure does that before the pose is shown.
        m_layers[index].mix = MixOf(index);
        m_isShown = false;
    }
}

const std::string& AnimatorRun::StateName(int layer) const {
    return StateOf(static_cast<std::size_t>(layer)).authored.name;
}

double AnimatorRun::NormalisedTime(int layer) const {
    const Layer& at = m_layers[static_cast<std::size_t>(layer)];
    // Measure replaces a length of 0 by one second, so this does not divide by zero.
    return at.time / at.length;
}

void AnimatorRun::Play(std::string_view state, int layer, float normalisedTime) {
    std::vector<std::string_view> known;
    if (HasLayer(layer)) {
        const auto& states = m_states->Layers()[static_cast<std::size_t>(layer)].states;
        for (std::size_t index = 0; index < states.size(); ++index) {
            // Enters without a fade, and starts the state over even if it is the current one.
            if (states[index].name == state)
                return Enter(static_cast<std::size_t>(layer), static_cast<int>(index), normalisedTime, 0.0f);
            known.push_back(states[index].name);
        }
    }
    // Reached for an unknown layer as well, then without names to suggest.
    Current().Warn(fmt::format("The animator has no state \"{}\"{}", state, DidYouMean(state, known)),
                   &m_animator);
}

// ---- The current state

const AnimatorChart::State& AnimatorRun::StateOf(std::size_t layer) const {
    return m_states->Chart().layers[layer].states[static_cast<std::size_t>(m_layers[layer].state)];
}

AnimatorRun::Mix AnimatorRun::MixOf(std::size_t layer) const {
    const AnimatorChart::State& state = StateOf(layer);
    const std::vector<AnimatorStates::Share>& shares = state.authored.mix;
    if (shares.empty())
        return {state.authored.clip};
    const float value = state.mixBy < 0 ? 0.0f : m_parameters[static_cast<std::size_t>(state.mixBy)];
    // Finds the first share above the value, which requires the shares to be in ascending order of
    // "at".
    const auto next = std::find_if(shares.begin(), shares.end(),
                                   [&](const AnimatorStates::Share& share) { return share.at > value; });
    // At or beyond the outer shares a single clip plays, with no extrapolation.
    if (next == shares.begin())
        return {next->clip};
    const AnimatorStates::Share& before = *(next - 1);
    if (next == shares.end() || before.at == value)
        return {before.clip};
    // With shares at 0, 1 and 3 and a value of 2, the clips at 1 and 3 are mixed with a share of
    // (2 - 1) / (3 - 1) = 0.5.
    return {before.clip, next->clip, (value - before.at) / (next->at - before.at)};
}

double AnimatorRun::SpeedOf(std::size_t layer) const {
    const AnimatorChart::State& state = StateOf(layer);
    const float factor = state.speedBy < 0 ? 1.0f : m_parameters[static_cast<std::size_t>(state.speedBy)];
    return static_cast<double>(m_animator.Speed() * state.authored.speed * factor);
}

// Synchronises clips of different lengths by blending their durations. A state without a clip lasts one
// second.
void AnimatorRun::Measure(std::size_t index) {
    Layer& layer = m_layers[index];
    const Mix& mix = layer.mix;
    double length = mix.clip ? static_cast<double>(mix.clip->Length()) : 0.0;
    // Clips of 1 and 2 seconds with a share of 0.5 make the state last 1.5 seconds.
    if (mix.other)
        length += (static_cast<double>(mix.other->Length()) - length) * static_cast<double>(mix.share);
    if (length <= 0.0)
        length = 1.0;
    if (length == layer.length)
        return;
    // Keeps the relative position when the length changes: 0.5 of 1 second becomes 0.75 of 1.5
    // seconds. Without this the animation would jump as the mix shifts.
    layer.time *= length / layer.length;
    layer.length = length;
    m_isShown = false;
}

bool AnimatorRun::HasEnded(std::size_t layer) const {
    const Ref<Clip>& clip = m_layers[layer].mix.clip;
    // In a mix the first clip decides whether the state loops. A state without a clip ends after
    // its one second.
    return !(clip && clip->Loops()) && m_layers[layer].time >= m_layers[layer].length;
}

// ---- Transitions

bool AnimatorRun::IsOpen(const AnimatorChart::Transition& transition) const {
    for (const AnimatorChart::Condition& condition : transition.when) {
        // Index and function need no check, because the chart drops transitions with a faulty
        // condition. Without conditions the transition is open.
        if (!condition.holds(m_parameters[static_cast<std::size_t>(condition.parameter)], condition.value))
            return false;
    }
    return true;
}

bool AnimatorRun::Follow(std::size_t index, bool isAtEnd) {
    Layer& layer = m_layers[index];
    // No parameter has changed since the last search found nothing, so the result would be the
    // same. At the end it has to search again, as transitions with atEnd now count too.
    if (layer.isSettled && !isAtEnd)
        return false;
    for (const AnimatorChart::Transition& transition : StateOf(index).transitions) {
        // The first open transition wins, so their authored order is their priority.
        if ((transition.atEnd && !isAtEnd) || !IsOpen(transition))
            continue;
        for (const AnimatorChart::Condition& condition : transition.when) {
            const auto parameter = static_cast<std::size_t>(condition.parameter);
            // Consumes just the triggers that this transition asked for. Layers are handled in
            // order, so a trigger used by one layer is already gone for the layers after it.
            if (m_states->Parameters()[parameter].kind == AnimatorStates::Kind::Trigger)
                Change(parameter, 0.0f);
        }
        Enter(index, transition.to, transition.at, transition.fade);
        return true;
    }
    layer.isSettled = true;
    return false;
}

void AnimatorRun::Enter(std::size_t index, int state, float normalisedTime, float fade) {
    Layer& layer = m_layers[index];
    layer.state = state;
    layer.mix = MixOf(index);
    layer.isSettled = false;
    // Lets PlayTo notice that an event has entered a state, even if it is the same one again.
    ++layer.entered;
    // Before the first Show there is no pose to fade from, so the state starts at once.
    layer.fade = m_knowsFields ? fade : 0.0f;
    layer.faded = 0.0f;
    // Keeps the numbers of the last pose, from which Show blends into the new state.
    if (layer.fade > 0.0f)
        layer.earlier = m_pose.Numbers();
    layer.time = 0.0;
    Measure(index);
    // Needs the length that Measure has just found: 0.5 in a state of 2 seconds starts at 1
    // second.
    layer.time = static_cast<double>(normalisedTime) * layer.length;
    m_isShown = false;
}

// ---- Playback

void AnimatorRun::Advance(double seconds) {
    for (std::size_t layer = 0; layer < m_layers.size(); ++layer) {
        // The remaining layers are skipped, since an event may have turned the animator off or
        // replaced its states.
        if (!PlayLayer(layer, seconds))
            return;
        // Parameters set during this frame take effect now.
        for (int turn = 0; turn < MostTransitions && Follow(layer, HasEnded(layer)); ++turn) {
        }
    }
    // Nothing visible has changed, so no field is written and other code may move them.
    if (m_isShown)
        return;
    // A mix may have changed while no time passed, or in an event.
    for (std::size_t layer = 0; layer < m_layers.size(); ++layer)
        Measure(layer);
    Show();
}

// Returns false when an event has ended or stopped the whole animator.
bool AnimatorRun::PlayLayer(std::size_t index, double seconds) {
    Layer& layer = m_layers[index];
    if (layer.faded < layer.fade) {
        // The fade runs in elapsed time, independent of the speed of the state.
        layer.faded += static_cast<float>(seconds);
        m_isShown = false;
    }
    // Compared with the value after the events, so that an animator advanced by hand while not
    // running is not taken for one that was just stopped.
    const bool wasRunning = m_animator.IsRunning();
    // Each turn plays up to the end of a state or to the end of the frame. At time 0.8 of 1 second
    // and speed 2, the end is 0.1 seconds away; a frame of 0.25 then leaves 0.15 for the next
    // state.
    for (int turn = 0; turn < MostTransitions && seconds > 0.0; ++turn) {
        Measure(index);
        const double speed = SpeedOf(index);
        // Standing still or playing backwards does not reach the end, and an end that leads
        // nowhere is no reason to split the frame.
        const double toEnd = speed > 0.0 && LeadsOn(index) ? (NextEnd(index) - layer.time) / speed
                                                           : std::numeric_limits<double>::max();
        const bool isReached = toEnd <= seconds;
        // Passes the end itself and not a sum, since rounding could otherwise stop just short of
        // it and HasEnded would say no.
        const bool hasArrived = PlayTo(index, isReached ? NextEnd(index) : layer.time + seconds * speed);
        if (m_hasLeft || m_animator.IsRunning() != wasRunning)
            return false;
        // An event's transition starts to move in the next frame.
        if (!hasArrived || !isReached || !Follow(index, true))
            break;
        seconds -= toEnd;
    }
    return true;
}

// Whether reaching the end of the state leads to another one, so that a long frame continues there.
bool AnimatorRun::LeadsOn(std::size_t index) const {
    for (const AnimatorChart::Transition& transition : StateOf(index).transitions) {
        if (transition.atEnd && IsOpen(transition))
            return !HasEnded(index);
    }
    return false;
}

double AnimatorRun::NextEnd(std::size_t index) const {
    const Layer& layer = m_layers[index];
    const Ref<Clip>& clip = layer.mix.clip;
    // For a loop this is the end of the current round: at time 2.5 with a length of 1 it is 3. At
    // exactly 2 it is also 3, so the distance is not 0.
    return clip && clip->Loops() ? (std::floor(layer.time / layer.length) + 1.0) * layer.length
                                 : layer.length;
}

// Returns false when an event has changed the state.
bool AnimatorRun::PlayTo(std::size_t index, double time) {
    Layer& layer = m_layers[index];
    const Mix& mix = layer.mix;
    // Only the clip with the larger share calls its events, otherwise a mix of two walks would
    // make the steps of both. The copy keeps the clip alive if an event changes the mix.
    const Ref<Clip> clip = mix.share < 0.5f ? mix.clip : mix.other;
    if (!clip) {
        layer.time = time;
        return true;
    }
    const auto loops = [](const Ref<Clip>& played) { return played && played->Loops(); };
    // Past its end a clip that does not loop keeps its last pose. With a length of 1, going from
    // 0.9 to 1.1 is a visible change, going from 1.2 to 1.3 is not.
    const bool moves = time != layer.time &&
                       (loops(mix.clip) || loops(mix.other) || std::min(time, layer.time) < layer.length);
    // Converts state time to clip time: a clip of 2 seconds in a state of 1.5 is at 1 second when
    // the state is at 0.75.
    const double scale = mix.other ? static_cast<double>(clip->Length()) / layer.length : 1.0;
    const int entered = layer.entered;
    for (const Clip::Passed& passed : clip->EventsBetween(layer.time * scale, time * scale)) {
        // The called operation sees the animation at the time of the event.
        layer.time = passed.After() / scale;
        Show();
        CallBeside(m_animator, clip->Events()[passed.event]);
        // The event has entered a state, replaced the states or turned the animator off, so the
        // target time no longer applies.
        if (layer.entered != entered || m_hasLeft || !m_animator.IsRunning())
            return false;
    }
    layer.time = time;
    if (moves)
        m_isShown = false;
    return true;
}

// ---- Output

// Not earlier: by now all children exist, and no other code has modified the fields.
void AnimatorRun::FindFields() {
    // Runs once, on the first Show, and covers the clips of all states, not just the current ones.
    m_knowsFields = true;
    for (std::size_t layer = 0; layer < m_layers.size(); ++layer) {
        const auto add = [&](const Ref<Clip>& clip) {
            if (!clip)
                return;
            for (const Pose::Moved& moved : m_pose.Add(*clip)) {
                std::vector<int>& fields = m_layers[layer].fields;
                // Several clips of a layer may move the same field, but it should be faded once.
                if (moved.field >= 0 && std::find(fields.begin(), fields.end(), moved.field) == fields.end())
                    fields.push_back(moved.field);
            }
        };
        for (const AnimatorStates::State& state : m_states->Layers()[layer].states) {
            add(state.clip);
            for (const AnimatorStates::Share& share : state.mix)
                add(share.clip);
        }
    }
}

void AnimatorRun::Show() {
    if (!m_knowsFields)
        FindFields();
    // The pose is built anew from its start each time, with the layers mixed in order, so a later
    // layer goes on top of an earlier one.
    m_pose.Begin();
    for (std::size_t index = 0; index < m_layers.size(); ++index) {
        Layer& layer = m_layers[index];
        const Mix& mix = layer.mix;
        const double normalised = layer.time / layer.length;
        const auto moment = [&](const Clip& clip) {
            // In a mix both clips are taken at the same relative position: halfway, clips of 1 and
            // 2 seconds are read at 0.5 and 1.
            return clip.Wrap(mix.other ? normalised * static_cast<double>(clip.Length()) : layer.time);
        };
        if (mix.clip)
            m_pose.Mix(*mix.clip, moment(*mix.clip));
        if (mix.other)
            m_pose.Mix(*mix.other, moment(*mix.other), mix.share);
        // Blends just the fields of this layer, so the other layers are not drawn into its fade.
        // After 0.1 of 0.4 seconds the weight is 0.25.
        if (layer.faded < layer.fade)
            m_pose.MixWithEarlier(layer.fields, layer.earlier, layer.faded / layer.fade);
    }
    m_pose.ShowAll();
    m_isShown = true;
}

}  // namespace Engine

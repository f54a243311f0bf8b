#include "engine/running/Hooks.h"

#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Engine {
namespace {

enum Places { FramePlace, LateFramePlace, PhysicsPlace, StartPlace };

// A place in a list's newcomers is kept as a number below -1, so that a component that leaves again before
// it has settled is found as fast.
constexpr std::int32_t Nowhere = -1;
std::int32_t AsNew(std::size_t index) {
    return -2 - static_cast<std::int32_t>(index);
}

bool ByCreation(const Component* a, const Component* b) {
    return a->InstanceId() < b->InstanceId();
}

}  // namespace

void Hooks::List::Add(Component& component, int place) {
    component.m_places[place] = AsNew(m_new.size());
    m_new.push_back(&component);
}

void Hooks::List::Remove(Component& component, int place) {
    const std::int32_t at = std::exchange(component.m_places[place], Nowhere);
    if (at == Nowhere)
        return;
    if (at < Nowhere) {
        m_new[static_cast<std::size_t>(-2 - at)] = nullptr;
    } else {
        m_members[static_cast<std::size_t>(at)] = nullptr;
        ++m_gaps;
    }
}

void Hooks::List::Settle(int place) {
    if (m_new.empty() && m_gaps * 4 <= m_members.size())
        return;
    std::erase(m_new, nullptr);
    std::erase(m_members, nullptr);
    std::sort(m_new.begin(), m_new.end(), ByCreation);
    const auto middle = m_members.insert(m_members.end(), m_new.begin(), m_new.end());
    std::inplace_merge(m_members.begin(), middle, m_members.end(), ByCreation);
    m_new.clear();
    m_gaps = 0;
    for (std::size_t index = 0; index < m_members.size(); ++index) {
        m_members[index]->m_places[place] = static_cast<std::int32_t>(index);
    }
}

template <class Hook>
void Hooks::List::Pass(Runtime& runtime, int place, Hook hook) {
    Settle(place);
    for (std::size_t index = 0; index < m_members.size(); ++index) {
        Component* component = m_members[index];
        if (!component)
            continue;
        try {
            hook(*component);
        } catch (...) {
            runtime.Report(std::current_exception(), component);
        }
    }
}

void Hooks::Join(Component& component) {
    if (component.m_started) {
        JoinFrames(component);
    } else if (component.m_places[StartPlace] == Nowhere) {
        component.m_places[StartPlace] = 0;
        m_starting.push_back(&component);
    }
}

void Hooks::JoinFrames(Component& component) {
    const FrameHooks hooks = component.GetClass().Hooks();
    if (hooks.frame)
        m_frames.Add(component, FramePlace);
    if (hooks.lateFrame)
        m_lateFrames.Add(component, LateFramePlace);
    if (hooks.physicsStep)
        m_physicsSteps.Add(component, PhysicsPlace);
}

void Hooks::Leave(Component& component) {
    m_frames.Remove(component, FramePlace);
    m_lateFrames.Remove(component, LateFramePlace);
    m_physicsSteps.Remove(component, PhysicsPlace);
    if (component.m_places[StartPlace] == Nowhere)
        return;
    component.m_places[StartPlace] = Nowhere;
    std::replace(m_starting.begin(), m_starting.end(), &component, static_cast<Component*>(nullptr));
}

void Hooks::FirstFrames() {
    while (!m_starting.empty()) {
        // A hook may switch off or destroy who is still to come: they leave through `m_starting`.
        std::stable_sort(m_starting.begin(), m_starting.end(), [](const Component* a, const Component* b) {
            return a && (!b || ByCreation(a, b));
        });
        for (std::size_t index = 0, all = m_starting.size(); index < all; ++index) {
            Component* component = m_starting[index];
            if (!component)
                continue;
            m_starting[index] = nullptr;
            component->m_places[StartPlace] = Nowhere;
            component->m_started = true;
            if (component->GetClass().Hooks().firstFrame) {
                try {
                    component->FirstFrame();
                } catch (...) {
                    m_runtime.Report(std::current_exception(), component);
                }
            }
            if (component->m_running && component->m_places[StartPlace] == Nowhere)
                JoinFrames(*component);
        }
        std::erase(m_starting, nullptr);
    }
}

void Hooks::PhysicsSteps() {
    m_physicsSteps.Pass(m_runtime, PhysicsPlace, [](Component& component) { component.PhysicsStep(); });
}

void Hooks::Frames() {
    m_frames.Pass(m_runtime, FramePlace, [](Component& component) { component.Frame(); });
}

void Hooks::LateFrames() {
    m_lateFrames.Pass(m_runtime, LateFramePlace, [](Component& component) { component.LateFrame(); });
}

}  // namespace Engine

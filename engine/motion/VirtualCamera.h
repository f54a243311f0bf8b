#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Transform.h"

#include <cstdint>

namespace Engine {

// The lens settings of a camera.
struct Lens {
    float fieldOfView = 40.0f;  // vertical, in degrees
    float nearClip = 0.3f;
    float farClip = 300.0f;
    float orthographicSize = 5.0f;  // half the visible height, when orthographic
    RECORD(fieldOfView, nearClip, farClip, orthographicSize)
};

// A possible camera position. After everything has moved, the CameraBrain of the real camera copies position
// and lens of the live one. Add FollowOffset or FollowZoom to its object to make it follow a target.
class VirtualCamera : public Component {
public:
    Transform* Follow() const { return m_follow.Get(); }  // null: it does not follow anything
    void SetFollow(Transform* target) { m_follow = target; }
    Lens& GetLens() { return m_lens; }
    int Priority() const { return m_priority; }  // the highest is live; among equals the last one turned on
    void SetPriority(int priority) { m_priority = priority; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_follow, m_lens, m_priority)

    Ref<Transform> m_follow;
    Lens m_lens;
    std::int32_t m_priority = 10;
};

}  // namespace Engine

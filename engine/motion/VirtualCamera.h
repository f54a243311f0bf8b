#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Transform.h"

#include <cstdint>

namespace Engine {

// What a camera looks through.
struct Lens {
    float fieldOfView = 40.0f;  // degrees from the lower to the upper edge
    float nearClip = 0.3f;
    float farClip = 300.0f;
    float orthographicSize = 5.0f;  // half of the height that is seen, when the camera is orthographic
    RECORD(fieldOfView, nearClip, farClip, orthographicSize)
};

// A place from which the world may be seen. The CameraBrain of the real camera takes over the place and the
// lens of the live one when everything has moved. FollowOffset and FollowZoom beside it make it follow.
class VirtualCamera : public Component {
public:
    Transform* Follow() const { return m_follow.Get(); }  // null: it stays where it is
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

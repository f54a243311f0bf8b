/*
 * Picks the live virtual camera each frame, moves it after its target, and copies its pose and
 * lens to the real camera. The offset is applied before the zoom, because the zoom depends on the
 * resulting distance. Damped values live in the virtual camera's own components and lens, so they
 * carry over between frames.
 */
#include "engine/motion/CameraBrain.h"

#include "engine/drawing/Camera.h"
#include "engine/motion/FollowOffset.h"
#include "engine/motion/FollowZoom.h"
#include "engine/motion/Motion.h"
#include "engine/motion/VirtualCamera.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Members.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// The fraction of a distance to cover in this frame, so that 99 % is covered after `damping` seconds.
float ShareMadeGood(float damping, float seconds) {
    // Independent of the frame rate: with a damping of 1 second, a step of 0.5 covers 90 %, and a
    // second one leaves 0.1 * 0.1, or 1 %.
    return damping > 0.0f ? 1.0f - std::pow(0.01f, seconds / damping) : 1.0f;
}

}  // namespace

void CameraBrain::TurnedOn() {
    Current().GetMotion().CameraBrains().Add(*this);
}

void CameraBrain::TurnedOff() {
    Current().GetMotion().CameraBrains().Remove(*this);
}

VirtualCamera* CameraBrain::Live() const {
    VirtualCamera* live = nullptr;
    for (VirtualCamera* camera : Current().GetMotion().VirtualCameras()) {
        // The list is in the order of turning on, so >= lets the later one win: of priorities 10,
        // 20, 20 the third is live.
        if (!live || camera->Priority() >= live->Priority())
            live = camera;
    }
    return live;
}

void CameraBrain::Film(float seconds) {
    VirtualCamera* live = Live();
    if (!live)
        return;
    // A camera that has just become live jumps to its target, as its damped values may be stale.
    const bool isNew = m_last != live;
    m_last = live;
    Lens& lens = live->GetLens();

    const Transform* target = live->Follow();
    if (auto* offset = live->GetSceneObject().Get<FollowOffset>(); offset && target) {
        for (int axis = 0; axis < 3; ++axis) {
            const float share = isNew ? 1.0f : ShareMadeGood(offset->m_damping[axis], seconds);
            offset->m_followed[axis] += (target->Position()[axis] - offset->m_followed[axis]) * share;
        }
        live->GetTransform().SetPosition(offset->m_followed + offset->m_offset);
    }
    if (const auto* zoom = live->GetSceneObject().Get<FollowZoom>(); zoom && target) {
        const float distance = glm::distance(live->GetTransform().Position(), target->Position());
        // The angle that spans the width at this distance: 2 m at 10 m need about 11.4 degrees. At
        // 1 m it would be 90, which a maximum of 60 cuts off.
        const float wanted = std::clamp(2.0f * std::atan2(zoom->Width() / 2.0f, distance) * DegreesPerRadian,
                                        zoom->MinFieldOfView(), zoom->MaxFieldOfView());
        lens.fieldOfView +=
            (wanted - lens.fieldOfView) * (isNew ? 1.0f : ShareMadeGood(zoom->Damping(), seconds));
    }

    GetTransform().SetPose(live->GetTransform().Position(), live->GetTransform().Rotation());
    if (auto* camera = GetSceneObject().Get<Camera>()) {
        camera->SetFieldOfView(lens.fieldOfView);
        camera->SetNear(lens.nearClip);
        camera->SetFar(lens.farClip);
        camera->SetOrthographicSize(lens.orthographicSize);
    }
}

}  // namespace Engine

#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Collider;
class Sprite;
}  // namespace Engine

namespace Template {

// An item: a unit of raw material or a crafted part. It is identified by the name of its object.
class PartData : public EngineBehaviour {
public:
    Ref<Sprite> icon;
    Colour mainColor, iconBackgroundColor, progressColor;

protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, icon, mainColor, iconBackgroundColor, progressColor, m_Collider, m_WakeTime)

    // Enabled with a delay, so that a new item does not push away its carrier.
    Ref<Collider> m_Collider;
    float m_WakeTime = 1.0f;
    float m_WakeTimer = 0.0f;
    bool m_Awake = false;
};

}  // namespace Template

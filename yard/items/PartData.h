#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Collider;
class Sprite;
}  // namespace Engine

namespace Game {

// An item: a unit of material or a crafted part. The name of its object says which one it is.
class PartData : public EngineBehaviour {
public:
    Ref<Sprite> icon;
    Colour mainColor, iconBackgroundColor, progressColor;

protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, icon, mainColor, iconBackgroundColor, progressColor, m_Collider, m_WakeTime)

    // A new item must not push away its carrier: its collider wakes up late.
    Ref<Collider> m_Collider;
    float m_WakeTime = 1.0f;
    float m_WakeTimer = 0.0f;
    bool m_Awake = false;
};

}  // namespace Game

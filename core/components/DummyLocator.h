/*
 * Holds a position, rotation and scale by value, so that code written for IMutableLocator can work
 * on a place with no scene object behind it. The setters replace just the stored copy, and
 * forward() is worked out from the current rotation at each call, so it follows SetRotation
 * without a further step.
 */
#pragma once

#include "core/components/ILocator.h"
#include "core/maths/QuaternionExtensions.h"

namespace Corvane {

// A position that is not tied to an object.
class DummyLocator : public IMutableLocator {
public:
    explicit DummyLocator(const Vector3& position, const Quaternion& rotation = NoTurn,
                          const Vector3& scale = Vector3(1.0f))
        : m_position(position), m_rotation(rotation), m_scale(scale) {}

    Vector3 position() const override { return m_position; }
    Quaternion rotation() const override { return m_rotation; }
    Vector3 scale() const override { return m_scale; }
    Normal forward() const override { return QuaternionExtensions::GetForward(m_rotation); }

    void SetPosition(const Vector3& position) override { m_position = position; }
    void SetRotation(const Quaternion& rotation) override { m_rotation = rotation; }
    void SetScale(const Vector3& scale) override { m_scale = scale; }

private:
    Vector3 m_position;
    Quaternion m_rotation;
    Vector3 m_scale;
};

}  // namespace Corvane

#pragma once

#include "core/components/ILocator.h"
#include "core/maths/QuaternionExtensions.h"

namespace Corvane {

// A place that nothing stands at.
class DummyLocator : public IMutableLocator {
public:
    explicit DummyLocator(const Engine::Vector3& position,
                          const Engine::Quaternion& rotation = Engine::NoTurn,
                          const Engine::Vector3& scale = Engine::Vector3(1.0f))
        : m_position(position), m_rotation(rotation), m_scale(scale) {}

    Engine::Vector3 position() const override { return m_position; }
    Engine::Quaternion rotation() const override { return m_rotation; }
    Engine::Vector3 scale() const override { return m_scale; }
    Normal forward() const override { return QuaternionExtensions::GetForward(m_rotation); }

    void SetPosition(const Engine::Vector3& position) override { m_position = position; }
    void SetRotation(const Engine::Quaternion& rotation) override { m_rotation = rotation; }
    void SetScale(const Engine::Vector3& scale) override { m_scale = scale; }

private:
    Engine::Vector3 m_position;
    Engine::Quaternion m_rotation;
    Engine::Vector3 m_scale;
};

}  // namespace Corvane

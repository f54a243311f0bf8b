#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Camera;
class Renderer;
class RenderTexture;
class Texture;
}  // namespace Engine

namespace Game {

// Takes a picture of a single car on a separate layer.
class HeroCamera : public EngineBehaviour {
public:
    Ref<Texture> Capture(const Transform& cameraPoint, int res = 512);

private:
    FIELDS(EngineBehaviour, m_Camera, m_Ground, m_RenderTexture, m_ShadowDistance)

    Ref<Camera> m_Camera;
    Ref<Renderer> m_Ground;
    Ref<RenderTexture> m_RenderTexture;
    float m_ShadowDistance = 20.0f;  // shorter than in the yard, for sharper shadows
};

}  // namespace Game

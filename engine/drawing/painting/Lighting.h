#pragma once

#include "engine/drawing/painting/GlNames.h"
#include "engine/drawing/painting/Scenery.h"
#include "engine/drawing/painting/Shader.h"

#include <map>
#include <memory>
#include <vector>

namespace Engine {

class Camera;
class Drawing;
class HeightMap;
class SunMap;

// The light in the scene and the shaders that use it. Each surface gets a shader with only the features it
// needs, which matters when the CPU renders.
class Lighting {
public:
    explicit Lighting(bool simple);

    void Begin(const Camera& camera, const Drawing& drawing, const SunMap* sunMap,
               const HeightMap& heightMap);
    const Shader& ShaderFor(const Scenery::Style& style);
    bool HasChanged() const { return m_hasChanged; }  // since the last picture

private:
    struct Variant {
        std::unique_ptr<Shader> shader;
        bool isReady = false;  // prepared for this picture
    };
    void PaintGrain();
    void Give(const Shader& shader) const;

    bool m_simple;
    std::map<int, Variant> m_variants;
    GlTexture m_grain;

    const Camera* m_camera = nullptr;
    const SunMap* m_sunMap = nullptr;  // null: no shadows
    const HeightMap* m_heightMap = nullptr;
    Matrix4 m_view{1.0f};
    Vector3 m_toSun{0.0f}, m_sunColour{0.0f};
    Vector3 m_skyColour{0.0f}, m_groundColour{0.0f}, m_hazeColour{0.0f};
    Vector2 m_haze{0.0f};
    std::vector<Vector4> m_lamps, m_lampColours;
    bool m_hasChanged = true;
};

}  // namespace Engine

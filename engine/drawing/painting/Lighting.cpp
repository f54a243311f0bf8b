/*
 * Gathers the light of a scene into uniform values and picks, compiles and fills the shader for
 * each surface style. Begin must run first for every picture: it stores the camera and maps,
 * converts the colours, binds the textures and marks the compiled variants as out of date.
 * ShaderFor then builds a variant when its combination of features first appears, and sends it the
 * uniforms once per picture. The camera and maps are kept as plain pointers, so they have to
 * outlive the last ShaderFor call of that picture.
 */
#include "engine/drawing/painting/Lighting.h"

#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/Sky.h"
#include "engine/drawing/painting/HeightMap.h"
#include "engine/drawing/painting/SceneShaders.h"
#include "engine/drawing/painting/SunMap.h"
#include "engine/objects/Transform.h"

#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/exponential.hpp>

#include <cstdint>
#include <iterator>
#include <random>
#include <tuple>

namespace Engine {
namespace {

constexpr std::size_t MostLamps = 8;
constexpr int SunUnit = 1, HeightUnit = 2, GrainUnit = 3;

// The features that shaders can be compiled with, as named in their source.
constexpr const char* Needs[] = {"LIGHT", "CRUMPLES", "TEXTURE", "LAMPS", "SHADOWS"};

Vector3 Linear(const Colour& colour) {
    return glm::pow(Vector3(colour.r, colour.g, colour.b), Vector3(2.2f));
}

Vector3 LightOf(const Light& light) {
    return Linear(light.GetColour()) * light.Strength();
}

}  // namespace

Lighting::Lighting(bool simple) : m_simple(simple) {
    PaintGrain();
}

// A seamless noise texture with soft spots of all sizes.
void Lighting::PaintGrain() {
    constexpr int Size = 128;
    std::vector<float> spots(Size * Size, 0.0f);
    std::minstd_rand chance(7);
    for (int cells = 4; cells <= 32; cells *= 2) {
        std::vector<float> corners(static_cast<std::size_t>(cells) * cells);
        for (float& corner : corners)
            corner = static_cast<float>(chance() % 1000) / 999.0f;
        // Wrapping the indices makes opposite edges match: with 4 cells, pixel 100 lies at 3.125,
        // between column 3 and column 4, which is column 0 again.
        const auto at = [&](int column, int row) { return corners[row % cells * cells + column % cells]; };
        for (int pixel = 0; pixel < Size * Size; ++pixel) {
            const float x = static_cast<float>(pixel % Size * cells) / Size;
            const float y = static_cast<float>(pixel / Size * cells) / Size;
            const int column = static_cast<int>(x), row = static_cast<int>(y);
            const float right = glm::smoothstep(0.0f, 1.0f, glm::fract(x));
            const float up = glm::smoothstep(0.0f, 1.0f, glm::fract(y));
            // Four grids, of 4, 8, 16 and 32 cells, add at most a quarter each, so the sum stays
            // within 0 to 1 for the conversion to bytes.
            spots[pixel] += glm::mix(glm::mix(at(column, row), at(column + 1, row), right),
                                     glm::mix(at(column, row + 1), at(column + 1, row + 1), right), up) /
                            4.0f;
        }
    }
    std::vector<std::uint8_t> pixels;
    for (const float spot : spots)
        pixels.push_back(static_cast<std::uint8_t>(spot * 255.0f));
    glBindTexture(GL_TEXTURE_2D, m_grain);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Size, Size, 0, GL_RED, GL_UNSIGNED_BYTE, pixels.data());
    // The default minifying filter reads mipmaps, so the texture would be incomplete without them.
    glGenerateMipmap(GL_TEXTURE_2D);
}

void Lighting::Begin(const Camera& camera, const Drawing& drawing, const SunMap* sunMap,
                     const HeightMap& heightMap) {
    // Copies the values for the comparison below. The view is left out, so a moving camera alone
    // does not count as a change of light.
    const auto light = [this] {
        return std::make_tuple(m_sunMap, m_skyColour, m_groundColour, m_hazeColour, m_haze, m_toSun,
                               m_sunColour, m_lamps, m_lampColours);
    };
    const auto before = light();
    m_camera = &camera;
    m_sunMap = sunMap;
    m_heightMap = &heightMap;
    m_view = camera.Projection() * camera.View();
    for (auto& [_, variant] : m_variants)
        variant.isReady = false;

    const Daylight day = drawing.GetDaylight();
    // Most of the sky's light comes from its large, pale lower part.
    m_skyColour = glm::mix(Linear(day.above), Linear(day.horizon), 0.6f) * 0.62f * day.strength;
    m_groundColour = Linear(day.ground) * 0.75f * day.strength;
    m_hazeColour = Linear(day.horizon);
    m_haze = {day.hazeBegins, day.hazeEnds};

    const Light* sun = drawing.Sun();
    // Without a sun the direction still has length 1, and the black colour removes its effect.
    m_toSun = sun ? -sun->GetTransform().Forward() : Vector3(0.0f, 1.0f, 0.0f);
    m_sunColour = sun ? LightOf(*sun) : Vector3(0.0f);
    m_lamps.clear();
    m_lampColours.clear();
    for (const Light* light : drawing.Lights()) {
        // Lamps beyond the first eight in the drawing's order are ignored, whatever their distance
        // or strength.
        if (light->Kind() != LightKind::Lamp || m_lamps.size() == MostLamps)
            continue;
        m_lamps.emplace_back(light->GetTransform().Position(), light->Range());
        m_lampColours.emplace_back(LightOf(*light), 1.0f);
    }

    m_hasChanged = before != light();
    if (m_sunMap)
        m_sunMap->Bind(SunUnit);
    m_heightMap->Bind(HeightUnit);
    glActiveTexture(GL_TEXTURE0 + GrainUnit);
    glBindTexture(GL_TEXTURE_2D, m_grain);
}

const Shader& Lighting::ShaderFor(const Scenery::Style& style) {
    const bool isLit = style.shading == Shading::Lit || style.shading == Shading::Crushed;
    // The order must match Needs, as the position gives the bit. A crushed, textured surface with
    // a sun map but no lamps gets 1 + 2 + 4 + 16 = 23.
    const bool has[] = {isLit, style.shading == Shading::Crushed, style.texture != nullptr,
                        isLit && !m_lamps.empty(), isLit && m_sunMap};
    int needs = 0;
    for (std::size_t need = 0; need < std::size(Needs); ++need)
        needs |= has[need] << need;
    Variant& variant = m_variants[needs];
    if (!variant.shader) {
        std::string settings = m_simple ? "#define SIMPLE\n" : "#define TAPS 4\n";
        if (m_simple && isLit && m_sunMap)
            settings += "#define SIMPLE_SHADOWS\n";
        for (std::size_t need = 0; need < std::size(Needs); ++need)
            settings += has[need] ? fmt::format("#define {}\n", Needs[need]) : "";
        variant.shader = std::make_unique<Shader>(SurfaceText, isLit ? LightText : UnlitText, settings);
    }
    // Give also makes the shader current, but a variant that is already filled is returned without
    // that, so callers cannot rely on it.
    if (!std::exchange(variant.isReady, true))
        Give(*variant.shader);
    return *variant.shader;
}

void Lighting::Give(const Shader& shader) const {
    shader.Use();
    shader.Set("view", m_view);
    shader.Set("eye", m_camera->GetTransform().Position());
    // All rays of an orthographic camera share one direction; zero stands for a perspective
    // camera.
    shader.Set("backwards", m_camera->IsOrthographic() ? -m_camera->GetTransform().Forward() : Vector3(0.0f));
    shader.Set("toSun", m_toSun);
    shader.Set("sunColour", m_sunColour);
    shader.Set("skyColour", m_skyColour);
    shader.Set("groundColour", m_groundColour);
    shader.Set("hazeColour", m_hazeColour);
    shader.Set("haze", m_haze);
    if (!m_lamps.empty()) {
        shader.Set("lampCount", static_cast<int>(m_lamps.size()));
        shader.Set("lamps", m_lamps.data(), static_cast<int>(m_lamps.size()));
        shader.Set("lampColours", m_lampColours.data(), static_cast<int>(m_lamps.size()));
    }
    if (m_sunMap)
        m_sunMap->Give(shader, SunUnit);
    m_heightMap->Give(shader, HeightUnit);
    shader.Set("grain", GrainUnit);
}

}  // namespace Engine

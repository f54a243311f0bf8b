#pragma once

#include "engine/drawing/Texture.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

// How a surface is shaded.
enum class Shading {
    Lit,        // by the sun, the sky and lamps
    Unlit,      // plain colour
    Crushed,    // crumpled metal whose paint colour is "_RedColor"
    Picture,    // for canvases: texture times colour
    Text,       // for canvases: glyphs as distance fields, with an outline of "_Outline" in "_SecondaryColor"
    Gradient,   // for canvases: "_Color" at the bottom to "_SecondaryColor" at the top of "_Rectangle"
    Greyscale,  // for canvases: the texture without colour
};
ENUMERATION(Shading, Lit, Unlit, Crushed, Picture, Text, Gradient, Greyscale)

// Named values of a material. The main colour is "_Color".
struct MaterialValues {
    std::map<std::string, Colour, std::less<>> colours;
    std::map<std::string, float, std::less<>> numbers;
    std::map<std::string, Vector4, std::less<>> vectors;
    RECORD(colours, numbers, vectors)
};

// The look of a surface, shared by everything drawn with it: a change is visible everywhere. A renderer can
// override single values (see Renderer); an image that needs its own material copies this one.
class Material : public AssetObject {
public:
    Shading GetShading() const { return m_shading; }
    void SetShading(Shading shading);
    const Ref<Texture>& GetTexture() const { return m_texture; }
    void SetTexture(Ref<Texture> texture);

    // Values that were never set are white, 0 or all zeros.
    Colour GetColour(std::string_view name = "_Color") const;
    float GetNumber(std::string_view name) const;
    Vector4 GetVector(std::string_view name) const;
    void SetColour(std::string_view name, const Colour& colour);
    void SetColour(const Colour& colour) { SetColour("_Color", colour); }
    void SetNumber(std::string_view name, float number);
    void SetVector(std::string_view name, const Vector4& vector);
    std::uint32_t Version() const { return m_version; }  // changes when the look does

private:
    FIELDS(AssetObject, m_shading, m_texture, m_values)

    Shading m_shading = Shading::Lit;
    Ref<Texture> m_texture;
    MaterialValues m_values;
    std::uint32_t m_version = 0;
};

}  // namespace Engine

#pragma once

#include "engine/drawing/Texture.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

// How a surface answers to light.
enum class Shading {
    Lit,        // by the sun, the sky and the other lights
    Unlit,      // shows its own colour
    Crushed,    // crumpled metal whose paint is "_RedColor"
    Picture,    // canvases: the texture times the colour
    Text,       // canvases: the texture's alpha is the distance to the edge of a glyph, 0.5 on the edge; an
                // outline in "_SecondaryColor" reaches out by "_Outline" of that distance
    Gradient,   // canvases: from "_Color" below to "_SecondaryColor" above, across "_Rectangle"
    Greyscale,  // canvases: without colour
};
ENUMERATION(Shading, Lit, Unlit, Crushed, Picture, Text, Gradient, Greyscale)

// Named values of a material. The main colour is "_Color".
struct MaterialValues {
    std::map<std::string, Colour, std::less<>> colours;
    std::map<std::string, float, std::less<>> numbers;
    std::map<std::string, Vector4, std::less<>> vectors;
    RECORD(colours, numbers, vectors)
};

// What a surface looks like, shared by all that are drawn with it: a change shows everywhere. A renderer has
// values of its own on top (see Renderer); an image that wants a material of its own copies this one.
class Material : public AssetObject {
public:
    Shading GetShading() const { return m_shading; }
    void SetShading(Shading shading) { m_shading = shading; }
    const Ref<Texture>& GetTexture() const { return m_texture; }
    void SetTexture(Ref<Texture> texture) { m_texture = std::move(texture); }

    // A value that nobody has set is white, 0 or all zeros.
    Colour GetColour(std::string_view name = "_Color") const;
    float GetNumber(std::string_view name) const;
    Vector4 GetVector(std::string_view name) const;
    void SetColour(std::string_view name, const Colour& colour);
    void SetColour(const Colour& colour) { SetColour("_Color", colour); }
    void SetNumber(std::string_view name, float number);
    void SetVector(std::string_view name, const Vector4& vector);
    const MaterialValues& Values() const { return m_values; }

private:
    FIELDS(AssetObject, m_shading, m_texture, m_values)

    Shading m_shading = Shading::Lit;
    Ref<Texture> m_texture;
    MaterialValues m_values;
};

}  // namespace Engine

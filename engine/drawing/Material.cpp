/*
 * Stores the shading, texture and named values of a material. Each setter raises the version, even
 * when the new value equals the old one, so whoever remembers a version can tell that something
 * was set since.
 */
#include "engine/drawing/Material.h"

namespace Engine {
namespace {

template <class T>
T Find(const std::map<std::string, T, std::less<>>& values, std::string_view name, T otherwise) {
    // The maps compare with std::less<>, so a string_view is looked up without building a string.
    const auto found = values.find(name);
    return found == values.end() ? otherwise : found->second;
}

}  // namespace

void Material::SetShading(Shading shading) {
    m_shading = shading;
    ++m_version;
}

void Material::SetTexture(Ref<Texture> texture) {
    m_texture = std::move(texture);
    ++m_version;
}

Colour Material::GetColour(std::string_view name) const {
    return Find(m_values.colours, name, Colour());
}

float Material::GetNumber(std::string_view name) const {
    return Find(m_values.numbers, name, 0.0f);
}

Vector4 Material::GetVector(std::string_view name) const {
    return Find(m_values.vectors, name, Vector4(0.0f));
}

void Material::SetColour(std::string_view name, const Colour& colour) {
    // Overwrites an existing value. The name is copied, so the caller's text need not outlive the
    // call.
    m_values.colours.insert_or_assign(std::string(name), colour);
    ++m_version;
}

void Material::SetNumber(std::string_view name, float number) {
    m_values.numbers.insert_or_assign(std::string(name), number);
    ++m_version;
}

void Material::SetVector(std::string_view name, const Vector4& vector) {
    m_values.vectors.insert_or_assign(std::string(name), vector);
    ++m_version;
}

}  // namespace Engine

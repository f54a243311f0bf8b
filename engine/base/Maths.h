#pragma once

#include <glm/ext/matrix_float4x4.hpp>
#include <glm/ext/quaternion_float.hpp>
#include <glm/ext/vector_float2.hpp>
#include <glm/ext/vector_float3.hpp>
#include <glm/ext/vector_float4.hpp>
#include <glm/ext/vector_int2.hpp>

#include <cstdint>
#include <optional>
#include <string_view>

// The world is left-handed: x points right, y up and z forward, in metres. An object looks along its
// own z. Euler angles are degrees and turn about z, then x, then y; a yaw of 90 turns +z to +x.
// Pixels and canvas units count from the lower left corner, y up.
namespace Engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Vector2Int = glm::ivec2;
using Quaternion = glm::quat;
using Matrix4 = glm::mat4;

constexpr Quaternion NoTurn{1.0f, 0.0f, 0.0f, 0.0f};
constexpr float Pi = 3.14159265358979f;
constexpr float DegreesPerRadian = 57.2957795130823f;

Quaternion FromEuler(const Vector3& degrees);
Vector3 ToEuler(const Quaternion& rotation);  // each in [0, 360)
Quaternion LookAlong(const Vector3& forward, const Vector3& up = {0.0f, 1.0f, 0.0f});

// Red, green, blue and alpha from 0 to 1, in sRGB as an author writes them.
struct Colour {
    float r = 1.0f, g = 1.0f, b = 1.0f, a = 1.0f;
    bool operator==(const Colour&) const = default;
};

Colour Lerp(const Colour& from, const Colour& to, float share);
// "#D64541", optionally with alpha; nullopt for anything else.
std::optional<Colour> ColourOf(std::string_view hex);

// A rectangle given by its lower left corner and its size.
struct Rect {
    float x = 0.0f, y = 0.0f, width = 0.0f, height = 0.0f;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vector2 Centre() const { return {x + width / 2.0f, y + height / 2.0f}; }
    Vector2 Size() const { return {width, height}; }
    bool Contains(const Vector2& point) const {
        return point.x >= x && point.x < Right() && point.y >= y && point.y < Top();
    }
    bool operator==(const Rect&) const = default;
};

// An axis-aligned box.
struct Bounds {
    Vector3 centre{0.0f};
    Vector3 extents{0.0f};  // half the size

    Vector3 Low() const { return centre - extents; }
    Vector3 High() const { return centre + extents; }
    bool Touches(const Bounds& other) const;
    bool operator==(const Bounds&) const = default;
};

struct Ray {
    Vector3 origin{0.0f};
    Vector3 direction{0.0f, 0.0f, 1.0f};  // normalised

    Vector3 At(float distance) const { return origin + direction * distance; }
};

// A set of the 32 layers.
struct LayerMask {
    std::uint32_t bits = 0;

    bool Has(int layer) const { return (bits >> layer) & 1u; }
    bool operator==(const LayerMask&) const = default;
};

constexpr LayerMask AllLayers{~0u};

}  // namespace Engine

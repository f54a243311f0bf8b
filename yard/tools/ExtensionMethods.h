#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Ref.h"
#include "engine/system/Random.h"

#include <glm/ext/vector_int3.hpp>

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {
class Collider;
class RectTransform;
class SceneObject;
class ScrollView;
class Transform;
}  // namespace Engine

namespace Game {

using Vector3Int = glm::ivec3;

// How ProcessColor combines two colours.
enum class ColorMode { Replace, Add, Subtract, Multiply, Divide, Hue, Saturation, Lightness };
ENUMERATION(ColorMode, Replace, Add, Subtract, Multiply, Divide, Hue, Saturation, Lightness)

// General helper functions. Random ones use the game's random source unless another one is given.
struct ExtensionMethods {
    // ---- Vectors

    // Halves are rounded to the even multiple.
    static Vector3 RoundTo(const Vector3& vector, float interval = 90.0f);
    static Vector3Int FloorToVector3Int(const Vector3& vector);
    static Vector3Int Random(const Vector3Int& vector, int range, int z = 0) {
        return Random(vector, -range, range, z);
    }
    static Vector3Int Random(const Vector3Int& vector, int min, int max, int z);
    static Vector3 Random(const Vector3& vector, float range) { return Random(vector, -range, range); }
    static Vector3 Random(const Vector3& vector, float xRange, float yRange, float zRange);
    static Vector3 Random(const Vector3& vector, float min, float max);
    static Vector3 Lerp3(const Vector3& vectorA, const Vector3& vectorB, const Vector3& weights);
    // The direction relative to the operand's axes: -1, 0 or 1 for right, up and forward.
    static Vector3 DotProduct(const Transform& operand, const Vector3& facing);
    // Converts a grid cell to a position on the ground; the grid is centred on the origin.
    static Vector3 ToVector3(const Vector2Int& cell, int gridCols, int gridRows, float height,
                             float halfUnit = 0.5f);
    static Vector3 ToVector3(const Vector3Int& vector) { return Vector3(vector); }

    // ---- Colours

    static Colour ToAlpha(const Colour& color, float alpha = 0.5f);
    static Colour Mix(const Colour& color, const std::vector<Colour>& operands);  // the average
    static Ref<Texture> ToTex(const Colour& color);
    static Colour ProcessColor(const Colour& baseColor, const Colour& opColor, ColorMode mode);
    static float Hue(const Colour& color);
    static float Sat(const Colour& color);
    static float Val(const Colour& color);
    static Colour SetHue(const Colour& color, float hue);
    static Colour SetSat(const Colour& color, float sat);
    static Colour SetVal(const Colour& color, float val);

    // ---- Texts, layers and random numbers

    static std::string FirstUpper(std::string_view text);
    static std::string Random(std::string_view text);  // a random character
    static float Next(Engine::Random& prng, float minValue, float maxValue, int precision = 3);
    static int ToLayer(LayerMask layerMask);  // the highest one; -1: none
    static void SetLayer(SceneObject& parent, int layer, bool includeChildren = true);

    // ---- Children and bounds

    static void DestroyChildren(const Transform& transform);
    // Does nothing when `exceptions` is null.
    static void DestroyChildren(const Transform& transform, const std::vector<SceneObject*>* exceptions);
    static void DestroyActiveChildren(const Transform& transform,
                                      const std::vector<SceneObject*>* exceptions);
    static Bounds TotalBounds(const Collider& collider);  // including colliders below it
    static void SnapTo(const ScrollView& scrollRect, RectTransform& content, const RectTransform& target,
                       float seekRange = 1.0f);
    static void SnapToTop(RectTransform& content);

    // ---- Lists

    template <class T>
    static void Shuffle(std::vector<T>& list) {
        for (std::size_t n = list.size(); n > 1;) {
            const std::size_t k = Draw(n);
            std::swap(list[k], list[--n]);
        }
    }
    template <class T>
    static T Last(const std::vector<T>& list) {
        return list.empty() ? T() : list.back();
    }
    template <class T>
    static T Random(const std::vector<T>& list) {
        return list.empty() ? T() : list[Draw(list.size())];
    }
    template <class T>
    static T Random(const std::vector<T>& array, int maxIndex) {  // one of the first `maxIndex` elements
        const auto count = std::min(array.size(), static_cast<std::size_t>(std::max(maxIndex, 0)));
        return count ? array[Draw(count)] : T();
    }
    template <class T>
    static const T& Random(const std::vector<T>& list, Engine::Random& prng) {  // the list must not be empty
        return list.at(static_cast<std::size_t>(prng.Range(0, static_cast<int>(list.size()))));
    }
    template <class T>
    static std::vector<T> SafeConcat(std::vector<T> arrayA, const std::vector<T>& arrayB) {
        arrayA.insert(arrayA.end(), arrayB.begin(), arrayB.end());
        return arrayA;
    }
    template <class T>
    static int IndexOf(const std::vector<T>& array, const T& item) {
        const auto found = std::ranges::find(array, item);
        return found == array.end() ? -1 : static_cast<int>(found - array.begin());
    }
    template <class T>
    static bool Contains(const std::vector<T>& array, const T& item) {
        return IndexOf(array, item) >= 0;
    }

private:
    static std::size_t Draw(std::size_t count);  // a random number below `count`
};

}  // namespace Game

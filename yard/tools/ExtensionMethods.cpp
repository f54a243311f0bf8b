/*
 * Supplies stateless helpers for vectors, colours, texts, scene objects and lists. Those that draw
 * random numbers without being given a source take them from the current runtime, and the two that
 * scroll content use its canvases. Work on hue, saturation or value goes through one pair of
 * conversions. The public ways to destroy children share one routine and differ only in their
 * exceptions and in whether inactive children are spared.
 */
#include "yard/tools/ExtensionMethods.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/RectTransform.h"
#include "engine/controls/ScrollView.h"
#include "engine/objects/Objects.h"
#include "engine/physics/Collider.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <bit>
#include <cctype>
#include <cmath>

namespace Game {
namespace {

Random& Chance() {
    return Current().GetRandom();
}

float Sign(float value) {
    return static_cast<float>((value > 0.0f) - (value < 0.0f));
}

// Hue, saturation and value, each from 0 to 1.
Vector3 HsvOf(const Colour& colour) {
    const float most = std::max({colour.r, colour.g, colour.b}),
                least = std::min({colour.r, colour.g, colour.b});
    const float range = most - least;
    float hue = 0.0f;
    // Hue is counted in sixths of the circle from the strongest part: red at 0, green at 2, blue
    // at 4. A grey keeps hue 0, which avoids a division by zero.
    if (range > 0.0f) {
        if (most == colour.r)
            hue = (colour.g - colour.b) / range;
        else if (most == colour.g)
            hue = (colour.b - colour.r) / range + 2.0f;
        else
            hue = (colour.r - colour.g) / range + 4.0f;
    }
    // Negative sixths wrap round: (1, 0, 0.5) has -0.5 sixths, which becomes a hue of about 0.917.
    // Black gets saturation 0.
    return {hue < 0.0f ? hue / 6.0f + 1.0f : hue / 6.0f, most > 0.0f ? range / most : 0.0f, most};
}

Colour ColourOf(const Vector3& hsv) {
    const auto part = [&](float shift) {
        // The shift gives each part its own place on the circle. Pure red (0, 1, 1) yields places
        // 5, 3 and 1, which clamp to 0, 1 and 1, so red loses nothing while green and blue drop to
        // 0.
        const float place = std::fmod(hsv.x * 6.0f + shift, 6.0f);
        return hsv.z - hsv.z * hsv.y * std::clamp(std::min(place, 4.0f - place), 0.0f, 1.0f);
    };
    return {part(5.0f), part(3.0f), part(1.0f), 1.0f};
}

void DestroyBelow(const Transform& transform, const std::vector<SceneObject*>* exceptions, bool onlyActive) {
    if (!exceptions)
        return;
    for (SceneObject* child : transform.GetSceneObject().Children()) {
        if (!ExtensionMethods::Contains(*exceptions, child) && (!onlyActive || child->IsActiveInTree()))
            Destroy(child);
    }
}

}  // namespace

// ---- Vectors

Vector3 ExtensionMethods::RoundTo(const Vector3& vector, float interval) {
    if (interval <= 0.0f)
        throw ArgumentError("interval argument must be above 0");
    // With an interval of 90, 45 is 0.5 steps and goes to 0, while 135 is 1.5 steps and goes to
    // 180.
    return glm::roundEven(vector / interval) * interval;
}

Vector3Int ExtensionMethods::FloorToVector3Int(const Vector3& vector) {
    // Conversion alone would cut towards zero; the floor makes -0.5 become -1 instead of 0.
    return Vector3Int(glm::floor(vector));
}

Vector3Int ExtensionMethods::Random(const Vector3Int& vector, int min, int max, int z) {
    // Drawn in its own statement because C++ leaves the order of arguments open; otherwise a
    // seeded source could swap x and y between compilers.
    const int x = Chance().Range(min, max);
    return vector + Vector3Int(x, Chance().Range(min, max), z);
}

Vector3 ExtensionMethods::Random(const Vector3& vector, float xRange, float yRange, float zRange) {
    const float x = Chance().Range(-xRange, xRange), y = Chance().Range(-yRange, yRange);
    return vector + Vector3(x, y, Chance().Range(-zRange, zRange));
}

Vector3 ExtensionMethods::Random(const Vector3& vector, float min, float max) {
    const float x = Chance().Range(min, max), y = Chance().Range(min, max);
    return vector + Vector3(x, y, Chance().Range(min, max));
}

Vector3 ExtensionMethods::Lerp3(const Vector3& vectorA, const Vector3& vectorB, const Vector3& weights) {
    return glm::mix(vectorA, vectorB, glm::clamp(weights, 0.0f, 1.0f));
}

Vector3 ExtensionMethods::DotProduct(const Transform& operand, const Vector3& facing) {
    // With unit vectors an axis counts once its dot product rounds to 1 or -1: (0.8, 0, 0.6)
    // against unrotated axes gives (1, 0, 1).
    const auto side = [&](const Vector3& axis) { return Sign(std::nearbyint(glm::dot(facing, axis))); };
    return {side(operand.Right()), side(operand.Up()), side(operand.Forward())};
}

Vector3 ExtensionMethods::ToVector3(const Vector2Int& cell, int gridCols, int gridRows, float height,
                                    float halfUnit) {
    // With 4 columns and a halfUnit of 0.5, cells 1 to 4 land at x -1.5, -0.5, 0.5 and 1.5.
    return {static_cast<float>(cell.x) - static_cast<float>(gridCols) * halfUnit - halfUnit, height,
            static_cast<float>(cell.y) - static_cast<float>(gridRows) * halfUnit - halfUnit};
}

// ---- Colours

Colour ExtensionMethods::ToAlpha(const Colour& color, float alpha) {
    return {color.r, color.g, color.b, alpha};
}

Colour ExtensionMethods::Mix(const Colour& color, const std::vector<Colour>& operands) {
    Colour sum = color;
    for (const Colour& one : operands)
        sum = {sum.r + one.r, sum.g + one.g, sum.b + one.b, sum.a + one.a};
    // The first colour counts too, so an empty list divides by 1 and returns it unchanged.
    const float count = static_cast<float>(operands.size() + 1);
    return {sum.r / count, sum.g / count, sum.b / count, sum.a / count};
}

Ref<Texture> ExtensionMethods::ToTex(const Colour& color) {
    const auto texture = CreateAsset<Texture>();
    texture->SetPicture(Picture(2, 2, color));
    return texture;
}

Colour ExtensionMethods::ProcessColor(const Colour& baseColor, const Colour& opColor, ColorMode mode) {
    const Colour &base = baseColor, &op = opColor;
    const Vector3 baseHsv = HsvOf(base), opHsv = HsvOf(op);
    Colour result = base;
    switch (mode) {
        case ColorMode::Replace:
            result = op;
            break;
        case ColorMode::Add:
            result = {base.r + op.r, base.g + op.g, base.b + op.b};
            break;
        case ColorMode::Subtract:
            result = {base.r - op.r, base.g - op.g, base.b - op.b};
            break;
        case ColorMode::Multiply:
            result = {base.r * op.r, base.g * op.g, base.b * op.b};
            break;
        case ColorMode::Divide:
            result = {base.r / op.r, base.g / op.g, base.b / op.b};
            break;
        case ColorMode::Hue:
            result = ColourOf({opHsv.x, baseHsv.y, baseHsv.z});
            break;
        case ColorMode::Saturation:
            result = ColourOf({baseHsv.x, opHsv.y, baseHsv.z});
            break;
        case ColorMode::Lightness:
            result = ColourOf({baseHsv.x, baseHsv.y, opHsv.z});
            break;
    }
    // The second colour's alpha has no effect in any mode, not even Replace.
    result.a = base.a;
    return result;
}

float ExtensionMethods::Hue(const Colour& color) {
    return HsvOf(color).x;
}
float ExtensionMethods::Sat(const Colour& color) {
    return HsvOf(color).y;
}
float ExtensionMethods::Val(const Colour& color) {
    return HsvOf(color).z;
}
Colour ExtensionMethods::SetHue(const Colour& color, float hue) {
    return ColourOf({hue, Sat(color), Val(color)});
}
Colour ExtensionMethods::SetSat(const Colour& color, float sat) {
    return ColourOf({Hue(color), sat, Val(color)});
}
Colour ExtensionMethods::SetVal(const Colour& color, float val) {
    return ColourOf({Hue(color), Sat(color), val});
}

// ---- Texts, layers and random numbers

std::string ExtensionMethods::FirstUpper(std::string_view text) {
    if (text.empty())
        throw ArgumentError("An empty text has no first character");
    const std::string_view first = FirstCharacter(text);
    return Culture::Invariant().Upper(first) + std::string(text.substr(first.size()));
}

std::string ExtensionMethods::Random(std::string_view text) {
    // Characters may differ in their number of bytes, so the text is walked one character at a
    // time instead of being indexed.
    for (std::size_t skip = Draw(CharacterCount(text)); skip > 0; --skip)
        text.remove_prefix(FirstCharacter(text).size());
    return std::string(FirstCharacter(text));
}

float ExtensionMethods::Next(Engine::Random& prng, float minValue, float maxValue, int precision) {
    // The draw is made in whole numbers: with precision 3, limits of 0.5 and 1.5 become 500 and
    // 1500, and the result is divided by 1000.
    const float factor = std::pow(10.0f, static_cast<float>(precision));
    return static_cast<float>(
               prng.Range(static_cast<int>(minValue * factor), static_cast<int>(maxValue * factor))) /
           factor;
}

int ExtensionMethods::ToLayer(LayerMask layerMask) {
    // Bits 0b1000 have width 4, which gives layer 3; an empty mask has width 0.
    return std::bit_width(layerMask.bits) - 1;
}

void ExtensionMethods::SetLayer(SceneObject& parent, int layer, bool includeChildren) {
    parent.SetLayer(layer, includeChildren);
}

// ---- Children and bounds

void ExtensionMethods::DestroyChildren(const Transform& transform) {
    // An empty list, not null, because DestroyBelow does nothing when it gets null.
    const std::vector<SceneObject*> none;
    DestroyBelow(transform, &none, false);
}

void ExtensionMethods::DestroyChildren(const Transform& transform,
                                       const std::vector<SceneObject*>* exceptions) {
    DestroyBelow(transform, exceptions, false);
}

void ExtensionMethods::DestroyActiveChildren(const Transform& transform,
                                             const std::vector<SceneObject*>* exceptions) {
    DestroyBelow(transform, exceptions, true);
}

Bounds ExtensionMethods::TotalBounds(const Collider& collider) {
    Vector3 low = collider.WorldBounds().Low(), high = collider.WorldBounds().High();
    for (const Collider* below : collider.GetSceneObject().AllBelow<Collider>()) {
        low = glm::min(low, below->WorldBounds().Low());
        high = glm::max(high, below->WorldBounds().High());
    }
    // Bounds take the centre and half the size: corners at 0 and 4 give 2 and 2.
    return {(low + high) / 2.0f, (high - low) / 2.0f};
}

void ExtensionMethods::SnapTo(const ScrollView& scrollRect, RectTransform& content,
                              const RectTransform& target, float seekRange) {
    // Positions are read below, so pending layout must be applied first or the distance would come
    // from old places.
    Current().GetCanvases().LayOutAll();
    const Transform& view = scrollRect.GetTransform();
    const float distance = view.ToLocal(content.Position()).y - view.ToLocal(target.Position()).y;
    if (glm::distance(content.AnchoredPosition(), {0.0f, distance - 50.0f}) > seekRange)
        content.SetAnchoredPosition({0.0f, distance - 100.0f});
}

void ExtensionMethods::SnapToTop(RectTransform& content) {
    Current().GetCanvases().LayOutAll();
    content.SetAnchoredPosition({0.0f, 0.0f});
}

// ---- Lists

std::size_t ExtensionMethods::Draw(std::size_t count) {
    // The upper limit is excluded, so the result can serve as an index. The count must be above 0
    // and fit an int.
    return static_cast<std::size_t>(Chance().Range(0, static_cast<int>(count)));
}

}  // namespace Game

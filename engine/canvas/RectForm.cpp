/*
 * Translates the short notation for rects into the fields of RectTransform while content is read.
 * The keys are handled in a fixed order: "at" sets anchors and defaults, "inset" sets position and
 * size, and "size" and "position" are added to that. Other keys pass through unchanged.
 */
#include "engine/canvas/RectForm.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/canvas/RectTransform.h"
#include "engine/classes/Classes.h"
#include "engine/content/Json.h"
#include "engine/content/Resources.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace Engine {
namespace {

struct Anchors {
    std::string_view name;
    Vector2 least, most;
};

// Equal points fix the rectangle to a spot; where they differ, it stretches along that axis.
constexpr Anchors Known[] = {
    {"Centre", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"Left", {0, 0.5f}, {0, 0.5f}},
    {"Right", {1, 0.5f}, {1, 0.5f}},
    {"Top", {0.5f, 1}, {0.5f, 1}},
    {"Bottom", {0.5f, 0}, {0.5f, 0}},
    {"TopLeft", {0, 1}, {0, 1}},
    {"TopRight", {1, 1}, {1, 1}},
    {"BottomLeft", {0, 0}, {0, 0}},
    {"BottomRight", {1, 0}, {1, 0}},
    {"Fill", {0, 0}, {1, 1}},
    {"FillTop", {0, 1}, {1, 1}},
    {"FillMiddle", {0, 0.5f}, {1, 0.5f}},
    {"FillBottom", {0, 0}, {1, 0}},
    {"FillLeft", {0, 0}, {0, 1}},
    {"FillCentre", {0.5f, 0}, {0.5f, 1}},
    {"FillRight", {1, 0}, {1, 1}},
};

Anchors AnchorsNamed(const std::string& name) {
    std::vector<std::string_view> names;
    for (const Anchors& known : Known) {
        if (known.name == name)
            return known;
        names.push_back(known.name);
    }
    throw ArgumentError(fmt::format("a rect is not \"at\" \"{}\"{}", name, DidYouMean(name, names)));
}

Json Pair(const Vector2& pair) {
    return Json::array({pair.x, pair.y});
}

// A single number sets both components.
Vector2 Both(const Json& written) {
    if (written.is_number())
        return Vector2(written.get<float>());
    return {written.at(0).get<float>(), written.at(1).get<float>()};
}

// Converts the short notation to fields.
Json RectForm(const Json& written) {
    if (!written.is_object())
        throw ArgumentError(fmt::format("a rect is written in braces, not as {}", written.dump()));
    // Keys are read from the original and changed only in this copy, so replacing "position" here
    // does not lose the written one.
    Json fields = written;
    Vector2 position(0.0f), size(0.0f);
    if (written.contains("at")) {
        const Anchors anchors = AnchorsNamed(written["at"].get<std::string>());
        fields.erase("at");
        fields["anchorMin"] = Pair(anchors.least);
        fields["anchorMax"] = Pair(anchors.most);
        // by default the pivot is the same point as the anchor
        if (!written.contains("pivot"))
            fields["pivot"] = Pair((anchors.least + anchors.most) / 2.0f);
        // Written even if no size is given, since the transform would otherwise keep its own
        // default of 100 by 100.
        fields["sizeDelta"] = Pair(size);
        fields["position"] = Json::array({0.0f, 0.0f, 0.0f});
    }
    if (written.contains("inset")) {
        const Json& inset = written["inset"];
        const Vector2 low = Both(inset);
        // Four numbers are left, bottom, right and top; a single one applies to all sides.
        const Vector2 high = inset.is_number() ? low : Vector2(inset.at(2), inset.at(3));
        position = (low - high) / 2.0f;
        // The size is relative to the anchors, so insets make it negative: 12 with "Fill" gives
        // -24, and a parent 200 wide leaves 176. Insets of 10 left and 30 right give -40 and a
        // position of -10.
        size = -low - high;
        fields.erase("inset");
        fields["sizeDelta"] = Pair(size);
        fields["position"] = Json::array({position.x, position.y, 0.0f});
    }
    if (written.contains("size")) {
        // Adds to the inset: "FillTop" with the inset [12, 0, 12, 0] and the size [0, 40] gives
        // [-24, 40], a strip 40 high with margins at its ends.
        size += Both(written["size"]);
        fields.erase("size");
        fields["sizeDelta"] = Pair(size);
    }
    if (written.contains("position")) {
        position += Both(written["position"]);
        fields["position"] = Json::array({position.x, position.y, 0.0f});
    }
    return fields;
}

}  // namespace

void AddRectForm(Resources& resources, const Classes& classes) {
    resources.AddShortForm(classes.Of<RectTransform>(), RectForm);
}

}  // namespace Engine

/*
 * Finds objects in a running game by the end of their path, and points on the screen where a press
 * reaches them. The search walks the trees of all scenes; the points come from a grid over the
 * object's outline, sorted from the middle outwards, and at each one the code asks what a press
 * would hit. When something is missing, ambiguous or covered, an exception says what stands in the
 * way.
 */
#include "tests/harness/Sight.h"

#include "engine/base/Nearest.h"
#include "engine/canvas/Canvas.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Objects.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <vector>

using namespace Engine;

namespace Harness {
namespace {

// Compares the path with the object and its parents from the last part upwards. "Crane/Hook" fits
// each Hook directly below a Crane, however deep the two lie, but part of a name is not enough.
bool EndsWith(const SceneObject& object, std::string_view path) {
    const SceneObject* next = &object;
    while (next) {
        const std::size_t slash = path.rfind('/');
        if (next->Name() != path.substr(slash == std::string_view::npos ? 0 : slash + 1))
            return false;
        if (slash == std::string_view::npos)
            return true;
        path = path.substr(0, slash);
        next = next->Parent();
    }
    return false;
}

// Tests ask in every step, so this makes no list of all objects.
void AddThings(SceneObject& object, std::string_view path, std::vector<SceneObject*>& found) {
    // A match does not end the search, since objects below it may fit as well.
    if (EndsWith(object, path))
        found.push_back(&object);
    for (SceneObject* child : object.Children())
        AddThings(*child, path, found);
}

std::string NearestName(Runtime& game, const std::string& path) {
    std::vector<std::string_view> known;
    for (const SceneObject* root : game.GetScenes().AllRoots()) {
        for (const Transform* transform : root->AllBelow<Transform>(true))
            known.push_back(transform->GetSceneObject().Name());
    }
    // Without a slash rfind returns npos, and adding 1 makes that 0, so the whole path is taken as
    // the name.
    return DidYouMean(path.substr(path.rfind('/') + 1), known);
}

// The layers on which the yard detects taps.
LayerMask Tappable() {
    return LayerMask{1u << LayerOf("Tap") | 1u << LayerOf("Car")};
}

// The extents reach from the centre to each side, so the signs -1 and 1 give all eight corners.
std::vector<Vector3> CornersOf(const Bounds& bounds) {
    std::vector<Vector3> corners;
    for (const float x : {-1.0f, 1.0f})
        for (const float y : {-1.0f, 1.0f})
            for (const float z : {-1.0f, 1.0f})
                corners.push_back(bounds.centre + bounds.extents * Vector3(x, y, z));
    return corners;
}

// Prefers what a press would hit: the rectangle of a widget, then the first collider on a tappable
// layer. An object with neither is judged by what it draws, and one that draws nothing by its
// position alone.
std::vector<Vector3> CornersOf(const SceneObject& thing) {
    if (const auto* rect = thing.Get<RectTransform>()) {
        const auto corners = rect->WorldCorners();
        return {corners.begin(), corners.end()};
    }
    for (const Collider* collider : thing.AllBelow<Collider>()) {
        if (Tappable().Has(collider->GetSceneObject().Layer()))
            return CornersOf(collider->WorldBounds());
    }
    if (const auto* renderer = thing.GetBelow<Renderer>())
        return CornersOf(renderer->WorldBounds());
    return {thing.GetTransform().Position()};
}

// Points on the visible part of an object, from the centre outwards.
std::vector<Vector2> PointsOn(const SceneObject& thing) {
    const Canvas* canvas = thing.GetAbove<Canvas>();
    // Starts inside out, so that the first corner sets both. It takes lowest() because min() is
    // the smallest positive float.
    Vector2 least(std::numeric_limits<float>::max()), most(std::numeric_limits<float>::lowest());
    for (const Vector3& corner : CornersOf(thing)) {
        // The corners on a canvas outside the world are already screen positions. All others need
        // a main camera.
        const Vector2 seen(canvas && !canvas->IsInWorld() ? corner : Camera::Main()->WorldToScreen(corner));
        least = glm::min(least, seen);
        most = glm::max(most, seen);
    }
    // Gives 9 points in each direction, 81 in all. They lie at x / 9 + 0.5 of the width, from
    // about 0.06 to 0.94, so none is right on the edge.
    constexpr int Steps = 4;  // from the centre to each side
    std::vector<Vector2> points;
    for (int x = -Steps; x <= Steps; ++x)
        for (int y = -Steps; y <= Steps; ++y)
            points.push_back(glm::mix(least, most, Vector2(x, y) / (2.0f * Steps + 1.0f) + 0.5f));
    const Vector2 middle = (least + most) / 2.0f;
    // The middle comes first, on which the callers rely. Points at the same distance keep their
    // order, so the choice is the same in each run.
    std::ranges::stable_sort(points, {}, [&](const Vector2& point) { return glm::distance(point, middle); });
    return points;
}

// The target of a press: a widget, or otherwise an object in the yard.
const SceneObject* PressedAt(Runtime& game, const Vector2& point) {
    // Widgets lie over the yard: the scene is only asked when no widget is hit.
    if (const EventSystem* events = EventSystem::Current()) {
        if (const std::vector<PointerHit> hits = events->RaycastAll(point); !hits.empty())
            return hits.front().object.Get();
    }
    const Camera* camera = Camera::Main();
    if (!camera)
        return nullptr;
    const auto hit = game.GetPhysics().Cast(camera->ScreenPointToRay(point), Tappable());
    return hit ? hit->object : nullptr;
}

// Stations can be pressed on any of their parts, and a button for its text, but not a sheet for its buttons.
bool BelongsTo(const SceneObject& pressed, const SceneObject& thing) {
    if (pressed.IsBelow(thing))
        return true;
    // In the yard it is enough that the thing lies below the parent of what was pressed, so one
    // part of a station counts for another.
    if (!pressed.Get<RectTransform>())
        return pressed.Parent() && thing.IsBelow(*pressed.Parent());
    // A widget around the thing counts only if both lead to the same handlers. The text in a
    // button does, but a button with handlers of its own does not share those of its sheet.
    const auto takers = [](const SceneObject& widget) {
        return std::pair(widget.GetAbove<PointerDownHandler>(), widget.GetAbove<PointerClickHandler>());
    };
    return thing.IsBelow(pressed) && takers(thing) == takers(pressed);
}

}  // namespace

std::vector<SceneObject*> FindThings(Runtime& game, const std::string& path) {
    std::vector<SceneObject*> found;
    for (SceneObject* root : game.GetScenes().AllRoots())
        AddThings(*root, path, found);
    // Active objects come first, each group in the order of the tree. FindThing depends on this.
    std::ranges::stable_partition(found, &SceneObject::IsActiveInTree);
    return found;
}

SceneObject& FindThing(Runtime& game, const std::string& path) {
    const std::vector<SceneObject*> found = FindThings(game, path);
    if (found.empty())
        throw std::runtime_error(fmt::format("There is no {}{}", path, NearestName(game, path)));
    // Because active objects come first, the first two decide. One active object among several
    // inactive ones is clear, but two active ones, or two inactive ones and no active one, are
    // ambiguous.
    const bool hasSeveral = found.size() > 1 && found[1]->IsActiveInTree() == found[0]->IsActiveInTree();
    if (hasSeveral) {
        throw std::runtime_error(fmt::format("{} may be {} or {}", path, found[0]->Path(), found[1]->Path()));
    }
    return *found.front();
}

Vector2 MiddleOnScreen(const SceneObject& thing) {
    return PointsOn(thing).front();
}

Vector2 PointToPress(Runtime& game, const SceneObject& thing) {
    if (!thing.IsActiveInTree())
        throw std::runtime_error(fmt::format("{} is switched off", thing.Path()));
    const Screen& screen = game.GetScreen();
    const std::vector<Vector2> points = PointsOn(thing);
    // A widget needs one free point, anything else a quarter of them, rounded up: (81 + 3) / 4 =
    // 21. A sliver of an object in the yard is therefore not enough.
    const std::size_t enough = thing.Get<RectTransform>() ? 1 : (points.size() + 3) / 4;
    std::vector<Vector2> good;
    const SceneObject* other = nullptr;
    bool isOnScreen = false;
    for (const Vector2& point : points) {
        if (!screen.SafeArea().Contains(point))
            continue;
        isOnScreen = true;
        const SceneObject* pressed = PressedAt(game, point);
        if (pressed && BelongsTo(*pressed, thing)) {
            good.push_back(point);
            // The points were tried from the middle outwards, so the first good one is the closest
            // to it.
            if (good.size() == enough)
                return good.front();
        } else if (!other) {
            // Keeps the first obstacle found, the one nearest the middle, for the message.
            other = pressed;
        }
    }
    // From here on it is only about the reason. Some points were good but too few in the second
    // case, which cannot happen to a widget, as its first good point already returns.
    if (!isOnScreen)
        throw std::runtime_error(fmt::format("{} is beyond the edge of the screen", thing.Path()));
    if (!good.empty())
        throw std::runtime_error(fmt::format("only an edge of {} shows", thing.Path()));
    throw std::runtime_error(other ? fmt::format("{} lies over {}", other->Path(), thing.Path())
                                   : fmt::format("{} takes no press", thing.Path()));
}

}  // namespace Harness

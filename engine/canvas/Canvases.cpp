/*
 * Holds the work shared by all canvases: laying out marked objects, and listing and drawing the
 * canvases in order. MarkLayout records the highest object that a change can affect, and LayOutAll
 * works through those marks in rounds. TreeChanged elsewhere only sets a flag, which
 * CollectChanges turns into a new order and fresh item lists when they are next needed. Pictures
 * draws in that order and repeats the work if the glyph atlas changed meanwhile.
 */
#include "engine/canvas/Canvases.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/layout/Layout.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <functional>
#include <tuple>

namespace Engine {
namespace {

// Limits layouts that depend on their own result and would never settle.
constexpr int MostRounds = 10;

// Whether a component arranges the object's children, or the object itself.
bool HasArranger(const SceneObject& object, bool ofChildren) {
    return std::ranges::any_of(object.Components(), [&](Component* component) {
        const auto* arranger = component->IsRunning() ? CastTo<LayoutArranger>(component) : nullptr;
        return arranger && (!ofChildren || arranger->ArrangesChildren());
    });
}

void Measure(SceneObject& object, Axis axis) {
    if (!object.IsActiveInTree())
        return;
    // Children are measured first, so that a parent can add up their results.
    for (SceneObject* child : object.Children())
        Measure(*child, axis);
    for (LayoutSource* source : object.All<LayoutSource>())
        Guard(&object, [&] { source->Measure(axis); });
}

// The object's own size comes first, since its children are placed inside it.
void Arrange(SceneObject& object, Axis axis) {
    if (!object.IsActiveInTree())
        return;
    const std::vector<LayoutArranger*> arrangers = object.All<LayoutArranger>();
    for (const bool ofChildren : {false, true}) {
        for (LayoutArranger* arranger : arrangers) {
            if (arranger->ArrangesChildren() == ofChildren && dynamic_cast<Component&>(*arranger).IsRunning())
                Guard(&object, [&] { arranger->Arrange(axis); });
        }
    }
    // Walks a copy, because arranging a child may change the list of children.
    for (SceneObject* child : std::vector(object.Children()))
        Arrange(*child, axis);
}

}  // namespace

// ---- Layout

void Canvases::MarkLayout(const Component& component) {
    SceneObject* root = &component.GetSceneObject();
    // Without this, each layout would mark itself again and use up all rounds.
    if (m_beingLaidOut && root->IsBelow(*m_beingLaidOut))
        return;  // the layout itself caused the change
    // Climbs as long as the parent arranges its children, since a new size here may move the
    // siblings and resize the parent in turn.
    while (root->Parent() && HasArranger(*root->Parent(), true))
        root = root->Parent();
    if (HasArranger(*root, false) && std::ranges::find(m_marked, root) == m_marked.end())
        m_marked.emplace_back(root);
}

void Canvases::LayOut(SceneObject& root) {
    // Remembers the outer root, so that a layout started within another one restores it at the
    // end.
    SceneObject* const outer = std::exchange(m_beingLaidOut, &root);
    // The horizontal pass is finished before the vertical one begins, so heights can depend on
    // final widths.
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        Measure(root, axis);
        Arrange(root, axis);
    }
    m_beingLaidOut = outer;
}

void Canvases::LayOutAll() {
    for (int round = 0; round < MostRounds && !m_marked.empty(); ++round) {
        // Empties the list before the work, so marks set during this round wait for the next one.
        // Those left after the last round stay for the next call.
        for (const BackRef<SceneObject>& root : std::exchange(m_marked, {})) {
            if (root && root->IsActiveInTree())
                LayOut(*root);
        }
    }
}

// ---- Pictures

void Canvases::CollectChanges() {
    if (!std::exchange(m_treeChanged, false))
        return;
    m_inOrder.clear();
    for (Canvas* canvas : m_canvases) {
        canvas->Content().TreeChanged();
        if (canvas->HasOwnOrder())
            m_inOrder.push_back(canvas);
    }
    std::ranges::sort(m_inOrder, std::less<>(), [](const Canvas* canvas) {
        // False sorts before true, so world canvases come first: one with order 5 is drawn before
        // a screen canvas with order 0. The id settles ties, which keeps the order steady.
        return std::tuple(!canvas->IsInWorld(), canvas->Order(), canvas->InstanceId());
    });
}

const std::vector<Canvas*>& Canvases::InOrder() {
    CollectChanges();
    return m_inOrder;
}

std::vector<const CanvasPicture*> Canvases::Pictures() {
    // Read before drawing, since building the meshes of texts may change the atlas.
    const std::uint32_t generation = Glyphs().Generation();
    std::vector<const CanvasPicture*> pictures;
    for (Canvas* canvas : InOrder())
        pictures.push_back(&canvas->Content().Draw());
    if (Glyphs().Generation() == generation)
        return pictures;
    // The glyph atlas was rebuilt, so pictures that were built earlier refer to wrong positions.
    for (Canvas* canvas : m_inOrder)
        canvas->Content().BuildAnew();
    // The pointers are still right, because each content refills its own picture in place.
    return pictures;
}

GlyphAtlas& Canvases::Glyphs() {
    return Current().Keep<GlyphAtlas>();
}

}  // namespace Engine

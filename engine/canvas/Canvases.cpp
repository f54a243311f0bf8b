#include "engine/canvas/Canvases.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/layout/Layout.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <functional>

namespace Engine {
namespace {

// One that wants to be as large as what depends on it would never come to rest.
constexpr int MostRounds = 10;

bool IsOn(const LayoutArranger& arranger) {
    return dynamic_cast<const Component&>(arranger).IsRunning();
}

bool HasArranger(const SceneObject& object, bool ofChildren) {
    const std::vector<LayoutArranger*> all = object.All<LayoutArranger>();
    return std::ranges::any_of(all, [&](const LayoutArranger* arranger) {
        return IsOn(*arranger) && (!ofChildren || arranger->ArrangesChildren());
    });
}

// One widget that goes wrong stops no other.
template <class Call>
void Guard(const SceneObject& object, Call call) {
    try {
        call();
    } catch (...) {
        Current().Report(std::current_exception(), &object);
    }
}

void Measure(SceneObject& object, Axis axis) {
    if (!object.IsActiveInTree())
        return;
    for (SceneObject* child : object.Children())
        Measure(*child, axis);
    for (LayoutSource* source : object.All<LayoutSource>())
        Guard(object, [&] { source->Measure(axis); });
}

// An object's own size first: its children are placed in it.
void Arrange(SceneObject& object, Axis axis) {
    if (!object.IsActiveInTree())
        return;
    for (const bool ofChildren : {false, true}) {
        for (LayoutArranger* arranger : object.All<LayoutArranger>()) {
            if (IsOn(*arranger) && arranger->ArrangesChildren() == ofChildren)
                Guard(object, [&] { arranger->Arrange(axis); });
        }
    }
    for (SceneObject* child : std::vector(object.Children()))
        Arrange(*child, axis);
}

}  // namespace

// ---- Layout

void Canvases::MarkLayout(const Component& component) {
    SceneObject* root = &component.Holder();
    if (m_beingLaidOut && root->IsBelow(*m_beingLaidOut))
        return;  // the change comes from there
    while (root->Parent() && HasArranger(*root->Parent(), true))
        root = root->Parent();
    if (HasArranger(*root, false) && std::ranges::find(m_marked, root) == m_marked.end())
        m_marked.emplace_back(root);
}

void Canvases::LayOut(SceneObject& root) {
    SceneObject* const outer = std::exchange(m_beingLaidOut, &root);
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        Measure(root, axis);
        Arrange(root, axis);
    }
    m_beingLaidOut = outer;
}

void Canvases::LayOutAll() {
    for (int round = 0; round < MostRounds && !m_marked.empty(); ++round) {
        for (const BackRef<SceneObject>& root : std::exchange(m_marked, {})) {
            if (root && root->IsActiveInTree())
                LayOut(*root);
        }
    }
}

void Canvases::Update() {
    LayOutAll();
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
    std::ranges::stable_sort(m_inOrder, std::less<>(), [](const Canvas* canvas) { return canvas->Order(); });
}

const std::vector<Canvas*>& Canvases::InOrder() {
    CollectChanges();
    return m_inOrder;
}

std::vector<const CanvasPicture*> Canvases::Pictures() {
    const std::uint32_t generation = Glyphs().Generation();
    std::vector<const CanvasPicture*> pictures;
    for (Canvas* canvas : InOrder())
        pictures.push_back(&canvas->Content().Draw());
    if (Glyphs().Generation() == generation)
        return pictures;
    // The glyphs have moved in their texture: what was built before that is wrong.
    for (Canvas* canvas : m_inOrder)
        canvas->Content().BuildAnew();
    return pictures;
}

GlyphAtlas& Canvases::Glyphs() {
    return Current().Keep<GlyphAtlas>();
}

}  // namespace Engine

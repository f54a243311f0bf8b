/*
 * Keeps the triangles of a canvas element until something that shapes them changes, and reports
 * size changes to the canvases of the runtime. The setters compare first and call MarkMesh only
 * for a new value; that merely clears a flag, so several changes in a row cost one rebuild. The
 * next call of Mesh builds the shape, lets the running effects alter it and sets the flag again.
 */
#include "engine/canvas/Graphic.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Outline.h"
#include "engine/objects/Objects.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>

namespace Engine {

void Graphic::SetColour(const Colour& colour) {
    if (Change(m_colour, colour))
        MarkMesh();
}

void Graphic::SetMaterial(const Ref<Material>& material) {
    if (Change(m_material, material))
        MarkMesh();
}

Ref<Material> Graphic::UseOwnMaterial() {
    // Copies what is actually drawn, which a derived class may choose differently from the
    // material that was set. Each call makes another copy for the caller to destroy.
    const Ref<Material> shared = MaterialForDrawing();
    const Ref<Material> own = shared ? Copy(*shared) : CreateAsset<Material>();
    SetMaterial(own);
    return own;
}

void Graphic::SetTint(const Colour& tint) {
    if (Change(m_tint, tint))
        // Calls the base version on purpose: cached data such as laid-out text stays valid.
        Graphic::MarkMesh();
}

Canvas* Graphic::GetCanvas() const {
    return GetSceneObject().GetAbove<Canvas>();
}

Rect Graphic::PixelRect() const {
    const RectTransform& place = GetRectTransform();
    const Rect rect = place.GetRect();
    const Canvas* canvas = GetCanvas();
    if (!canvas || canvas->IsInWorld() || !canvas->Root().IsPixelPerfect())
        return rect;
    // Rounds in world space and converts back, so the corners land on whole pixels while the
    // result stays in the object's own coordinates.
    const auto snapped = [&](float x, float y) {
        return Vector2(place.ToLocal(glm::round(place.ToWorld({x, y, 0.0f}))));
    };
    const Vector2 low = snapped(rect.x, rect.y), high = snapped(rect.Right(), rect.Top());
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

std::string Graphic::AuthorsMistake() const {
    return dynamic_cast<const RectTransform*>(&GetTransform()) ? "" : "its object needs a \"rect\"";
}

void Graphic::MarkMesh() {
    m_isBuilt = false;
}

void Graphic::MarkLayout() {
    // While it is off nothing is marked; TurnedOn marks the layout later, which covers changes
    // made meanwhile.
    if (IsRunning())
        Current().GetCanvases().MarkLayout(*this);
}

void Graphic::MarkAll() {
    MarkMesh();
    MarkLayout();
}

const MeshBuilder& Graphic::Mesh() {
    if (m_isBuilt)
        return m_mesh;
    m_mesh.Clear();
    BuildMesh(m_mesh);
    for (const MeshEffect* effect : GetSceneObject().All<MeshEffect>()) {
        if (effect->IsRunning())
            effect->Change(m_mesh);
    }
    m_isBuilt = true;
    return m_mesh;
}

void Graphic::BuildMesh(MeshBuilder& mesh) {
    mesh.AddRect(PixelRect(), {0.0f, 0.0f, 1.0f, 1.0f}, GetColour());
}

void Graphic::TurnedOn() {
    Current().GetCanvases().TreeChanged();
    Current().GetCanvases().MarkLayout(*this);
    MarkMesh();
}

void Graphic::TurnedOff() {
    Current().GetCanvases().TreeChanged();
    Current().GetCanvases().MarkLayout(*this);
}

}  // namespace Engine

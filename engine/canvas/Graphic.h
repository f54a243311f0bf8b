#pragma once

#include "engine/canvas/MeshBuilder.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Material.h"

namespace Engine {

class Canvas;

// A visible element of a canvas, which can also be pressed. Its triangles are rebuilt when it is drawn after
// a change; code that changes its look calls MarkMesh.
class Graphic : public Component {
public:
    virtual const Colour& GetColour() const { return m_colour; }  // as it is drawn
    virtual void SetColour(const Colour& colour);
    const Colour& OwnColour() const { return m_colour; }  // as it was set
    // Null: the default material of its kind.
    virtual Ref<Material> GetMaterial() const { return m_material; }
    virtual void SetMaterial(const Ref<Material>& material);
    // Replaces its material by a copy that nothing else uses, and that the caller destroys.
    Ref<Material> UseOwnMaterial();
    virtual Ref<Texture> MainTexture() const { return nullptr; }  // null: plain white
    virtual Ref<Material> MaterialForDrawing() const { return GetMaterial(); }

    bool TakesPointers() const { return m_takesPointers; }
    void SetTakesPointers(bool takes) { m_takesPointers = takes; }
    bool IsMaskable() const { return m_isMaskable; }
    // Multiplied with its colour; controls use it to show their state.
    const Colour& Tint() const { return m_tint; }
    void SetTint(const Colour& tint);

    const RectTransform& GetRectTransform() const { return RectOf(*this); }
    // Its own rectangle, aligned to whole pixels if the canvas asks for it.
    Rect PixelRect() const;
    Canvas* GetCanvas() const;  // null when it is on no canvas

    // Whether a press at this point of its rectangle counts as a hit.
    virtual bool IsHitAt(const Vector2& ownPoint) const {
        (void)ownPoint;
        return true;
    }

    virtual void MarkMesh();    // the triangles are out of date
    virtual void MarkLayout();  // the preferred size may have changed
    virtual void MarkAll();
    const MeshBuilder& Mesh();  // up to date
    bool IsMeshBuilt() const { return m_isBuilt; }

    std::string AuthorsMistake() const override;

protected:
    // Draws a plain rectangle unless overridden.
    virtual void BuildMesh(MeshBuilder& mesh);

    void TurnedOn() override;
    void TurnedOff() override;
    void RectChanged() override { MarkMesh(); }
    void CanvasChanged() override { MarkMesh(); }
    void FieldsChanged() override { MarkAll(); }

private:
    FIELDS(Component, m_colour, m_material, m_takesPointers, m_isMaskable)

    Colour m_colour;
    Ref<Material> m_material;
    bool m_takesPointers = true;
    bool m_isMaskable = true;
    Colour m_tint;
    bool m_isBuilt = false;
    MeshBuilder m_mesh;
};

}  // namespace Engine

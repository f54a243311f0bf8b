#pragma once

#include "engine/canvas/MeshBuilder.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Material.h"

namespace Engine {

class Canvas;

// What can be seen on a canvas, and pressed. Its triangles are built when they are drawn and something has
// changed; code that changes how it looks marks it.
class Graphic : public Component {
public:
    virtual const Colour& GetColour() const { return m_colour; }
    virtual void SetColour(const Colour& colour);
    virtual Ref<Material> GetMaterial() const {
        return m_material;
    }  // null: that of all graphics of its kind
    virtual void SetMaterial(const Ref<Material>& material);
    virtual Ref<Texture> MainTexture() const { return nullptr; }  // null: white
    virtual Ref<Material> MaterialForDrawing() const { return GetMaterial(); }

    bool TakesPointers() const { return m_takesPointers; }
    void SetTakesPointers(bool takes) { m_takesPointers = takes; }
    bool IsMaskable() const { return m_isMaskable; }
    const Colour& Tint() const { return m_tint; }  // on top of its colour: how a control shows its state
    void SetTint(const Colour& tint);

    const RectTransform& GetRectTransform() const { return RectOf(*this); }
    // Its own rectangle; on a canvas that asks for it, with edges on whole pixels.
    Rect PixelRect() const;
    Canvas* GetCanvas() const;  // null: nobody sees it

    // Whether a press on this point of its rectangle is meant for it.
    virtual bool IsHitAt(const Vector2& ownPoint) const {
        (void)ownPoint;
        return true;
    }

    virtual void MarkMesh();    // the triangles are out of date
    virtual void MarkLayout();  // so is the size that it would like to have
    virtual void MarkAll();
    const MeshBuilder& Mesh();  // as it is now
    bool IsMeshBuilt() const { return m_isBuilt; }

protected:
    // The plain rectangle, unless a kind of graphic knows better.
    virtual void BuildMesh(MeshBuilder& mesh);

    void TurnedOn() override;
    void TurnedOff() override;
    void RectChanged() override { MarkMesh(); }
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

#pragma once

#include "engine/base/Change.h"
#include "engine/canvas/Graphic.h"

namespace Engine {

// Displays a texture or a part of it, such as a camera's picture or a downloaded one.
class RawImage : public Graphic {
public:
    void SetTexture(const Ref<Texture>& texture) {
        if (Change(m_texture, texture))
            MarkMesh();
    }
    void SetPart(const Rect& part) {
        if (Change(m_part, part))
            MarkMesh();
    }
    Ref<Texture> MainTexture() const override { return m_texture; }

protected:
    void BuildMesh(MeshBuilder& mesh) override {
        mesh.AddRect(PixelRect(), {m_part.x, m_part.y, m_part.Right(), m_part.Top()}, GetColour());
    }

private:
    FIELDS(Graphic, m_texture, m_part)

    Ref<Texture> m_texture;
    Rect m_part{0.0f, 0.0f, 1.0f, 1.0f};  // normalised
};

}  // namespace Engine

#pragma once

#include "engine/canvas/Image.h"

namespace Engine {

// The triangles of sprites, for everything that shows one on a canvas.
namespace ImageMesh {

// `borders` are those of the sprite in canvas units; they shrink where the rectangle has no room for them.
void AddSimple(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, Colour8 colour);
void AddSliced(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, Margins borders, bool withCentre,
               Colour8 colour);
void AddTiled(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, const Vector2& tile, Colour8 colour);
void AddFilled(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, const ImageFill& fill, Colour8 colour);

}  // namespace ImageMesh
}  // namespace Engine

#pragma once

#include "engine/canvas/Image.h"

namespace Engine {

// The triangles of sprites, for everything that shows one on a canvas. Rectangles and borders are in the
// graphic's own space.
namespace ImageMesh {

// Where the pixels of a sprite lie: without the empty ones around them, and in its own proportions if asked.
Rect DrawnRect(Rect rect, const Vector2& pivot, const Sprite& sprite, bool preservesAspect);

// Borders as they fit: where both together are longer than the rectangle they meet.
Margins FittingBorders(const Sprite& sprite, float pixelsPerUnit, const Vector2& size);

void AddSliced(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, float pixelsPerUnit,
               bool fillsCentre, Colour8 colour);
// False: there were too many tiles, and they have been made larger.
bool AddTiled(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, float pixelsPerUnit,
              bool fillsCentre, Colour8 colour);
void AddFilled(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, const ImageFill& fill, Colour8 colour);

}  // namespace ImageMesh
}  // namespace Engine

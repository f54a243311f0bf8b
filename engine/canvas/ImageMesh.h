#pragma once

#include "engine/canvas/Image.h"

namespace Engine {

// Builds the triangles of sprites for all graphics that display one. Rectangles and borders are in the
// graphic's local space.
namespace ImageMesh {

// The rectangle covered by the sprite's visible pixels, without its transparent padding, and with the
// sprite's aspect ratio if asked.
Rect DrawnRect(Rect rect, const Vector2& pivot, const Sprite& sprite, bool preservesAspect);

// The sprite's borders for a rectangle whose size was adjusted to whole pixels. They shrink where they would
// overlap.
Margins AdjustedBorders(const Sprite& sprite, float pixelsPerUnit, const Vector2& size,
                        const Vector2& adjustedSize);

void AddSliced(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, const Margins& borders,
               float pixelsPerUnit, bool fillCenter, Colour8 colour);
// Returns false when there were too many tiles, so that larger ones were used.
bool AddTiled(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, const Margins& borders,
              float pixelsPerUnit, bool fillCenter, Colour8 colour);
void AddFilled(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, const ImageFill& fill, Colour8 colour);

}  // namespace ImageMesh
}  // namespace Engine

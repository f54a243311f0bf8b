/*
 * Brings the kit's templates into the scene and keeps its picture over a place in the game's own
 * layout. The loader makes one copy and is done; the promotion copies its canvas in the first
 * frame and moves the picture in each later step.
 */
#include "idle/menus/pages/TikariHelper.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/objects/Objects.h"
#include "ui/model/places/RectTransformExtensions.h"

namespace Template::TikariHelper {

void TikariKitLoader::Created() {
    Component::Created();
    Copy(*tikariKitPrefab);
    // Only the loader's own object goes; the copy made before it stays.
    Destroy(&GetSceneObject());
}

void TikariCrossPromo::FirstFrame() {
    canvasCrossPromo = Copy(*canvasCrossPromoPrefab);
    // The template must have a child, and the first one must carry a RectTransform; with another
    // kind of transform the cast throws.
    Transform& first = canvasCrossPromo->GetSceneObject().Children().front()->GetTransform();
    tikariCrossPromo = dynamic_cast<RectTransform&>(first);
}

void TikariCrossPromo::Frame() {
    // The same pivot is used for reading and for writing, so the same point of both rectangles
    // meets: with (0.5, 0.5), centre lies on centre. Going through screen coordinates is needed
    // because the two belong to different canvases.
    const Vector2 pivot = rectTransform->Pivot();
    const Vector2 place = RectTransformExtensions::GetScreenPosition(*rectTransform, canvas.Get(), pivot);
    RectTransformExtensions::SetScreenPosition(*tikariCrossPromo, canvasCrossPromo.Get(), place, pivot);
}

}  // namespace Template::TikariHelper

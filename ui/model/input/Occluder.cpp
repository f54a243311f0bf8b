/*
 * Works out which screen rectangle an opaque image covers. The canvas groups above the image are
 * cached on creation and on each group change, and every query multiplies their alphas afresh.
 */
#include "ui/model/input/Occluder.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/objects/SceneObjectLookups.h"
#include "ui/model/places/RectTransformExtensions.h"

namespace Corvane {

void Occluder::CanvasGroupChanged() {
    canvasGroupList.clear();
    // The walk starts at the object itself, so its own groups count too.
    for (SceneObject* above = &GetSceneObject(); above; above = above->Parent()) {
        for (CanvasGroup* group : above->All<CanvasGroup>())
            canvasGroupList.emplace_back(group);
    }
}

float Occluder::Alpha() const {
    float alpha = 1.0f;
    for (const Ref<CanvasGroup>& group : canvasGroupList) {
        if (group)
            alpha *= group->Alpha();
    }
    return alpha;
}

bool Occluder::GetOccludedArea(Rect& area) const {
    area = {};
    // Groups of 1 and 0.5 give 0.5, so nothing is occluded and the area stays empty.
    if (Alpha() != 1.0f || !image || !image->IsRunning() || !image->GetCanvas())
        return false;
    const Ref<Material> material = image->GetMaterial();
    // If a property is named, an image without a material counts as translucent.
    if (!imageAlphaShaderProperty.empty() &&
        (!material || material->GetNumber(imageAlphaShaderProperty) != 1.0f))
        return false;
    area = RectTransformExtensions::GetScreenRectangle(image->GetRectTransform(), image->GetCanvas());
    return true;
}

}  // namespace Corvane

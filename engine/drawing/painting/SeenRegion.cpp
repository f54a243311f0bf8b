#include "engine/drawing/painting/SeenRegion.h"

#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/painting/View.h"
#include "engine/objects/Transform.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

namespace Engine {

SeenRegion::SeenRegion(const Camera& camera, const Drawing& drawing) {
    const View view(camera);
    bool isFirst = true;
    for (const Renderer* renderer : drawing.Renderers()) {
        const Bounds bounds = renderer->WorldBounds();
        if (!view.Sees(bounds.centre, glm::length(bounds.extents)))
            continue;
        low = isFirst ? bounds.Low().y : std::min(low, bounds.Low().y);
        high = isFirst ? bounds.High().y : std::max(high, bounds.High().y);
        isFirst = false;
    }

    // The view frustum has eight corners and twelve edges. The region's corners are where these edges enter
    // and leave the layer between the lowest and the highest thing.
    Vector3 ends[8];
    const float far = std::min(camera.Far(), drawing.ShadowDistance());
    for (int end = 0; end < 8; ++end)
        ends[end] =
            camera.ViewportToWorld({end & 1, end >> 1 & 1, end & 4 ? far : std::min(camera.Near(), far)});
    for (int from = 0; from < 8; ++from) {
        for (const int bit : {1, 2, 4}) {
            if (from & bit)
                continue;
            Vector3 a = ends[from], b = ends[from | bit];
            if (a.y > b.y)
                std::swap(a, b);
            if (b.y < low || a.y > high)
                continue;
            const float rise = std::max(b.y - a.y, 1e-6f);
            corners.push_back(glm::mix(a, b, std::clamp((low - a.y) / rise, 0.0f, 1.0f)));
            corners.push_back(glm::mix(a, b, std::clamp((high - a.y) / rise, 0.0f, 1.0f)));
        }
    }
    if (corners.empty())
        corners.push_back(camera.GetTransform().Position());
}

}  // namespace Engine

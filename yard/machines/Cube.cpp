/*
 * Copies a prefab to a place, turned by random multiples of 90 degrees about each axis, and paints
 * the copy.
 */
#include "yard/machines/Cube.h"

#include "engine/drawing/Renderer.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"

namespace Game {

SceneObject& MakeCube(const SceneObject& prefab, const Vector3& place, const Colour& paint) {
    Random& random = Current().GetRandom();
    const auto quarters = [&] { return 90.0f * static_cast<float>(random.Range(0, 4)); };
    const Vector3 turn{quarters(), quarters(), quarters()};
    SceneObject& cube = Copy(prefab, place, FromEuler(turn));
    // A prefab without a renderer is still copied, but keeps its own look.
    if (auto* renderer = cube.Get<Renderer>())
        renderer->SetColour("_RedColor", paint);
    return cube;
}

}  // namespace Game

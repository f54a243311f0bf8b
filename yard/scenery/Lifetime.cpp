/*
 * Removes the whole scene object when the call delayed by TurnedOn arrives.
 */
#include "yard/scenery/Lifetime.h"

#include "engine/objects/Objects.h"

namespace Game {

void Lifetime::End() {
    Destroy(&GetSceneObject());
}

}  // namespace Game

/*
 * Looks up a clip event's operation among the live components beside the player and makes the call
 * under Guard.
 */
#include "engine/animation/ClipEvents.h"

#include "engine/base/Nearest.h"
#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

namespace Engine {

void CallBeside(const Component& player, const Clip::Call& event) {
    std::vector<std::string_view> known;
    for (Component* component : player.GetSceneObject().Components()) {
        if (!component->IsAlive())
            continue;
        if (const Calls::Call* call = component->GetClass().FindCall(event.operation)) {
            // Returning here means that later components with the same operation are not called.
            return Guard(component, [&] { call->make(*component, event.argument); });
        }
        // Gathered along the way for the warning, which is reached only after every live component
        // has been searched.
        for (const Calls::Call& call : component->GetClass().GetCalls())
            known.push_back(call.name);
    }
    Current().Warn(fmt::format("A clip calls \"{}\", which nothing here has{}", event.operation,
                               DidYouMean(event.operation, known)),
                   &player);
}

}  // namespace Engine

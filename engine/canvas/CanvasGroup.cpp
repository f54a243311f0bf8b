/*
 * Answers whether an object may be used or pressed by asking the groups from it upwards, and
 * spreads the news when a group changes. Both questions share one walk and differ only in the
 * setting they read. Changes to settings other than alpha mark the canvases and notify the
 * components below.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/canvas/Canvases.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

namespace Engine {
namespace {

bool Allow(const SceneObject& object, bool (CanvasGroup::*allows)() const) {
    for (const SceneObject* next = &object; next; next = next->Parent()) {
        const CanvasGroup* group = next->Get<CanvasGroup>();
        if (!group || !group->IsTurnedOn())
            continue;
        // Asked before IgnoresParents, so a group that cuts off its parents still applies its own
        // refusal. If it allows, a refusing group further up no longer matters.
        if (!(group->*allows)())
            return false;
        if (group->IgnoresParents())
            return true;
    }
    // Without a group that is turned on, everything is allowed.
    return true;
}

}  // namespace

void CanvasGroup::SetInteractable(bool interactable) {
    if (interactable == m_isInteractable)
        return;
    m_isInteractable = interactable;
    Tell();
}

void CanvasGroup::SetBlocksPointers(bool blocks) {
    if (blocks == m_blocksPointers)
        return;
    m_blocksPointers = blocks;
    Tell();
}

void CanvasGroup::SetIgnoresParents(bool ignores) {
    if (ignores == m_ignoresParents)
        return;
    m_ignoresParents = ignores;
    Tell();
}

void CanvasGroup::Tell() {
    Current().GetCanvases().TreeChanged();
    for (Component* component : GetSceneObject().AllBelow<Component>(true))
        component->CanvasGroupChanged();
}

bool CanvasGroup::AllowsUse(const SceneObject& object) {
    return Allow(object, &CanvasGroup::IsInteractable);
}

bool CanvasGroup::AllowsPointers(const SceneObject& object) {
    return Allow(object, &CanvasGroup::BlocksPointers);
}

}  // namespace Engine

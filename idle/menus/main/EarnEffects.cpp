/*
 * Flies coins from a screen position to a counter. Trigger picks a row whose flight is over, or
 * clones a new one, and starts Fly on it; Fly lowers the position weight from 1 to 0 and then
 * bounces the counter. Setup must come first, as Trigger uses the panel it stores.
 */
#include "idle/menus/main/EarnEffects.h"

#include <algorithm>
#include <iterator>

namespace Template {

void EarnEffects::Setup(const UiManager::Panel& panel, Ref<UiDataStorageNodeList> list,
                        Ref<UiDataStorageNodeBounce> counter) {
    m_panel = &panel;
    m_list = std::move(list);
    m_counter = std::move(counter);
}

void EarnEffects::Trigger(const Vector3& position) {
    UiManager& manager = *m_panel->GetManager();
    auto free =
        std::ranges::find_if(m_effects, [](const EarnEffect& one) { return !one.flight.IsRunning(); });
    if (free == m_effects.end()) {
        m_effects.push_back({manager.CloneListElement<UiDataStorageNodeTransform>(*m_panel, *m_list), {}});
        // push_back may move the elements, so the iterator is taken again.
        free = std::prev(m_effects.end());
    }
    free->transform->screenPosition.SetValue(position);
    free->transform->screenPositionWeight = 1.0f;
    free->flight = manager.StartRoutine(Fly(&manager, free->transform, m_counter));
}

void EarnEffects::Stop() {
    for (EarnEffect& effect : m_effects)
        effect.flight.Stop();
    m_effects.clear();
}

Routine EarnEffects::Fly(Ref<UiManager> manager, Ref<UiDataStorageNodeTransform> transform,
                         Ref<UiDataStorageNodeBounce> counter) {
    while (transform->screenPositionWeight > 0.0f) {
        // A frame of 0.5 seconds takes off 0.25; the floor of 0 ends the loop.
        transform->screenPositionWeight =
            std::max(transform->screenPositionWeight - manager->DeltaTime() / Duration, 0.0f);
        co_await NextFrame();
    }
    transform->screenPosition.Unset();  // from now on it moves with the counter
    counter->Trigger();
}

}  // namespace Template

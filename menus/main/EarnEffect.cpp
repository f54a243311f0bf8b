/*
 * Moves a coin to its counter by lowering the weight of a screen position. Trigger pins the
 * transform to the given position with weight 1 and starts Fly, which brings the weight to 0 over
 * Duration and then bounces the counter. Stop ends a running flight without that bounce.
 */
#include "menus/main/EarnEffect.h"

#include <algorithm>

namespace Template {

IdleTemplateGameManager::MainMenuPanel::EarnEffect::EarnEffect(MainMenuPanel& panel,
                                                               Ref<UiDataStorageNodeTransform> transform,
                                                               bool hardCurrency)
    : m_manager(panel.GetManager()),
      m_transform(std::move(transform)),
      m_counter(hardCurrency ? panel.PanelData->hardCurrencyBounce : panel.PanelData->currencyBounce) {}

void IdleTemplateGameManager::MainMenuPanel::EarnEffect::Trigger(const Vector3& position) {
    m_transform->screenPosition.SetValue(position);
    m_transform->screenPositionWeight = 1.0f;
    m_flight = m_manager->StartRoutine(Fly(m_manager, m_transform, m_counter));
}

void IdleTemplateGameManager::MainMenuPanel::EarnEffect::Stop() {
    if (!Active())
        return;
    m_flight.Stop();
    m_transform->screenPositionWeight = 0.0f;
}

// Static and given its own references, so a flight does not reach into the EarnEffect.
Routine IdleTemplateGameManager::MainMenuPanel::EarnEffect::Fly(Ref<UiManager> manager,
                                                                Ref<UiDataStorageNodeTransform> transform,
                                                                Ref<UiDataStorageNodeBounce> counter) {
    while (transform->screenPositionWeight > 0.0f) {
        // A frame of 0.5 seconds takes off 0.25; the clamp makes the last step end at exactly 0.
        transform->screenPositionWeight =
            std::max(transform->screenPositionWeight - manager->DeltaTime() / Duration, 0.0f);
        co_await NextFrame();
    }
    counter->Trigger();
}

}  // namespace Template

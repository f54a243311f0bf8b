#pragma once

#include "menus/main/MainMenuPanel.h"

namespace Template {

// One coin on its way from the place where money was earned to its counter. It is used again when it has
// arrived.
class IdleTemplateGameManager::MainMenuPanel::EarnEffect {
public:
    static constexpr float Duration = 2.0f;  // seconds

    EarnEffect(MainMenuPanel& panel, Ref<UiDataStorageNodeTransform> transform, bool hardCurrency);
    ~EarnEffect() { Stop(); }

    bool Active() const { return m_flight.IsRunning(); }
    void Trigger(const Vector3& position);  // in pixels of the screen
    void Stop();

private:
    static Routine Fly(Ref<UiManager> manager, Ref<UiDataStorageNodeTransform> transform,
                       Ref<UiDataStorageNodeBounce> counter);

    Ref<UiManager> m_manager;
    Ref<UiDataStorageNodeTransform> m_transform;
    Ref<UiDataStorageNodeBounce> m_counter;  // what it bounces
    RoutineHandle m_flight;
};

}  // namespace Template

/*
 * Shows the delivery timer on a parking space and switches its obstacle. UpdateTimer and HideTimer
 * share m_showsTimer, so the opening and closing animations start only on a change, however often
 * they are called.
 */
#include "yard/stations/CarLot.h"

#include "engine/canvas/Image.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/paths/Obstacle.h"
#include "yard/tweens/Tweener.h"

namespace Game {

std::string CarLot::AuthorsMistake() const {
    return PathLength() < 2 ? "its path needs two points: the truck puts the car down at the last but one"
                            : "";
}

Vector3 CarLot::GetPathNode(int index) const {
    return path.at(static_cast<std::size_t>(index))->Position();
}

void CarLot::UpdateTimer(float amount) {
    if (!std::exchange(m_showsTimer, true)) {
        // A hide that is still waiting would switch off the canvas that is about to be shown.
        DropCalls("DeferredHideTimer");
        if (m_TimerCanvas)
            m_TimerCanvas->SetActive(true);
        if (m_TimerTweener)
            m_TimerTweener->Play();
    }
    if (m_TimerFill)
        m_TimerFill->SetFillAmount(amount);
}

void CarLot::HideTimer() {
    if (!std::exchange(m_showsTimer, false) || !m_TimerTweener)
        return;
    m_TimerTweener->PlayReverse();
    // The canvas stays active until the reverse animation has ended, otherwise it would vanish at
    // once.
    CallLater("DeferredHideTimer", m_TimerTweener->Duration());
}

void CarLot::DeferredHideTimer() {
    if (m_TimerCanvas)
        m_TimerCanvas->SetActive(false);
}

void CarLot::EnableNavMeshObstacle() {
    if (m_NavMeshObstacle)
        m_NavMeshObstacle->Turn(true);
}

void CarLot::DisableNavMeshObstacle() {
    if (m_NavMeshObstacle)
        m_NavMeshObstacle->Turn(false);
}

}  // namespace Game

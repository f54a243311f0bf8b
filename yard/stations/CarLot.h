#pragma once

#include "yard/stations/StoragePoint.h"

namespace Engine {
class Image;
class Obstacle;
}  // namespace Engine

namespace Game {

class Tweener;

// A parking space for one delivered car, with a display of the time until the next delivery.
class CarLot : public StoragePoint {
public:
    // The pickup truck's path through this lot, in world space.
    int PathLength() const { return static_cast<int>(path.size()); }
    Vector3 GetPathNode(int index) const;

    void UpdateTimer(float amount);  // from 0 to 1
    void HideTimer();

    void EnableNavMeshObstacle();  // call when a car is parked here
    void DisableNavMeshObstacle();

    std::string AuthorsMistake() const override;

private:
    FIELDS(StoragePoint, m_TimerTweener, m_TimerCanvas, m_TimerFill, m_NavMeshObstacle, path)
    NEEDS(path)
    CALLS(DeferredHideTimer)
    void DeferredHideTimer();

    Ref<Tweener> m_TimerTweener;
    Ref<SceneObject> m_TimerCanvas;
    Ref<Image> m_TimerFill;
    Ref<Obstacle> m_NavMeshObstacle;
    std::vector<Ref<Transform>> path;
    bool m_showsTimer = false;
};

}  // namespace Game

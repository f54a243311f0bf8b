#pragma once

#include "yard/workers/Worker.h"

namespace Game {

class BreakerStation;
class Car;
class RawMaterialObject;
class Tweener;
class UIProgressIcon;

// Takes one raw material out of the cars on the breakers, a unit at a time, and carries it to the store. A
// breaker calls him.
class ExtractionWorker : public Worker {
public:
    void Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) override;

    const Ref<RawMaterialObject>& Material() const { return m_RawMaterialType; }  // its template
    const Ref<Car>& GetCurrentTargetCar() const { return targetCar; }

    // Sets out for the car that stands there. False: the breaker has nothing for him.
    bool TargetCar(BreakerStation& breaker);

private:
    FIELDS(Worker, m_RawMaterialType, m_Wrench, m_AlertSpriteTweener, m_UICallout)

    Routine Work();
    Routine WalkToCar();
    Routine Extract();
    bool CanExtract() const;
    bool StorageHasRoom() const;
    Vector3 PlaceAtCar() const;
    void ShowWork(bool isWorking);
    void DeTargetCar();

    Ref<RawMaterialObject> m_RawMaterialType;
    Ref<SceneObject> m_Wrench;          // in his hand while he works
    Ref<Tweener> m_AlertSpriteTweener;  // the store is full
    Ref<UIProgressIcon> m_UICallout;

    Ref<Car> targetCar;
    float extractionWork = 0.0f;  // seconds for one unit
};

}  // namespace Game

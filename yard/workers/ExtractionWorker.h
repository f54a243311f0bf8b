#pragma once

#include "yard/workers/Worker.h"

namespace Template {
class RawMaterialObject;
}

namespace Game {

class BreakerStation;
class Car;
class Tweener;
class UIProgressIcon;

// Extracts one kind of raw material from the cars on the breakers, and carries each unit to the store. The
// breakers call him.
class ExtractionWorker : public Worker {
public:
    void Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) override;

    const Ref<RawMaterialObject>& Material() const { return m_RawMaterialType; }  // its template
    const Ref<Car>& GetCurrentTargetCar() const { return targetCar; }

    // Starts walking to that breaker's car. Returns false when there is no work for him.
    bool TargetCar(BreakerStation& breaker);
    bool TargetCar();  // on any breaker

    void GotoExtract();  // gets out of a vehicle, ready for work

private:
    FIELDS(Worker, m_RawMaterialType, m_Wrench, m_AlertSpriteTweener, m_UICallout)
    NEEDS(m_RawMaterialType)

    Routine Work();
    Routine WalkToCar();
    Routine Extract();
    bool CanExtract() const;
    bool StorageHasRoom() const;
    Vector3 PlaceAtCar() const;
    void ShowWork(bool isWorking);
    void DeTargetCar();

    Ref<RawMaterialObject> m_RawMaterialType;
    Ref<SceneObject> m_Wrench;          // visible while he works
    Ref<Tweener> m_AlertSpriteTweener;  // visible while the store is full
    Ref<UIProgressIcon> m_UICallout;

    Ref<Car> targetCar;
    float extractionWork = 0.0f;  // seconds per unit
};

}  // namespace Game

#pragma once

#include "yard/workers/Worker.h"

namespace Game {

class UIProgressIcon;

// The worker of a workshop: stands at the bench while a part is being made, then carries it to the store. The
// workshop controls the production.
class CraftWorker : public Worker {
public:
    void Craft(const PartData& part);
    void Stop();                              // the part was cancelled; a finished one is still delivered
    void CollectCraftedItem(PartData& item);  // when it is finished

    bool SetCraftingProgress(float progress);  // from 0 to 1; returns true at 1
    bool AddCraftingProgress(float progress);
    void HideUICanvas();

private:
    FIELDS(Worker, m_CraftingPoint, m_CraftAnimTiming, m_CraftingBlends, m_UICallout)
    NEEDS(m_CraftingPoint)

    Routine WorkAtBench();
    void ShowUICanvas();

    Ref<Transform> m_CraftingPoint;
    Vector2 m_CraftAnimTiming{5.0f, 20.0f};  // random number of seconds between two tools
    int m_CraftingBlends = 4;                // number of tools
    Ref<UIProgressIcon> m_UICallout;

    Ref<PartData> partToCraft;  // its template
    RoutineHandle m_work;
};

}  // namespace Game

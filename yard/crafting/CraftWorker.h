#pragma once

#include "yard/workers/Worker.h"

namespace Game {

class UIProgressIcon;

// Shows what his workshop makes: he stands at its bench until the part is done, then brings it to the store.
// The workshop decides what he makes, and when it is done.
class CraftWorker : public Worker {
public:
    void Craft(const PartData& part);
    void Stop();                              // the part was cancelled; one in his hands he still brings
    void CollectCraftedItem(PartData& item);  // it is done

    bool SetCraftingProgress(float progress);  // from 0 to 1, which gives true
    void HideUICanvas();

private:
    FIELDS(Worker, m_CraftingPoint, m_CraftAnimTiming, m_CraftingBlends, m_UICallout)

    Routine WorkAtBench();
    Routine BringToStore();
    void ShowUICanvas();

    Ref<Transform> m_CraftingPoint;
    Vector2 m_CraftAnimTiming{5.0f, 20.0f};  // seconds, drawn between the two, until he changes his tool
    int m_CraftingBlends = 4;                // tools
    Ref<UIProgressIcon> m_UICallout;

    Ref<PartData> partToCraft;  // its template
    RoutineHandle m_work;
};

}  // namespace Game

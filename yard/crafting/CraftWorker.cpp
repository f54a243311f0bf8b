/*
 * Animates a worker at the bench and sends the finished part off to the store. Craft starts a
 * bench routine that loops without end, so Stop or CollectCraftedItem has to end it and switch the
 * crafting animation off. The progress callout is optional, and its uses are guarded for that
 * reason.
 */
#include "yard/crafting/CraftWorker.h"

#include "engine/animation/Animator.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/items/PartData.h"
#include "yard/game/IdleGameManager.h"
#include "yard/widgets/UIProgressIcon.h"

namespace Game {

void CraftWorker::Craft(const PartData& part) {
    partToCraft = const_cast<PartData&>(part);
    ChangeLoop(Loop::Crafting);
    ChangeState(State::Craft);
    // Ends the routine of an earlier part, so that two of them never drive the worker at once.
    m_work.Stop();
    m_work = StartRoutine(WorkAtBench());
}

Routine CraftWorker::WorkAtBench() {
    SetDestination(m_CraftingPoint->Position());
    // TurnTo is reached only once Arrived is true, so the worker walks first and then turns, frame
    // by frame.
    while (!Arrived() || !TurnTo(m_CraftingPoint->Rotation()))
        co_await NextFrame();
    m_Animator->SetBool("Crafting", true);
    ShowUICanvas();
    Random& random = Current().GetRandom();
    for (;;) {
        m_Animator->SetFloat("Craft", static_cast<float>(random.Range(0, m_CraftingBlends)));
        co_await Seconds(random.Range(m_CraftAnimTiming.x, m_CraftAnimTiming.y));
    }
}

void CraftWorker::Stop() {
    HideUICanvas();
    // A worker who already carries a part goes on with the delivery; only the callout is hidden.
    if (CarriedPart())
        return;
    m_work.Stop();
    m_Animator->SetBool("Crafting", false);
    GoHome();
}

void CraftWorker::CollectCraftedItem(PartData& item) {
    m_GameManager->LogAnalyticsDesignEvent({"Crafted Item", item.ObjectName()});
    HideUICanvas();
    m_Animator->SetBool("Crafting", false);
    m_work.Stop();
    BringToStore(item);
    m_GameManager->SaveStorageData();
}

bool CraftWorker::SetCraftingProgress(float progress) {
    // Without a callout the number alone decides whether the part is done.
    return m_UICallout ? m_UICallout->SetProgress(progress) : progress >= 1.0f;
}

bool CraftWorker::AddCraftingProgress(float progress) {
    return m_UICallout && m_UICallout->AddProgress(progress);
}

void CraftWorker::ShowUICanvas() {
    if (!m_UICallout)
        return;
    m_UICallout->GetSceneObject().SetActive(true);
    m_UICallout->Init(*partToCraft, 1);
}

void CraftWorker::HideUICanvas() {
    if (m_UICallout)
        m_UICallout->Hide();
}

}  // namespace Game

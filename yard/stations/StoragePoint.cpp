/*
 * Fills and empties the slots of one storage point and hands out the places where workers wait for
 * space. Init must come first: it supplies the manager that saves changes and logs a full store,
 * and it makes every wait point free. Adding and removing share the unit list and the filled flag,
 * and they raise their events after the list has changed but before the save.
 */
#include "yard/stations/StoragePoint.h"

#include "engine/drawing/Renderer.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/game/IdleGameManager.h"
#include "yard/tools/ExtensionMethods.h"

#include <fmt/format.h>

namespace Game {

void StoragePoint::Init(IdleGameManager& gameManager) {
    m_GameManager = gameManager;
    freeWaitPoints = waitPoints;
    usedWaitPoints.clear();
}

void StoragePoint::SetLocked(bool isLocked) {
    locked = isLocked;
    UpdateLockVisibility();
}

void StoragePoint::UpdateLockVisibility() {
    if (m_Meter)
        m_Meter->SetActive(!locked);
    if (m_LockedQuad)
        m_LockedQuad->SetActive(locked);
    if (m_OutlineSR)
        m_OutlineSR->SetColour(locked ? m_LockedColor : m_OutlineColor);
}

int StoragePoint::CountItems(std::string_view partName) const {
    return static_cast<int>(std::ranges::count_if(
        m_Units, [&](const Ref<PartData>& unit) { return unit && unit->ObjectName() == partName; }));
}

bool StoragePoint::AddUnit(PartData& unit, bool save) {
    if (locked || Full()) {
        ReportFilled(unit);
        return false;
    }
    unit.GetSceneObject().SetActive(false);  // stored units are invisible and need no updates
    unit.GetSceneObject().SetParent(&GetSceneObject());

    m_Units.emplace_back(unit);
    PartAddedToStorage(unit);
    // The unit that takes the last slot already triggers the report: with 4 slots that is the
    // fourth unit, not a rejected fifth.
    if (Full())
        ReportFilled(unit);
    if (save && m_GameManager)
        m_GameManager->SaveStorageData();
    return true;
}

void StoragePoint::AddNewUnits(const PartData& item, int count, bool save) {
    for (; count > 0; --count) {
        PartData& unit = Copy(item, &GetSceneObject());
        // CountItems and RemoveUnit compare names, so the copy must carry exactly the template's.
        unit.GetSceneObject().SetName(item.ObjectName());
        // A rejected copy still belongs to this method, so it is destroyed, and the loop ends
        // without trying the rest.
        if (!AddUnit(unit, save)) {
            Destroy(&unit.GetSceneObject());
            return;
        }
    }
}

// Reported once, until something is removed.
void StoragePoint::ReportFilled(const PartData& unit) {
    if (std::exchange(filled, true) || !m_GameManager)
        return;
    const bool isMaterial = dynamic_cast<const RawMaterialObject*>(&unit) != nullptr;
    m_GameManager->LogAnalyticsDesignEvent(
        {fmt::format("{} Warehouse Filled", isMaterial ? "Materials" : "Parts")});
}

void StoragePoint::RemoveUnit(const PartData& partData) {
    filled = false;
    if (locked)
        return;
    const auto found = std::ranges::find_if(m_Units, [&](const Ref<PartData>& unit) {
        return unit && unit->ObjectName() == partData.ObjectName();
    });
    if (found == m_Units.end())
        return;
    // This second reference keeps the unit reachable once its entry is erased. Listeners get it
    // while it still exists but is no longer counted.
    const Ref<PartData> unit = *found;
    m_Units.erase(found);
    PartRemovedFromStorage(*unit);
    Destroy(&unit->GetSceneObject());
    if (m_GameManager)
        m_GameManager->SaveStorageData();
}

Ref<Transform> StoragePoint::GetWorkerWaitPosition() {
    if (freeWaitPoints.empty())
        return GetTransform();
    const Ref<Transform> place = ExtensionMethods::Random(freeWaitPoints);
    std::erase(freeWaitPoints, place);
    usedWaitPoints.push_back(place);
    return place;
}

void StoragePoint::ReturnWaitPoint(const Ref<Transform>& waitPos) {
    // The fallback position never enters the used list, so returning it changes nothing; nor does
    // returning the same place twice.
    if (std::erase(usedWaitPoints, waitPos))
        freeWaitPoints.push_back(waitPos);
}

}  // namespace Game

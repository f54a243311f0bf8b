/*
 * The common base of the stations: it prepares the storage points, switches between the locked and
 * unlocked look, searches and counts stored units and shows how full the station is. Init must
 * come first because it stores the game manager and may supply a storage point. Searches for a
 * free place go from the front of the list, searches for stored units from the back. Frame and
 * NextEmptyStoragePoint both control the full warning.
 */
#include "yard/stations/Station.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Label.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/StoragePoint.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/tweens/Tweener.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

namespace Game {

void Station::Init(IdleGameManager& gameManager) {
    m_GameManager = gameManager;
    if (storagePoints.empty()) {
        const DataManager& registry = *gameManager.dataManager;
        const bool isRawWarehouse = registry.rawWarehouse == this;
        const Station& warehouse = isRawWarehouse ? *registry.rawWarehouse : *registry.partWarehouse;
        if (!warehouse.storagePoints.empty())
            storagePoints = {warehouse.storagePoints.front()};
        // A borrowed point is not initialised here, since it belongs to the warehouse's own list.
        // Both stations then refer to the same point, so its units count for both.
        return;
    }
    for (const Ref<StoragePoint>& point : storagePoints)
        point->Init(gameManager);
}

std::string Station::AuthorsMistake() const {
    // The other methods use the points without a null check, so an empty entry has to be found
    // here.
    return ExtensionMethods::Contains(storagePoints, Ref<StoragePoint>())
               ? "one of its storagePoints is empty"
               : "";
}

void Station::Lock() {
    // The animator and both groups are optional, so a station can show its state by either means
    // or by none.
    if (m_Animator)
        m_Animator->SetBool(m_AnimLockBool, true);
    ShowLocked(true);
}

void Station::Unlock(bool instant) {
    if (m_Animator) {
        // The trigger is set before the lock flag changes, so the animator has both when it next
        // picks a state.
        if (instant)
            m_Animator->SetTrigger("UnlockInstantly");
        m_Animator->SetBool(m_AnimLockBool, false);
    }
    ShowLocked(false);
}

void Station::ShowLocked(bool locked) {
    m_Locked = locked;
    if (m_LockedGroup)
        m_LockedGroup->SetActive(locked);
    if (m_UnlockedGroup)
        m_UnlockedGroup->SetActive(!locked);
}

void Station::SetLockedLots(int level) {
    for (int index = 0; const Ref<StoragePoint>& point : storagePoints) {
        // The level is the number of open points. With level 2 and 5 points, indices 0 and 1 are
        // unlocked and 2 to 4 are locked.
        if (index++ < level) {
            point->Unlock();
        } else {
            point->Lock();
        }
    }
}

int Station::CountItems() const {
    int count = 0;
    for (const Ref<StoragePoint>& point : storagePoints)
        count += point->Units();
    return count;
}

int Station::CountItems(const PartData& partData) const {
    // Parts are matched by name, so separate copies of one template count as the same part.
    return CountItems(partData.ObjectName());
}

int Station::CountItems(std::string_view partName) const {
    int count = 0;
    for (const Ref<StoragePoint>& point : storagePoints)
        count += point->CountItems(partName);
    return count;
}

StoragePoint* Station::NextEmptyStoragePoint() {
    for (const Ref<StoragePoint>& point : storagePoints) {
        if (!point->IsLocked() && !point->Full()) {
            // Finding a place also ends the warning, so even a mere query such as
            // BreakerStation::HasRoomForMaterials can switch it off.
            StopWarning();
            return point.Get();
        }
    }
    return nullptr;
}

StoragePoint* Station::LastPointWith(const std::function<bool(const PartData&)>& fits) const {
    // Going backwards empties the points filled last first, which keeps the free places at the
    // end.
    for (const Ref<StoragePoint>& point : std::views::reverse(storagePoints)) {
        // A slot may hold no unit, so null is ruled out before the test reads it.
        const auto isWanted = [&](const Ref<PartData>& unit) { return unit && fits(*unit); };
        if (!point->IsLocked() && point->HasItems() && std::ranges::any_of(point->GetUnits(), isWanted))
            return point.Get();
    }
    return nullptr;
}

StoragePoint* Station::NextFullStoragePoint(const PartData& partData) const {
    return LastPointWith([&](const PartData& unit) { return unit.ObjectName() == partData.ObjectName(); });
}

StoragePoint* Station::NextFullStoragePoint() const {
    return LastPointWith([](const PartData&) { return true; });
}

StoragePoint* Station::NextFullStoragePoint(MaterialType) const {
    return LastPointWith(
        [](const PartData& unit) { return dynamic_cast<const RawMaterialObject*>(&unit) != nullptr; });
}

void Station::StopWarning() {
    // Frame calls this on every frame with free space, so the tweener is reset only while the
    // warning is visible.
    if (!m_AlertSpriteTweener || !m_AlertSpriteTweener->GetSceneObject().IsActive())
        return;
    // The reset comes before the object is switched off, so the next warning begins from the
    // start.
    m_AlertSpriteTweener->ResetToStart();
    m_AlertSpriteTweener->GetSceneObject().SetActive(false);
}

void Station::Frame() {
    // Counting the units is skipped when there is nothing to show the result.
    if (storagePoints.empty() || (!m_AlertSpriteTweener && !m_StorageCapRichText))
        return;
    const int count = CountItems();
    const int capacity = storagePoints.front()->NumberOfSlots();
    if (count < capacity) {
        StopWarning();
    } else if (m_AlertSpriteTweener) {
        m_AlertSpriteTweener->GetSceneObject().SetActive(true);
    }
    if (m_StorageCapRichText &&
        std::exchange(m_shownFilling, {count, capacity}) != std::pair(count, capacity))
        m_StorageCapRichText->SetText(fmt::format("{}/{}", count, capacity));
}

}  // namespace Game

/*
 * Finds, counts and saves the contents of a station that sorts wheels by type. Counting and
 * searching go through the storage points inherited from the base and share one test, which checks
 * the unit's class before its wheel type. Saving takes another path: it writes only raw materials,
 * one number per slot, under a key built from the positions of point and slot.
 */
#include "yard/stations/TyreStation.h"

#include "core/logging/DebugLogging.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/items/WindowData.h"
#include "yard/stations/StoragePoint.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

namespace {

bool IsWheel(const PartData& unit, WheelType wheelType) {
    const auto* wheel = dynamic_cast<const WheelData*>(&unit);
    return wheel && wheel->wheelType == wheelType;
}

}  // namespace

const WheelData* TyreStation::GetWheelPrefab(WheelType wheelType) const {
    const auto found = std::ranges::find_if(
        m_WheelPrefabs, [=](const Ref<WheelData>& wheel) { return wheel->wheelType == wheelType; });
    return found == m_WheelPrefabs.end() ? nullptr : found->Get();
}

int TyreStation::CountItems(WheelType wheelType) const {
    std::ptrdiff_t count = 0;
    for (const Ref<StoragePoint>& point : storagePoints)
        count += std::ranges::count_if(
            point->GetUnits(), [=](const Ref<PartData>& unit) { return unit && IsWheel(*unit, wheelType); });
    return static_cast<int>(count);
}

StoragePoint* TyreStation::NextFullStoragePoint(WheelType wheelType) const {
    return LastPointWith([=](const PartData& unit) { return IsWheel(unit, wheelType); });
}

void TyreStation::SaveData() {
    Store& store = Current().GetStore();
    for (std::size_t point = 0; point < storagePoints.size(); ++point) {
        const auto& units = storagePoints[point]->GetUnits();
        const auto slots = static_cast<std::size_t>(storagePoints[point]->NumberOfSlots());
        for (std::size_t slot = 0; slot < slots; ++slot) {
            // Keys depend on the order of storagePoints, so reordering the list would tie saved
            // materials to other points.
            const std::string key = fmt::format("MaterialSlot_{0}.{1}", point, slot);
            if (slot >= units.size()) {
                // Slots past the stored units lose their key, so nothing from an earlier save
                // remains there: with 4 slots and 2 units, slots 2 and 3 are cleared.
                store.DeleteKey(key);
            } else if (const auto* unit = dynamic_cast<const RawMaterialObject*>(units[slot].Get())) {
                store.SetInt(key, static_cast<int>(unit->materialType));
                DebugLogging::LogError<TyreStation>(fmt::format("Saving pref: {0}", key));
            }
        }
    }
}

}  // namespace Game

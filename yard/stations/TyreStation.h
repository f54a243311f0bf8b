#pragma once

#include "idle/items/WheelData.h"
#include "yard/stations/Station.h"

#include <vector>

namespace Template {
class WindowData;
}

namespace Game {

// A store for wheels, which are told apart by their type instead of their name. The yard has none yet.
class TyreStation : public Station {
public:
    using WheelType = Template::WheelType;

    const WheelData* GetWheelPrefab(WheelType wheelType) const;  // null: there is none of that type
    using Station::CountItems;
    int CountItems(WheelType wheelType) const;
    using Station::NextFullStoragePoint;
    StoragePoint* NextFullStoragePoint(WheelType wheelType) const;  // the last one that contains such a wheel

    void SaveData() override;  // only raw materials

private:
    FIELDS(Station, m_WheelPrefabs, m_WindowPrefabs)

    std::vector<Ref<WheelData>> m_WheelPrefabs;
    std::vector<Ref<WindowData>> m_WindowPrefabs;
};

}  // namespace Game

#pragma once

#include "core/EngineBehaviour.h"
#include "core/Namespaces.h"
#include "engine/base/Event.h"

#include <vector>

namespace Engine {
class Renderer;
}

namespace Template {
class PartData;
}

namespace Game {

class IdleGameManager;

// Slots in which a station stores items. It owns stored units and hides them. A unit that is not accepted
// still belongs to the caller.
class StoragePoint : public EngineBehaviour {
public:
    Event<PartData&> PartAddedToStorage, PartRemovedFromStorage;

    void Init(IdleGameManager& gameManager);

    void Lock() { SetLocked(true); }
    void Unlock() { SetLocked(false); }
    bool IsLocked() const { return locked; }
    void UpdateLockVisibility();

    int NumberOfSlots() const { return m_NumberOfUnits; }
    void SetNumberOfSlots(int slots) { m_NumberOfUnits = slots; }
    int Units() const { return static_cast<int>(m_Units.size()); }
    const std::vector<Ref<PartData>>& GetUnits() const { return m_Units; }  // in order of arrival
    bool Full() const { return Units() >= m_NumberOfUnits; }
    bool HasItems() const { return Units() > 0 && Units() <= m_NumberOfUnits; }
    int CountItems(std::string_view partName) const;

    bool AddUnit(PartData& unit, bool save = true);  // false: locked or full
    // Creates this many units from the template. Those that do not fit are lost.
    void AddNewUnits(const PartData& item, int count, bool save = true);
    void RemoveUnit(const PartData& partData);  // destroys the first unit with that name
    void RemoveAllUnits() { m_Units.clear(); }  // only clears the list; the caller must save

    // A place where a worker can wait for space. The worker must release it when it stops waiting, whatever
    // the reason.
    Ref<Transform> GetWorkerWaitPosition();
    void ReturnWaitPoint(const Ref<Transform>& waitPos);

private:
    FIELDS(EngineBehaviour, locked, m_OutlineSR, m_OutlineColor, m_LockedColor, m_LockedQuad, m_NumberOfUnits,
           m_Meter, waitPoints)

    void SetLocked(bool isLocked);
    void ReportFilled(const PartData& unit);

    bool locked = false;
    Ref<Renderer> m_OutlineSR;
    Colour m_OutlineColor{1.0f, 1.0f, 1.0f, 1.0f};
    Colour m_LockedColor{1.0f, 1.0f, 1.0f, 0.5f};
    Ref<SceneObject> m_LockedQuad;  // visible while locked
    int m_NumberOfUnits = 4;
    Ref<SceneObject> m_Meter;  // visible while unlocked
    std::vector<Ref<Transform>> waitPoints;

    Ref<IdleGameManager> m_GameManager;
    std::vector<Ref<PartData>> m_Units;
    std::vector<Ref<Transform>> freeWaitPoints, usedWaitPoints;
    bool filled = false;  // whether the full store was already reported
};

}  // namespace Game

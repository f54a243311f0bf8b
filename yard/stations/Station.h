#pragma once

#include "core/EngineBehaviour.h"
#include "core/Namespaces.h"
#include "idle/items/AreaId.h"
#include "idle/items/MaterialType.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {
class Animator;
class Label;
}  // namespace Engine

namespace Template {
class PartData;
}

namespace Game {

class IdleGameManager;
class StoragePoint;
class Tweener;

// The base of all places in the yard where work is done or items are stored. It is locked until the player
// buys it. The registry initialises every station before its first use.
class Station : public EngineBehaviour {
public:
    AreaId areaID = AreaId::Area_Orders;
    std::vector<Ref<StoragePoint>> storagePoints;
    Ref<Transform> menuFocusPoint;  // the camera's target while the menu is open

    bool Locked() const { return m_Locked; }

    virtual void Lock();
    virtual void Unlock(bool instant = false);
    virtual void SaveData() {}
    virtual void LoadData() {}
    // A station without its own storage points uses one of a warehouse.
    virtual void Init(IdleGameManager& gameManager);

    void SetLockedLots(int level);  // unlocks this many storage points

    int CountItems() const;
    int CountItems(const PartData& partData) const;
    int CountItems(std::string_view partName) const;
    StoragePoint* NextEmptyStoragePoint();  // the first one with space; also ends the warning
    // The last one that contains this item.
    StoragePoint* NextFullStoragePoint(const PartData& partData) const;
    StoragePoint* NextFullStoragePoint() const;                       // with any item
    StoragePoint* NextFullStoragePoint(MaterialType material) const;  // with any raw material

    void StopWarning();

    std::string AuthorsMistake() const override;

protected:
    void Frame() override;
    // The last storage point with a unit for which this is true.
    StoragePoint* LastPointWith(const std::function<bool(const PartData&)>& fits) const;

    Ref<IdleGameManager> m_GameManager;  // null until it is initialised

private:
    FIELDS(EngineBehaviour, areaID, m_Animator, m_AnimLockBool, storagePoints, m_StorageCapRichText,
           m_AlertSpriteTweener, m_LockedGroup, m_UnlockedGroup, menuFocusPoint, m_Locked)

    void ShowLocked(bool locked);

    Ref<Animator> m_Animator;
    std::string m_AnimLockBool = "Locked";
    Ref<Label> m_StorageCapRichText;    // stored and maximum quantity
    Ref<Tweener> m_AlertSpriteTweener;  // visible while the store is full
    Ref<SceneObject> m_LockedGroup, m_UnlockedGroup;
    bool m_Locked = false;
    std::pair<int, int> m_shownFilling{-1, -1};  // stored and maximum quantity on the label
};

}  // namespace Game

#pragma once

#include "core/EngineBehaviour.h"
#include "core/Namespaces.h"
#include "yard/items/AreaId.h"
#include "yard/items/MaterialType.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {
class Animator;
class Label;
}  // namespace Engine

namespace Game {

class IdleGameManager;
class PartData;
class StoragePoint;
class Tweener;

// A place of the yard where work is done or things are kept. It is locked until the player buys it. The
// registry initialises every station once, before its first use.
class Station : public EngineBehaviour {
public:
    AreaId areaID = AreaId::Area_Orders;
    std::vector<Ref<StoragePoint>> storagePoints;
    Ref<Transform> menuFocusPoint;  // where the camera looks while the station's menu is open

    bool Locked() const { return m_Locked; }

    virtual void Lock();
    virtual void Unlock(bool instant = false);
    virtual void SaveData() {}
    virtual void LoadData() {}
    // Without storage points of its own a station uses that of a warehouse.
    virtual void Init(IdleGameManager& gameManager);

    void SetLockedLots(int level);  // leaves that many storage points unlocked

    int CountItems() const;
    int CountItems(const PartData& partData) const;
    int CountItems(std::string_view partName) const;
    StoragePoint* NextEmptyStoragePoint();  // the first with room; ends the warning
    StoragePoint* NextFullStoragePoint(const PartData& partData) const;  // the last that holds such an item
    StoragePoint* NextFullStoragePoint() const;                          // that holds anything
    StoragePoint* NextFullStoragePoint(MaterialType material) const;     // any raw material

    void StopWarning();

protected:
    void Frame() override;

    Ref<IdleGameManager> m_GameManager;  // null until the station has been initialised

private:
    FIELDS(EngineBehaviour, areaID, m_Animator, m_AnimLockBool, storagePoints, m_StorageCapRichText,
           m_AlertSpriteTweener, m_LockedGroup, m_UnlockedGroup, menuFocusPoint, m_Locked)

    void ShowLocked(bool locked);
    StoragePoint* LastPointWith(const std::function<bool(const PartData&)>& fits) const;

    Ref<Animator> m_Animator;
    std::string m_AnimLockBool = "Locked";
    Ref<Label> m_StorageCapRichText;    // how full it is
    Ref<Tweener> m_AlertSpriteTweener;  // shown while it is full
    Ref<SceneObject> m_LockedGroup, m_UnlockedGroup;
    bool m_Locked = false;
    std::pair<int, int> m_shownFilling{-1, -1};  // units and room on the label
};

}  // namespace Game

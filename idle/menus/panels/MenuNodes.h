#pragma once

#include "idle/balancing/MenuRows.h"
#include "idle/balancing/OpportunityRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/economy/MenuState.h"
#include "idle/manager/BaseTemplateGameManager.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"

#include <map>
#include <string>
#include <vector>

// Nodes for the screens of idle games, in addition to the common ones.
namespace Template {

// The number of items behind a button.
class UiDataStorageNodeBadge : public UiDataStorageNode {
public:
    IntegerValue count;

private:
    FIELDS(UiDataStorageNode, count)
};

// A sprite identified by name.
class UiDataStorageNodeNamedSpriteValue : public UiDataStorageNodeSpriteValue {
public:
    std::string spriteName;
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;

private:
    FIELDS(UiDataStorageNodeSpriteValue, spriteName)
};

// Includes the player's experiment.
class UiDataStorageNodeIdleVersionText : public UiDataStorageNodeVersionText {
protected:
    std::string Suffix() const override;

private:
    FIELDS(UiDataStorageNodeVersionText)
};

// A row of tabs. Several widgets can display it; each reports its state under its own id.
class UiDataStorageNodeTabView : public UiDataStorageNode {
public:
    IntegerValue current, count;  // the selected tab and the number of tabs
    BooleanValue minimised;

    Event<const std::string&> InstanceHasRegistered;
    Event<const std::string&> InstanceCurrentHasChanged;
    void RegisterInstance(const std::string& identifier, int value);
    void UnregisterInstance(const std::string& identifier);
    int FirstInstanceCurrent() const;  // an error when there is none

    void SetBadgeCount(int index, int badgeCount) { badgeCountMap[index] = badgeCount; }
    int GetBadgeCount(int index) const;

private:
    FIELDS(UiDataStorageNode, trackChanges, current, count, minimised)

    bool trackChanges = true;  // the player's selection is written to `current`
    std::map<int, int> badgeCountMap;
    std::vector<std::pair<std::string, int>> instanceMap;
};

// The button that floats around with a random reward.
class UiDataStorageNodeIdleRandomRewardAdvert : public UiDataStorageNode {
private:
    FIELDS(UiDataStorageNode)
};

enum class BounceAnimation { None, Default, Alert, Highlight, Attract, Wiggle, SassyWiggle };
ENUMERATION(BounceAnimation, None, Default, Alert, Highlight, Attract, Wiggle, SassyWiggle)
using UiDataStorageNodeBounceAnimationValue = UiDataStorageNodeValue<BounceAnimation>;

// Draws attention to a widget.
class UiDataStorageNodeBounce : public UiDataStorageNode {
public:
    using Animation = BounceAnimation;
    using AnimationValue = DataValue<Animation>;

    AnimationValue animation;
    Event<> finishedAction;

    void Trigger();  // plays it once
    bool Restart() const { return isRestarting; }
    void OnFinished();

private:
    FIELDS(UiDataStorageNode, animation)
    static Routine EndRestart(Ref<UiDataStorageNodeBounce> node);

    bool isRestarting = false;
};

enum class IdleLevelState { Level = 1, Value = 2, Unlock = 4 };
FLAGS(IdleLevelState, Level, Value, Unlock)
enum class IdleUnlockState { Locked, Purchase, Unlocked };
ENUMERATION(IdleUnlockState, Locked, Purchase, Unlocked)

template <class T>
using OneOf = UiDataStorageNodeSelectorEnumeration<T>;
template <class T>
using AnyOf = UiDataStorageNodeSelectorBitmaskEnumeration<T>;

using UiDataStorageNodeSelectorBannerSetting = OneOf<RuntimeConfiguration::BannerSetting>;
using UiDataStorageNodeSelectorDebugMenuMode = OneOf<BaseTemplateGameManager::DebugMenuMode>;
using UiDataStorageNodeSelectorGdprMode = OneOf<BaseTemplateGameManager::GdprMode>;
using UiDataStorageNodeSelectorIdleIapPanelMode = AnyOf<IapPanelMode>;
using UiDataStorageNodeSelectorIdleLevel = AnyOf<IdleLevelState>;
using UiDataStorageNodeSelectorIdleMenu = AnyOf<MenuLayout>;
using UiDataStorageNodeSelectorIdleMenuState = OneOf<MenuState>;
using UiDataStorageNodeSelectorIdleOfflineState = OneOf<OfflineState>;
using UiDataStorageNodeSelectorIdleRequestType = OneOf<RequestType>;
using UiDataStorageNodeSelectorIdleSettings = AnyOf<SettingsLayout>;
using UiDataStorageNodeSelectorIdleTab = OneOf<MetaDataStorageIdleTab::TabType>;
using UiDataStorageNodeSelectorIdleUnlock = OneOf<IdleUnlockState>;
using UiDataStorageNodeSelectorIdleUnlocksType = OneOf<MetaDataStorageIdleUnlocks::UnlocksType>;
using UiDataStorageNodeSelectorTimedAdvert = OneOf<MetaDataStorageIdleBoostOpportunity::Type>;

}  // namespace Template

/*
 * Declares the enums that menu code shares: plain ones hold one choice at a time, while those
 * given powers of two can be combined as bit masks. Each enum is followed by a macro call that
 * repeats its enumerators by hand, so an entry added, renamed or removed must be changed in both
 * places.
 */
#pragma once

#include "engine/classes/Enumeration.h"

// The pages and entries of the main menu and the store. The panels' selectors use these names.
namespace Template {

enum class MenuState {
    // Has value 0, so a value-initialised MenuState is None.
    None,
    UpgradeMenu1,
    UpgradeMenu2,
    Settings,
    OfflineRewards1,
    OfflineRewards2,
    LevelUp1,
    LevelUp2,
    Ornaments,
    Worlds,
    Zones,
    Reward,
    Manager,
    Unlocks,
    Generic1,
    Generic2,
    BankCollect1,
    BankCollect2,
    GameMenu,
    Request
};
ENUMERATION(MenuState, None, UpgradeMenu1, UpgradeMenu2, Settings, OfflineRewards1, OfflineRewards2, LevelUp1,
            LevelUp2, Ornaments, Worlds, Zones, Reward, Manager, Unlocks, Generic1, Generic2, BankCollect1,
            BankCollect2, GameMenu, Request)

// Entries of the top menu.
enum class MenuLayout {
    // Each entry owns one bit, so Worlds with Zones is 8 + 128 = 136. These numbers don't match
    // MenuState, where Zones is 10, so don't cast between the two.
    UpgradeMenu1 = 1,
    UpgradeMenu2 = 2,
    Ornaments = 4,
    Worlds = 8,
    Manager = 16,
    Generic1 = 32,
    Generic2 = 64,
    Zones = 128,
    Game = 256,
    Toaster = 512
};
FLAGS(MenuLayout, UpgradeMenu1, UpgradeMenu2, Ornaments, Worlds, Manager, Generic1, Generic2, Zones, Game,
      Toaster)

// Entries of the settings page.
enum class SettingsLayout { Haptic = 1, Sound = 2, RestorePurchase = 4, Gdpr = 8, Privacy = 16 };
FLAGS(SettingsLayout, Haptic, Sound, RestorePurchase, Gdpr, Privacy)

enum class OfflineState { Normal, ManagerAdvert, Manager };
ENUMERATION(OfflineState, Normal, ManagerAdvert, Manager)

enum class RequestType { Review, Notifications };
ENUMERATION(RequestType, Review, Notifications)

enum class IapPanelMode { Store = 1, Dialog = 2 };
// Both modes together give 3; a further mode would need 4.
FLAGS(IapPanelMode, Store, Dialog)

}  // namespace Template

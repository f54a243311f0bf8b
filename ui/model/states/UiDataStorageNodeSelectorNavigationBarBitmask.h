/*
 * Gives each named button of a navigation bar its own bit, so that one bitmask tells which of them
 * are visible.
 */
#pragma once

#include "ui/model/states/UiDataStorageNodeSelector.h"

namespace Corvane {

enum class ButtonId {
    None = 0,
    NoAds = 1,
    Leaderboards = 4,
    Like = 8,
    Upload = 16,
    Rate = 32,
    StoreBasic = 64,
    StorePremium = 128,
    StoreEnvironment = 256,
    Reward = 512,
    Settings = 1024,
    StoreCombined = 2048,
    StoreSpecial = 4096,
    // Sets bits 0 to 12, including the value 2, which has no enumerator; HasState(All) needs that
    // bit too.
    All = 8191
};
FLAGS(ButtonId, None, NoAds, Leaderboards, Like, Upload, Rate, StoreBasic, StorePremium, StoreEnvironment,
      Reward, Settings, StoreCombined, StoreSpecial, All)

// The visible buttons of a navigation bar.
using UiDataStorageNodeSelectorNavigationBarBitmask = UiDataStorageNodeSelectorBitmaskEnumeration<ButtonId>;

}  // namespace Corvane

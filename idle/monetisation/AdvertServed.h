/*
 * Names why an advert is unavailable, how serving one ended and what it was for. Each enumeration
 * lists its enumerators again in the macro below it, so a new one must be added in both places,
 * and renaming one changes what analytics receives.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Enumeration.h"

// The results and purposes of adverts. Analytics events use these names.
namespace Template {

// None has the value 0, so a value-initialised variable gives no reason.
enum class AdvertUnavailableReason { None, Purchased, Experiment, Unsupported, Unavailable };
ENUMERATION(AdvertUnavailableReason, None, Purchased, Experiment, Unsupported, Unavailable)

enum class AdvertServedStatus { Default, Cancelled, Error };
ENUMERATION(AdvertServedStatus, Default, Cancelled, Error)

enum class AdvertServedReason {
    StartGame,
    Continue,
    Skip,
    ExtraLife,
    Unpaused,
    StopGame,
    Bonus,
    Store,
    NextTurn,
    Upgrade,
    LifeLost,
    RecoverLife,
    Boost,
    Fever,
    CloseMenu,
    Opportunity,
    LevelUp,
    Offline,
    Ornament,
    Skin,
    Collect,
    Campaign,
    Spin
};
ENUMERATION(AdvertServedReason, StartGame, Continue, Skip, ExtraLife, Unpaused, StopGame, Bonus, Store,
            NextTurn, Upgrade, LifeLost, RecoverLife, Boost, Fever, CloseMenu, Opportunity, LevelUp, Offline,
            Ornament, Skin, Collect, Campaign, Spin)

}  // namespace Template

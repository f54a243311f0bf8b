#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Enumeration.h"

// How the game tells what became of an advert, and what it was shown for. The reports carry the names.
namespace Template {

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

/*
 * Groups on/off settings and their defaults in a plain record without methods of its own.
 */
#pragma once

#include "engine/classes/Fields.h"

namespace Template {

// Settings of the build that this game does not use.
struct GameSettingsConfiguration {
    bool neverDisplayLogo = false;
    bool disableLogoAfterPlay = false;
    bool disableScoreDisplay = false;
    bool autoStartGame = false;
    bool autoRestartGame = false;
    bool allowBonus = false;
    bool disableReview = false;
    bool disableNotifications = false;
    // Starts switched on, as do enableSound and showCrossPromotion; the other settings start off.
    bool showSettings = true;
    bool enableSound = true;
    bool enableMusic = false;
    bool showPlayerName = false;
    bool showCrossPromotion = true;
    // A new setting has to be named here as well as declared, or RECORD does not know it.
    RECORD(neverDisplayLogo, disableLogoAfterPlay, disableScoreDisplay, autoStartGame, autoRestartGame,
           allowBonus, disableReview, disableNotifications, showSettings, enableSound, enableMusic,
           showPlayerName, showCrossPromotion)
};

}  // namespace Template

#pragma once

#include "idle/configuration/RuntimeConfiguration.h"
#include "tests/idle/EconomyGame.h"
#include "tests/monetisation/ScriptedServices.h"

#include <memory>

namespace Harness {

// Gives the device of a game that begins an advert network. What a video pays for is not given without one,
// and interstitials are switched on.
inline void UseAdverts(EconomyGame& game, const std::shared_ptr<Scripted::Network>& network) {
    game.Runtime().Keep<Corvane::OutsideServices>().adverts = network;
    const auto configuration = Template::RuntimeConfiguration::GetInstance();
    const_cast<Template::AdvertConfiguration&>(configuration->GetAdvertConfiguration()).advertisingIdAndroid =
        "key";
    configuration->experimentDefaults.bypassRewardedVideos = false;
    configuration->experimentDefaults.interstitialsEnabled = true;
}

inline void StartWithAdverts(EconomyGame& game, const std::shared_ptr<Scripted::Network>& network) {
    game.Begin();
    UseAdverts(game, network);
    game.WaitUntilSetUp();
}

}  // namespace Harness

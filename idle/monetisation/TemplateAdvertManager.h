#pragma once

#include "monetisation/adverts/AdvertManager.h"

namespace Template {

class BaseTemplateInitialiser;

// Starts the advert network with the settings of this build and player. It survives a restart of the game.
class TemplateAdvertManager : public AdvertManager {
protected:
    std::unique_ptr<IAdvertPlatform> ActivatePlatform(std::function<void(bool)> onActivated) override;
    void DeactivatePlatform(IAdvertPlatform& advertPlatform) override;

private:
    FIELDS(AdvertManager)

    BaseTemplateInitialiser& TemplateInitialiser() const;
    void AdvertClicked(AdType adType);
};

}  // namespace Template

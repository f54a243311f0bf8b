#pragma once

#include "monetisation/promotion/CorvaneIoManager.h"

#include <string>

namespace Template {

class IdleTemplateGameManager;
class IdleTemplateInitialiser;

// The connection to the maker's server for idle games: every paid absence starts a new session.
class IdleTemplateCorvaneIoManager : public CorvaneIoManager {
public:
    void CheckCrossPromotion();  // every frame; shows one video after another, each for a limited time

    void OnActivate(bool firstActivation) override;
    void OnDeactivate() override;

protected:
    double AdvertShownTime() const override;
    bool CrossPromotionEnabled() const override;
    std::string ServerUrl() const override;
    std::string DeepLinkIdentifier() const override;
    double BlockTime() const override;
    double AdvertBlockTime() const override;
    bool IsInstalled(const Video& video) const override;
    void ListenToDeepLinks(bool listen) override;

private:
    FIELDS(CorvaneIoManager)

    IdleTemplateInitialiser& TemplateInitialiser() const;
    IdleTemplateGameManager& GameManager() const;
    double DisplayDuration() const;

    Subscription m_sessionStarts;
};

}  // namespace Template

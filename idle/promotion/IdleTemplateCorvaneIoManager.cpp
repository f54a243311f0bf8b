#include "idle/promotion/IdleTemplateCorvaneIoManager.h"

#include "engine/running/Runtime.h"
#include "engine/system/Device.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/start/IdleTemplateInitialiser.h"

namespace Template {

IdleTemplateInitialiser& IdleTemplateCorvaneIoManager::TemplateInitialiser() const {
    return *GetInitialiserAs<IdleTemplateInitialiser>();
}

IdleTemplateGameManager& IdleTemplateCorvaneIoManager::GameManager() const {
    return *TemplateInitialiser().GetGameManager();
}

void IdleTemplateCorvaneIoManager::OnActivate(bool firstActivation) {
    CorvaneIoManager::OnActivate(firstActivation);
    m_sessionStarts =
        GameManager().OfflineHasEnded.Add(*this, [this](int, const auto&) { OnSessionStart(); });
}

void IdleTemplateCorvaneIoManager::OnDeactivate() {
    GameManager().OfflineHasEnded.Remove(m_sessionStarts);
    CorvaneIoManager::OnDeactivate();
}

void IdleTemplateCorvaneIoManager::CheckCrossPromotion() {
    if (CurrentVideo()) {
        if (RealEpochSeconds() - DisplayTime() >= DisplayDuration())
            HideCrossPromotion();
        return;
    }
    if (!CrossPromotionEnabled() || !Current().GetDevice().isOnline())
        return;
    if (VideoPointer video = GetNextCrossPromotion())
        ShowCrossPromotion(std::move(video));
}

double IdleTemplateCorvaneIoManager::AdvertShownTime() const {
    return GameManager().AdvertShownTime();
}

bool IdleTemplateCorvaneIoManager::CrossPromotionEnabled() const {
    return GameManager().SupportsCrossPromotion();
}

std::string IdleTemplateCorvaneIoManager::ServerUrl() const {
    return TemplateInitialiser().GetRuntimeConfiguration()->makerServerUrl;
}

std::string IdleTemplateCorvaneIoManager::DeepLinkIdentifier() const {
    return TemplateInitialiser().GetRuntimeConfiguration()->deepLinkIdentifier;
}

double IdleTemplateCorvaneIoManager::DisplayDuration() const {
    return TemplateInitialiser().ExperimentManager()->CrossPromotionDuration->Value();
}

double IdleTemplateCorvaneIoManager::BlockTime() const {
    return TemplateInitialiser().ExperimentManager()->CrossPromotionBlockTime->Value();
}

double IdleTemplateCorvaneIoManager::AdvertBlockTime() const {
    return TemplateInitialiser().ExperimentManager()->CrossPromotionAdvertBlockTime->Value();
}

bool IdleTemplateCorvaneIoManager::IsInstalled(const Video& video) const {
    return TemplateInitialiser().ApplicationInstalled(video.ApplicationIdentifier, video.DestinationId);
}

void IdleTemplateCorvaneIoManager::ListenToDeepLinks(bool listen) {
    if (listen)
        TemplateInitialiser().RegisterDeepLinkAction(this, &CorvaneIoManager::OnDeepLink);
    else
        TemplateInitialiser().UnregisterDeepLinkAction(this, &CorvaneIoManager::OnDeepLink);
}

}  // namespace Template

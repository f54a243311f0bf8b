/*
 * Asks the player for permissions and reviews through the request page of the menu, and opens the
 * page of new unlocks. The public checks decide whether to ask, MakeRequest wires the three ways
 * to answer, and a callback acts on the result. An answer is saved per request type, so it
 * outlasts the session. The Show methods return true only if they opened a menu; false can also
 * mean that the platform was asked directly, without a dialog.
 */
#include "core/logging/DebugLogging.h"
#include "data/storage/SaveGameManager.h"
#include "engine/base/Text.h"
#include "engine/classes/Value.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "services/LocalNotificationManager.h"
#include "services/OutsideServices.h"
#include "services/StoreReviewPrompt.h"

namespace Template {
namespace {

// The name of the enum value is part of the save key, so renaming a value would forget the answers
// players have already given.
std::string AvailableKey(RequestType type) {
    return "IdleGameManager_RequestAvailable_" + NameOf(type);
}

void ShowReviewPrompt() {
    DebugLogging::Log<IdleTemplateGameManager::MainMenuPanel>("ShowReview");
    // There may be no review prompt, in which case nothing is shown.
    if (const auto prompt = OutsideServices::Instance().reviewPrompt)
        prompt->ForceShow();
}

}  // namespace

bool IdleTemplateGameManager::MainMenuPanel::GetRequestAvailable(RequestType type) const {
    // The default is true, so a request that has never been answered is available.
    return gameManager->GetSaveGameManager()->GetBoolean(AvailableKey(type), true);
}

void IdleTemplateGameManager::MainMenuPanel::SetRequestAvailable(RequestType type, bool value) {
    gameManager->GetSaveGameManager()->SetBoolean(AvailableKey(type), value);
}

// A player who has answered is never asked again; one who only closed the request may be asked on another
// day.
bool IdleTemplateGameManager::MainMenuPanel::MakeRequest(RequestType type,
                                                         std::function<void(bool agreed)> onComplete,
                                                         const std::string& body) {
    if (!GetRequestAvailable(type))
        return false;
    // The callback runs last, when the menu is closed and the request's handlers are gone, so it
    // may open something else.
    const auto Close = [this, onComplete](bool agreed) {
        CloseMenu();
        m_request.Clear();
        onComplete(agreed);
    };
    // Leaves the saved flag alone, which is what allows the request to come back.
    const auto OnClosed = [this, type, Close] {
        gameManager->GetAnalyticsManager()->LogRequestIgnored(type);
        Close(false);
    };
    const auto OnDenied = [this, type, Close] {
        SetRequestAvailable(type, false);
        gameManager->GetAnalyticsManager()->LogRequestDenied(type);
        Close(false);
    };
    // Agreement is not logged here, unlike the other two outcomes. The callback does that, as it
    // knows what came of it.
    const auto OnAgreed = [this, type, Close] {
        SetRequestAvailable(type, false);
        Close(true);
    };
    // Handlers of an earlier request must go first, or one press would answer both.
    m_request.Clear();
    OnPress(m_request, *PanelData->closeMenuButton, OnClosed);
    OnPress(m_request, *PanelData->requestDeniedButton, OnDenied);
    OnPress(m_request, *PanelData->requestButton, OnAgreed);
    // The title follows from the type, so a new request type needs a text under its lower-case
    // name.
    PanelData->requestTitle->text.SetValue("loc_idle_request_" + LowerAscii(NameOf(type)));
    PanelData->requestBody->text.SetValue(body);
    PanelData->requestSelector->SetCurrentState(type);
    // Opened only after the texts and selector are set, so the page never appears with the content
    // of the last request.
    Open(MenuState::Request);
    gameManager->GetAnalyticsManager()->LogRequest(type);
    return true;
}

bool IdleTemplateGameManager::MainMenuPanel::ShowNotificationsRequest(const std::string& body) {
    // An open menu is never replaced by this request, and the time constraint applies.
    return CurrentMenuState() == MenuState::None && ShowNotificationsRequest(body, false);
}

bool IdleTemplateGameManager::MainMenuPanel::ShowNotificationsRequest(const std::string& body,
                                                                      bool ignoreTimeConstraint) {
    if (!gameManager->AllowNotificationsRequest(ignoreTimeConstraint))
        return false;
    if (!gameManager->SupportsRequestDialog()) {
        // Without a dialog there is no question of our own to ask first, so notifications are
        // activated at once.
        gameManager->GetLocalNotificationManager()->Activate();
        return false;
    }
    const auto done = [game = gameManager](bool agreed) {
        if (!agreed)
            return;
        game->SetNotificationsAccepted(true);
        // The acceptance is logged from the callback of Activate, so that the log can include
        // whether notifications are enabled after it.
        game->GetLocalNotificationManager()->Activate([game] {
            game->GetAnalyticsManager()->LogRequestAccepted(RequestType::Notifications,
                                                            game->LocalNotificationsEnabled());
        });
    };
    return MakeRequest(RequestType::Notifications, done, body);
}

bool IdleTemplateGameManager::MainMenuPanel::ShowReview() {
    if (!gameManager->AllowReview())
        return false;
    if (!gameManager->SupportsRequestDialog()) {
        ShowReviewPrompt();
        return false;
    }
    return MakeRequest(RequestType::Review, [game = gameManager](bool agreed) {
        if (!agreed)
            return;
        // Only a player who agreed in the dialog gets to see the review prompt.
        ShowReviewPrompt();
        game->GetAnalyticsManager()->LogRequestAccepted(RequestType::Review);
    });
}

bool IdleTemplateGameManager::MainMenuPanel::ShowUnlocks() {
    const MetaDataStorageIdleUnlocks* unlocks = gameManager->GetUnlocks();
    // Null means there is nothing to show, and the caller learns that no menu was opened.
    if (!unlocks)
        return false;
    PanelData->unlocksSelector->SetCurrentState(unlocks->type);
    Open(MenuState::Unlocks);
    return true;
}

}  // namespace Template

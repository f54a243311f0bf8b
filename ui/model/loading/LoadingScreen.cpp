/*
 * Loads the panel of a loading screen and moves it in and out with a single transition. Setup
 * starts the load, and its completion hooks both ends of the transition. Display then plays it
 * forward and Hide backward; reaching an end calls the waiting handlers first and sends the
 * notification second. Display and Hide use the panel's data, so they must wait until the load has
 * completed.
 */
#include "ui/model/loading/LoadingScreen.h"

#include "core/logging/DebugLogging.h"

namespace Corvane {

Ref<LoadingScreen> LoadingScreen::Create(Initialiser& initialiser, UiManager& uiManager,
                                         const std::string& screenName, Operation callbacks,
                                         const UiManager::Handle& parentHandle) {
    DebugLogging::Log(logCategory, "LoadingScreen Create()");
    const auto screen = CreateAsset<LoadingScreen>();
    screen->Setup(initialiser, uiManager, screenName, std::move(callbacks), parentHandle);
    return screen;
}

void LoadingScreen::Setup(Initialiser& initialiser, UiManager& manager, const std::string& screenName,
                          Operation callbacks, const UiManager::Handle& parentHandle) {
    DebugLogging::Log(logCategory, "LoadingScreen Setup()");
    BaseNotificationObject::Setup(initialiser);
    uiManager = manager;
    SetObjectName(screenName);
    UiManager::Operation<> loading;
    loading.completionAction.Add(*this, [this, loaded = callbacks.completionAction](
                                            const std::shared_ptr<UiManager::Panel>& mainPanel) {
        OnMainPanelLoaded(mainPanel);
        // Cleared before the caller's action runs, so a Dispose from there does not cancel a load
        // that has already finished.
        panelLoadHandle = nullptr;
        loaded(this);
    });
    loading.failedAction = callbacks.failedAction;
    loading.exceptionAction = callbacks.exceptionAction;
    loading.cancelAction = callbacks.cancelAction;
    panelLoadHandle = manager.Load<>(screenName, std::move(loading), parentHandle, {}, true);
}

void LoadingScreen::OnMainPanelLoaded(const std::shared_ptr<UiManager::Panel>& mainPanel) {
    panel = mainPanel;
    panelData = panel->GetPanelData<UiDataPanelLoadingScreen>();
    UiDataStorageNodeAnimate& transition = *panelData->mainLoadingTransition;
    transition.reachedEndOfPlaybackEvent.Add(this, &LoadingScreen::TransitionInComplete);
    transition.reachedStartOfPlaybackEvent.Add(this, &LoadingScreen::TransitionOutComplete);
    // The loaded panel stays disabled until Display is called.
    panelData->canvas->disabled.SetValue(true);
}

void LoadingScreen::Display(DisplayFlags flags, Action onFullyVisible) {
    DebugLogging::Log(logCategory, "LoadingScreen Display()");
    displayFlags = flags;
    // Actions add up: if Display is called twice before the transition ends, both actions run at
    // its end.
    if (onFullyVisible)
        fullyVisibleEvent.Add(std::move(onFullyVisible));
    panelData->canvas->disabled.SetValue(false);
    // Sent before the transition is set, so receivers hear of the start before the screen can
    // report that it is fully visible.
    Trigger(NotificationLoadingScreenStart(*this));
    using State = UiDataStorageNodeAnimate::State;
    panelData->mainLoadingTransition->SetAnimateState(Has(DisplayFlags::Instant) ? State::End
                                                                                 : State::Forward);
}

void LoadingScreen::Hide(Action onFullyHidden) {
    DebugLogging::Log(logCategory, "LoadingScreen Hide()");
    if (onFullyHidden)
        fullyHiddenEvent.Add(std::move(onFullyHidden));
    // Instant has no effect here; hiding plays the transition backward in either case.
    panelData->mainLoadingTransition->SetAnimateState(UiDataStorageNodeAnimate::State::Backward);
}

void LoadingScreen::Raise(Event<LoadingScreen&>& once) {
    // The handlers are moved out before they are called. Each one therefore runs once, and one
    // that is added during the call waits for the next time the transition reaches that end.
    const Event<LoadingScreen&> waiting = std::exchange(once, {});
    waiting(*this);
}

void LoadingScreen::TransitionInComplete() {
    Raise(fullyVisibleEvent);
    Trigger(NotificationOnLoadingScreenFullyVisible(*this));
}

void LoadingScreen::TransitionOutComplete() {
    Raise(fullyHiddenEvent);
    Trigger(NotificationOnLoadingScreenFullyHidden(*this));
    if (!panel)
        return;  // a handler has disposed it
    // The flag comes from the latest Display. Without it, the panel stays loaded but disabled,
    // ready to be displayed again.
    if (Has(DisplayFlags::DisposeWhenHidden)) {
        Dispose();
    } else {
        panelData->canvas->disabled.SetValue(true);
    }
}

void LoadingScreen::Dispose() {
    DebugLogging::Log(logCategory, "LoadingScreen Dispose()");
    // Each member is cleared before its target is cancelled or closed, so a nested or second
    // Dispose finds null and does not repeat the step. During loading there is a handle to cancel
    // but no panel yet; afterwards it is the other way round.
    if (const UiManager::Handle loading = std::exchange(panelLoadHandle, nullptr))
        loading->Cancel();
    panelData = nullptr;
    if (const std::shared_ptr<UiManager::Panel> open = std::exchange(panel, nullptr))
        uiManager->Close(*open);
    BaseNotificationObject::Dispose();
}

}  // namespace Corvane

/*
 * Tracks the current loading screen and replaces it on request. OnRegister fetches the UI manager,
 * which Initialise needs to start loading the default screen. Show makes a screen current at once,
 * while Hide keeps it current until it is fully hidden.
 */
#include "ui/model/loading/LoadingScreenManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"

namespace Corvane {

void LoadingScreenManager::OnRegister() {
    Manager::OnRegister();
    m_uiManager = AcquireUiManager();
}

void LoadingScreenManager::Initialise(bool displayWhenLoaded) {
    // The default screen is stored while it is still loading, so a second call throws even before
    // the first load is done.
    if (defaultScreen)
        throw InvalidOperation("Loading screen is already loaded/loading");
    defaultScreen = LoadingScreen::Create(*GetInitialiser(), *m_uiManager, LoadingScreenSceneName(),
                                          {[this, displayWhenLoaded](LoadingScreen* screen) {
                                              OnDefaultScreenLoadComplete(*screen, displayWhenLoaded);
                                          }});
}

void LoadingScreenManager::OnDefaultScreenLoadComplete(LoadingScreen& screen, bool displayWhenLoaded) {
    if (displayWhenLoaded)
        Show(screen);
}

void LoadingScreenManager::Show(LoadingScreen& screen, LoadingScreen::DisplayFlags flags,
                                LoadingScreen::Action onFullyVisible) {
    DebugLogging::Log(logCategory, "Show()");
    // The old screen only starts to hide here, so its transition overlaps that of the new one.
    if (currentScreen)
        currentScreen->Hide();
    currentScreen = screen;
    screen.Display(flags, std::move(onFullyVisible));
}

void LoadingScreenManager::Display(LoadingScreen::DisplayFlags flags, LoadingScreen::Action onFullyVisible) {
    DebugLogging::Log(logCategory, "Display()");
    // Needs an earlier Initialise and a loaded default screen, which Ready() reports.
    Show(*defaultScreen, flags, std::move(onFullyVisible));
}

void LoadingScreenManager::Hide(std::function<void(LoadingScreen* screen)> onFullyHidden) {
    if (!currentScreen) {
        DebugLogging::LogWarning(logCategory, "Cannot find current screen to hide.");
        // The action still runs, at once, so a caller that waits for it can go on.
        if (onFullyHidden)
            onFullyHidden(nullptr);
        return;
    }
    currentScreen->Hide([this, onFullyHidden](LoadingScreen& screen) {
        // Another screen may have taken over meanwhile: after Show(A), Hide() and Show(B), the end
        // of A's transition must leave B current.
        if (currentScreen == &screen)
            currentScreen = nullptr;
        if (onFullyHidden)
            onFullyHidden(&screen);
    });
}

}  // namespace Corvane

#pragma once

#include "ui/model/loading/LoadingScreen.h"

namespace Corvane {

// Shows one loading screen at a time. It provides a default one.
class LoadingScreenManager : public Manager {
public:
    static constexpr std::string_view logCategory = "LoadingScreen/LoadingScreenManager";

    virtual std::string LoadingScreenSceneName() const = 0;
    virtual UiManager& AcquireUiManager() = 0;

    virtual void Initialise(bool displayWhenLoaded = true);
    bool Ready() const { return defaultScreen && defaultScreen->Ready(); }

    virtual void Show(LoadingScreen& screen,
                      LoadingScreen::DisplayFlags flags = LoadingScreen::DisplayFlags::None,
                      LoadingScreen::Action onFullyVisible = {});
    virtual void Display(LoadingScreen::DisplayFlags flags = LoadingScreen::DisplayFlags::None,
                         LoadingScreen::Action onFullyVisible = {});
    // The action receives null when no loading screen is visible.
    virtual void Hide(std::function<void(LoadingScreen* screen)> onFullyHidden = {});

    void OnRegister() override;

private:
    FIELDS(Manager)
    void OnDefaultScreenLoadComplete(LoadingScreen& screen, bool displayWhenLoaded);

    Ref<LoadingScreen> defaultScreen, currentScreen;
    BackRef<UiManager> m_uiManager;
};

}  // namespace Corvane

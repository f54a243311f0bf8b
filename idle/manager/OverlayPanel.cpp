/*
 * Keeps the banner area in step with the game manager. Setup copies the current visibility and
 * then subscribes to its changes, and OnShutdown ends that subscription. The background is
 * controlled separately and starts hidden.
 */
#include "idle/manager/OverlayPanel.h"

namespace Template {

BasicTemplateGameManager::OverlayPanel::OverlayPanel(IScene& scene, UiDataStorage& storage,
                                                     std::vector<Ref<UiDataStorage>> secondaryDataList)
    : Panel(scene, storage, std::move(secondaryDataList)), PanelData(GetPanelData<UiDataPanelOverlay>()) {}

void BasicTemplateGameManager::OverlayPanel::Setup(BasicTemplateGameManager& manager, bool showsDebugBanner) {
    gameManager = manager;
    SetBannerVisible(manager.BannerVisible());
    PanelData->debugBannerEnable->enabledSelf.SetValue(showsDebugBanner);
    SetBannerBackgroundVisible(false);
    // The event reports only later changes, which is why the current state is applied above. The
    // handler captures this panel, so it must be removed before the panel goes away.
    m_visibility =
        manager.BannerVisibilityHasChanged.Add([this](bool visible) { SetBannerVisible(visible); });
}

void BasicTemplateGameManager::OverlayPanel::OnShutdown() {
    // The reference is empty if Setup was never called.
    if (gameManager)
        gameManager->BannerVisibilityHasChanged.Remove(m_visibility);
    Panel::OnShutdown();
}

void BasicTemplateGameManager::OverlayPanel::SetBannerVisible(bool visible) {
    PanelData->bannerEnable->enabledSelf.SetValue(visible);
}

void BasicTemplateGameManager::OverlayPanel::SetBannerBackgroundVisible(bool visible) {
    PanelData->bannerBackgroundImage->disabled.SetValue(!visible);
}

void BasicTemplateGameManager::OverlayPanel::SetBannerBackgroundColour(const Colour& colour) {
    PanelData->bannerBackgroundImage->colour.SetValue(colour);
}

void BasicTemplateGameManager::OverlayPanel::ResetBannerBackgroundColour() {
    // Drops the override, so the authored colour applies again.
    PanelData->bannerBackgroundImage->colour.Unset();
}

}  // namespace Template

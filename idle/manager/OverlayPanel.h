/*
 * Declares the panel for the banner area, which follows the manager's banner visibility from Setup
 * until OnShutdown. The background has its own switch and colour, independent of that visibility.
 */
#pragma once

#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/menus/panels/PanelData.h"
#include "ui/model/panels/UiManager.h"

namespace Template {

// The area reserved for banner adverts.
class BasicTemplateGameManager::OverlayPanel : public UiManager::Panel {
public:
    OverlayPanel(IScene& scene, UiDataStorage& storage, std::vector<Ref<UiDataStorage>> secondaryDataList);
    void Setup(BasicTemplateGameManager& manager, bool showsDebugBanner);

    void SetBannerVisible(bool visible);
    void SetBannerBackgroundVisible(bool visible);
    void SetBannerBackgroundColour(const Colour& colour);
    void ResetBannerBackgroundColour();

protected:
    void OnShutdown() override;

private:
    Ref<UiDataPanelOverlay> PanelData;
    BackRef<BasicTemplateGameManager> gameManager;
    // Identifies the handler added in Setup; OnShutdown needs it for the removal.
    Subscription m_visibility;
};

}  // namespace Template

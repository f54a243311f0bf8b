/*
 * Registers the classes of the idle menus with the registry that the caller passes in. The list
 * covers the UI manager, the data nodes and their selectors, the populators and widgets, and the
 * data of the panels. The function keeps no state of its own and only adds to the registry. A
 * class from these menus that is to be known to the registry needs its own line here.
 */
#include "idle/menus/MenuClasses.h"

#include "engine/classes/Classes.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "idle/menus/pages/TikariHelper.h"
#include "idle/menus/pages/WebView.h"
#include "idle/menus/panels/OtherPanelData.h"
#include "idle/menus/panels/PanelData.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "idle/menus/panels/UiDataPanelIdleMainMenu.h"
#include "idle/menus/store/UiDataPanelIdleIap.h"
#include "idle/menus/widgets/Badge.h"
#include "idle/menus/widgets/NavigationObject.h"
#include "idle/menus/widgets/PageCard.h"
#include "idle/menus/widgets/RandomRewardAdvert.h"
#include "idle/menus/widgets/TabView.h"
#include "idle/menus/widgets/UiBouncePopulator.h"

namespace Template {

void RegisterMenuClasses(Classes& classes) {
    // Also registered under its interface, so that the manager can be known as an
    // IInputHandlerManager and not only by its own class.
    classes.Add<TemplateUiManager>().Implements<IInputHandlerManager>();

    classes.Add<UiDataStorageNodeBadge>();
    classes.Add<UiDataStorageNodeNamedSpriteValue>();
    classes.Add<UiDataStorageNodeIdleVersionText>();
    classes.Add<UiDataStorageNodeTabView>();
    classes.Add<UiDataStorageNodeIdleRandomRewardAdvert>();
    classes.Add<UiDataStorageNodeBounceAnimationValue>();
    classes.Add<UiDataStorageNodeBounce>();

    // Each selector node is a separate class and needs a separate entry; registering one does not
    // cover the others.
    classes.Add<UiDataStorageNodeSelectorBannerSetting>();
    classes.Add<UiDataStorageNodeSelectorDebugMenuMode>();
    classes.Add<UiDataStorageNodeSelectorGdprMode>();
    classes.Add<UiDataStorageNodeSelectorIdleIapPanelMode>();
    classes.Add<UiDataStorageNodeSelectorIdleLevel>();
    classes.Add<UiDataStorageNodeSelectorIdleMenu>();
    classes.Add<UiDataStorageNodeSelectorIdleMenuState>();
    classes.Add<UiDataStorageNodeSelectorIdleOfflineState>();
    classes.Add<UiDataStorageNodeSelectorIdleRequestType>();
    classes.Add<UiDataStorageNodeSelectorIdleSettings>();
    classes.Add<UiDataStorageNodeSelectorIdleTab>();
    classes.Add<UiDataStorageNodeSelectorIdleUnlock>();
    classes.Add<UiDataStorageNodeSelectorIdleUnlocksType>();
    classes.Add<UiDataStorageNodeSelectorTimedAdvert>();

    classes.Add<UiDataPanelBusy>();
    classes.Add<Badge>();
    classes.Add<UiBadgePopulator>();
    classes.Add<TabView>();
    classes.Add<UiTabViewPopulator>();
    classes.Add<UiBouncePopulator>();
    classes.Add<PageCard>();
    classes.Add<UiIdleRandomRewardAdvertPopulator>();
    classes.Add<UiSelectorPopulatorRandomAdvert>();
    classes.Add<WebView>();
    // These two are nested in TikariHelper and are given their full dotted names explicitly. The
    // strings must stay in step with whatever refers to the classes by name.
    classes.Add<TikariHelper::TikariKitLoader>("Template.TikariHelper.TikariKitLoader");
    classes.Add<TikariHelper::TikariCrossPromo>("Template.TikariHelper.TikariCrossPromo");
    classes.Add<UiDataPanelIdleIap>();
    classes.Add<UiDataPanelOverlay>();
    classes.Add<UiDataPanelIdleMainMenu>();
    classes.Add<UiDataPanelIdleMainMenuExperiment>();

    classes.Add<UiDataPanelBonus>();
    classes.Add<UiDataPanelCrossPromotion>();
    classes.Add<UiDataPanelDebugMenu>();
    classes.Add<UiDataPanelGdpr>();
    classes.Add<UiDataPanelGdprBanner>();
    classes.Add<UiDataPanelInGame>();
    classes.Add<UiDataPanelStreak>();
    classes.Add<UiDataPanelTips>();
    classes.Add<NavigationObject>();

    // The main menu panel gets only a log category here; unlike the types above, it is not added
    // as a class.
    classes.AddLogCategory<IdleTemplateGameManager::MainMenuPanel>();
}

}  // namespace Template

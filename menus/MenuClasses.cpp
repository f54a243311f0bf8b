/*
 * Registers the user interface classes of the game with the class registry: data nodes, selectors,
 * populators, panels, and the menus and cells of the stations. It is one flat list in which no
 * statement uses the result of another, grouped by kind for the reader. A new class needs its
 * header above and a line here. Many of the entries also appear in RegisterMenusClasses, which
 * passes a name for each, so removing or renaming such a class means changing both lists.
 */
#include "menus/MenuClasses.h"

#include "engine/classes/Classes.h"
#include "menus/main/MainMenuPanel.h"
#include "menus/pages/IdleTemplateGenericMenu.h"
#include "menus/pages/TikariHelper.h"
#include "menus/pages/WebView.h"
#include "menus/panels/OtherPanelData.h"
#include "menus/panels/PanelData.h"
#include "menus/panels/TemplateUiManager.h"
#include "menus/panels/UiDataPanelIdleMainMenu.h"
#include "menus/stations/BlueprintCell.h"
#include "menus/stations/BreakerMenu.h"
#include "menus/stations/CarActionsMenu.h"
#include "menus/stations/CarLotMenu.h"
#include "menus/stations/CompactorMenu.h"
#include "menus/stations/CraftingCell.h"
#include "menus/stations/CraftingMenu.h"
#include "menus/stations/CraftingQueueCell.h"
#include "menus/stations/CraneMenu.h"
#include "menus/stations/ExtractorMenu.h"
#include "menus/stations/GameMenuController.h"
#include "menus/stations/MenuSheet.h"
#include "menus/stations/OrderMenu.h"
#include "menus/stations/OrderSelectedPartCell.h"
#include "menus/stations/OrderTicketCell.h"
#include "menus/stations/OrderTicketPartCell.h"
#include "menus/stations/UpgradeCell.h"
#include "menus/stations/WarehouseMenu.h"
#include "menus/stations/WarehouseStorageCell.h"
#include "menus/store/UiDataPanelIdleIap.h"
#include "menus/widgets/Badge.h"
#include "menus/widgets/NavigationObject.h"
#include "menus/widgets/PageCard.h"
#include "menus/widgets/RandomRewardAdvert.h"
#include "menus/widgets/TabView.h"
#include "menus/widgets/UiBouncePopulator.h"

namespace Game {

void RegisterMenuClasses(Classes& classes) {
    // Implements is chained to the result of Add, so the interface is recorded for this class and
    // not for those that follow.
    classes.Add<TemplateUiManager>().Implements<IInputHandlerManager>();

    // Several of these nodes have no header of their own name. They come in through the header of
    // the widget or panel that they belong to, so an include that looks unused may still be
    // needed.
    classes.Add<UiDataStorageNodeBadge>();
    classes.Add<UiDataStorageNodeNamedSpriteValue>();
    classes.Add<UiDataStorageNodeIdleVersionText>();
    classes.Add<UiDataStorageNodeTabView>();
    classes.Add<UiDataStorageNodeIdleRandomRewardAdvert>();
    classes.Add<UiDataStorageNodeBounceAnimationValue>();
    classes.Add<UiDataStorageNodeBounce>();

    // The selectors form a group of their own. The same fourteen are listed in
    // RegisterMenusClasses.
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

    // Widgets stand next to the populators that go with them, such as Badge and UiBadgePopulator.
    // PageCard is the one entry of this group that RegisterMenusClasses does not have.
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
    classes.Add<IdleTemplateGenericMenu>();
    // These two are nested in TikariHelper and are the only entries here that pass a name. It
    // joins namespace, outer scope and class with dots, so Template::TikariHelper::TikariKitLoader
    // becomes Template.TikariHelper.TikariKitLoader.
    classes.Add<TikariHelper::TikariKitLoader>("Template.TikariHelper.TikariKitLoader");
    classes.Add<TikariHelper::TikariCrossPromo>("Template.TikariHelper.TikariCrossPromo");
    classes.Add<UiDataPanelIdleIap>();
    classes.Add<UiDataPanelOverlay>();
    classes.Add<UiDataPanelIdleMainMenu>();
    classes.Add<UiDataPanelIdleMainMenuExperiment>();

    // From here to the end, the entries have no counterpart in RegisterMenusClasses.
    classes.Add<UiDataPanelBonus>();
    classes.Add<UiDataPanelCrossPromotion>();
    classes.Add<UiDataPanelDebugMenu>();
    classes.Add<UiDataPanelGdpr>();
    classes.Add<UiDataPanelGdprBanner>();
    classes.Add<UiDataPanelInGame>();
    classes.Add<UiDataPanelStreak>();
    classes.Add<UiDataPanelTips>();
    classes.Add<NavigationObject>();

    // GameMenu has no header of its own name either; one of the station headers provides it.
    classes.Add<GameMenuController>();
    classes.Add<MenuSheet>();
    classes.Add<GameMenu>();
    classes.Add<CarActionsMenu>();
    classes.Add<CarLotMenu>();
    classes.Add<CraneMenu>();
    classes.Add<CompactorMenu>();
    classes.Add<BreakerMenu>();
    classes.Add<ExtractorMenu>();
    classes.Add<WarehouseMenu>();
    classes.Add<OrderMenu>();
    classes.Add<CraftingMenu>();

    // The cells are registered separately from the menus. BuyCell, like GameMenu, arrives through
    // another header.
    classes.Add<BuyCell>();
    classes.Add<UpgradeCell>();
    classes.Add<WarehouseStorageCell>();
    classes.Add<OrderTicketCell>();
    classes.Add<OrderTicketPartCell>();
    classes.Add<OrderSelectedPartCell>();
    classes.Add<CraftingQueueCell>();
    classes.Add<CraftingCell>();
    classes.Add<BlueprintCell>();

    // Adds a log category and not a class; its argument is nested in IdleTemplateGameManager.
    classes.AddLogCategory<IdleTemplateGameManager::MainMenuPanel>();
}

}  // namespace Game

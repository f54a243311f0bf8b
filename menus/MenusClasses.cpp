/*
 * Registers the template's own user interface classes with the class registry, each under an
 * explicit name. The name is the C++ name with dots for the scopes, so Template::Badge is
 * registered as Template.Badge. The compiler does not compare the two: a misspelt string still
 * compiles, and renaming a class leaves its string as it was. The stations' menus and cells are
 * not part of this list; they appear only in RegisterMenuClasses, which also repeats the classes
 * registered here.
 */
#include "menus/MenusClasses.h"

#include "engine/classes/Classes.h"
#include "menus/pages/IdleTemplateGenericMenu.h"
#include "menus/pages/TikariHelper.h"
#include "menus/pages/WebView.h"
#include "menus/panels/PanelData.h"
#include "menus/panels/TemplateUiManager.h"
#include "menus/panels/UiDataPanelIdleMainMenu.h"
#include "menus/store/UiDataPanelIdleIap.h"
#include "menus/widgets/Badge.h"
#include "menus/widgets/RandomRewardAdvert.h"
#include "menus/widgets/TabView.h"
#include "menus/widgets/UiBouncePopulator.h"

namespace Template {

void RegisterMenusClasses(Engine::Classes& classes) {
    // The only entry with an interface. Implements applies to the class that Add has just
    // registered, so it has to stay chained to this call.
    classes.Add<TemplateUiManager>("Template.TemplateUiManager").Implements<IInputHandlerManager>();

    // Data nodes. Some of them are declared in the header of a widget, so the includes above do
    // not match the entries one to one.
    classes.Add<UiDataStorageNodeBadge>("Template.UiDataStorageNodeBadge");
    classes.Add<UiDataStorageNodeNamedSpriteValue>("Template.UiDataStorageNodeNamedSpriteValue");
    classes.Add<UiDataStorageNodeIdleVersionText>("Template.UiDataStorageNodeIdleVersionText");
    classes.Add<UiDataStorageNodeTabView>("Template.UiDataStorageNodeTabView");
    classes.Add<UiDataStorageNodeIdleRandomRewardAdvert>("Template.UiDataStorageNodeIdleRandomRewardAdvert");
    classes.Add<UiDataStorageNodeBounceAnimationValue>("Template.UiDataStorageNodeBounceAnimationValue");
    classes.Add<UiDataStorageNodeBounce>("Template.UiDataStorageNodeBounce");

    // Selectors. The names differ only in their endings, and some are close, such as IdleMenu and
    // IdleMenuState or IdleUnlock and IdleUnlocksType. When adding one, compare the type and the
    // string, since a copied string would put two types under one name.
    classes.Add<UiDataStorageNodeSelectorBannerSetting>("Template.UiDataStorageNodeSelectorBannerSetting");
    classes.Add<UiDataStorageNodeSelectorDebugMenuMode>("Template.UiDataStorageNodeSelectorDebugMenuMode");
    classes.Add<UiDataStorageNodeSelectorGdprMode>("Template.UiDataStorageNodeSelectorGdprMode");
    classes.Add<UiDataStorageNodeSelectorIdleIapPanelMode>(
        "Template.UiDataStorageNodeSelectorIdleIapPanelMode");
    classes.Add<UiDataStorageNodeSelectorIdleLevel>("Template.UiDataStorageNodeSelectorIdleLevel");
    classes.Add<UiDataStorageNodeSelectorIdleMenu>("Template.UiDataStorageNodeSelectorIdleMenu");
    classes.Add<UiDataStorageNodeSelectorIdleMenuState>("Template.UiDataStorageNodeSelectorIdleMenuState");
    classes.Add<UiDataStorageNodeSelectorIdleOfflineState>(
        "Template.UiDataStorageNodeSelectorIdleOfflineState");
    classes.Add<UiDataStorageNodeSelectorIdleRequestType>(
        "Template.UiDataStorageNodeSelectorIdleRequestType");
    classes.Add<UiDataStorageNodeSelectorIdleSettings>("Template.UiDataStorageNodeSelectorIdleSettings");
    classes.Add<UiDataStorageNodeSelectorIdleTab>("Template.UiDataStorageNodeSelectorIdleTab");
    classes.Add<UiDataStorageNodeSelectorIdleUnlock>("Template.UiDataStorageNodeSelectorIdleUnlock");
    classes.Add<UiDataStorageNodeSelectorIdleUnlocksType>(
        "Template.UiDataStorageNodeSelectorIdleUnlocksType");
    classes.Add<UiDataStorageNodeSelectorTimedAdvert>("Template.UiDataStorageNodeSelectorTimedAdvert");

    // Widgets, populators, pages and panels. A populator has an entry of its own and is not
    // covered by that of its widget, as TabView and UiTabViewPopulator show.
    classes.Add<UiDataPanelBusy>("Template.UiDataPanelBusy");
    classes.Add<Badge>("Template.Badge");
    classes.Add<UiBadgePopulator>("Template.UiBadgePopulator");
    classes.Add<TabView>("Template.TabView");
    classes.Add<UiTabViewPopulator>("Template.UiTabViewPopulator");
    classes.Add<UiBouncePopulator>("Template.UiBouncePopulator");
    classes.Add<UiIdleRandomRewardAdvertPopulator>("Template.UiIdleRandomRewardAdvertPopulator");
    classes.Add<UiSelectorPopulatorRandomAdvert>("Template.UiSelectorPopulatorRandomAdvert");
    classes.Add<WebView>("Template.WebView");
    classes.Add<IdleTemplateGenericMenu>("Template.IdleTemplateGenericMenu");
    // Nested types keep the outer scope in the name, which gives it three parts instead of two.
    // RegisterMenuClasses passes exactly the same two strings, so a change here has to be made
    // there as well.
    classes.Add<TikariHelper::TikariKitLoader>("Template.TikariHelper.TikariKitLoader");
    classes.Add<TikariHelper::TikariCrossPromo>("Template.TikariHelper.TikariCrossPromo");
    classes.Add<UiDataPanelIdleIap>("Template.UiDataPanelIdleIap");
    classes.Add<UiDataPanelOverlay>("Template.UiDataPanelOverlay");
    classes.Add<UiDataPanelIdleMainMenu>("Template.UiDataPanelIdleMainMenu");
    classes.Add<UiDataPanelIdleMainMenuExperiment>("Template.UiDataPanelIdleMainMenuExperiment");
}

}  // namespace Template

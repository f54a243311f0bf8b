/*
 * Hands the game's types to the engine's class registry, with one template call for each type, so
 * the list is fixed when the program is compiled. The function keeps no state and works only on
 * the Classes it is given. Two groups are left to others: the upgrade table registers the rows of
 * its own lines, and RegisterMenuClasses adds the menu types at the end.
 */
#include "idle/IdleClasses.h"

#include "engine/classes/Classes.h"
#include "idle/balancing/MenuRows.h"
#include "idle/balancing/MetaDataStorageIdle.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/OpportunityRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/UpgradeTable.h"
#include "idle/balancing/YardRows.h"
#include "idle/configuration/ConfigurationDataStorageProject.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/configuration/TemplateConfiguration.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/GameExperimentManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/items/ColorsList.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/items/WheelData.h"
#include "idle/items/WindowData.h"
#include "idle/manager/StandaloneGameManager.h"
#include "idle/manager/StandaloneTemplateGameManager.h"
#include "idle/menus/MenuClasses.h"
#include "idle/monetisation/GameStoreAsset.h"
#include "idle/monetisation/GameStoreManager.h"
#include "idle/monetisation/IapButtons.h"
#include "idle/monetisation/RuntimeIapConfiguration.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/monetisation/TemplateStoreManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "idle/pool/PooledParticleSystem.h"
#include "idle/promotion/IdleTemplateCorvaneIoManager.h"
#include "idle/reports/DebugScreens.h"
#include "idle/saves/SavedGame.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/saves/TemplateSaveGameManagerData.h"
#include "idle/segments/MetaDataStorageTemplate.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "idle/start/LogoSplash.h"
#include "idle/start/PlatformSplashSelector.h"
#include "idle/start/RestartInitialiser.h"
#include "idle/start/StandaloneTemplateInitialiser.h"

namespace Template {

// A new type needs its header above and one call here. One that a line of the upgrade table or
// RegisterMenuClasses already registers must not be listed as well, or it would be handed over
// twice.
void RegisterIdleClasses(Classes& classes) {
    // The type is a template argument and not a text, so removing or renaming it stops the build
    // here instead of leaving a stale entry.
    classes.Add<MetaDataStorageNodeIdle>();
    classes.Add<MetaDataStorageIdleAsset>();
    classes.Add<MetaDataStorageIdle>();

    classes.Add<MetaDataStorageIdleGlobals>();

    classes.Add<MetaDataStorageIdleUpgrade>();
    classes.Add<MetaDataStorageIdleRate>();
    classes.Add<MetaDataStorageIdleCapacity>();
    // Each line of the table brings its own function that receives the registry, so a line added
    // there is registered without a change here. If the table had no lines, the three types above
    // would still be registered.
    for (const UpgradeTable::Line& upgrade : UpgradeTable::Lines())
        upgrade.registerRows(classes);

    classes.Add<MetaDataStorageIdleModifier>();
    classes.Add<MetaDataStorageIdleWorld>();
    classes.Add<MetaDataStorageIdleZone>();

    classes.Add<MetaDataStorageIdleLevelUp>();
    classes.Add<MetaDataStorageIdleOrnament>();
    classes.Add<MetaDataStorageIdleHardCurrencyItem>();
    classes.Add<MetaDataStorageIdleIap>();
    classes.Add<MetaDataStorageIdleUnlocks>();

    classes.Add<MetaDataStorageIdleButton>();
    classes.Add<MetaDataStorageIdleBottomButton>();
    // The two side buttons are separate types, so both calls are needed.
    classes.Add<MetaDataStorageIdleSideButton1>();
    classes.Add<MetaDataStorageIdleSideButton2>();
    classes.Add<MetaDataStorageIdleTab>();
    classes.Add<MetaDataStorageIdleNotification>();

    classes.Add<MetaDataStorageIdleOpportunity>();
    classes.Add<MetaDataStorageIdleBoostOpportunity>();
    classes.Add<MetaDataStorageIdleMultiplierOpportunity>();
    classes.Add<MetaDataStorageIdleRewardOpportunity>();

    classes.Add<MetaDataStorageIdleCar>();
    classes.Add<MetaDataStorageIdleItemData>();
    classes.Add<MetaDataStorageIdleOrdersController>();
    classes.Add<MetaDataStorageIdleOrdersGlobals>();
    classes.Add<MetaDataStorageIdleWorkshopsController>();
    classes.Add<MetaDataStorageIdleBreakerModifiers>();
    classes.Add<MetaDataStorageIdleWorkshopModifiers>();

    // A second set of node, asset and storage, next to the one for Idle at the top. They are
    // distinct types, and registering one set does not cover the other.
    classes.Add<MetaDataStorageNodeTemplate>();
    classes.Add<MetaDataStorageTemplateAsset>();
    classes.Add<MetaDataStorageTemplate>();
    classes.Add<MetaDataStorageTemplateSegmentTier>();
    classes.Add<MetaDataStorageTemplateSegment>();

    classes.Add<ConfigurationDataStorageProject>();

    classes.Add<RuntimeConfiguration>();

    classes.Add<TemplateConfiguration>();

    // The Base types here and below have calls of their own, because a call names one type and
    // mentions no other.
    classes.Add<BaseTemplateExperimentManager>();
    classes.Add<IdleTemplateExperimentManager>();
    classes.Add<StandaloneExperimentManager>();

    classes.Add<BaseTemplateGameManager>();
    classes.Add<BasicTemplateGameManager>();
    classes.Add<IdleTemplateGameManager>();
    classes.Add<StandaloneTemplateGameManager>();
    classes.Add<IdleTemplateOpportunityManager>();
    classes.Add<IdleTemplateCorvaneIoManager>();

    classes.Add<TemplateSaveGameManager>();
    classes.Add<TemplateSaveGameManagerData>();
    // These two go through AddLogCategory and not Add, so this function does not register them as
    // classes. The two calls are not interchangeable.
    classes.AddLogCategory<SavedGame>();
    classes.AddLogCategory<WildcardVariable>();

    classes.Add<PooledParticleSystem>();
    classes.Add<LogoSplash>();
    classes.Add<PlatformSplashSelector>();
    classes.Add<BaseTemplateInitialiser>();
    classes.Add<IdleTemplateInitialiserData>();
    classes.Add<IdleTemplateInitialiser>();
    classes.Add<RestartInitialiser>();
    classes.Add<StandaloneTemplateInitialiser>();

    classes.Add<PartData>();
    classes.Add<RawMaterialObject>();
    classes.Add<WindowData>();
    classes.Add<WheelData>();
    classes.Add<ColorsList>();
    // Not a repeat of the experiment managers above: this is a type of its own, as
    // StandaloneGameManager is beside StandaloneTemplateGameManager.
    classes.Add<GameExperimentManager>();
    classes.Add<GameStoreManager>();
    classes.Add<GameStoreAsset>();
    classes.Add<StandaloneGameManager>();

    classes.Add<TemplateAnalyticsManager>();
    classes.Add<TemplateAdvertManager>();
    // No header above is named after this type or after NoAdsPurchaseButton, so look for a
    // declaration by the type's name and not by the file's.
    classes.Add<TemplateIapManager>();
    classes.Add<RuntimeIapConfiguration>();
    classes.Add<IapButton>();
    classes.Add<NoAdsPurchaseButton>();
    classes.Add<RestorePurchasesButton>();
    classes.Add<TemplateStoreManager>();

    classes.Add<ReportEntry>();
    classes.Add<DebugProfileReport>();
    classes.Add<DebugConsoleStreamer>();

    // Gets the same registry after everything above has been added, so the menu types come last.
    RegisterMenuClasses(classes);
}

}  // namespace Template

#include "idle/IdleClasses.h"

#include "engine/classes/Classes.h"
#include "idle/balancing/MenuRows.h"
#include "idle/balancing/MetaDataStorageIdle.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/OpportunityRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/YardRows.h"
#include "idle/configuration/ConfigurationDataStorageProject.h"
#include "idle/configuration/RuntimeConfiguration.h"
#include "idle/configuration/TemplateConfiguration.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/saves/TemplateSaveGameManagerData.h"
#include "idle/segments/MetaDataStorageTemplate.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "idle/start/PlatformSplashSelector.h"
#include "idle/start/RestartInitialiser.h"

namespace Template {

void RegisterIdleClasses(Classes& classes) {
    classes.Add<MetaDataStorageNodeIdle>("Template.MetaDataStorageNodeIdle");
    classes.Add<MetaDataStorageIdleAsset>("Template.MetaDataStorageIdleAsset");
    classes.Add<MetaDataStorageIdle>("Template.MetaDataStorageIdle");

    classes.Add<MetaDataStorageIdleGlobals>("Template.MetaDataStorageIdleGlobals");

    classes.Add<MetaDataStorageIdleUpgrade>("Template.MetaDataStorageIdleUpgrade");
    classes.Add<MetaDataStorageIdleRate>("Template.MetaDataStorageIdleRate");
    classes.Add<MetaDataStorageIdleCapacity>("Template.MetaDataStorageIdleCapacity");
    classes.Add<MetaDataStorageIdleProduct>("Template.MetaDataStorageIdleProduct");
    classes.Add<MetaDataStorageIdleInputRate>("Template.MetaDataStorageIdleInputRate");
    classes.Add<MetaDataStorageIdleInputCapacity1>("Template.MetaDataStorageIdleInputCapacity1");
    classes.Add<MetaDataStorageIdleInputCapacity2>("Template.MetaDataStorageIdleInputCapacity2");
    classes.Add<MetaDataStorageIdleProcessingRate>("Template.MetaDataStorageIdleProcessingRate");
    classes.Add<MetaDataStorageIdleProcessingCapacity1>("Template.MetaDataStorageIdleProcessingCapacity1");
    classes.Add<MetaDataStorageIdleProcessingCapacity2>("Template.MetaDataStorageIdleProcessingCapacity2");
    classes.Add<MetaDataStorageIdleOutputRate>("Template.MetaDataStorageIdleOutputRate");
    classes.Add<MetaDataStorageIdleOutputCapacity1>("Template.MetaDataStorageIdleOutputCapacity1");
    classes.Add<MetaDataStorageIdleOutputCapacity2>("Template.MetaDataStorageIdleOutputCapacity2");
    classes.Add<MetaDataStorageIdleDeliveryRate>("Template.MetaDataStorageIdleDeliveryRate");
    classes.Add<MetaDataStorageIdleDeliveryCapacity1>("Template.MetaDataStorageIdleDeliveryCapacity1");
    classes.Add<MetaDataStorageIdleDeliveryCapacity2>("Template.MetaDataStorageIdleDeliveryCapacity2");
    classes.Add<MetaDataStorageIdleCraneRate>("Template.MetaDataStorageIdleCraneRate");
    classes.Add<MetaDataStorageIdleCarLotCapacity>("Template.MetaDataStorageIdleCarLotCapacity");
    classes.Add<MetaDataStorageIdleStorage1>("Template.MetaDataStorageIdleStorage1");
    classes.Add<MetaDataStorageIdleStorage2>("Template.MetaDataStorageIdleStorage2");
    classes.Add<MetaDataStorageIdleExtractionRate1>("Template.MetaDataStorageIdleExtractionRate1");
    classes.Add<MetaDataStorageIdleOrdersRate>("Template.MetaDataStorageIdleOrdersRate");
    classes.Add<MetaDataStorageIdleOffersRate>("Template.MetaDataStorageIdleOffersRate");
    classes.Add<MetaDataStorageIdleBreakerCapacity>("Template.MetaDataStorageIdleBreakerCapacity");
    classes.Add<MetaDataStorageIdleExtractorCapacity>("Template.MetaDataStorageIdleExtractorCapacity");
    classes.Add<MetaDataStorageIdleWorkshopQueueCapacity>(
        "Template.MetaDataStorageIdleWorkshopQueueCapacity");

    classes.Add<MetaDataStorageIdleModifier>("Template.MetaDataStorageIdleModifier");
    classes.Add<MetaDataStorageIdleWorld>("Template.MetaDataStorageIdleWorld");
    classes.Add<MetaDataStorageIdleZone>("Template.MetaDataStorageIdleZone");

    classes.Add<MetaDataStorageIdleLevelUp>("Template.MetaDataStorageIdleLevelUp");
    classes.Add<MetaDataStorageIdleOrnament>("Template.MetaDataStorageIdleOrnament");
    classes.Add<MetaDataStorageIdleHardCurrencyItem>("Template.MetaDataStorageIdleHardCurrencyItem");
    classes.Add<MetaDataStorageIdleIap>("Template.MetaDataStorageIdleIap");
    classes.Add<MetaDataStorageIdleUnlocks>("Template.MetaDataStorageIdleUnlocks");

    classes.Add<MetaDataStorageIdleButton>("Template.MetaDataStorageIdleButton");
    classes.Add<MetaDataStorageIdleBottomButton>("Template.MetaDataStorageIdleBottomButton");
    classes.Add<MetaDataStorageIdleSideButton1>("Template.MetaDataStorageIdleSideButton1");
    classes.Add<MetaDataStorageIdleSideButton2>("Template.MetaDataStorageIdleSideButton2");
    classes.Add<MetaDataStorageIdleTab>("Template.MetaDataStorageIdleTab");
    classes.Add<MetaDataStorageIdleNotification>("Template.MetaDataStorageIdleNotification");

    classes.Add<MetaDataStorageIdleOpportunity>("Template.MetaDataStorageIdleOpportunity");
    classes.Add<MetaDataStorageIdleBoostOpportunity>("Template.MetaDataStorageIdleBoostOpportunity");
    classes.Add<MetaDataStorageIdleMultiplierOpportunity>(
        "Template.MetaDataStorageIdleMultiplierOpportunity");
    classes.Add<MetaDataStorageIdleRewardOpportunity>("Template.MetaDataStorageIdleRewardOpportunity");

    classes.Add<MetaDataStorageIdleCar>("Template.MetaDataStorageIdleCar");
    classes.Add<MetaDataStorageIdleItemData>("Template.MetaDataStorageIdleItemData");
    classes.Add<MetaDataStorageIdleOrdersController>("Template.MetaDataStorageIdleOrdersController");
    classes.Add<MetaDataStorageIdleOrdersGlobals>("Template.MetaDataStorageIdleOrdersGlobals");
    classes.Add<MetaDataStorageIdleWorkshopsController>("Template.MetaDataStorageIdleWorkshopsController");
    classes.Add<MetaDataStorageIdleBreakerModifiers>("Template.MetaDataStorageIdleBreakerModifiers");
    classes.Add<MetaDataStorageIdleExtractorModifiers>("Template.MetaDataStorageIdleExtractorModifiers");
    classes.Add<MetaDataStorageIdleWorkshopModifiers>("Template.MetaDataStorageIdleWorkshopModifiers");

    classes.Add<MetaDataStorageNodeTemplate>("Template.MetaDataStorageNodeTemplate");
    classes.Add<MetaDataStorageTemplateAsset>("Template.MetaDataStorageTemplateAsset");
    classes.Add<MetaDataStorageTemplate>("Template.MetaDataStorageTemplate");
    classes.Add<MetaDataStorageTemplateSegmentTier>("Template.MetaDataStorageTemplateSegmentTier");
    classes.Add<MetaDataStorageTemplateSegment>("Template.MetaDataStorageTemplateSegment");

    classes.Add<ConfigurationDataStorageProject>("Template.ConfigurationDataStorageProject");

    classes.Add<RuntimeConfiguration>("Template.RuntimeConfiguration");

    classes.Add<TemplateConfiguration>("Template.TemplateConfiguration");

    classes.Add<BaseTemplateExperimentManager>("Template.BaseTemplateExperimentManager");
    classes.Add<IdleTemplateExperimentManager>("Template.IdleTemplateExperimentManager");

    classes.Add<BaseTemplateGameManager>("Template.BaseTemplateGameManager");
    classes.Add<BasicTemplateGameManager>("Template.BasicTemplateGameManager");
    classes.Add<IdleTemplateGameManager>("Template.IdleTemplateGameManager");
    classes.Add<IdleTemplateOpportunityManager>("Template.IdleTemplateOpportunityManager");

    classes.Add<TemplateSaveGameManager>("Template.TemplateSaveGameManager");
    classes.Add<TemplateSaveGameManagerData>("Template.TemplateSaveGameManagerData");

    classes.Add<LogoSplash>("Template.LogoSplash");
    classes.Add<PlatformSplashSelector>("Template.PlatformSplashSelector");
    classes.Add<BaseTemplateInitialiser>("Template.BaseTemplateInitialiser");
    classes.Add<IdleTemplateInitialiserData>("Template.IdleTemplateInitialiserData");
    classes.Add<IdleTemplateInitialiser>("Template.IdleTemplateInitialiser");
    classes.Add<RestartInitialiser>("Template.RestartInitialiser");
}

}  // namespace Template

#include "data/DataClasses.h"

#include "data/assets/AssetMappingStorage.h"
#include "data/device/ApplicationConfiguration.h"
#include "data/device/ScreenCaptureManager.h"
#include "data/experiments/ExperimentManager.h"
#include "data/files/CacheManager.h"
#include "data/files/FileManager.h"
#include "data/helpers/VirtualPrefabChild.h"
#include "data/storage/SaveGameManager.h"
#include "data/tables/ApplicationDataStorage.h"
#include "data/tables/ConfigurationDataStorage.h"
#include "data/tables/DataStorageExportAsset.h"
#include "data/tables/GoogleSheetsDataStorageAsset.h"
#include "data/tables/MetaDataStorage.h"
#include "data/texts/LocalisationSheets.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/classes/Classes.h"

namespace Corvane {

void RegisterDataClasses(Classes& classes) {
    classes.Add<ApplicationConfiguration>("Corvane.Helper.ApplicationConfiguration");
    classes.Add<ScreenCaptureManager>("Corvane.ScreenCaptureManager");
    classes.Add<AssetMappingStorage>("Corvane.Utilities.AssetManagement.AssetMappingStorage");
    classes.Add<SceneNestedObject>("Corvane.SceneNestedObject");
    classes.Add<VirtualPrefabChild>("Corvane.VirtualPrefabManagement.VirtualPrefabChild");
    classes.Add<ExperimentManager>("Corvane.Experiments.ExperimentManager");
    classes.Add<SaveGameManager>("Corvane.SaveGameManager");
    classes.Add<FileManager>("Corvane.Io.FileManager");
    classes.Add<CacheManager>("Corvane.Cache.CacheManager");

    classes.Add<DataStorageNode>("Corvane.DataStorageNode");
    classes.Add<DataStorageAsset>("Corvane.DataStorageAsset");
    classes.Add<DataStorage>("Corvane.DataStorage");
    classes.Add<DataStorageExportAsset>("Corvane.DataStorageExportAsset");
    classes.Add<GoogleSheetsDataStorageAsset>("Corvane.GoogleSheetsDataStorageAsset");
    classes.Add<ApplicationDataStorageNode>("Corvane.ApplicationDataStorageNode");
    classes.Add<ApplicationDataStorageAsset>("Corvane.ApplicationDataStorageAsset");
    classes.Add<ApplicationDataStorage>("Corvane.ApplicationDataStorage");
    classes.Add<ConfigurationDataStorageNode>("Corvane.ConfigurationDataStorageNode");
    classes.Add<ConfigurationDataStorageAsset>("Corvane.ConfigurationDataStorageAsset");
    classes.Add<ConfigurationDataStorage>("Corvane.ConfigurationDataStorage");
    classes.Add<MetaDataStorageNode>("Corvane.MetaDataStorageNode");
    classes.Add<MetaDataStorageAsset>("Corvane.MetaDataStorageAsset");
    classes.Add<MetaDataStorage>("Corvane.MetaDataStorage");

    classes.Add<LocalisationDataStorageBaseNode>("Corvane.LocalisationDataStorageBaseNode");
    classes.Add<LocalisationDataStorageNode>("Corvane.LocalisationDataStorageNode");
    classes.Add<LocalisationDataStorageLanguage>("Corvane.LocalisationDataStorageLanguage");
    classes.Add<LocalisationDataStorageAsset>("Corvane.LocalisationDataStorageAsset");
    classes.Add<LocalisationDataStorage>("Corvane.LocalisationDataStorage");
    classes.Add<LocalisationGdpr>("Corvane.LocalisationGdpr");
    classes.Add<LocalisationIdle>("Corvane.LocalisationIdle");
    classes.Add<LocalisationItems>("Corvane.LocalisationItems");
    classes.Add<LocalisationLoading>("Corvane.LocalisationLoading");
    classes.Add<LocalisationLocalNotifications>("Corvane.LocalisationLocalNotifications");
    classes.Add<LocalisationOrnaments>("Corvane.LocalisationOrnaments");
    classes.Add<LocalisationStations>("Corvane.LocalisationStations");
    classes.Add<LocalisationTemplate>("Corvane.LocalisationTemplate");
    classes.Add<LocalisationWorlds>("Corvane.LocalisationWorlds");
    classes.Add<LocalisationZones>("Corvane.LocalisationZones");

    classes.Add<BaseDataManager>("Corvane.BaseDataManager");
    classes.Add<TemplateDataManager>("Corvane.TemplateDataManager").Implements<ILocalisationConverter>();
}

}  // namespace Corvane

/*
 * Enters the classes of the data layer into the registry that the caller passes in. Most entries
 * give only the type, some also give a full name as text, and two types are entered as log
 * categories only. The list is written out by hand because the type is a template argument, so a
 * new class needs its own line here.
 */
#include "data/DataClasses.h"

#include "core/text/Locale.h"
#include "data/assets/AssetMappingStorage.h"
#include "data/device/ApplicationConfiguration.h"
#include "data/device/ScreenCaptureManager.h"
#include "data/device/SocialSharingHelper.h"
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
    // The text holds namespace parts, here Helper, that do not appear in the C++ type. It is a
    // plain string, so renaming the C++ class leaves it as it is.
    classes.Add<ApplicationConfiguration>("Corvane.Helper.ApplicationConfiguration");
    classes.Add<ScreenCaptureManager>();
    classes.Add<AssetMappingStorage>("Corvane.Utilities.AssetManagement.AssetMappingStorage");
    classes.Add<SceneNestedObject>();
    classes.Add<VirtualPrefabChild>("Corvane.VirtualPrefabManagement.VirtualPrefabChild");
    classes.Add<ExperimentManager>("Corvane.Experiments.ExperimentManager");
    classes.Add<SaveGameManager>();
    classes.Add<FileManager>("Corvane.Io.FileManager");
    classes.Add<CacheManager>("Corvane.Cache.CacheManager");

    // The storages come as a node, an asset and a storage type, each with an entry of its own.
    // Adding another storage of this form therefore takes three lines.
    classes.Add<DataStorageNode>();
    classes.Add<DataStorageAsset>();
    classes.Add<DataStorage>();
    classes.Add<DataStorageExportAsset>();
    classes.Add<GoogleSheetsDataStorageAsset>();
    classes.Add<ApplicationDataStorageNode>();
    classes.Add<ApplicationDataStorageAsset>();
    classes.Add<ApplicationDataStorage>();
    classes.Add<ConfigurationDataStorageNode>();
    classes.Add<ConfigurationDataStorageAsset>();
    classes.Add<ConfigurationDataStorage>();
    classes.Add<MetaDataStorageNode>();
    classes.Add<MetaDataStorageAsset>();
    classes.Add<MetaDataStorage>();

    // Each localisation sheet is a separate type, so it is listed singly after the shared
    // localisation types.
    classes.Add<LocalisationDataStorageBaseNode>();
    classes.Add<LocalisationDataStorageNode>();
    classes.Add<LocalisationDataStorageLanguage>();
    classes.Add<LocalisationDataStorageAsset>();
    classes.Add<LocalisationDataStorage>();
    classes.Add<LocalisationGdpr>();
    classes.Add<LocalisationIdle>();
    classes.Add<LocalisationItems>();
    classes.Add<LocalisationLoading>();
    classes.Add<LocalisationLocalNotifications>();
    classes.Add<LocalisationOrnaments>();
    classes.Add<LocalisationStations>();
    classes.Add<LocalisationTemplate>();
    classes.Add<LocalisationWorlds>();
    classes.Add<LocalisationZones>();

    classes.AddLogCategory<Locale>();
    classes.AddLogCategory<SocialSharingHelper>();
    classes.Add<BaseDataManager>();
    // Implements is chained to the result of Add and names the interface ILocalisationConverter
    // for this class, the only entry here that does so.
    classes.Add<TemplateDataManager>().Implements<ILocalisationConverter>();
}

}  // namespace Corvane

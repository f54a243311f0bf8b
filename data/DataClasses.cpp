#include "data/DataClasses.h"

#include "data/storage/SaveGameManager.h"
#include "data/tables/ApplicationDataStorage.h"
#include "data/tables/ConfigurationDataStorage.h"
#include "data/tables/MetaDataStorage.h"
#include "engine/classes/Classes.h"

namespace Corvane {

void RegisterDataClasses(Engine::Classes& classes) {
    classes.Add<SaveGameManager>("Corvane.SaveGameManager");

    classes.Add<DataStorageNode>("Corvane.DataStorageNode");
    classes.Add<DataStorageAsset>("Corvane.DataStorageAsset");
    classes.Add<DataStorage>("Corvane.DataStorage");
    classes.Add<ApplicationDataStorageNode>("Corvane.ApplicationDataStorageNode");
    classes.Add<ApplicationDataStorageAsset>("Corvane.ApplicationDataStorageAsset");
    classes.Add<ApplicationDataStorage>("Corvane.ApplicationDataStorage");
    classes.Add<ConfigurationDataStorageNode>("Corvane.ConfigurationDataStorageNode");
    classes.Add<ConfigurationDataStorageAsset>("Corvane.ConfigurationDataStorageAsset");
    classes.Add<ConfigurationDataStorage>("Corvane.ConfigurationDataStorage");
    classes.Add<MetaDataStorageNode>("Corvane.MetaDataStorageNode");
    classes.Add<MetaDataStorageAsset>("Corvane.MetaDataStorageAsset");
    classes.Add<MetaDataStorage>("Corvane.MetaDataStorage");
}

}  // namespace Corvane

/*
 * Loads tables as cloned assets and files each one when its loading completes. The four loaders
 * share Load and differ in the callback that does the filing: application and meta tables go into
 * lists with their file names, the two text tables into one slot each. OnRegister must run before
 * any loader, since it fetches the asset manager that does the cloning. On shutdown the manager
 * cleans up its tables before the base class does its own work.
 */
#include "data/tables/BaseDataManager.h"

#include "core/TypeHelper.h"
#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/DebugManager.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void BaseDataManager::OnRegister() {
    Manager::OnRegister();
    assetManager = GetInitialiser()->AcquireManager<AssetManager>();
    debugManager = GetInitialiser()->AcquireManager<DebugManager>();
}

namespace {

// Two tables with the same name would hide each other.
template <class TTables, class TTable>
void AddTable(TTables& tables, const std::string& fileName, const TTable& table) {
    // This runs when loading completes, not when it is requested: two requests for one name both
    // start, and the second to finish throws.
    if (std::ranges::any_of(tables, [&](const auto& filed) { return filed.first == fileName; }))
        throw ArgumentError(fmt::format("The table {} has been loaded already", fileName));
    tables.emplace_back(fileName, table);
}

}  // namespace

template <class TStorage>
AssetManager::Handle BaseDataManager::Load(const std::string& operation,
                                           const AssetManager::Handle& parentHandle,
                                           const std::string& fileName,
                                           std::function<void(const Ref<TStorage>&)> file) {
    // typeid(*this) yields the class of the derived manager, so the log category follows that
    // class and not this base.
    const std::string category = DebugLogging::GetLogCategory(typeid(*this));
    DebugLogging::Log(category, fmt::format("{}()", operation));
    // The strings and the callback are captured by value because this may run after Load has
    // returned. The manager is captured as a plain pointer and must still exist then.
    const auto onLoadComplete = [this, category, operation, file](const Ref<TStorage>& storage) {
        DebugLogging::Log(category, fmt::format("{}().onLoadComplete()", operation));
        // Filing comes before the change of parent, so a table that AddTable refuses is not placed
        // under the manager.
        file(storage);
        storage->GetSceneObject().SetParent(&GetSceneObject());
    };
    return CloneAsset<TStorage>(fileName, onLoadComplete, parentHandle);
}

AssetManager::Handle BaseDataManager::LoadApplicationDataStorage(const AssetManager::Handle& parentHandle,
                                                                 const std::string& fileName) {
    return Load<ApplicationDataStorage>(
        "LoadApplicationDataStorage", parentHandle, fileName,
        [this, fileName](const auto& storage) { AddTable(applicationDataByFileName, fileName, storage); });
}

AssetManager::Handle BaseDataManager::LoadMetaDataStorage(const AssetManager::Handle& parentHandle,
                                                          const std::string& fileName) {
    return Load<MetaDataStorage>(
        "LoadMetaDataStorage", parentHandle, fileName,
        [this, fileName](const auto& storage) { AddTable(metaDataByFileName, fileName, storage); });
}

AssetManager::Handle BaseDataManager::LoadLocalisationStorage(const AssetManager::Handle& parentHandle,
                                                              const std::string& fileName) {
    // The file name only selects the asset; the table goes into the slot that Translate asks
    // first.
    return Load<LocalisationDataStorage>("LoadLocalisationStorage", parentHandle, fileName,
                                         [this](const auto& storage) { localisationDataStorage = storage; });
}

AssetManager::Handle BaseDataManager::LoadLocalLocalisationStorage(const AssetManager::Handle& parentHandle,
                                                                   const std::string& fileName) {
    return Load<LocalisationDataStorage>(
        "LoadLocalLocalisationStorage", parentHandle, fileName,
        [this](const auto& storage) { localLocalisationDataStorage = storage; });
}

std::string BaseDataManager::Translate(const std::string& key) const {
    // The choice is made per table and not per key: once the first table is there, the second is
    // not asked, even for a key that the first lacks. One of them must be loaded before the call.
    return localisationDataStorage ? localisationDataStorage->Translate(key)
                                   : localLocalisationDataStorage->Translate(key);
}

template <class TStorage>
void BaseDataManager::UnloadAll(TablesByFileName<TStorage>& tables) {
    for (const auto& [_, table] : tables) {
        // Unload needs the component to reach its table, so it comes before the scene object is
        // destroyed.
        table->Unload();
        Destroy(&table->GetSceneObject());
    }
    tables.clear();
}

void BaseDataManager::OnShutdown() {
    UnloadAll(metaDataByFileName);
    UnloadAll(applicationDataByFileName);
    for (const auto& table : {localisationDataStorage, localLocalisationDataStorage}) {
        // A slot is empty when its loader was not called or has not completed.
        if (table)
            Destroy(&table->GetSceneObject());
    }
    Manager::OnShutdown();
}

void BaseDataManager::RefuseType(const std::type_info& rowClass, std::string_view kind) {
    throw ArgumentError(
        fmt::format("The data type you are looking for was not found in any of the {} data sheets: {}", kind,
                    TypeHelper::ShortName(rowClass)));
}

}  // namespace Corvane

/*
 * Gives typed access to rows that are spread over several loaded tables. The loaders file finished
 * tables in the private lists, and the getters search these lists by row class. Application and
 * meta tables are searched separately, so a row class is found only through the getter for its own
 * kind. The lists returned belong to the caches of the tables and share their lifetime.
 */
#pragma once

#include "core/assets/AssetManager.h"
#include "core/managers/Manager.h"
#include "data/tables/ApplicationDataStorage.h"
#include "data/tables/MetaDataStorage.h"
#include "data/texts/LocalisationDataStorage.h"

#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace Corvane {

// The name is enough for the BackRef below; the .cpp includes the full class.
class DebugManager;

// Loads tables by name, each with a component of its own, and searches all of them.
class BaseDataManager : public Manager {
public:
    // The getters find the table only after its loading has completed, not as soon as this
    // returns.
    AssetManager::Handle LoadApplicationDataStorage(const AssetManager::Handle& parentHandle,
                                                    const std::string& fileName);
    AssetManager::Handle LoadMetaDataStorage(const AssetManager::Handle& parentHandle,
                                             const std::string& fileName);
    AssetManager::Handle LoadLocalisationStorage(const AssetManager::Handle& parentHandle,
                                                 const std::string& fileName);
    AssetManager::Handle LoadLocalLocalisationStorage(const AssetManager::Handle& parentHandle,
                                                      const std::string& fileName);
    // The clone is handed to the callback and not recorded here, so the caller must keep track of
    // it.
    template <class T>
    AssetManager::Handle CloneAsset(const std::string& fileName,
                                    std::function<void(const Ref<T>&)> cloneCallback,
                                    const AssetManager::Handle& parentHandle) {
        return assetManager->CloneAsset<T>(fileName, std::move(cloneCallback), parentHandle);
    }
    // Nothing in this class calls it, so the user of the derived class must start it.
    virtual void LoadRemoteData(std::function<void()> onCompleteCallback) = 0;

    // From the first table with such rows; an error when there is none.
    template <class TDataStorage>
    const std::vector<Ref<TDataStorage>>& GetApplicationDataStorage() const {
        return FirstFound<TDataStorage>(applicationDataByFileName, "application");
    }
    template <class TDataStorage>
    const std::vector<Ref<TDataStorage>>& GetMetaDataStorage() const {
        return FirstFound<TDataStorage>(metaDataByFileName, "meta");
    }
    template <class TDataStorage>
    Ref<TDataStorage> GetSingleApplicationDataStorage() const {
        // Only the first table with such rows is counted: two tables with one row each give the
        // row of the first, while two rows in that first table are an error.
        return DataStorage::Only(GetApplicationDataStorage<TDataStorage>());
    }
    std::string Translate(const std::string& key) const;  // prefers the remote table, if there is one

    void OnRegister() override;
    void OnShutdown() override;

protected:
    // Empty until OnRegister has run.
    BackRef<AssetManager> assetManager;
    BackRef<DebugManager> debugManager;

private:
    FIELDS(Manager)

    template <class TStorage>
    using TablesByFileName = std::vector<std::pair<std::string, Ref<TStorage>>>;

    template <class TDataStorage, class TStorage>
    static const std::vector<Ref<TDataStorage>>& FirstFound(const TablesByFileName<TStorage>& tables,
                                                            std::string_view kind) {
        // Rows of different tables are not merged: if three tables hold 0, 3 and 2 matching rows,
        // the result is the 3 rows of the second.
        for (const auto& [_, table] : tables) {
            if (const auto& found = table->template GetDataStorage<TDataStorage>(); !found.empty())
                return found;
        }
        RefuseType(typeid(TDataStorage), kind);
    }
    // The attribute lets FirstFound end without a return value.
    [[noreturn]] static void RefuseType(const std::type_info& rowClass, std::string_view kind);
    // The body is in the .cpp, which is enough because the calls are there too.
    template <class TStorage>
    AssetManager::Handle Load(const std::string& operation, const AssetManager::Handle& parentHandle,
                              const std::string& fileName, std::function<void(const Ref<TStorage>&)> file);
    template <class TStorage>
    void UnloadAll(TablesByFileName<TStorage>& tables);

    // A vector keeps the order in which loading completed, and that order decides which table
    // FirstFound picks.
    TablesByFileName<ApplicationDataStorage> applicationDataByFileName;
    TablesByFileName<MetaDataStorage> metaDataByFileName;
    Ref<LocalisationDataStorage> localisationDataStorage;
    Ref<LocalisationDataStorage> localLocalisationDataStorage;
};

}  // namespace Corvane

#pragma once

#include "core/EngineBehaviour.h"
#include "data/tables/DataStorageAsset.h"

#include <typeinfo>
#include <vector>

namespace Corvane {

// Gives access to a table. A query for a base class also returns the rows of all derived classes, sheet by
// sheet.
class DataStorage : public EngineBehaviour {
public:
    virtual TypeKey AssetType() const { return KeyOf<DataStorageAsset>(); }

    template <class TDataStorage>
    const std::vector<Ref<TDataStorage>>& GetDataStorage() const {
        return GetAsset().FindRows<TDataStorage>();
    }
    // Returns the only such row; an error when there are several or none.
    template <class TDataStorage>
    Ref<TDataStorage> GetSingleDataStorage() const {
        return Only(GetDataStorage<TDataStorage>());
    }

    DataStorageAsset& GetAsset() const;  // an error when there is none
    bool HasAsset() const { return asset != nullptr; }
    bool IsOwner(const DataStorageAsset& checkAsset) const { return asset == &checkAsset; }
    void SetAsset(const Ref<DataStorageAsset>& table) { asset = table; }
    void Unload();

    template <class TDataStorage>
    static const Ref<TDataStorage>& Only(const std::vector<Ref<TDataStorage>>& rows) {
        if (rows.size() != 1)
            RefuseCount(rows.size(), typeid(TDataStorage));
        return rows.front();
    }

private:
    FIELDS(EngineBehaviour, asset)

    [[noreturn]] static void RefuseCount(std::size_t count, const std::type_info& rowClass);

    Ref<DataStorageAsset> asset;
};

}  // namespace Corvane

#pragma once

#include "core/EngineBehaviour.h"
#include "core/TypeHelper.h"
#include "data/tables/DataStorageAsset.h"

#include <string>
#include <vector>

namespace Corvane {

// The component through which a table is read. A query for a base class finds the rows of every class that
// derives from it, sheet by sheet.
class DataStorage : public EngineBehaviour {
public:
    virtual TypeKey AssetType() const { return KeyOf<DataStorageAsset>(); }

    template <class TDataStorage>
    std::vector<Ref<TDataStorage>> GetDataStorage() const {
        std::vector<Ref<TDataStorage>> found;
        for (const Ref<DataStorageNode>& node : GetAsset().DataStorage()) {
            if (auto* typed = dynamic_cast<TDataStorage*>(&*node))
                found.emplace_back(typed);
        }
        return found;
    }
    // The only such row; an error when there is another one, or none.
    template <class TDataStorage>
    Ref<TDataStorage> GetSingleDataStorage() const {
        const std::vector<Ref<TDataStorage>> found = GetDataStorage<TDataStorage>();
        RequireOne(found.size(), TypeHelper::ShortName(typeid(TDataStorage)));
        return found.front();
    }

    DataStorageAsset& GetAsset() const;  // an error when there is none
    bool HasAsset() const { return asset != nullptr; }
    bool IsOwner(const DataStorageAsset& checkAsset) const { return asset == &checkAsset; }
    void SetAsset(const Ref<DataStorageAsset>& table) { asset = table; }
    void Unload();

    static void RequireOne(std::size_t count, const std::string& className);

private:
    FIELDS(EngineBehaviour, asset)

    Ref<DataStorageAsset> asset;
};

}  // namespace Corvane

#include "data/tables/DataStorage.h"

#include "engine/objects/SceneObject.h"

namespace Corvane {

DataStorageAsset& DataStorage::GetAsset() const {
    // An unloaded table says so itself.
    if (!asset.GetIdentity())
        throw InvalidOperation("The " + GetClass().Name() + " on " + GetSceneObject().ObjectName() +
                               " has no table");
    return *asset;
}

void DataStorage::Unload() {
    GetAsset().Unload();
}

void DataStorage::RequireOne(std::size_t count, const std::string& className) {
    if (count != 1)
        throw InvalidOperation("There must be exactly 1: " + className + " data entry (currently " +
                               std::to_string(count) + ")");
}

}  // namespace Corvane

#include "data/tables/ApplicationDataStorage.h"

namespace Corvane {

ApplicationDataStorageAsset* ApplicationDataStorage::ApplicationAsset() const {
    if (!HasAsset())
        return nullptr;
    if (auto* table = dynamic_cast<ApplicationDataStorageAsset*>(&GetAsset()))
        return table;
    throw InvalidCast("The table " + GetAsset().ObjectName() + " is no table of the application");
}

}  // namespace Corvane

#include "ui/model/nodes/UiDataStorage.h"

namespace Corvane {

UiDataStorageAsset* UiDataStorage::UiAsset() const {
    if (!HasAsset())
        return nullptr;
    if (auto* container = dynamic_cast<UiDataStorageAsset*>(&GetAsset()))
        return container;
    throw InvalidCast("\"" + GetAsset().ObjectName() + "\" is no container of a panel");
}

}  // namespace Corvane

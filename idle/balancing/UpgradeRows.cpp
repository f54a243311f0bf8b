/*
 * Labels a row by its position, so index 0 reads "Level 0", and binds the shared fields to
 * columns, two of them optional.
 */
#include "idle/balancing/UpgradeRows.h"

namespace Template {

std::string MetaDataStorageIdleUpgrade::GetDisplayName(int index, const DataStorageNodeList&) const {
    return "Level " + std::to_string(index);
}

void MetaDataStorageIdleUpgrade::marks(Marks& on) {
    on("cost").Column("Cost");
    on("display").Column("Display");
    on("displayName").Column("Display Name").Optional();
    on("isActive").Column("IsActiveLevel").Optional();
}

}  // namespace Template

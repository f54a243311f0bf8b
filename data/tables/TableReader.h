#pragma once

#include "core/Namespaces.h"

namespace Engine {
class AssetFile;
class Runtime;
}  // namespace Engine

namespace Corvane {

// Makes a table from a folder of sheets. "sheets.txt" names the table's class and its sheets in their order;
// each lies beside it in a file of its own:
//
//     MetaDataStorageIdleAsset:
//     Worlds
//     Zones
//
// The rows of a sheet become objects of the class with that sheet's mark, and the marks of its fields say
// which cell goes where. Cells are written as in other content; an empty one leaves an optional field as it
// is. Texts are stored in lower case unless a field keeps theirs. An enumeration beside a switch of the same
// name and "HasValue" may hold something else: the switch tells. Every mistake is told with file, line and
// column.
class TableReader {
public:
    static void AddTo(Runtime& runtime);
    static void Read(AssetFile& folder);
};

}  // namespace Corvane

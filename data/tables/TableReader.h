#pragma once

#include "core/Namespaces.h"

namespace Engine {
class AssetFile;
class Runtime;
}  // namespace Engine

namespace Corvane {

// Reads a table from a folder of sheets. "sheets.txt" names the table's class and its sheets in order; each
// sheet is a file in the same folder:
//
//     MetaDataStorageIdleAsset:
//     Worlds
//     Zones
//
// Each row becomes an object of the class that is marked with the sheet's name, and the marks of its fields
// assign the columns. Values are written as in other content; an empty cell keeps the default of an optional
// field. Texts are converted to lower case unless the field is marked otherwise. An enumeration may have an
// unknown value if there is a switch with its name plus "HasValue", which is then off. Mistakes are reported
// with file, line and column.
class TableReader {
public:
    static void AddTo(Runtime& runtime);
    static void Read(AssetFile& folder);
};

}  // namespace Corvane

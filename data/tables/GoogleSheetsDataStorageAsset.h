#pragma once

#include "core/EngineAssetObject.h"
#include "engine/base/Event.h"

#include <string>

namespace Corvane {

// Where an authoring tool finds the sheets of a table. The tool listens, and fetches them when it is asked
// to.
class GoogleSheetsDataStorageAsset : public EngineAssetObject {
public:
    std::string sheetId;
    std::string masterSheetGid;
    bool busy = false;
    bool allowFetch = false;

    Event<Object*> FetchSheetCalled;
    void FetchSheet(Object* requester) { FetchSheetCalled(requester); }

private:
    FIELDS(EngineAssetObject, sheetId, masterSheetGid, busy, allowFetch)
};

}  // namespace Corvane

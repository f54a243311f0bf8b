#pragma once

#include "core/EngineAssetObject.h"
#include "engine/base/Event.h"

#include <string>

namespace Corvane {

// The source of a table's sheets for an authoring tool, which downloads them on request.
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

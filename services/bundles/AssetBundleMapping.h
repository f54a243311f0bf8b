#pragma once

#include "core/EngineAssetObject.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

// Tells which bundle contains each asset.
class AssetBundleMapping : public EngineAssetObject {
public:
    struct Value {
        std::string bundleName;
        std::string extension;  // without the dot
        RECORD(bundleName, extension)
    };

    std::map<std::string, Value> assetBundleMapping;  // by asset name

protected:
    void BeforeStoring() override;
    void AfterLoading() override;

private:
    FIELDS(EngineAssetObject, keyList, valueList)

    std::vector<std::string> keyList;
    std::vector<Value> valueList;
};

}  // namespace Corvane

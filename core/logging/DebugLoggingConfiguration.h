#pragma once

#include "core/EngineAssetObject.h"

#include <string>
#include <vector>

namespace Corvane {

// The log categories that a developer wants to see, and whether to write a log file.
class DebugLoggingConfiguration : public EngineAssetObject {
public:
    void Activate();

private:
    FIELDS(EngineAssetObject, logEnabledCategoryList, warningDisabledCategoryList, errorDisabledCategoryList,
           logToFile)

    std::vector<std::string> logEnabledCategoryList;
    std::vector<std::string> warningDisabledCategoryList;
    std::vector<std::string> errorDisabledCategoryList;
    bool logToFile = false;
    bool m_writesFile = false;
};

}  // namespace Corvane

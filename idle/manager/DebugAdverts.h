#pragma once

#include "engine/running/Routine.h"
#include "monetisation/adverts/AdType.h"

#include <functional>
#include <map>
#include <set>
#include <string>

namespace Template {

class BasicTemplateGameManager;

// Simulated adverts for development: a busy panel shows which advert would appear. They have realistic delays
// and limits, and are not reported to analytics.
class DebugAdverts {
public:
    explicit DebugAdverts(BasicTemplateGameManager& manager);

    void Request(AdType type);
    bool IsAvailable(AdType type) const;
    void ReportAvailability();  // every frame
    // The player can cancel it with Escape.
    bool Display(AdType type, std::function<void()> completeAction, std::function<void()> cancelledAction,
                 const std::string& placement);

private:
    Routine Show(AdType type, std::function<void()> completeAction, std::function<void()> cancelledAction,
                 std::string placement);

    BasicTemplateGameManager& m_manager;  // the owner
    std::map<AdType, double> m_shownTimeMap;
    std::set<AdType> m_readySet;
    std::set<AdType> m_requestedSet;
    double m_bannerRequestTime = 0.0;
};

}  // namespace Template

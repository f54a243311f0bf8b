#pragma once

#include "engine/running/Routine.h"
#include "monetisation/adverts/AdType.h"

#include <functional>
#include <map>
#include <set>
#include <string>

namespace Template {

class BasicTemplateGameManager;

// Adverts without a network, for authors: a busy panel that says what would be shown. They come and go as
// real ones do. Nothing is reported of them.
class DebugAdverts {
public:
    explicit DebugAdverts(BasicTemplateGameManager& manager);

    void Request(AdType type);
    bool IsAvailable(AdType type) const;
    void ReportAvailability();  // every frame
    // The player cancels it with Escape.
    bool Display(AdType type, std::function<void()> completeAction, std::function<void()> cancelledAction,
                 const std::string& placement);

private:
    Routine Show(AdType type, std::function<void()> completeAction, std::function<void()> cancelledAction,
                 std::string placement);

    BasicTemplateGameManager& m_manager;  // which owns this
    std::map<AdType, double> m_shownTimeMap;
    std::set<AdType> m_readySet;
    std::set<AdType> m_requestedSet;
    double m_bannerRequestTime = 0.0;
};

}  // namespace Template

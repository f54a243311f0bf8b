#pragma once

#include "engine/classes/Fields.h"
#include "idle/experiments/GameExperimentDefaults.h"

#include <string>

namespace Template {

// Variables of the idle template, which its experiment manager calls Defaults.
struct IdleTemplateExperimentDefaults {
    double unlocksBlockTime = 60.0;  // seconds
    RECORD(unlocksBlockTime)
};

// The values of all experiment variables until the remote configuration changes them. Times are in seconds.
struct TemplateExperimentDefaults {
    // Patterns for segment ids, with "*" and "?".
    struct SegmentDefaults {
        std::string interstitialsDisabledSegment;
        std::string bannersDisabledSegment;
        std::string rewardedVideosDisabledSegment;
        std::string rewardedVideosBypassedSegment;
        RECORD(interstitialsDisabledSegment, bannersDisabledSegment, rewardedVideosDisabledSegment,
               rewardedVideosBypassedSegment)
    };

    bool advertsDisabled = false;
    bool bannersEnabled = true;
    bool interstitialsEnabled = true;
    bool rewardedVideosEnabled = true;
    bool bypassRewardedVideos = false;
    double advertInterval = 120.0;
    double advertBlockTime = 60.0;
    double firstSessionAdvertBlockTime = 120.0;
    double crossPromotionDuration = 60.0;
    double crossPromotionBlockTime = 60.0;
    double crossPromotionAdvertBlockTime = 120.0;
    IdleTemplateExperimentDefaults idleTemplateDefaults;
    SegmentDefaults segmentDefaults;
    GameExperimentDefaults gameDefaults;
    RECORD(advertsDisabled, bannersEnabled, interstitialsEnabled, rewardedVideosEnabled, bypassRewardedVideos,
           advertInterval, advertBlockTime, firstSessionAdvertBlockTime, crossPromotionDuration,
           crossPromotionBlockTime, crossPromotionAdvertBlockTime, idleTemplateDefaults, segmentDefaults,
           gameDefaults)
};

}  // namespace Template

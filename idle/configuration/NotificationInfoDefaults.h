/*
 * Holds ten default reminders, ordered by growing delay, each with a time and a percentage.
 */
#pragma once

#include "engine/classes/Fields.h"

namespace Template {

// Times and probabilities of reminders for players who are away. Reminders are disabled in this game.
struct NotificationInfoDefaults {
    struct NotificationInfo {
        int triggerTimeInMinutes = 0;
        int triggerPercentage = 0;
        RECORD(triggerTimeInMinutes, triggerPercentage)
    };

    // The braces fill the members in order, here 60 minutes and 30 percent. The percentage is 30
    // throughout; just the delay changes.
    NotificationInfo notification01{60, 30};
    NotificationInfo notification02{120, 30};
    NotificationInfo notification03{300, 30};
    // 1440 minutes are one day. By the same sum 10080 are a week and the last entry, 129600, is 90
    // days.
    NotificationInfo notification04{1440, 30};
    NotificationInfo notification05{2880, 30};
    NotificationInfo notification06{7200, 30};
    NotificationInfo notification07{10080, 30};
    NotificationInfo notification08{20160, 30};
    NotificationInfo notification09{43200, 30};
    NotificationInfo notification10{129600, 30};
    RECORD(notification01, notification02, notification03, notification04, notification05, notification06,
           notification07, notification08, notification09, notification10)
};

}  // namespace Template

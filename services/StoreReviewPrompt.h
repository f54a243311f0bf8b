#pragma once

#include <string>

namespace Corvane {

// Asks the player to rate the game in the store. It always asks when called, even if the player has answered
// before, and requires an internet connection.
class StoreReviewPrompt {
public:
    struct Texts {
        std::string title;
        std::string message;
        std::string rateButton;
        std::string postponeButton;
        std::string rejectButton;  // empty: no such button
    };

    virtual ~StoreReviewPrompt() = default;
    virtual void Configure(const Texts& texts) = 0;
    virtual void ForceShow() = 0;
};

}  // namespace Corvane

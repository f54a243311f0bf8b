#pragma once

#include <string>

namespace Corvane {

// Asks the player to rate the game where it was bought. It asks only when the game says so, whatever the
// player has answered before, and needs the internet.
class StoreReviewPrompt {
public:
    struct Texts {
        std::string title;
        std::string message;
        std::string rateButton;
        std::string postponeButton;
        std::string rejectButton;  // empty: none
    };

    virtual ~StoreReviewPrompt() = default;
    virtual void Configure(const Texts& texts) = 0;
    virtual void ForceShow() = 0;
};

}  // namespace Corvane

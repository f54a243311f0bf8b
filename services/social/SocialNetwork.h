#pragma once

#include "engine/objects/Ref.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {
class Texture;
}

namespace Corvane {

// The interface to the social network's kit. Its callbacks arrive on the main thread.
class SocialNetwork {
public:
    struct Result {
        std::string error;
        bool cancelled = false;
        std::string rawResult;  // JSON
        Engine::Ref<Engine::Texture> texture;
        std::string url;  // a deep link into the game
    };
    using Answer = std::function<void(const Result* result)>;  // null: no result

    virtual ~SocialNetwork() = default;
    virtual bool IsInitialised() const = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual void Initialise(std::function<void()> onComplete,
                            std::function<void(bool isGameShown)> onHideEngine) = 0;
    virtual void Get(const std::string& path, Answer answer) = 0;
    virtual void LogInWithReadPermissions(const std::vector<std::string>& permissions, Answer answer) = 0;
    virtual void FetchDeferredAppLinkData(Answer answer) = 0;
    virtual std::string AccessToken() const = 0;
};

}  // namespace Corvane

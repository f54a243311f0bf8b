#pragma once

#include "core/IDebugLogType.h"
#include "core/managers/Manager.h"

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Corvane {

// Keeps what a report about the program's state should tell of the player and the game.
class IStatusLogging {
public:
    virtual ~IStatusLogging() = default;
    virtual void SetKeyValue(const std::string& key,
                             std::optional<std::string> value) = 0;  // without one the key is removed
    virtual void Log(const std::string& message) = 0;
    virtual void SetUserIdentifier(const std::string& userId) = 0;
    virtual void SetUsername(const std::string& username) = 0;
    virtual void SetUserEmailAddress(const std::string& emailAddress) = 0;
};

// Without any service behind it: into the log.
class DummyStatusLogging : public IStatusLogging, public IDebugLogType {
public:
    void SetKeyValue(const std::string& key, std::optional<std::string> value) override;
    void Log(const std::string& message) override;
    void SetUserIdentifier(const std::string& userId) override { userIdentifier = userId; }
    void SetUsername(const std::string& name) override { username = name; }
    void SetUserEmailAddress(const std::string& emailAddress) override { userEmailAddress = emailAddress; }
    void Dump();

private:
    std::map<std::string, std::string> valuesByKey;
    std::string userIdentifier, username, userEmailAddress;
};

class StatusLoggingManager : public Manager {
public:
    void OnActivate(bool firstActivation) override;
    IStatusLogging& Status() const { return *handler; }  // from its first activation on

private:
    FIELDS(Manager)
    std::unique_ptr<IStatusLogging> handler;
};

}  // namespace Corvane

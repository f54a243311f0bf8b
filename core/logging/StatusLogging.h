#pragma once

#include "core/IDebugLogType.h"
#include "core/managers/Manager.h"

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Corvane {

// Collects key-value pairs about the player and the game for crash reports.
class IStatusLogging {
public:
    virtual ~IStatusLogging() = default;
    virtual void SetKeyValue(const std::string& key,
                             std::optional<std::string> value) = 0;  // nullopt removes the key
    virtual void Log(const std::string& message) = 0;
    virtual void SetUserIdentifier(const std::string& userId) = 0;
    virtual void SetUsername(const std::string& username) = 0;
    virtual void SetUserEmailAddress(const std::string& emailAddress) = 0;
};

// Writes to the log when there is no reporting service.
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
    IStatusLogging& Status() const { return *handler; }  // available from its first activation on

private:
    FIELDS(Manager)
    std::unique_ptr<IStatusLogging> handler;
};

}  // namespace Corvane

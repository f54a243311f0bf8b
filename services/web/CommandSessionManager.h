#pragma once

#include "core/managers/ManagedObject.h"
#include "core/managers/Manager.h"
#include "core/notifications/INotification.h"
#include "services/web/ISession.h"
#include "services/web/RestManager.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <utility>
#include <vector>

namespace Corvane {

// Manages sessions, at most one of each type. A session passes messages to a sender, and performs a message's
// own action before it is sent.
class CommandSessionManager : public Manager {
public:
    // The application's view of a session, and a marker for the game's side of it.
    class IApplicationCommandSession : public ISession {};
    class ISessionAccessor {
    public:
        virtual ~ISessionAccessor() = default;
    };
    class CommandSession;

    struct StoredSession {
        std::shared_ptr<IApplicationCommandSession> session;
        std::shared_ptr<ISessionAccessor> gameSession;
        std::shared_ptr<CommandSession> commandSession;
    };

    // Returns the registered session, or creates one that uses the given sender. Null if it is registered by
    // its interfaces.
    template <class TSession>
    std::shared_ptr<TSession> AcquireSession(std::shared_ptr<ISessionSender> sessionSender) {
        if (const StoredSession* stored = Find(typeid(TSession)))
            return std::dynamic_pointer_cast<TSession>(stored->commandSession);
        RequireSender(sessionSender);
        const auto session = CreateManagedObject<TSession>();
        Store(typeid(TSession), {.commandSession = session});
        PersistManagedObject(*session);
        session->Sender = std::move(sessionSender);
        return session;
    }
    template <class TSession>
    void AcquireSession(std::shared_ptr<ISessionSender> sessionSender,
                        std::shared_ptr<IApplicationCommandSession>& sessionInterface,
                        std::shared_ptr<ISessionAccessor>& gameSessionInterface) {
        RequireSender(sessionSender);
        if (GetSession<TSession>(sessionInterface, gameSessionInterface))
            return;
        const auto session = CreateSession<TSession>();
        session->Sender = std::move(sessionSender);
        sessionInterface = session;
        gameSessionInterface = session;
    }
    template <class TSession>
    std::shared_ptr<TSession> CreateSession() {
        const auto session = CreateManagedObject<TSession>();
        Store(typeid(TSession), {.session = session, .gameSession = session});
        PersistManagedObject(*session);
        return session;
    }
    template <class TSession>
    bool GetSession(std::shared_ptr<IApplicationCommandSession>& sessionInterface,
                    std::shared_ptr<ISessionAccessor>& gameSessionInterface) const {
        const StoredSession* stored = Find(typeid(TSession));
        sessionInterface = stored ? stored->session : nullptr;
        gameSessionInterface = stored ? stored->gameSession : nullptr;
        return stored;
    }
    template <class TSession>
    bool TryGetSession(StoredSession& storedSession) const {
        const StoredSession* stored = Find(typeid(TSession));
        storedSession = stored ? *stored : StoredSession();
        return stored;
    }

    // The session itself exists until the manager is shut down.
    void UnregisterSession(std::type_index type);
    void UnregisterSession(const IApplicationCommandSession& session) { UnregisterSession(typeid(session)); }
    void UnregisterSession(const ISessionAccessor& session) { UnregisterSession(typeid(session)); }

private:
    FIELDS(Manager)

    static void RequireSender(const std::shared_ptr<ISessionSender>& sender);
    const StoredSession* Find(std::type_index type) const;
    void Store(std::type_index type, StoredSession session);

    std::map<std::type_index, StoredSession> sessionMap;
};

// The base of all sessions. Sessions that are also accessed by interfaces must derive from those too.
class CommandSessionManager::CommandSession : public ManagedObject<CommandSessionManager> {
public:
    class Command;
    class RestCommand;
    class ActionNotification;

    std::shared_ptr<ISessionSender> Sender;

    virtual void SendMessage(ISessionMessage& message);
    virtual void SendMessage(ISessionMessage& message, SessionResponseOperation& operation);
    virtual void SendMessageReceiveResponse(const std::type_info& response, ISessionMessage& message,
                                            SessionResponseOperation& operation);
    template <class TResponse>
    void SendMessageReceiveResponse(ISessionMessage& message, SessionResponseOperation& operation) {
        SendMessageReceiveResponse(typeid(TResponse), message, operation);
    }

    template <class TCommand>
    std::shared_ptr<TCommand> CreateCommand() {
        const auto command = std::make_shared<TCommand>();
        command->session = this;
        return command;
    }

    // Raises the notification before and after the action.
    void InvokeAction(ActionNotification& notification, const std::function<void()>& action);

private:
    static void ProcessCommand(ISessionMessage& message);
};

// A message with an action that is performed before it is sent.
class CommandSessionManager::CommandSession::Command : public ISessionMessage {
public:
    virtual void Process() = 0;

protected:
    friend class CommandSession;
    CommandSession* session = nullptr;
};

// A command that describes a web request.
class CommandSessionManager::CommandSession::RestCommand : public Command {
public:
    virtual std::string Resource() const = 0;
    virtual std::map<std::string, std::string> Headers() const = 0;
    virtual std::vector<std::pair<std::string, std::string>> QueryParameters() const = 0;
    virtual RestManager::RequestMethod Method() const = 0;
};

class CommandSessionManager::CommandSession::ActionNotification : public BaseNotification {
public:
    enum class Mode { Invalid, Before, After };
    Mode mode = Mode::Invalid;
};

}  // namespace Corvane

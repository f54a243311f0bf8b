#include "services/web/CommandSessionManager.h"

#include "core/TypeHelper.h"

#include <fmt/format.h>

namespace Corvane {

void CommandSessionManager::RequireSender(const std::shared_ptr<ISessionSender>& sender) {
    if (!sender)
        throw ArgumentError(
            "Session sender cannot be null, otherwise the session will not be able to talk to the outside "
            "world.");
}

const CommandSessionManager::StoredSession* CommandSessionManager::Find(std::type_index type) const {
    const auto found = sessionMap.find(type);
    return found == sessionMap.end() ? nullptr : &found->second;
}

void CommandSessionManager::Store(std::type_index type, StoredSession session) {
    const IManaged* managed = session.commandSession.get();
    if (!sessionMap.emplace(type, session).second) {
        if (!managed)
            managed = dynamic_cast<const IManaged*>(session.session.get());
        throw InvalidOperation(
            fmt::format("Session of type {} already exists", TypeHelper::ShortName(typeid(*managed))));
    }
}

void CommandSessionManager::UnregisterSession(std::type_index type) {
    if (sessionMap.erase(type) == 0)
        throw InvalidOperation("Cannot unregister session - not registered");
}

void CommandSessionManager::CommandSession::ProcessCommand(ISessionMessage& message) {
    if (auto* command = dynamic_cast<Command*>(&message))
        command->Process();
}

void CommandSessionManager::CommandSession::SendMessage(ISessionMessage& message) {
    RequireSender(Sender);
    ProcessCommand(message);
    Sender->SendMessage(message);
}

void CommandSessionManager::CommandSession::SendMessage(ISessionMessage& message,
                                                        SessionResponseOperation& operation) {
    RequireSender(Sender);
    operation.Begin(message);
    ProcessCommand(message);
    Sender->SendMessage(message, operation);
}

void CommandSessionManager::CommandSession::SendMessageReceiveResponse(const std::type_info& response,
                                                                       ISessionMessage& message,
                                                                       SessionResponseOperation& operation) {
    RequireSender(Sender);
    operation.Begin(message);
    ProcessCommand(message);
    Sender->SendMessageReceiveResponse(response, message, operation);
}

void CommandSessionManager::CommandSession::InvokeAction(ActionNotification& notification,
                                                         const std::function<void()>& action) {
    notification.mode = ActionNotification::Mode::Before;
    Trigger(notification);
    if (action)
        action();
    notification.mode = ActionNotification::Mode::After;
    Trigger(notification);
    notification.mode = ActionNotification::Mode::Invalid;
}

}  // namespace Corvane

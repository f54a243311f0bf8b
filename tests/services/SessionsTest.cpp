/*
 * Checks how a session manager passes commands to a sender, using a fake sender that records
 * messages and responds inside the call. Effects can therefore be checked on the next line,
 * without waiting and without a real connection. The first test takes one command through plain
 * sending, sending with a response, and refusal by a session that has no sender. The second checks
 * the notification told around an action, and the last drives a network operation's callbacks
 * without a game.
 */
#include "services/ServicesClasses.h"
#include "services/web/CommandSessionManager.h"
#include "services/web/DefaultNetworkOperation.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

using Session = CommandSessionManager::CommandSession;

class Sessions : public CommandSessionManager {
private:
    FIELDS(CommandSessionManager)
};

// Adds nothing to the base, because the manager tells sessions apart by their C++ type and a
// distinct type is enough.
class OfficeSession : public Session {};
class PublicSession : public Session,
                      public CommandSessionManager::IApplicationCommandSession,
                      public CommandSessionManager::ISessionAccessor {
public:
    void Close() override {}
    // These overrides name Session explicitly, since an unqualified call would come back to the
    // same override without end.
    void SendMessage(ISessionMessage& message) override { Session::SendMessage(message); }
    void SendMessage(ISessionMessage& message, SessionResponseOperation& operation) override {
        Session::SendMessage(message, operation);
    }
    void SendMessageReceiveResponse(const std::type_info& response, ISessionMessage& message,
                                    SessionResponseOperation& operation) override {
        Session::SendMessageReceiveResponse(response, message, operation);
    }
};

class Letter : public Session::Command {
public:
    void Process() override { ++written; }
    int written = 0;
};

// Responds immediately.
class Postman : public ISessionSender {
public:
    // Keeps addresses and no copies, so a message must outlive the checks on sent. One letter sent
    // twice gives two entries.
    void SendMessage(ISessionMessage& message) override { sent.push_back(&message); }
    void SendMessage(ISessionMessage& message, SessionResponseOperation&) override { SendMessage(message); }
    void SendMessageReceiveResponse(const std::type_info&, ISessionMessage& message,
                                    SessionResponseOperation& operation) override {
        SendMessage(message);
        struct Response : ITransportResponse {
            int StatusCodeValue() const override { return 200; }
            const std::string* ErrorCode() const override { return nullptr; }
        };
        // The response objects are temporaries that end with this statement, so listeners may read
        // them but must not keep references to them.
        operation.OnResponse(message, Response(), ISessionMessageResponse());
    }
    std::vector<ISessionMessage*> sent;
};

class SessionsTest : public DataGame {
protected:
    SessionsTest()
        : DataGame([](Engine::Classes& classes) {
              RegisterServicesClasses(classes);
              classes.Add<Sessions>();
          }) {}
};

}  // namespace

TEST_F(SessionsTest, AMessageDoesItsWorkBeforeItIsSent) {
    auto& sessions = Acquire<Sessions>();
    // No office session exists yet, and one cannot be made without a sender. The null further down
    // is accepted because the existing session is returned.
    EXPECT_THROW(sessions.AcquireSession<OfficeSession>(nullptr), ArgumentError);
    const auto postman = std::make_shared<Postman>();
    const auto office = sessions.AcquireSession<OfficeSession>(postman);
    EXPECT_EQ(sessions.AcquireSession<OfficeSession>(nullptr), office);  // only one of each type

    const auto letter = office->CreateCommand<Letter>();
    office->SendMessage(*letter);
    int answers = 0, ends = 0;
    SessionResponseOperation operation;
    operation.responseAction.Add(
        [&](auto&, const auto& transport, const auto&) { answers += transport.StatusCodeValue() == 200; });
    operation.completeAction.Add([&](auto&, const auto&) { ++ends; });
    office->SendMessageReceiveResponse<ISessionMessageResponse>(*letter, operation);
    EXPECT_EQ(letter->written, 2);
    EXPECT_EQ(postman->sent.size(), 2u);
    // One comes from the response listener, as the status equals 200, and one from the complete
    // listener.
    EXPECT_EQ(answers + ends, 2);

    // CreateSession takes no sender, so sending fails. The unchanged count below shows that this
    // is noticed before Process runs.
    EXPECT_THROW(sessions.CreateSession<PublicSession>()->SendMessage(*letter), ArgumentError);
    EXPECT_EQ(letter->written, 2) << "nobody would send it";
    // The first PublicSession is still registered although its message failed, so a second one of
    // that type is refused.
    EXPECT_THROW(sessions.CreateSession<PublicSession>(), InvalidOperation);
    CommandSessionManager::StoredSession stored;
    EXPECT_TRUE(sessions.TryGetSession<PublicSession>(stored));
    sessions.UnregisterSession(*stored.gameSession);
    EXPECT_FALSE(sessions.TryGetSession<PublicSession>(stored));
    EXPECT_THROW(sessions.UnregisterSession(typeid(PublicSession)), InvalidOperation);
}

TEST_F(SessionsTest, ANotificationIsToldBeforeAndAfterItsAction) {
    using Mode = Session::ActionNotification::Mode;
    auto& sessions = Acquire<Sessions>();
    const auto office = sessions.AcquireSession<OfficeSession>(std::make_shared<Postman>());
    std::vector<Mode> heard;
    sessions.Listen<Session::ActionNotification>(
        &sessions,
        [&](const Session::ActionNotification& notification) { heard.push_back(notification.mode); });
    Session::ActionNotification notification;
    // While the action runs, one mode has been heard, which places Before ahead of the action and
    // After behind it.
    office->InvokeAction(notification, [&] { EXPECT_EQ(heard.size(), 1u); });
    EXPECT_EQ(heard, (std::vector{Mode::Before, Mode::After}));
    EXPECT_EQ(notification.mode, Mode::Invalid);
}

TEST(NetworkOperation, EachEndIsToldToThoseWhoListen) {
    DefaultNetworkOperation<int, std::string> operation;
    operation.OnIncomplete(1);  // without a listener
    std::string told;
    operation.completeAction.Add(
        [&](int status, const std::string& data) { told = std::to_string(status) + data; });
    operation.timeoutAction.Add([&] { told += "!"; });
    operation.OnComplete(200, "ok");
    operation.OnTimeout();
    // The complete listener assigns and the timeout listener appends, so the text also depends on
    // both being told in this order.
    EXPECT_EQ(told, "200ok!");
}

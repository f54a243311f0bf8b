/*
 * Tests the manager's notifications against a scheduler that only records what it is given. Each
 * test starts an economy, puts the scheduler into the outside services and then compares its
 * pending notifications with what the manager was asked for. A restarted game has to be given a
 * scheduler again.
 */
#include "services/LocalNotificationScheduler.h"
#include "services/OutsideServices.h"
#include "tests/idle/EconomyGame.h"

#include <fmt/format.h>

#include <map>

using namespace Harness;

namespace {

// A device that shows notifications.
class Scheduler : public Corvane::LocalNotificationScheduler {
public:
    void Initialise(const std::vector<Channel>& given) override { channels = given; }
    // Counts as initialised once it has been given at least one channel.
    bool Initialised() const override { return !channels.empty(); }
    bool LocalNotificationsEnabled() const override { return enabled; }
    void SetLocalNotificationsEnabled(bool isEnabled) override { enabled = isEnabled; }
    void ScheduleNotification(const Notification& notification) override {
        // An id has one place, so scheduling it again replaces the earlier notification.
        pending[notification.id] = notification;
    }
    void CancelNotification(std::int32_t id) override { pending.erase(id); }

    std::vector<Channel> channels;
    std::map<std::int32_t, Notification> pending;
    bool enabled = true;
};

std::shared_ptr<Scheduler> AddScheduler() {
    const auto scheduler = std::make_shared<Scheduler>();
    Corvane::OutsideServices::Instance().notifications = scheduler;
    return scheduler;
}

}  // namespace

TEST(DeviceNotifications, TheRequestIsShownThreeTimes) {
    EconomyGame game;
    const auto scheduler = AddScheduler();
    game->RequestEnableNotifications("Hear of your yard", "", "");
    EXPECT_EQ(game->notificationRequests, 0);  // they are enabled
    game->SetNotificationsEnabled(false);
    EXPECT_TRUE(game->NotificationsDisabled());
    // Four equal requests are made, but the count stops at 3. The different text below raises it
    // to 4, so the limit applies to each request by itself.
    for (int time = 0; time < 4; ++time)
        game->RequestEnableNotifications("Hear of your yard", "", "");
    EXPECT_EQ(game->notificationRequests, 3);
    game->RequestEnableNotifications("Something else", "", "");
    EXPECT_EQ(game->notificationRequests, 4);
}

TEST(DeviceNotifications, OneOfAnEarlierRunCanBeCancelled) {
    EconomyGame game;
    auto scheduler = AddScheduler();
    bool isReady = false;
    // Registered before the initialisation, which is what calls it.
    game->WhenNotificationManagerInitialised([&] { isReady = true; });
    game->RegisterNotificationChannel({.id = "reminder", .name = "reminder_name"});
    game->InitialiseNotificationManager();
    EXPECT_TRUE(isReady);
    // Channels have to be registered before the initialisation; afterwards even an empty one is
    // refused.
    EXPECT_THROW(game->RegisterNotificationChannel({}), Engine::InvalidOperation);

    game->ScheduleNotification(true, "reminder", 3, 60.0, {"title", "body"});
    game->ScheduleNotification(true, "reminder", 4, 60.0, {"title", "body"});
    ASSERT_EQ(scheduler->pending.size(), 2u);
    // The manager has turned the given "title" into a key by putting "loc_notifications_" in
    // front.
    EXPECT_EQ(scheduler->pending.begin()->second.title, "loc_notifications_title");

    game.RestartAfter(10.0);
    // The same scheduler with its two pending notifications, as a device keeps them while the game
    // is closed. The new run must cancel by channel and number alone.
    Corvane::OutsideServices::Instance().notifications = scheduler;
    game->CancelNotification("reminder", 3);
    EXPECT_EQ(scheduler->pending.size(), 1u);
}

// Three that repeat by themselves are scheduled once; a fourth after each visit, with a text of its own.
TEST(DeviceNotifications, APlayerWhoStaysAwayIsReminded) {
    EconomyGame game;
    // The constructor has already set up an economy without reminders. It is closed so that start
    // can make the choice and add the scheduler before the manager is set up.
    game.Quit();
    std::shared_ptr<Scheduler> scheduler;
    const auto start = [&] {
        game.Begin();
        game.Runtime().Keep<EconomyChoices>().remindsPlayer = true;
        scheduler = AddScheduler();
        game.WaitUntilSetUp();
        game.Run(1.0);
    };
    start();
    ASSERT_EQ(scheduler->channels.size(), 1u);
    EXPECT_FALSE(scheduler->channels.front().vibrates);
    const double now = game.Runtime().GetClock().LocalSeconds();
    std::vector<std::string> heard;
    for (const auto& [_, reminder] : scheduler->pending) {
        // Printed without decimals below, so the second or so since scheduling does not matter:
        // 23.9997 becomes "24h".
        const double hours = (reminder.deliveryTime - now) / 3600.0;
        // The title is compared only for those that repeat; the fourth appears as "once". The list
        // follows the order of the ids, as the map is sorted by them.
        heard.push_back(fmt::format("{:.0f}h {}", hours, reminder.reschedule ? reminder.title : "once"));
        EXPECT_FALSE(reminder.body.starts_with("loc_")) << reminder.body;
    }
    EXPECT_EQ(heard, (std::vector<std::string>{"24h The crane is bored", "48h The phone keeps ringing",
                                               "72h It is quiet in the yard", "96h once"}));

    // With nothing left pending, the pause shows what a visit schedules anew: the single reminder
    // and not the three that repeat.
    scheduler->pending.clear();
    game.PauseFor(10.0);
    EXPECT_EQ(scheduler->pending.size(), 1u);
    game.Quit();
    // Brings a new, empty scheduler. Again only one arrives, so the game remembers across runs
    // that the other three were scheduled.
    start();
    EXPECT_EQ(scheduler->pending.size(), 1u);
}

// Plays the real game steadily, and reports when each milestone is reached. --help lists the options.

#include "bench/play/SteadyPlayer.h"
#include "engine/running/Runtime.h"
#include "idle/balancing/YardRows.h"
#include "tests/harness/PlayOptions.h"
#include "tests/harness/TestGame.h"
#include "yard/game/DataManager.h"
#include "yard/stations/Station.h"

#include <fmt/format.h>

#include <chrono>
#include <functional>
#include <string>
#include <vector>

using namespace Game;
using namespace std::chrono_literals;

namespace {

// The main loop asks isReached after every second of play and drops the milestone once it is true,
// so a condition that turns false again later is still reported once.
struct Milestone {
    std::string name;
    std::function<bool()> isReached;
};

// In seconds: a day is 86400, a visit 1500.
constexpr double Day = 24 * 3600.0, Visit = 25 * 60.0;

// The conditions keep a reference to the player, who must therefore outlive the list. They ask him
// for the manager at each call, because SitDownAt gives him another one after a restart, and a
// manager remembered here would be the one of the closed game.
std::vector<Milestone> Milestones(const SteadyPlayer& player) {
    const auto isOpen = [&player](AreaId area) {
        return [&player, area] { return !player.Manager().dataManager->GetStation(area)->Locked(); };
    };
    const auto ordersLevel = [&player](int level) {
        return [&player, level] { return player.Manager().OrdersLevel() >= level; };
    };
    return {{"first purchase", [&player] { return player.Purchases() > 0; }},
            {"first order paid", [&player] { return player.OrdersPaid() > 0; }},
            {"extractor metal", isOpen(AreaId::Area_Extractor_Metal)},
            {"extension", isOpen(AreaId::Area_Workshop_Wheel)},
            {"breaker 2", isOpen(AreaId::Area_Breaker02)},
            {"orders level 5", ordersLevel(5)},
            {"extractor plastic", isOpen(AreaId::Area_Extractor_Plastic)},
            {"workshop body", isOpen(AreaId::Area_Workshop_Body)},
            {"extractor glass", isOpen(AreaId::Area_Extractor_Glass)},
            {"orders level 10", ordersLevel(10)},
            {"breaker 3", isOpen(AreaId::Area_Breaker03)},
            {"extractor textiles", isOpen(AreaId::Area_Extractor_Textiles)},
            {"workshop interior", isOpen(AreaId::Area_Workshop_Interior)},
            {"extractor electronics", isOpen(AreaId::Area_Extractor_Electronics)},
            {"workshop mechanics", isOpen(AreaId::Area_Workshop_Mechanics)},
            {"orders level 15", ordersLevel(15)},
            {"everything bought", [&player] { return player.HasBoughtEverything(); }}};
}

// Cuts off fractions of a second, and lets the hours grow beyond a day: 3725.9 becomes 1:02:05,
// and 90000 becomes 25:00:00.
std::string ClockText(double seconds) {
    const int whole = static_cast<int>(seconds);
    return fmt::format("{}:{:02}:{:02}", whole / 3600, whole / 60 % 60, whole % 60);
}

}  // namespace

int main(int count, char** arguments) {
    // The switches below are numbers as well; whatever is above 0 turns them on.
    double hours = 10.0, steps = 20.0;
    std::uint64_t seed = 1;
    double scraps = 0.0, offers = 1.0;  // whether he only scraps cars, and whether he accepts offers
    double person = 0.0;                // whether he plays as one does by hand
    // How many times a day he comes for 25 minutes, which are all that is counted. 0: he stays.
    double visits = 0.0;
    Harness::ReadOptions(count, arguments,
                         {{"--hours", &hours},
                          {"--seed", &seed},
                          {"--steps", &steps},
                          {"--scraps", &scraps},
                          {"--offers", &offers},
                          {"--person", &person},
                          {"--visits", &visits}});
    Harness::TestGame game({.seed = seed, .stepsPerSecond = steps});
    // The yard is open before the count of played seconds begins, so the wait for it is in no
    // milestone's time.
    SteadyPlayer player(OpenYard(game),
                        {.onlyScraps = scraps > 0.0, .takesOffers = offers > 0.0, .isPerson = person > 0.0});
    std::vector<Milestone> milestones = Milestones(player);
    // The name is copied into the condition, since the loop variable is gone when the condition is
    // asked.
    for (const auto& item : player.Manager().AllItems())
        milestones.push_back({"first order for " + item->itemName,
                              [&player, name = item->itemName] { return player.HasSeenOrderFor(name); }});

    const auto start = std::chrono::steady_clock::now();
    const double end = hours * 3600.0;
    // Without visits he would leave at the very end, which the loop never reaches, so the branch
    // for leaving is not taken.
    double played = 0.0, leaves = visits > 0.0 ? Visit : end;
    for (; played < end && !milestones.empty(); played += 1.0) {
        // Only the time at the yard is added to played. The absence passes for the game alone, so
        // the next departure is just one visit later: at 1500, 3000, 4500 seconds.
        if (played >= leaves) {
            game.Quit();
            // With 4 visits a day, this is 86400 / 4 - 1500 = 20100 seconds.
            game.LetPass(Harness::Seconds(Day / visits - Visit));
            game.Start();
            // Must come before the next DoSomething, which would otherwise use the manager from
            // before the restart.
            player.SitDownAt(OpenYard(game));
            leaves += Visit;
        }
        player.DoSomething();
        game.Run(1s);
        // The time printed is that at which the second began, so what he achieves in the first
        // pass is reported at 0:00:00. The predicate may print, because erase_if asks it exactly
        // once for each element.
        std::erase_if(milestones, [&](const Milestone& milestone) {
            const bool isReached = milestone.isReached();
            if (isReached)
                fmt::print("{:>9}  {}\n", ClockText(played), milestone.name);
            return isReached;
        });
    }
    // Real time, scaled to one hour of play: 50 seconds for 36000 played ones give 5.0. Restarts
    // between visits are included.
    const std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
    fmt::print("{} purchases, {} orders, ${:.0f} left; an hour took {:.1f} s\n", player.Purchases(),
               player.OrdersPaid(), player.Manager().Currency(), took.count() * 3600.0 / played);
    // Logged faults are only listed here; they do not change the exit code.
    for (const std::string& fault : game.TakeFaults())
        fmt::print("logged: {}\n", fault);
}

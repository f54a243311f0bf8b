// Plays a fully unlocked yard at random, and reports what went wrong. --help lists the options.

#include "bench/BusyYard.h"
#include "bench/random/Visitor.h"
#include "bench/random/YardWatch.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Picture.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "tests/harness/PlayOptions.h"
#include "yard/game/IdleGameManager.h"

#include <fmt/format.h>

#include <cmath>
#include <string>

using namespace Game;
using namespace std::chrono_literals;

int main(int count, char** arguments) {
    double minutes = 60.0, steps = 20.0, speed = 1.0;
    std::uint64_t seed = 1;
    std::string picture;
    Harness::ReadOptions(count, arguments,
                         {{"--minutes", &minutes},
                          {"--seed", &seed},
                          {"--steps", &steps},
                          {"--speed", &speed},
                          {"--picture", &picture}});
    Harness::TestGame game({.seed = seed, .stepsPerSecond = steps});
    // Asked again and again while the game loads; each part is checked before the next one is
    // used.
    const auto isOpen = [] {
        const auto* manager = Engine::FindComponent<IdleGameManager>();
        return manager && manager->dataManager && manager->MainCam();
    };
    if (!game.Until(30s, isOpen)) {
        fmt::print("The yard does not open.\n");
        return 1;
    }
    auto& manager = *Engine::FindComponent<IdleGameManager>();
    // Comes before the watch begins, so that the watch takes the progress of orders after the
    // unlocking as its starting value, and counts only what happens from then on.
    UnlockEverything(manager);

    game.Runtime().GetClasses().Add<YardWatch>("YardWatch");
    YardWatch& watch = Engine::CreateObject("Watch").Add<YardWatch>();
    watch.Begin(manager);
    Visitor visitor(game, seed);
    // Unscaled, so that --speed does not shorten the visit: 60 minutes at speed 2 let about 120
    // minutes pass in the yard.
    const auto now = [&] { return game.Runtime().GetClock().UnscaledTime(); };
    for (const double end = now() + minutes * 60.0; now() < end;) {
        if (speed != 1.0)  // set again and again, because the end of a speed boost resets it
            game.Runtime().GetClock().SetTimeScale(static_cast<float>(speed));
        SendNextCar(manager);
        // Ten minutes with room alternate with ten without: at 1500 seconds the remainder is 300
        // and room is made, at 1900 it is 700 and the stores may fill up.
        if (std::fmod(now(), 1200.0) < 600.0)  // otherwise the stores are full most of the time
            MakeRoom(manager);
        visitor.DoSomething();
        // Ten steps at the default rate of 20 per second.
        game.Run(500ms);
    }
    // May add complaints itself, about growth or things that never happened, so it must run before
    // they are copied below.
    watch.Finish();
    if (!picture.empty())
        game.Runtime().GetDrawing().Capture().SavePng(picture);

    // A copy, to which the logged faults are added; a single one of either kind makes the exit
    // code 1.
    std::vector<std::string> complaints = watch.Complaints();
    for (const std::string& fault : game.TakeFaults())
        complaints.push_back("logged: " + fault);
    for (const std::string& complaint : complaints)
        fmt::print("{}\n", complaint);
    fmt::print("{}.\n", watch.Summary());
    return complaints.empty() ? 0 : 1;
}

// Plays a fully unlocked yard at random, and reports what went wrong:
//
//     random_play [--minutes 60] [--seed 1] [--steps 20] [--speed 1] [--picture FILE]

#include "bench/BusyYard.h"
#include "bench/random/Visitor.h"
#include "bench/random/YardWatch.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Picture.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "yard/game/IdleGameManager.h"

#include <fmt/format.h>

#include <cmath>
#include <map>
#include <string>

using namespace Game;
using namespace std::chrono_literals;

namespace {

struct Visit {
    double minutes = 60.0, seed = 1.0, steps = 20.0, speed = 1.0;
    std::string picture;

    Visit(int count, char** arguments) {
        const std::map<std::string, double*> numbers{
            {"--minutes", &minutes}, {"--seed", &seed}, {"--steps", &steps}, {"--speed", &speed}};
        for (int index = 1; index + 1 < count; index += 2) {
            const std::string name = arguments[index];
            if (name == "--picture") {
                picture = arguments[index + 1];
            } else if (const auto number = numbers.find(name); number != numbers.end()) {
                *number->second = std::stod(arguments[index + 1]);
            } else {
                throw Engine::Error(fmt::format("There is no option {}", name));
            }
        }
    }
};

}  // namespace

int main(int count, char** arguments) {
    const Visit options(count, arguments);
    const auto seed = static_cast<std::uint64_t>(options.seed);
    Harness::TestGame game({.seed = seed, .stepsPerSecond = options.steps});
    const auto isOpen = [] {
        const auto* manager = Engine::FindComponent<IdleGameManager>();
        return manager && manager->dataManager && manager->MainCam();
    };
    if (!game.Until(30s, isOpen)) {
        fmt::print("The yard does not open.\n");
        return 1;
    }
    auto& manager = *Engine::FindComponent<IdleGameManager>();
    UnlockEverything(manager);

    game.Runtime().GetClasses().Add<YardWatch>("YardWatch");
    YardWatch& watch = Engine::CreateObject("Watch").Add<YardWatch>();
    watch.Begin(manager);
    Visitor visitor(game, seed);
    const auto now = [&] { return game.Runtime().GetClock().UnscaledTime(); };
    for (const double end = now() + options.minutes * 60.0; now() < end;) {
        if (options.speed != 1.0)  // set again and again, because the end of a speed boost resets it
            game.Runtime().GetClock().SetTimeScale(static_cast<float>(options.speed));
        SendNextCar(manager);
        if (std::fmod(now(), 1200.0) < 600.0)  // otherwise the stores are full most of the time
            MakeRoom(manager);
        visitor.DoSomething();
        game.Run(500ms);
    }
    watch.Finish();
    if (!options.picture.empty())
        game.Runtime().GetDrawing().Capture().SavePng(options.picture);

    std::vector<std::string> complaints = watch.Complaints();
    for (const std::string& fault : game.TakeFaults())
        complaints.push_back("logged: " + fault);
    for (const std::string& complaint : complaints)
        fmt::print("{}\n", complaint);
    fmt::print("{}.\n", watch.Summary());
    return complaints.empty() ? 0 : 1;
}

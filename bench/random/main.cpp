// Plays the yard at random, with everything unlocked, and tells what went wrong:
//
//     random_play [--minutes 60] [--seed 1] [--steps 20] [--speed 1]

#include "bench/BusyYard.h"
#include "bench/random/Visitor.h"
#include "bench/random/YardWatch.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "yard/game/IdleGameManager.h"

#include <fmt/format.h>

#include <cstdlib>
#include <map>
#include <string>

using namespace Game;
using namespace std::chrono_literals;

namespace {

std::map<std::string, double> ReadOptions(int count, char** arguments) {
    std::map<std::string, double> options{{"--minutes", 60}, {"--seed", 1}, {"--steps", 20}, {"--speed", 1}};
    for (int index = 1; index + 1 < count; index += 2) {
        const auto option = options.find(arguments[index]);
        if (option == options.end())
            throw Engine::Error(fmt::format("There is no option {}", arguments[index]));
        option->second = std::atof(arguments[index + 1]);
    }
    return options;
}

}  // namespace

int main(int count, char** arguments) {
    auto options = ReadOptions(count, arguments);
    Harness::TestGame game(
        {.seed = static_cast<std::uint64_t>(options["--seed"]), .stepsPerSecond = options["--steps"]});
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
    game.Runtime().GetClock().SetTimeScale(static_cast<float>(options["--speed"]));

    game.Runtime().GetClasses().Add<YardWatch>("YardWatch");
    YardWatch& watch = Engine::CreateObject("Watch").Add<YardWatch>();
    watch.Begin(manager);
    Visitor visitor(game, static_cast<std::uint64_t>(options["--seed"]));
    const auto now = [&] { return game.Runtime().GetClock().UnscaledTime(); };
    for (const double end = now() + options["--minutes"] * 60.0; now() < end;) {
        SendNextCar(manager);
        visitor.DoSomething();
        game.Run(500ms);
    }
    watch.Finish();

    std::vector<std::string> complaints = watch.Complaints();
    for (const std::string& fault : game.TakeFaults())
        complaints.push_back("logged: " + fault);
    for (const std::string& complaint : complaints)
        fmt::print("{}\n", complaint);
    fmt::print("{} cars were pressed.\n", watch.Cubes());
    return complaints.empty() && watch.Cubes() > 0 ? 0 : 1;
}

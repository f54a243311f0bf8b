// Kills a player's game at random moments, and starts it again each time. --help lists the options.
//
// Every start must open the yard with money, upgrades, stores and orders as they were at one and the same
// moment of the killed game, at most a second before its end.

#include "bench/play/SteadyPlayer.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "tests/harness/PlayOptions.h"
#include "tests/harness/TestGame.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/StoragePoint.h"
#include "yard/workers/Worker.h"

#include <fmt/format.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <cmath>
#include <csignal>
#include <cstdio>
#include <string>
#include <thread>

using namespace Game;
using namespace std::chrono_literals;

namespace {

constexpr std::string_view FrameKey = "play_killed_Frame";
constexpr int Remembered = 1 << 20;  // frames

double Seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// What must fit together. A payment that came back without what it was paid for would show here.
struct Possessions {
    double time = 0.0;                   // when the frame ended; 0: unknown
    double money = 0.0, deferred = 0.0;  // a reward that waits in a dialog is paid at the next start
    int levels = 0, units = 0, orders = 0;

    bool ComeBackAs(const Possessions& found) const {
        return std::abs(money + deferred - found.money - found.deferred) < 0.01 && levels == found.levels &&
               units == found.units && orders <= found.orders;  // one may have arrived since the start
    }
    std::string Text() const {
        return fmt::format("${} and ${}, {} levels, {} units, orders for {}", money, deferred, levels, units,
                           orders);
    }
};

// Shared by the games, which are killed, and the one who kills them.
struct Memory {
    std::atomic<int> frame, opened, purchases, faults;
    std::atomic<double> killed;
    Possessions frames[Remembered];
};

Possessions Count(const IdleGameManager& manager) {
    const DataManager& yard = *manager.dataManager;
    Possessions all{.time = Seconds(), .money = manager.Currency(), .deferred = manager.DeferredCurrency()};
    for (const IdleUpgrade upgrade :
         {IdleUpgrade::Product, IdleUpgrade::DeliveryRate, IdleUpgrade::CraneRate,
          IdleUpgrade::CarParkCapacity, IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2})
        all.levels += manager.GetUpgradeLevel(upgrade, 0, 0);
    all.units = yard.rawWarehouse->storagePoints.front()->Units() +
                yard.partWarehouse->storagePoints.front()->Units();
    for (const Worker* worker : FindComponents<Worker>(true))
        all.units += worker->CarriedPart() != nullptr;
    // They may be finished before the next start.
    for (const Ref<CraftingStation>& workshop : yard.craftingStations)
        all.units += static_cast<int>(workshop->QueueRecipes().size());
    for (const Ref<DiegeticNotice>& notice : yard.ordersStation->OrderNotices())
        all.orders += static_cast<int>(notice->orderData->cost);
    return all;
}

// Each frame stores its number, which tells after a kill what should be there.
void Step(Harness::TestGame& game, Memory& memory) {
    const int frame = ++memory.frame;
    Possessions& possessions = memory.frames[frame % Remembered];
    possessions = {};
    game.Runtime().GetStore().SetInt(FrameKey, frame);
    game.Step();
    if (const IdleGameManager* yard = FindOpenYard())
        possessions = Count(*yard);
}

void Compare(const IdleGameManager& yard, int restored, Memory& memory) {
    Possessions now = Count(yard);
    double absence = 0.0;  // the killed game's time continues until the next start, which pays for it
    yard.GetManagedOfflineReward(absence);
    now.money -= absence;
    const Possessions& then = memory.frames[restored % Remembered];
    if (then.time == 0.0)
        return;
    if (!then.ComeBackAs(now)) {
        ++memory.faults;
        fmt::print("frame {}: {} came back as {}\n", restored, then.Text(), now.Text());
    }
    const Possessions& lost = memory.frames[(restored + 1) % Remembered];
    if (lost.time > then.time && memory.killed - lost.time > 1.0) {
        ++memory.faults;
        fmt::print("frame {}: {:.2f} seconds are lost\n", restored, memory.killed - lost.time);
    }
}

// Plays until it is killed.
[[noreturn]] void Play(Harness::TestGame& game, Memory& memory) {
    game.Start();
    const int restored = game.Runtime().GetStore().GetInt(FrameKey);
    while (!FindOpenYard())
        Step(game, memory);
    IdleGameManager& yard = *FindOpenYard();
    Compare(yard, restored, memory);
    ++memory.opened;
    SteadyPlayer player(yard, {});
    for (int purchases = 0;;) {
        player.DoSomething();
        for (int step = 0; step < 20; ++step)
            Step(game, memory);
        memory.purchases += player.Purchases() - purchases;
        purchases = player.Purchases();
    }
}

}  // namespace

int main(int count, char** arguments) {
    std::uint64_t kills = 1000, seed = 1;
    Harness::ReadOptions(count, arguments, {{"--kills", &kills}, {"--seed", &seed}});

    auto& memory = *new (
        mmap(nullptr, sizeof(Memory), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0)) Memory;
    Harness::TestGame game({.seed = seed});
    game.Quit();
    Engine::Random chance(seed);
    std::setvbuf(stdout, nullptr, _IOLBF, 0);  // what a killed game has said must not be lost with it
    for (std::uint64_t kill = 0; kill < kills; ++kill) {
        const int opened = memory.opened;
        const pid_t process = fork();
        if (process == 0)
            Play(game, memory);
        // One in five is killed while it starts.
        const double patience = Seconds() + 60.0;
        while (kill % 5 > 0 && memory.opened == opened && Seconds() < patience)
            std::this_thread::sleep_for(1ms);
        std::this_thread::sleep_for(
            std::chrono::duration<double>(chance.Range(0.0f, kill % 5 > 0 ? 1.5f : 0.2f)));
        memory.killed = Seconds();
        ::kill(process, SIGKILL);
        int status = 0;
        waitpid(process, &status, 0);
        if (Seconds() > patience || !WIFSIGNALED(status) || WTERMSIG(status) != SIGKILL) {
            ++memory.faults;
            fmt::print("kill {}: the yard did not open\n", kill);
        }
    }
    fmt::print("{} kills, {} yards opened, {} purchases, {} frames\n", kills, memory.opened.load(),
               memory.purchases.load(), memory.frame.load());
    return memory.faults > 0 ? 1 : 0;
}

/*
 * Checks how time, progress and exit codes behave when the game runs without a window. TestGame
 * runs a game inside the test and steps it by hand, while ProgramRun starts the real program with
 * a data folder. HeadlessTime, opened on the same folder, shows the test how far the program's
 * clock has come.
 */
#include "engine/scenes/Scenes.h"
#include "tests/harness/FullDisk.h"
#include "tests/harness/ProgramRun.h"
#include "tests/harness/TestGame.h"
#include "tests/harness/Variable.h"

#include <gtest/gtest.h>

#include <cmath>
#include <csignal>
#include <fstream>
#include <system_error>
#include <thread>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

// Polls the stored clock. The second condition matters when the program ends early, since its
// clock would then stand still and the loop would never finish.
void WaitUntilPassed(double seconds, Game::HeadlessTime& time, const ProgramRun& run) {
    while (time.Read().real < seconds && !run.HasEnded())
        std::this_thread::yield();
}

}  // namespace

TEST(Headless, AnHourOfStepsIsAnHourOnEveryClock) {
    TestGame game;
    game.Step();
    const Engine::Clock& clock = game.Runtime().GetClock();
    const double utc = clock.UtcSeconds(), boot = clock.SecondsSinceBoot(), real = clock.RealTime();
    game.Run(1h);
    EXPECT_NEAR(clock.UtcSeconds() - utc, 3600.0, 1e-3);
    EXPECT_NEAR(clock.SecondsSinceBoot() - boot, 3600.0, 1e-3);
    EXPECT_NEAR(clock.RealTime() - real, 3600.0, 1e-3);
    // This is no difference but the whole time of the game, so it includes the 0.05 s from before
    // the hour.
    EXPECT_NEAR(clock.Time(), 3600.05, 1e-3);
}

TEST(Headless, ARestartFindsTheTimeThatHasPassed) {
    TestGame game;
    game.Run(1min);
    const double before = game.Runtime().GetClock().UtcSeconds();
    game.Quit();
    // No game runs during these eight hours, so the next one can learn of them only when it
    // starts.
    game.LetPass(8h);
    game.Start();
    ASSERT_TRUE(game.Until(1s, [&] { return game.Runtime().GetScenes().Find("start") != nullptr; }));
    EXPECT_NEAR(game.Runtime().GetClock().UtcSeconds() - before, 8 * 3600.0, 0.1);
}

TEST(Headless, ARunBeginsWhereTheLastOneEnded) {
    const TemporaryFolder data;
    Game::HeadlessTime time(data.Path());
    const double firstDay = time.Read().utc;
    // The sum of both runs: the second adds its 60 s to those of the first, because they share the
    // folder.
    for (const double passed : {60.0, 120.0}) {
        ProgramRun run({"--headless", "--data", data.Path(), "--seconds", "60"});
        EXPECT_EQ(run.Wait(), 0) << run.Output();
        EXPECT_EQ(run.Output(), "Corvane.DebugLogging: Registered handler\n");
        EXPECT_NEAR(time.Read().utc - firstDay, passed, 0.1);
    }
}

TEST(Headless, AKilledRunHasPassedItsTimeToo) {
    const TemporaryFolder data;
    Game::HeadlessTime time(data.Path());
    ProgramRun run({"--headless", "--data", data.Path()});
    WaitUntilPassed(60.0, time, run);
    // SIGKILL cannot be caught, so the program gets no chance to store anything at its end. What
    // is read below was stored while it ran.
    run.Send(SIGKILL);
    EXPECT_EQ(run.Wait(), -SIGKILL);
    // Read only after Wait, when the clock can no longer move.
    const double killed = time.Read().real;
    ProgramRun next({"--headless", "--data", data.Path(), "--seconds", "60"});
    EXPECT_EQ(next.Wait(), 0) << next.Output();
    EXPECT_NEAR(time.Read().real, killed + 60.0, 0.1);
}

TEST(Headless, SignalsEndItInOrder) {
    for (const int signal : {SIGTERM, SIGINT}) {
        const TemporaryFolder data;
        Game::HeadlessTime time(data.Path());
        ProgramRun run({"--headless", "--data", data.Path()});
        // One second of game time shows that the program is up before the signal is sent.
        WaitUntilPassed(1.0, time, run);
        run.Send(signal);
        EXPECT_EQ(run.Wait(), 0) << run.Output();
    }
}

TEST(Headless, ADamagedClockBeginsAnew) {
    const TemporaryFolder data;
    for (const double damage : {std::nan(""), -1e300, 1e300}) {
        // The stream is a temporary, so the file is closed at the end of this statement, before
        // the program opens it.
        std::ofstream(data.Path() / "headless-time", std::ios::binary)
            .write(reinterpret_cast<const char*>(&damage), sizeof damage);
        ProgramRun run({"--headless", "--data", data.Path(), "--seconds", "1"});
        EXPECT_EQ(run.Wait(), 0) << run.Output();
        // One second after the damage the clock reads 1, so it has begun again from zero.
        EXPECT_NEAR(Game::HeadlessTime(data.Path()).Read().real, 1.0, 0.1);
    }
}

// Writing the clock of a running game would end it with a signal.
TEST(Headless, AFullDiskIsFoundBeforeTheGameBegins) {
    const TemporaryFolder data;
    const FullDisk full;
    EXPECT_THROW(Game::HeadlessTime(data.Path()), std::system_error);
}

TEST(Headless, AGameThatCouldNotStoreItsProgressHasFailed) {
    TestGame game;
    game.Run(1s);
    {
        // The disk is full only inside this block, which covers the storing in Quit.
        const FullDisk full;
        game.Runtime().Quit();
    }
    EXPECT_EQ(game.Runtime().ExitCode(), 1);
    EXPECT_EQ(game.TakeFaults().size(), 1u);
}

TEST(Headless, TwoGamesDoNotShareTheirProgress) {
    TestGame game;
    for (const bool hasWindow : {false, true}) {
        // This SDL driver draws without a screen, so the case with a window can run on a machine
        // that has none.
        const Variable nowhere("SDL_VIDEODRIVER", "offscreen");
        std::vector<std::string> options{"--data", game.DataFolder(), "--seconds", "1"};
        if (!hasWindow)
            options.push_back("--headless");
        ProgramRun run(options);
        EXPECT_EQ(run.Wait(), 1);
        EXPECT_NE(run.Output().find("The game already runs"), std::string::npos) << run.Output();
    }
}

TEST(Headless, ASceneThatIsNotThereIsNamedInOneLine) {
    const TemporaryFolder data;
    ProgramRun run({"--headless", "--data", data.Path(), "--scene", "strat"});
    EXPECT_EQ(run.Wait(), 1);
    EXPECT_EQ(run.Output(), "Exception: There is no scene \"strat\" (did you mean \"start\"?)\n");
}

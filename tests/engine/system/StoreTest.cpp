/*
 * Tests a store of typed values that keeps a game's progress in one SQLite file. Many stores live
 * in an inner block or as a temporary, because closing one writes what is pending and frees the
 * file for the next, which then shows what really reached the disk. In between, the tests damage,
 * move or copy the file or fill the disk, and then compare the values, the news for the player and
 * the files left behind. The last test kills real processes at random moments.
 */
#include "engine/base/Error.h"
#include "engine/system/Logger.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "tests/harness/FaultsLog.h"
#include "tests/harness/FullDisk.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <thread>
#include <vector>

using namespace Engine;
using namespace std::string_literals;

namespace {

class StoreTest : public testing::Test {
protected:
    std::string Path() const { return std::string(folder.Path()) + "/progress"; }

    Harness::TemporaryFolder folder;
    Logger logger;
};

// The steady clock does not start anew with each process, so a time written by a child can be
// compared with one taken by its parent.
std::int64_t Milliseconds() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
}

// Starts a process that earns money until it is killed. Returns once it has begun.
pid_t StartEarning(const std::string& path) {
    // Carries no data: the child closes its writing end once its store is open, and the parent's
    // read then returns 0.
    int begun[2];
    if (pipe(begun) != 0)
        throw Error("No pipe");
    const pid_t process = fork();
    if (process == 0) {
        Logger logger;
        Store store(path, logger);
        close(begun[1]);
        for (int balance = store.GetInt("balance") + 1;; ++balance) {
            store.SetString("time", std::to_string(Milliseconds()));
            store.SetInt("balance", balance);
            // Saves in the middle of a frame, when the balance is new and the debts are still old.
            // What reaches the disk must nevertheless be a whole frame.
            if (balance % 50 == 0)
                store.SaveFrame();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            store.SetInt("debts", -balance);
            store.EndFrame();
        }
    }
    // If the parent kept this end open, its read would never see the end of the pipe and would
    // block forever.
    close(begun[1]);
    char none = 0;
    EXPECT_EQ(read(begun[0], &none, 1), 0);
    close(begun[0]);
    return process;
}

}  // namespace

TEST_F(StoreTest, KeepsEachValueWithItsType) {
    {
        Store store(Path(), logger);
        store.SetInt("cars", 7);
        store.SetFloat("[0.5] timer", 0.1f);
        store.SetFloat("share", NAN);
        store.SetString("names", "Größe\0 \"'"s);
        store.SetInt("gone", 1);
        store.DeleteKey("gone");
    }
    Store store(Path(), logger);
    EXPECT_EQ(store.GetInt("cars"), 7);
    EXPECT_EQ(store.GetFloat("[0.5] timer"), 0.1f);
    EXPECT_TRUE(std::isnan(store.GetFloat("share")));
    EXPECT_EQ(store.GetString("names"), "Größe\0 \"'"s);
    EXPECT_FALSE(store.HasKey("gone"));
    EXPECT_EQ(store.GetFloat("cars", 3.0f), 3.0f);  // different types
    // Takes the keys to keep, not those to delete.
    store.DeleteAll({"cars"});
    EXPECT_FALSE(store.HasKey("names"));
    EXPECT_EQ(store.GetInt("cars"), 7);
}

TEST_F(StoreTest, KeepsEveryDamagedFileAndTellsWhere) {
    const struct {
        const char* damage;
        std::streamoff from, size;
        std::string name;
    } cases[] = {{"no database at all", 0, 5000, "/progress.damaged"},
                 {"a lost page", 4096, 4096, "/progress.damaged-2"},
                 {"scratches", 12300, 2000, "/progress.damaged-3"}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.damage);
        {
            Store store(Path(), logger);
            for (int car = 0; car < 1000; ++car)
                store.SetString("car " + std::to_string(car), "a rusty one");
        }
        std::fstream file(Path(), std::ios::binary | std::ios::in | std::ios::out);
        file.seekp(one.from).write(std::string(5000, 'x').data(), one.size);
        file.close();

        Store store(Path(), logger);
        EXPECT_NE(store.TakeNews().find(one.name), std::string::npos);
        EXPECT_FALSE(store.HasKey("car 0"));
        store.SetInt("cars", 1);
    }
    std::filesystem::resize_file(Path(), 0);
    EXPECT_NE(Store(Path(), logger).TakeNews().find("/progress.damaged-4"), std::string::npos);
    for (const auto& one : cases)
        EXPECT_GT(std::filesystem::file_size(folder.Path() / one.name.substr(1)), 5000u);
    EXPECT_EQ(Store(Path(), logger).TakeNews(), "");
}

// The database cannot find what lies behind such a key, but everything can still be read.
TEST_F(StoreTest, LosesOnlyTheEntryWhoseKeyIsDamaged) {
    const auto key = [](int car) { return "car " + std::to_string(car); };
    {
        Store store(Path(), logger);
        for (int car = 100; car < 400; ++car)
            store.SetInt(key(car), car);
    }
    std::ifstream file(Path(), std::ios::binary);
    const std::string content(std::istreambuf_iterator<char>(file), {});
    // Turns the key into "zar 250", so asking for 250 gives the default 0. As all numbers have
    // three digits, the search cannot stop at a longer key.
    std::fstream(Path(), std::ios::binary | std::ios::in | std::ios::out)
        .seekp(static_cast<std::streamoff>(content.find("car 250")))
        .put('z');
    EXPECT_NE(Store(Path(), logger).TakeNews().find("/progress.damaged"), std::string::npos);

    Store store(Path(), logger);
    EXPECT_EQ(store.TakeNews(), "");
    for (int car = 100; car < 400; ++car)
        EXPECT_EQ(store.GetInt(key(car)), car == 250 ? 0 : car);
}

// The game was killed while it stored something, and then its file was deleted or moved away.
TEST_F(StoreTest, BeginsAnewWithoutTheJournalOfALostFile) {
    std::string journal =
        "\xD9\xD5\x05\xF9\x20\xA1\x63\xD7"s  // cuts the file to its first page
        "\0\0\0\0\0\0\0\0\0\0\0\x01\0\0\x02\0\0\0\x10\0"s;
    journal.resize(512);
    // Lies beside a file that does not exist. Applied to the new one it would cut away what was
    // stored, so the second store below has to find the 7.
    std::ofstream(Path() + "-journal", std::ios::binary) << journal;
    Store(Path(), logger).SetInt("cars", 7);
    EXPECT_EQ(Store(Path(), logger).GetInt("cars"), 7);
}

TEST_F(StoreTest, CopiesWhatIsDeletedForGood) {
    Store store(Path(), logger);
    store.SetInt("cars", 7);
    store.Flush();
    for (const char* name : {"progress.old", "progress.old-2"}) {
        store.KeepCopy();
        EXPECT_NE(store.TakeNews().find(name), std::string::npos);
        std::filesystem::create_directory(folder.Path() / "other");
        // Nothing but the copy goes to the other folder, so it must be complete without any file
        // beside it.
        std::filesystem::copy_file(folder.Path() / name, folder.Path() / "other" / name);
        EXPECT_EQ(Store(folder.Path() / "other" / name, logger).GetInt("cars"), 7);
    }
    const Harness::FullDisk full;
    EXPECT_THROW(store.KeepCopy(), Error);
    EXPECT_NE(store.TakeNews().find("cannot keep a copy"), std::string::npos);
    // A copy that failed must not leave a partial file.
    EXPECT_FALSE(std::filesystem::exists(Path() + ".old-3"));
}

// Two games may start at the same moment, before either has stored anything.
TEST_F(StoreTest, BelongsToOneGameAtATime) {
    // The second round shows that the first store gave up its claim on the file when it closed.
    for (int start = 0; start < 2; ++start) {
        const Store store(Path(), logger);
        EXPECT_THROW(Store(Path(), logger), Error);
    }
}

TEST_F(StoreTest, DoesNotOpenWhatItCannotWrite) {
    {
        const Harness::FullDisk full;
        EXPECT_THROW(Store(Path(), logger), Error);
    }
    Store(Path(), logger).SetInt("cars", 7);
    {
        const Harness::FullDisk full;
        EXPECT_THROW(Store(Path(), logger), Error);
    }
    constexpr std::streamoff WriteVersion = 18;  // a newer one than SQLite knows makes the file read-only
    const auto mark = [&](char version) {
        std::fstream(Path(), std::ios::binary | std::ios::in | std::ios::out)
            .seekp(WriteVersion)
            .put(version);
    };
    mark(3);
    EXPECT_THROW(Store(Path(), logger), Error);
    // Makes the file writable again. The refusal must have left it in place: its value is still
    // there and no news tells of damage.
    mark(1);
    Store store(Path(), logger);
    EXPECT_EQ(store.GetInt("cars"), 7);
    EXPECT_EQ(store.TakeNews(), "");
}

// Whatever the reason is, the next start finds everything as it was.
TEST_F(StoreTest, SetsADamagedFileAsideOnlyForANewOne) {
    std::ofstream(Path()) << "no database at all";
    {
        const Harness::FullDisk full;
        EXPECT_THROW(Store(Path(), logger), Error);
    }
    // The store that failed had to leave the damaged file where it was; otherwise this one would
    // find nothing to set aside.
    EXPECT_NE(Store(Path(), logger).TakeNews().find("/progress.damaged"), std::string::npos);
}

TEST_F(StoreTest, TellsWhereADamagedFileLiesInACopiedFolder) {
    std::ofstream(Path()) << "no database at all";
    Store(Path(), logger).SetInt("cars", 1);
    const Harness::TemporaryFolder other;
    std::filesystem::copy(folder.Path(), other.Path());
    // The first store never took its news, so it is still to be told here. It must name the copied
    // folder, so a full path remembered from the first start would be wrong.
    const std::string news = Store(other.Path() / "progress", logger).TakeNews();
    EXPECT_NE(news.find((other.Path() / "progress.damaged").string()), std::string::npos) << news;
}

TEST_F(StoreTest, TellsOfADamagedFileUntilThePlayerHasReadIt) {
    std::ofstream(Path()) << "no database at all";
    const pid_t game = fork();
    if (game == 0) {
        Store store(Path(), logger);
        store.SetInt("cars", 1);
        store.Flush();
        store.TakeNews();
        // Ends without destructors, so the store never closes. Taking the news is therefore not
        // enough to end it; below, it is gone after a store that took it has also closed.
        _exit(0);  // killed while he reads
    }
    waitpid(game, nullptr, 0);
    Store(Path(), logger).SetInt("trucks", 1);  // ends before it can tell him
    EXPECT_NE(Store(Path(), logger).TakeNews().find("/progress.damaged"), std::string::npos);
    Store store(Path(), logger);
    EXPECT_EQ(store.TakeNews(), "");
    EXPECT_EQ(store.GetInt("cars"), 1);
}

TEST_F(StoreTest, TellsWhyItCannotBeOpened) {
    std::filesystem::create_symlink("/stick/progress", Path());
    std::string deep = folder.Path();
    // Adds 1010 characters. None of these folders is created, yet the length must be given as the
    // reason and not the missing folder.
    for (int level = 0; level < 10; ++level)
        deep += "/" + std::string(100, 'a');
    std::ofstream(folder.Path() / "file") << "not a folder";
    const struct {
        std::string path, reason;
    } cases[] = {{Path(), "it is a link to /stick/progress, which is not there"},
                 {deep + "/progress", "the path of its file is too long"},
                 {folder.Path() / "file" / "progress", "Not a directory"}};
    for (const auto& one : cases) {
        try {
            Store(one.path, logger);
            ADD_FAILURE() << one.reason;
        } catch (const Error& error) {
            EXPECT_NE(std::string(error.what()).find(": " + one.reason + ".\n"), std::string::npos)
                << error.what();
        }
    }
    // The link is neither replaced by a new file nor set aside as a damaged one.
    EXPECT_TRUE(std::filesystem::is_symlink(Path()));
}

TEST_F(StoreTest, TriesAFailedWriteAgainAndTellsOnce) {
    // Collects what is logged as a fault: two failed writes must give a single entry, just as the
    // player is told once.
    const auto faults = std::make_shared<Harness::FaultsLog>(logger.Handler());
    logger.SetHandler(faults);
    {
        Store store(Path(), logger);
        store.SetInt("cars", 7);
        {
            const Harness::FullDisk full;
            EXPECT_FALSE(store.Flush());
            EXPECT_NE(store.TakeNews(), "");
            store.SetInt("trucks", 1);
            EXPECT_FALSE(store.Flush());
            EXPECT_EQ(store.TakeNews(), "");
        }
        EXPECT_EQ(faults->Take().size(), 1u);
        EXPECT_TRUE(store.Flush());
        store.SetInt("trucks", 2);
    }
    const Store store(Path(), logger);
    EXPECT_EQ(store.GetInt("cars"), 7);
    EXPECT_EQ(store.GetInt("trucks"), 2);
}

TEST_F(StoreTest, WaitsForAFileThatWasMovedAway) {
    const std::string elsewhere = Path() + ".elsewhere";
    {
        Store store(Path(), logger);
        // An open file stays open when it is renamed, so a write could succeed and still land
        // where the next start does not look. The store must notice this, leave the other file
        // alone and hold the 7 until its own is back.
        std::filesystem::rename(Path(), elsewhere);
        std::ofstream(Path()) << "another file";
        store.SetInt("cars", 7);
        EXPECT_FALSE(store.Flush());
        EXPECT_NE(store.TakeNews(), "");
        EXPECT_EQ(std::filesystem::file_size(Path()), 12u);
        std::filesystem::rename(elsewhere, Path());
        EXPECT_TRUE(store.Flush());
    }
    EXPECT_EQ(Store(Path(), logger).GetInt("cars"), 7);
}

// Uses real processes, the real disk and real time. Running ten games at once shortens it.
TEST_F(StoreTest, LosesAtMostASecondWhenTheGameIsKilled) {
    struct Game {
        std::string path;
        pid_t process = 0;
        std::int64_t begun = 0, killed = 0;
        int balance = 0;
    };
    std::vector<Game> games(10);
    // Names the folders 0 to 9 after the position in the vector. They do not exist yet, so the
    // store has to create them.
    for (Game& game : games)
        game.path = folder.Path() / std::to_string(&game - games.data()) / "progress";
    Random random(7);
    for (int round = 0; round < 6; ++round) {
        for (Game& game : games) {
            game.process = StartEarning(game.path);
            game.begun = Milliseconds();
        }
        for (Game& game : games) {
            // The pauses add up: the first game is killed almost at once, the last after up to
            // about 1.8 s, so lives can be shorter or longer than the second that may be lost.
            std::this_thread::sleep_for(std::chrono::milliseconds(random.Range(0, 180)));
            game.killed = Milliseconds();
            kill(game.process, SIGKILL);
            // Until the process is gone, its hold on the file could keep the store below from
            // opening.
            waitpid(game.process, nullptr, 0);
        }
        for (Game& game : games) {
            const Store store(game.path, logger);
            const std::int64_t stored = std::stoll(store.GetString("time", "0"));
            // A game killed before its first save leaves the time of an earlier round, so its loss
            // counts from its start: stored 5000, begun 9000 and killed 9100 is a loss of 100, not
            // 4100.
            EXPECT_LE(game.killed - std::max(stored, game.begun), 1000) << "round " << round;
            EXPECT_GE(store.GetInt("balance"), game.balance);
            EXPECT_EQ(store.GetInt("debts"), -store.GetInt("balance")) << "half of a frame is stored";
            EXPECT_FALSE(std::filesystem::exists(game.path + "-wal")) << "progress lies outside the file";
            game.balance = store.GetInt("balance");
        }
        // The process that was killed first runs longest in the next round.
        std::reverse(games.begin(), games.end());
    }
    for (const Game& game : games)
        EXPECT_GT(game.balance, 0);
    EXPECT_FALSE(std::filesystem::exists(games[0].path + ".damaged"));
}

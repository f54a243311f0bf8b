#include "engine/base/Error.h"
#include "engine/system/Logger.h"
#include "engine/system/Store.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <fstream>
#include <thread>

using namespace Engine;

namespace {

class StoreTest : public testing::Test {
protected:
    std::string Path() const { return std::string(folder.Path()) + "/progress"; }

    Harness::TemporaryFolder folder;
    Logger logger;
};

std::int64_t Milliseconds() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
}

}  // namespace

TEST_F(StoreTest, KeepsEachValueWithItsType) {
    {
        Store store(Path(), logger);
        store.SetInt("cars", 7);
        store.SetFloat("[0.5] timer", 0.1f);
        store.SetString("names", "Größe \0 ende");
        store.SetInt("gone", 1);
        store.DeleteKey("gone");
    }
    Store store(Path(), logger);
    EXPECT_EQ(store.GetInt("cars"), 7);
    EXPECT_EQ(store.GetFloat("[0.5] timer"), 0.1f);
    EXPECT_EQ(store.GetString("names"), "Größe ");
    EXPECT_FALSE(store.HasKey("gone"));
    EXPECT_EQ(store.GetFloat("cars", 3.0f), 3.0f);  // an integer is no float
    EXPECT_TRUE(store.WrittenKeys().empty());
    store.SetInt("cars", 7);
    EXPECT_EQ(store.WrittenKeys().size(), 1u);
    store.DeleteAll();
    EXPECT_FALSE(store.HasKey("names"));
}

TEST_F(StoreTest, SetsADamagedFileAside) {
    { Store(Path(), logger).SetInt("cars", 7); }
    std::ofstream(Path(), std::ios::binary | std::ios::trunc) << std::string(5000, 'x');
    Store store(Path(), logger);
    EXPECT_FALSE(store.HasKey("cars"));
    EXPECT_TRUE(std::ifstream(Path() + ".damaged").good());
    store.SetInt("cars", 1);
    store.Flush();
}

TEST_F(StoreTest, BelongsToOneGameAtATime) {
    Store store(Path(), logger);
    store.SetInt("cars", 7);
    store.Flush();
    EXPECT_THROW(Store(Path(), logger), Error);
}

// This one is about real processes and the real disk, and so takes real time.
TEST_F(StoreTest, LosesAtMostASecondWhenTheGameIsKilled) {
    std::srand(7);
    for (int round = 0; round < 10; ++round) {
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const pid_t process = fork();
        if (process == 0) {
            Store store(Path(), logger);
            for (int balance = 0;; ++balance) {
                store.SetString("at", std::to_string(Milliseconds()));
                store.SetInt("balance", balance);
                if (balance == 0 && write(ready[1], "!", 1) != 1)
                    _exit(1);
                std::this_thread::sleep_for(std::chrono::microseconds(200));
            }
        }
        char begun = 0;
        ASSERT_EQ(read(ready[0], &begun, 1), 1);
        const std::int64_t born = Milliseconds();
        std::this_thread::sleep_for(std::chrono::milliseconds(std::rand() % 900));
        const std::int64_t killed = Milliseconds();
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        close(ready[0]);
        close(ready[1]);

        Store store(Path(), logger);
        const std::int64_t stored = std::stoll(store.GetString("at", "0"));
        EXPECT_LE(killed - std::max(stored, born), 1000) << "round " << round;
    }
    EXPECT_TRUE(Store(Path(), logger).HasKey("balance"));
}

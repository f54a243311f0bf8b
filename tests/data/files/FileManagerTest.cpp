/*
 * Checks that files are read and written by jobs whose results are told in later frames, and that
 * a file is replaced as a whole or not at all. TellTo makes an operation that notes each outcome
 * as a word, and the tests step until enough words are there. Two tests use NewFile directly, once
 * against a reading thread and once in a process that is killed while it writes.
 */
#include "data/files/Directory.h"
#include "data/files/FileManager.h"
#include "data/files/NewFile.h"
#include "engine/system/Jobs.h"
#include "tests/data/DataGame.h"

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>

using namespace Corvane;

namespace {

using Told = std::vector<std::string>;

// The list is held by reference, so it must outlive the request. Any data is appended to the word:
// reading "rusty" gives "donerusty", a write just "done".
template <class... TData>
std::shared_ptr<DefaultAsynchronousOperationOf<TData...>> TellTo(Told& told) {
    auto operation = std::make_shared<DefaultAsynchronousOperationOf<TData...>>();
    operation->completionAction.Add(
        [&told](const TData&... data) { told.push_back((std::string("done") + ... + data)); });
    operation->failedAction.Add([&told](const IError&) { told.push_back("failed"); });
    operation->exceptionAction.Add([&told](const std::exception_ptr&) { told.push_back("exception"); });
    operation->cancelAction.Add([&told] { told.push_back("cancelled"); });
    return operation;
}

class Files : public DataGame {
protected:
    SystemPath Here(const std::string& name) const { return SystemPath((folder.Path() / name).string()); }
};

TEST_F(Files, AreWrittenAndReadInLaterFrames) {
    auto& files = Acquire<FileManager>();
    Told told;
    // The folders do not exist yet; the write creates them.
    files.WriteFile(Here("cars/red/van"), "rusty", TellTo<>(told));
    // Nothing is told within the call itself, not even if the job is already finished.
    EXPECT_TRUE(told.empty());
    StepUntil([&] { return !told.empty(); });
    files.ReadFile(Here("cars/red/van"), TellTo<std::string>(told));
    EXPECT_EQ(told.size(), 1u);
    StepUntil([&] { return told.size() == 2; });
    // A missing file is told as a failure, whereas the impossible write below ends in an
    // exception.
    files.ReadFile(Here("cars/red/truck"), TellTo<std::string>(told));
    StepUntil([&] { return told.size() == 3; });
    files.WriteFile(Here("cars/red/van/wheel"), "", TellTo<>(told));  // below a file instead of a folder
    StepUntil([&] { return told.size() == 4; });
    EXPECT_EQ(told, (Told{"done", "donerusty", "failed", "exception"}));
    EXPECT_EQ(files.ManagedCount(), 0);
    // Just the van is left: the failed write has added nothing, and no temporary file remains.
    EXPECT_EQ(Directory::GetFiles(Here("cars/red")).size(), 1u);
}

TEST_F(Files, HoldPlainValuesAsJson) {
    using Prices = std::map<std::string, double>;
    auto& files = Acquire<FileManager>();
    const Prices prices{{"van", 0.1}};
    bool isWritten = false;
    Prices read;
    files.WriteJsonFile(Here("prices"), prices, DefaultAsynchronousOperation([&] { isWritten = true; }));
    StepUntil([&] { return isWritten; });
    // The number is written in its short form and still reads back as exactly the same value.
    EXPECT_EQ(File::ReadAllText(Here("prices")), R"({"van":0.1})");
    files.ReadJsonFile<Prices>(Here("prices"),
                               DefaultAsynchronousOperationOf<Prices>([&](Prices all) { read = all; }));
    StepUntil([&] { return !read.empty(); });
    EXPECT_EQ(read, prices);
}

TEST_F(Files, ACancelledWriteTellsSoAndNothingElse) {
    auto& files = Acquire<FileManager>();
    Told told;
    File::WriteAllText(Here("van"), "old");
    // Four megabytes, so that the job is probably still at work when it is cancelled.
    const std::string large(1 << 22, 'x');
    const auto handle = files.WriteFile(Here("van"), large, TellTo<>(told));
    // The cancellation is told within this call, and a second one finds nothing to cancel.
    EXPECT_TRUE(handle->Cancel());
    EXPECT_FALSE(handle->Cancel());
    EXPECT_EQ(told, Told{"cancelled"});

    // A second write gives the cancelled one time to report. A late "done" from it would show up
    // in the list.
    files.WriteFile(Here("truck"), "", TellTo<>(told));
    StepUntil([&] { return told.size() == 2; });
    game.reset();  // waits for running work
    EXPECT_EQ(told, (Told{"cancelled", "done"}));
    // Counts the files but does not compare the van, as a running job may have replaced it before
    // the cancellation came.
    EXPECT_EQ(Directory::GetFiles(Here(".")).size(), 2u) << "a temporary file is left";
}

TEST_F(Files, ACancelledWriteLeavesTheOldFile) {
    auto& files = Acquire<FileManager>();
    File::WriteAllText(Here("van"), "old");
    std::atomic<bool> mayGoOn = false;
    // Occupies all threads, so the write below cannot start before it is cancelled and the old
    // content must survive.
    for (int worker = 0; worker < 8; ++worker) {  // one per thread
        game->GetJobs().Run([&] {
            while (!mayGoOn)
                std::this_thread::yield();
        });
    }
    Told told;
    EXPECT_TRUE(files.WriteFile(Here("van"), "new", TellTo<>(told))->Cancel());
    files.WriteFile(Here("truck"), "", TellTo<>(told));
    // Must come before the stepping, or the truck would never get a thread and the wait would run
    // to its limit.
    mayGoOn = true;
    StepUntil([&] { return told.size() == 2; });
    game.reset();  // waits for running work
    EXPECT_EQ(File::ReadAllText(Here("van")), "old");
}

TEST_F(Files, OnlyPersistentRequestsOutliveTheirScene) {
    auto& files = Acquire<FileManager>();
    Told told, persistent;
    const std::string large(1 << 22, 'x');
    // With false as the last argument the request belongs to the scene. Without it the request is
    // persistent.
    files.WriteFile(Here("van"), large, TellTo<>(told), false);
    files.WriteFile(Here("truck"), large, TellTo<>(persistent));
    // Called directly to stand for the end of the scene. The cancellation is told before it
    // returns.
    files.OnDeactivate();
    EXPECT_EQ(told, Told{"cancelled"});
    StepUntil([&] { return !persistent.empty(); });
    EXPECT_EQ(persistent, Told{"done"});
}

TEST_F(Files, AReaderNeverSeesHalfOfOne) {
    const SystemPath path = Here("van");
    // One letter throughout, so a file that is cut short or mixed from two writes differs from
    // both whole contents.
    const auto content = [](char letter) { return std::string(1 << 18, letter); };
    // The file must exist before the loop below starts to read it.
    NewFile(path, content('a')).Commit();
    std::atomic<bool> isOver = false;
    std::thread writer([&] {
        for (int round = 0; round < 40; ++round)
            NewFile(path, content(round % 2 ? 'a' : 'b')).Commit();
        isOver = true;
    });
    std::set<std::string> seen;
    // Collects each different content once. With the two whole ones removed, nothing may remain.
    while (!isOver)
        seen.insert(File::ReadAllBytes(path));
    writer.join();
    seen.erase(content('a'));
    seen.erase(content('b'));
    EXPECT_TRUE(seen.empty());
}

// Runs without an engine, because fork copies only the calling thread and an engine's workers
// would be missing in the child.
TEST(KilledWriting, LeavesAWholeFileAndTheNextWriteTidiesUp) {
    const Harness::TemporaryFolder folder;
    const SystemPath path((folder.Path() / "van").string());
    const auto countFiles = [&] { return Directory::GetFiles(path.GetDirectory()).size(); };
    NewFile(path, std::string(1 << 20, 'a')).Commit();
    for (int round = 0; round < 20; ++round) {
        const pid_t process = fork();
        if (process == 0) {
            // Has no end of its own, so the child never gets back into the test code; the signal
            // stops it.
            for (char letter = 'b';; letter = letter == 'a' ? 'b' : 'a')
                NewFile(path, std::string(1 << 20, letter)).Commit();
        }
        // The second file is the one being written next to the target, so the kill can fall into a
        // write. A remainder from an earlier round counts as well.
        while (countFiles() < 2)
            std::this_thread::yield();
        kill(process, SIGKILL);
        // Waits until the child is gone, so nothing changes the file while it is read.
        waitpid(process, nullptr, 0);
        const std::string content = File::ReadAllBytes(path);
        EXPECT_EQ(content, std::string(1 << 20, content.front()));
    }
    // Has a name like that of the target with something added, but it is no remainder and must
    // stay.
    File::WriteAllText(path.GetDirectory().AppendRelativePath("van.1"), "a file of its own");
    NewFile(path, "new").Commit();
    // These are the van and "van.1"; what the killed writers left behind is gone.
    EXPECT_EQ(countFiles(), 2u);
}

}  // namespace

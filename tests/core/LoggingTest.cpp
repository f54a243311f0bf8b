/*
 * Tests which log lines pass the category filter and where they go: to a handler, to a file or,
 * without a game, to the error stream. Start writes the configuration and a scene, runs the game
 * and puts a recording sink in place, and Logged then hands over what arrived since the last look.
 * Without a configuration, plain lines of known categories are hidden while their warnings and
 * errors are shown. Exceptions are shown even where a category's errors are switched off.
 */
#include "core/logging/DebugLogging.h"
#include "core/logging/StatusLogging.h"
#include "core/operations/AsynchronousOperation.h"
#include "core/scenes/SceneManager.h"
#include "tests/core/FrameworkGame.h"
#include "tests/harness/Variable.h"

#include <thread>

using namespace Corvane;

namespace {

// The scene names this class by its short name, although it is registered with the prefix Test.
class LoggingInitialiser : public Initialiser {
    FIELDS(Initialiser)
};

class Gatekeeper : public Manager {  // abstract, but it logs under its own name
public:
    virtual void Open() = 0;

private:
    FIELDS(Manager)
};

class LoggingTest : public FrameworkGame {
protected:
    // Receives every line that passes the filter.
    struct Sink : Engine::LogHandler {
        Heard lines;
        // Stores the finished text, so that tests compare what a reader would see.
        void LogFormat(Engine::LogLevel, const Engine::Object*, std::string_view format,
                       std::span<const std::string> arguments) override {
            lines.push_back(Engine::TextOf(format, arguments));
        }
        void LogException(const std::exception_ptr& exception, const Engine::Object*) override {
            lines.push_back(Engine::TextOf(exception));
        }
    };

    // Hides the Start of the base class and calls it in the end. The configuration is the inner
    // part of a JSON object, without braces, and an empty one writes no file. It must be written
    // before the game starts, since it takes effect from there.
    void Start(const std::string& configuration = "") {
        if (!configuration.empty()) {
            Write("Configuration/debugloggingconfiguration.json",
                  R"({"type": "DebugLoggingConfiguration", )" + configuration + "}");
        }
        WriteScene("Start", R"({"name": "Start", "components": [{"type": "LoggingInitialiser"}]})");
        FrameworkGame::Start("Start", [](Engine::Classes& classes) {
            classes.Add<LoggingInitialiser>("Test.LoggingInitialiser");
            classes.Add<Gatekeeper>("Test.Gatekeeper");
        });
        // Set once the game exists, as the logger belongs to it. Lines from the first frame are
        // thrown away below, so that tests see only their own.
        game->GetLogger().SetHandler(sink);
        Step();
        sink->lines.clear();
    }
    Heard Logged() { return std::exchange(sink->lines, {}); }
    // A missing file reads as an empty text.
    std::string ReadLog(const std::string& name) {
        std::ifstream file(folder.Path() / "data" / "Corvane" / name);
        return {std::istreambuf_iterator<char>(file), {}};
    }

    // Shared with the logger and kept by the test, so it outlives a game that is ended and started
    // again.
    const std::shared_ptr<Sink> sink = std::make_shared<Sink>();
};

}  // namespace

TEST_F(LoggingTest, KnownCategoriesHideTheirPlainLines) {
    Start();
    DebugLogging::Log<SceneManager>("hidden");
    // An abstract class has a category too, though no object of it can exist.
    DebugLogging::Log<Gatekeeper>("hidden");
    DebugLogging::Log(OperationLog::Category, "hidden");
    DebugLogging::LogWarning<SceneManager>("a warning");
    DebugLogging::LogError<SceneManager>("an error");
    DebugLogging::Log("Somebody else", "shown");
    // A type that is not registered has no category name, so its lines are marked as uncategorised
    // and shown.
    DebugLogging::Log<std::vector<int>>("shown");
    game->GetLogger().Write(Engine::LogLevel::Log, "untagged");
    EXPECT_EQ(Logged(), (Heard{"Corvane.SceneManager: a warning", "Corvane.SceneManager: an error",
                               "Somebody else: shown", "<Uncategorised>: shown", "untagged"}));
    DebugLogging::EnableCategory("Corvane.SceneManager", Engine::LogLevel::Log);
    DebugLogging::Log<SceneManager>("shown now");
    EXPECT_EQ(Logged(), (Heard{"Corvane.SceneManager: shown now"}));
}

TEST_F(LoggingTest, AConfigurationSwitchesCategoriesAndWritesAFile) {
    const std::string configuration = R"("logEnabledCategoryList": ["Corvane.SceneManager", "Unknown"],
        "warningDisabledCategoryList": ["Corvane.SceneManager"],
        "errorDisabledCategoryList": ["Corvane.SceneManager"], "logToFile": true)";
    Start(configuration);
    DebugLogging::Log<SceneManager>("shown");
    DebugLogging::LogWarning<SceneManager>("hidden");
    DebugLogging::LogError<SceneManager>("hidden");
    DebugLogging::Log("Unknown", "hidden");
    DebugLogging::LogException(std::make_exception_ptr(Engine::InvalidOperation("Always told")));
    const Heard logged = Logged();
    // Of the five lines only the first and the exception pass. This ends the test on a mismatch,
    // before the lines are read by index.
    ASSERT_EQ(logged.size(), 2u);
    EXPECT_EQ(logged[0], "Corvane.SceneManager: shown");
    const std::string log = ReadLog("DebugLogging.log");
    EXPECT_NE(log.find("Log: Corvane.SceneManager: shown\nException: Always told\n"), std::string::npos)
        << log;

    // Ends the old game first, as Start would otherwise build the new one while the old one still
    // lives. The new start keeps the finished log under the name .old.
    game.reset();
    Start(configuration);
    EXPECT_EQ(ReadLog("DebugLogging.log.old"), log);
}

TEST_F(LoggingTest, WithoutALogFileTheGameGoesOn) {
    std::filesystem::create_directories(folder.Path() / "data");
    // A file already has the name of the log folder, so the folder cannot be made. The game must
    // go on and still log to its handler.
    std::ofstream(folder.Path() / "data" / "Corvane") << "a file where the folder should be";
    Start(R"("logToFile": true, "logEnabledCategoryList": ["Corvane.SceneManager"])");
    EXPECT_FALSE(game->IsAskedToQuit());
    DebugLogging::Log<SceneManager>("shown");
    EXPECT_EQ(Logged(), (Heard{"Corvane.SceneManager: shown"}));
}

TEST_F(LoggingTest, FailuresThatNobodyHandlesAreLogged) {
    Start();
    DefaultAsynchronousOperation operation;
    operation.OnFailed(LogError("Corvane.SceneManager", "No scene"));
    operation.OnException(std::make_exception_ptr(Engine::InvalidOperation("No yard")));
    operation.OnCancel();
    // Three outcomes give two lines, since a cancelled operation is no failure.
    EXPECT_EQ(Logged(), (Heard{"Corvane.SceneManager: No scene", "No yard"}));

    // A handler that throws does not swallow its exception: the caller receives it, and two more
    // lines are logged.
    operation.exceptionAction.Add(
        [](const std::exception_ptr&) { throw Engine::InvalidOperation("Worse, on purpose"); });
    EXPECT_THROW(operation.OnException(nullptr), Engine::InvalidOperation);
    EXPECT_EQ(Logged().size(), 2u);
}

TEST_F(LoggingTest, LinesOfOtherThreadsAreFilteredAndFiledToo) {
    Start(R"("logEnabledCategoryList": ["Corvane.SceneManager"], "logToFile": true)");
    const auto write = [] {
        DebugLogging::Log<SceneManager>("shown");
        DebugLogging::Log(OperationLog::Category, "hidden");
        DebugLogging::LogError("Sound", "The device is gone");
        DebugLogging::LogException(std::make_exception_ptr(Engine::InvalidOperation("No sound")));
    };
    // Joined at once, so all lines have arrived before they are read and the sink needs no lock.
    std::thread(write).join();
    EXPECT_EQ(Logged(), (Heard{"Corvane.SceneManager: shown", "Sound: The device is gone", "No sound"}));
    EXPECT_NE(ReadLog("DebugLogging.log").find("Error: Sound: The device is gone\n"), std::string::npos);

    // Without a game the same calls fall back to the error stream, where only errors and
    // exceptions are written. The capture begins after the game has ended, so it holds nothing
    // from the shutdown.
    game.reset();
    testing::internal::CaptureStderr();
    write();
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "Error: Sound: The device is gone\nException: No sound\n");
}

TEST_F(LoggingTest, WhatNothingCatchesIsLoggedBeforeTheEnd) {
    // Runs the death test in a newly started process instead of a plain fork, which would copy
    // only one of the threads that may be running.
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    Start();
    // The death test looks for its text in the error output of the dying process, which the sink
    // would keep to itself.
    game->GetLogger().SetHandler(nullptr);  // the console
    // Keeps the files of crashed processes in the test's folder.
    const Harness::Variable temporary("TMPDIR", folder.Path().c_str());
    // An exception that leaves a thread's function calls std::terminate, so the join never
    // returns. The message has to be out before the process ends.
    EXPECT_DEATH(std::thread([] { throw Engine::InvalidOperation("Nobody catches me"); }).join(),
                 "Nobody catches me");
}

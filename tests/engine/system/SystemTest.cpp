/*
 * Tests the engine's small services one at a time: logging, random numbers, background jobs,
 * links, the device's id and locale, folders and text helpers. The logger and job tests install a
 * handler that turns each log call into a line of text and compare the lines with an expected
 * list. The tests for devices and folders set environment variables to choose what the engine
 * finds.
 */
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/system/Device.h"
#include "engine/system/Folders.h"
#include "engine/system/Jobs.h"
#include "engine/system/Links.h"
#include "engine/system/Logger.h"
#include "engine/system/Random.h"
#include "tests/harness/TemporaryFolder.h"
#include "tests/harness/Variable.h"

#include <gtest/gtest.h>

#include <atomic>
#include <filesystem>
#include <fstream>
#include <functional>
#include <string>
#include <utility>
#include <vector>

using namespace Engine;
using Harness::Variable;

namespace {

// Keeps its lines without a lock, so a test should read them only when no other thread can still
// log.
class Notebook : public LogHandler {
public:
    void LogFormat(LogLevel, const Object*, std::string_view format,
                   std::span<const std::string> arguments) override {
        lines.push_back(TextOf(format, arguments));
    }
    void LogException(const std::exception_ptr& exception, const Object*) override {
        lines.push_back(TextOf(exception));
    }

    std::vector<std::string> lines;
};

}  // namespace

TEST(Logger, HandsEveryLineToWhoeverIsInstalled) {
    Logger logger;
    const auto notebook = std::make_shared<Notebook>();
    logger.SetHandler(notebook);
    // The first text is joined to the second with a colon. The braces must survive, because no
    // arguments are given to fill them.
    logger.Write(LogLevel::Warning, "Corvane.Crane", "Too {0} heavy");
    logger.Write(LogLevel::Log, "Alone");
    logger.WriteException(std::make_exception_ptr(std::runtime_error("Broken")));
    EXPECT_EQ(notebook->lines, (std::vector<std::string>{"Corvane.Crane: Too {0} heavy", "Alone", "Broken"}));
}

TEST(Random, DrawsTheSameFromOneSeedAndStaysInRange) {
    Random fixed(1);
    // Exact numbers pin down both the generator and the way its output is mapped to a range. A
    // change to either would alter what a given seed yields.
    EXPECT_EQ(std::vector({fixed.Range(0, 1000), fixed.Range(0, 1000), fixed.Range(-1000, 0)}),
              std::vector({770, 569, -393}));  // the same on every machine
    Random first(42), second(42);
    std::vector<int> drawn(6);
    for (int draw = 0; draw < 6000; ++draw) {
        // The upper end is excluded for whole numbers: Range(1, 7) yields 1 to 6, so face - 1 fits
        // the six counters. 6000 draws give about 1000 for each.
        const int face = first.Range(1, 7);
        ASSERT_EQ(face, second.Range(1, 7));
        ASSERT_TRUE(face >= 1 && face < 7);
        ++drawn[static_cast<std::size_t>(face - 1)];
    }
    for (const int count : drawn)
        EXPECT_NEAR(count, 1000, 150);
    // An empty range yields its lower end.
    EXPECT_EQ(first.Range(5, 5), 5);
    const float share = first.Range(-1.0f, 1.0f);
    EXPECT_TRUE(share >= -1.0f && share <= 1.0f);
}

TEST(Jobs, AThrowingJobStopsNobody) {
    Logger logger;
    const auto notebook = std::make_shared<Notebook>();
    logger.SetHandler(notebook);
    std::atomic<int> done = 0;
    {
        Jobs jobs(logger);
        jobs.Run([] { throw std::runtime_error("Failed job"); });
        for (int job = 0; job < 100; ++job)
            jobs.Run([&] { ++done; });
        // Waits for the count instead of leaving it to the destructor, which cannot be expected to
        // finish a queue that refills itself, as in the next test. The block then destroys the
        // jobs before the notebook is read.
        while (done < 100)
            std::this_thread::yield();
    }
    EXPECT_EQ(notebook->lines, (std::vector<std::string>{"Failed job"}));
}

TEST(Jobs, EndsWhileItsJobsStillAskForMore) {
    Logger logger;
    for (int round = 0; round < 20; ++round) {
        // Declared before the jobs so that it is destroyed after them, since jobs that still run
        // copy it.
        std::function<void()> more;
        Jobs jobs(logger);
        // Each job queues itself again, so the four chains never run dry. The test only finishes
        // if the destructor ends regardless.
        more = [&] { jobs.Run(more); };
        for (int job = 0; job < 4; ++job)
            jobs.Run(more);
    }
}

TEST(Links, OpensOnlyPagesAndMails) {
    Links links;
    std::vector<std::string> opened;
    links.SetOpener([&](const std::string& address) {
        opened.push_back(address);
        return true;
    });
    // The scheme is compared without regard to case, and accepted addresses reach the opener
    // unchanged. Other schemes, something like a program option, an address with a space and an
    // empty text are dropped.
    for (const char* address : {"https://yard.example/a?b=$(rm)", "MAILTO:support@yard.example",
                                "file:///etc/passwd", "javascript:alert(1)", "--help", "https://a b", ""})
        links.Open(address);
    EXPECT_EQ(opened,
              (std::vector<std::string>{"https://yard.example/a?b=$(rm)", "MAILTO:support@yard.example"}));
}

TEST(Device, KeepsItsOwnId) {
    const Harness::TemporaryFolder folder;
    // This folder does not exist yet, so the first call has to create it. The second call must
    // then read the same id back.
    const std::string data = folder.Path() / "new";
    const std::string id = Device::Here(data).id;
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(Device::Here(data).id, id);
    // Overwrites the stored id with four characters. An id of the wrong length must be replaced,
    // not returned.
    std::ofstream(data + "/device-id") << "half";
    EXPECT_EQ(Device::Here(data).id.size(), 32u);
}

TEST(Device, SpeaksWhatItsOwnerHasChosen) {
    const Harness::TemporaryFolder folder;
    // LC_ALL goes before LC_MESSAGES, and that before LANG; an empty one counts as not set. From
    // "sr_RS@latin" come "sr" and "RS", without the part after the @. "C.UTF-8" names no language
    // but still hides the en_GB in LANG.
    const struct {
        const char *all, *messages, *lang, *language, *country;
    } cases[] = {{"de_AT.UTF-8", "fr_FR", "en_GB", "de", "AT"},
                 {"", "sr_RS@latin", "en_GB", "sr", "RS"},
                 {"", "", "eo", "eo", ""},
                 {"C.UTF-8", "", "en_GB", "", ""},
                 {"", "", "", "", ""}};
    for (const auto& one : cases) {
        const Variable all("LC_ALL", one.all), messages("LC_MESSAGES", one.messages), lang("LANG", one.lang);
        const Device device = Device::Here(folder.Path());
        EXPECT_EQ(device.language, one.language);
        EXPECT_EQ(device.country, one.country);
    }
}

TEST(Folders, AreTheUsersOwnOrGiven) {
    const Variable home("HOME", "/home/anna");
    for (const auto& [data, found] :
         {std::pair{"/data", "/data/yard"}, std::pair{"no/absolute/path", "/home/anna/.local/share/yard"}}) {
        // A relative path is ignored, and the folder below HOME is used instead.
        const Variable variable("XDG_DATA_HOME", data);
        EXPECT_EQ(Folders::UsersData("yard"), found);
    }
    // Leaving out the data folder is allowed; only asking for it throws.
    const Folders none(std::nullopt, "/content/");
    EXPECT_EQ(none.Content(), "/content");
    EXPECT_THROW(none.Data(), InvalidOperation);
    // Paths are normalized: the ".." removes "yard", and the slash at the end goes too.
    const Folders given("/yard/../profile/", std::nullopt);
    EXPECT_EQ(given.Data(), "/profile");
    EXPECT_EQ(given.Cache(), "/profile/Cache");
    EXPECT_TRUE(std::filesystem::exists(given.Content() + "/scenes"));
}

TEST(Text, ChangesItsCaseByAsciiAlone) {
    EXPECT_EQ(LowerAscii("ITEM_Größe"), "item_größe");
    EXPECT_TRUE(EqualIgnoringCase("Configuration/AppConfig", "configuration/appconfig"));
    // Counts characters, not bytes: these 7 characters take 11 bytes in UTF-8.
    EXPECT_EQ(CharacterCount("Größe €"), 7u);
    EXPECT_EQ(FirstCharacter("€5"), "€");
    // The empty piece between the two commas counts.
    EXPECT_EQ(Split("a,,b", ',').size(), 3u);
}

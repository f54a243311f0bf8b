/*
 * Checks that screenshots requested together are finished one by one in separate frames, and that
 * a failure does not hold up those behind it. The callbacks note a name and a frame number, and
 * the test steps until all three have reported. The last picture is then decoded from disk to
 * compare its width.
 */
#include "data/device/ScreenCaptureManager.h"
#include "data/files/Directory.h"
#include "engine/drawing/Screen.h"
#include "tests/data/DataGame.h"

#include <SDL2/SDL_image.h>

using namespace Corvane;

namespace {

using ScreenCaptures = DataGame;

TEST_F(ScreenCaptures, AreTakenOneAfterTheOtherWhateverFails) {
    auto& captures = Acquire<ScreenCaptureManager>();
    game->GetScreen().Resize(32, 16);
    // A folder with something in it takes the place of the second file, so that file cannot be
    // written.
    Directory::CreateDirectory(ScreenCaptureManager::GetFilePath("second").AppendRelativePath("in the way"));

    std::vector<std::string> told;
    std::vector<std::uint32_t> frames;
    const auto tell = [&](const std::string& what) {
        told.push_back(what);
        frames.push_back(game->GetClock().FrameNumber());
    };
    for (const char* name : {"first", "second", "third"})
        captures.CaptureScreenshot(
            name, [&](const SystemPath& path) { tell(path.GetFilename()); }, [&] { tell("failed"); });
    StepUntil([&] { return told.size() == 3; });
    EXPECT_EQ(told, (std::vector<std::string>{"first.png", "failed", "third.png"}));
    EXPECT_LT(frames[0], frames[1]);
    EXPECT_LT(frames[1], frames[2]);

    SDL_Surface* picture = IMG_Load(ScreenCaptureManager::GetFilePath("third").GetAsString().c_str());
    ASSERT_NE(picture, nullptr);
    EXPECT_EQ(picture->w, 32);
    SDL_FreeSurface(picture);

    // A name that is empty or holds a separator throws at once, before any file is touched.
    for (const char* name : {"", "../third", "a\\b"})
        EXPECT_THROW(captures.CaptureScreenshot(name, [](const SystemPath&) {}), Engine::ArgumentError);
}

}  // namespace

/*
 * Plays small generated clips and checks the picture shown, the events raised and the reasons
 * given when a file is refused. Write makes a clip, Play starts it on a new object and collects
 * its events in one string, and Shows looks at two pixels of the current picture. Tests that play
 * several clips clear the string before each, because it only ever grows.
 */
#include "engine/canvas/RawImage.h"
#include "engine/video/VideoPlayer.h"
#include "tests/engine/SteppedGame.h"
#include "tests/harness/TemporaryFolder.h"
#include "tests/harness/TestVideo.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

using namespace Engine;

namespace {

class VideoTest : public SteppedGame {
protected:
    static constexpr Colour8 Red{200, 0, 0}, Blue{0, 0, 200};

    // Half a second of each colour; the lowest rows are white.
    std::string Write(const std::string& name, std::vector<Colour8> colours = {Red, Blue}) {
        std::vector<Picture> pictures;
        for (const Colour8 colour : colours) {
            Picture picture(64, 48, colour);
            // Fills rows 0 to 15 of 48. Shows looks at row 4 for the white and at row 40 for the
            // colour, so a picture that is upside down fails.
            std::fill_n(picture.pixels.begin(), 64 * 16, Colour8(255, 255, 255));
            // Five pictures last half a second, so the default clip of two colours takes one
            // second.
            pictures.insert(pictures.end(), 5, picture);
        }
        const std::string path = (folder.Path() / name).string();
        Harness::WriteVideo(path, pictures);
        return path;
    }
    // The listeners are added before the file is set, so that none of its events can be missed.
    // One step passes between setting the file and playing it.
    VideoPlayer& Play(const std::string& path, bool isLooped = false) {
        auto& player = CreateRectObject("Video").Add<VideoPlayer>();
        player.Prepared.Add([this](VideoPlayer&) { heard += "prepared "; });
        player.EndReached.Add([this](VideoPlayer&) { heard += "end "; });
        player.Failed.Add([this](VideoPlayer&, const std::string& reason) { heard += reason; });
        player.SetLooped(isLooped);
        player.SetFile(path);
        Step();
        player.Play();
        return player;
    }
    // Compression shifts colours a little, so each channel may be off by up to 11. Red and Blue
    // differ by 200 in two channels and cannot be confused.
    static bool IsNear(Colour8 a, Colour8 b) {
        return std::abs(a.r - b.r) < 12 && std::abs(a.g - b.g) < 12 && std::abs(a.b - b.b) < 12;
    }
    static bool Shows(const VideoPlayer& player, Colour8 colour) {
        // Needs a texture: a test has to be sure that the player has one before it asks.
        const Picture& picture = player.GetTexture()->GetPicture();
        return IsNear(picture.At(32, 40), colour) && IsNear(picture.At(32, 4), {255, 255, 255});
    }

    Harness::TemporaryFolder folder;
    std::string heard;
};

}  // namespace

TEST_F(VideoTest, AVideoPlaysInTheGamesTime) {
    for (const char* name : {"clip.mp4", "clip.webm"}) {
        SCOPED_TRACE(name);
        heard.clear();
        const VideoPlayer& player = Play(Write(name));
        // The image sits on the same object as the player and is never given a texture here; the
        // player must hand over its own.
        const auto& image = player.GetSceneObject().Add<RawImage>();
        // The clip changes colour at 0.5 s and ends at 1.0 s. The checks come at about 0.4, 0.7
        // and 1.1 s, well away from both, and the last picture must stay after the end.
        Run(0.4);
        ASSERT_TRUE(player.GetTexture());
        EXPECT_EQ(image.MainTexture(), player.GetTexture());
        EXPECT_TRUE(Shows(player, Red));
        Run(0.3);
        EXPECT_TRUE(Shows(player, Blue));
        EXPECT_EQ(heard, "prepared ");
        Run(0.4);
        EXPECT_EQ(heard, "prepared end ");
        EXPECT_FALSE(player.IsPlaying());
        EXPECT_TRUE(Shows(player, Blue));
    }
}

TEST_F(VideoTest, ALoopedVideoBeginsAnew) {
    VideoPlayer& player = Play(Write("clip.webm"), true);
    // 1.3 s is 0.3 s into the second round, thus red, and 1.8 s is blue again. By 2.3 s the end
    // was reached twice, at 1.0 and 2.0 s, while the file was prepared only once.
    Run(1.3);
    EXPECT_TRUE(Shows(player, Red));
    Run(0.5);
    EXPECT_TRUE(Shows(player, Blue));
    Run(0.5);
    EXPECT_EQ(heard, "prepared end end ");
    // Switching the object off stops the video, and switching it on resumes it without another
    // call of Play.
    player.GetSceneObject().SetActive(false);
    EXPECT_FALSE(player.IsPlaying());
    player.GetSceneObject().SetActive(true);
    EXPECT_TRUE(player.IsPlaying());
}

// Files come from servers.
TEST_F(VideoTest, OnlyDecentVideosArePlayed) {
    const auto write = [&](const char* name, const std::string& text) {
        std::ofstream(folder.Path() / name, std::ios::binary) << text;
        return (folder.Path() / name).string();
    };
    const std::string clip = Write("clip.mp4");
    std::ifstream stream(clip, std::ios::binary);
    const std::string bytes(std::istreambuf_iterator<char>(stream), {});
    const std::string large = write("large.mp4", bytes);
    // The file still begins with a whole, playable clip, so only its size of 300 MiB can be the
    // reason to refuse it.
    std::filesystem::resize_file(large, std::uintmax_t{300} << 20);  // takes no space

    const std::string wide = (folder.Path() / "wide.mp4").string();
    Harness::WriteVideo(wide, {Picture(4096, 1026, Red)});

    // The two lists name a clip that exists and plays, so they fail only if the player does not
    // follow them. The half file may fail on reading or on opening, hence the shorter reason. The
    // AVI clip is a real video in another container, and a web address is treated as a file that
    // is not there.
    const struct {
        std::string path, reason;
    } cases[] = {
        {(folder.Path() / "missing.mp4").string(), "cannot be read"},
        {write("text.mp4", "not a video"), "cannot be opened"},
        {write("list.mp4", "#EXTM3U\n#EXTINF:1\n" + clip + "\n"), "cannot be opened"},
        {write("files.mp4", "ffconcat version 1.0\nfile " + clip + "\n"), "cannot be opened"},
        {large, "too large"},
        {wide, "4096 x 1026"},
        {write("half.mp4", bytes.substr(0, bytes.size() / 2)), "cannot be"},
        {Write("clip.avi"), "cannot be opened"},
        {"https://yard.example/clip.mp4", "cannot be read"},
    };
    for (const auto& one : cases) {
        heard.clear();
        const VideoPlayer& player = Play(one.path);
        Run(0.1);
        EXPECT_NE(heard.find(one.reason), std::string::npos) << one.path << ": " << heard;
        EXPECT_FALSE(player.IsPlaying());
        EXPECT_FALSE(player.GetTexture());
    }
}

/*
 * Checks the helpers that turn the state of the device into links, sizes and facts. The helpers
 * are called without an engine as argument, so each test that needs a certain state sets it on the
 * running game first: the link opener, the screen, the battery or a configuration file.
 */
#include "data/device/ApplicationHelper.h"
#include "data/device/DeviceHelper.h"
#include "data/device/EmailHelper.h"
#include "data/device/FilenameHelper.h"
#include "data/device/ScreenSizeHelper.h"
#include "engine/drawing/Screen.h"
#include "engine/system/Device.h"
#include "engine/system/Links.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

using Device = DataGame;

TEST_F(Device, MailsGoToOneAddressAndNowhereElse) {
    std::string opened;
    // Replaces the opener, so that no mail program starts and the finished address can be
    // compared.
    game->GetLinks().SetOpener([&](const std::string& address) {
        opened = address;
        return true;
    });
    // Spaces around the address are cut off. In the text, "&" becomes %26 and "?" becomes %3F, so
    // it cannot add a field such as bcc. Letters outside ASCII are escaped by UTF-8 byte: "ß"
    // gives %C3%9F.
    EXPECT_TRUE(EmailHelper::SendEmail("  rita@yard.example ", "1 + 1", "Größe?\n&bcc=x"));
    EXPECT_EQ(opened, "mailto:rita@yard.example?subject=1%20%2B%201&body=Gr%C3%B6%C3%9Fe%3F%0A%26bcc%3Dx");
    // The question mark is escaped too, so the rest stays part of the one address.
    EXPECT_TRUE(EmailHelper::SendEmail("rita@yard.example?bcc=all@yard.example", "", ""));
    EXPECT_EQ(opened, "mailto:rita@yard.example%3Fbcc%3Dall@yard.example?subject=&body=");
    opened.clear();
    for (const char* address : {"", " ", "rita", "@yard.example", "rita@", "rita@yard."})
        EXPECT_FALSE(EmailHelper::SendEmail(address, "", "")) << address;
    EXPECT_EQ(opened, "");
    EXPECT_EQ(FilenameHelper::GetFileUrl(SystemPath("/My yard/a+b")), "file:///My%20yard/a%2Bb");
}

TEST_F(Device, TheScreenHasASizeInInches) {
    using Ratio = ScreenSizeHelper::AspectRatio;
    Engine::Screen& screen = game->GetScreen();
    // The last case is 9:16. A ratio counts only with the width as the longer side, so the upright
    // screen is unlisted.
    const struct {
        int width, height;
        Ratio ratio;
    } cases[] = {{1024, 768, Ratio::FourByThree},
                 {1920, 1080, Ratio::SixteenByNine},
                 {1280, 800, Ratio::SixteenByTen},
                 {540, 960, Ratio::Unlisted}};
    for (const auto& one : cases) {
        screen.Resize(one.width, one.height);
        EXPECT_EQ(ScreenSizeHelper::CurrentAspectRatio(), one.ratio);
    }
    // The diagonal of 300 by 400 is 500 pixels, which makes 5 inches at 100 dpi: not yet a tablet.
    screen.Resize(300, 400);
    // Without a density, one helper falls back to 5.5 inches, while the other answers 0.
    screen.SetDpi(0.0f);
    EXPECT_FLOAT_EQ(ScreenSizeHelper::PhysicalScreenSizeInInches(), 5.5f);
    EXPECT_EQ(DeviceHelper::PhysicalScreenSize(), 0.0f);
    screen.SetDpi(100.0f);
    EXPECT_FLOAT_EQ(ScreenSizeHelper::ConvertPixelsToInches(50.0f), 0.5f);
    EXPECT_FLOAT_EQ(ScreenSizeHelper::ConvertInchesToPixels({0.5f, 1.0f}).y, 100.0f);
    EXPECT_FALSE(DeviceHelper::IsTablet());
    // 390 by 520 has a diagonal of 650 pixels.
    screen.Resize(390, 520);
    EXPECT_TRUE(DeviceHelper::IsTablet()) << "6.5 inches";
}

TEST_F(Device, TellsItsFactsInTheirOrder) {
    game->GetDevice().battery = Engine::Device::Battery::Charging;
    // This map keeps its order, so facts can be compared by position.
    const Engine::Value::Map facts = DeviceHelper::Data();
    ASSERT_EQ(facts.size(), 10u);
    EXPECT_EQ(facts[0], (std::pair<std::string, Engine::Value>("Platform", "Android")));
    EXPECT_EQ(facts[2], (std::pair<std::string, Engine::Value>("BatteryStatus", "Charging")));
    EXPECT_EQ(facts[6], (std::pair<std::string, Engine::Value>("ScreenWidth", 540)));
}

TEST_F(Device, ABuildWithoutFactsSaysSoUntilItHasThem) {
    EXPECT_THROW(ApplicationHelper::CurrentBranch(), Engine::InvalidOperation);
    // Write makes the resources look again, so the file is found although the question before it
    // failed.
    Write("configuration/appconfig.json", R"({"type": "ApplicationConfiguration", "branch": "spring"})");
    EXPECT_EQ(ApplicationHelper::CurrentBranch(), "spring");
    EXPECT_THROW(ApplicationHelper::BuildNumber(), Engine::NotImplemented);
}

}  // namespace

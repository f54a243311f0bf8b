/*
 * Checks small helpers against worked examples: text, rounding, layer masks, colour blending,
 * stored colours, lists and child objects. The first three tests call the helpers directly and
 * share no state. The last one needs a running game, because it creates objects and looks at them
 * again after a step.
 */
#include "engine/base/Error.h"
#include "engine/objects/Objects.h"
#include "tests/harness/TestGame.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/tools/PrefsHelper.h"
#include "yard/tools/TextureFormatHelper.h"

#include <gtest/gtest.h>

using Engine::Colour;
using Engine::Vector3;
using Tools = Game::ExtensionMethods;

TEST(Tools, SmallThingsComeOutRight) {
    EXPECT_EQ(Tools::FirstUpper("étagère"), "Étagère");
    EXPECT_THROW(Tools::FirstUpper(""), Engine::ArgumentError);
    // The results fit steps of 90 with halves going to the even step: 45, 135 and 225 are 0.5, 1.5
    // and 2.5 steps, which become 0, 2 and 2.
    EXPECT_EQ(Tools::RoundTo({45, 135, 225}), Vector3(0, 180, 180));
    EXPECT_THROW(Tools::RoundTo({}, 0.0f), Engine::ArgumentError);
    // Of several layers in a mask the highest counts, here 5 rather than 3. An empty mask gives
    // -1.
    EXPECT_EQ(Tools::ToLayer({(1u << 3) | (1u << 5)}), 5);
    EXPECT_EQ(Tools::ToLayer({0}), -1);
}

TEST(Tools, ColoursBlendByTheirMode) {
    const Colour base{0.8f, 0.4f, 0.4f, 0.5f}, blue{0.0f, 0.0f, 1.0f, 1.0f};
    struct Case {
        Game::ColorMode mode;
        Colour result;
    };
    // The last three cases work in hue, saturation and value. The base is 0°, 0.5, 0.8 and blue is
    // 240°, 1, 1, so taking over the saturation gives 0.8, 0, 0. Add does not clamp: 0.4 + 1 stays
    // 1.4. The alpha is the base's.
    for (const Case& one : {Case{Game::ColorMode::Replace, {0.0f, 0.0f, 1.0f, 0.5f}},
                            Case{Game::ColorMode::Add, {0.8f, 0.4f, 1.4f, 0.5f}},
                            Case{Game::ColorMode::Multiply, {0.0f, 0.0f, 0.4f, 0.5f}},
                            Case{Game::ColorMode::Hue, {0.4f, 0.4f, 0.8f, 0.5f}},
                            Case{Game::ColorMode::Saturation, {0.8f, 0.0f, 0.0f, 0.5f}},
                            Case{Game::ColorMode::Lightness, {1.0f, 0.5f, 0.5f, 0.5f}}}) {
        const Colour result = Tools::ProcessColor(base, blue, one.mode);
        EXPECT_NEAR(result.r, one.result.r, 1e-5f) << Engine::NameOf(one.mode);
        EXPECT_NEAR(result.g, one.result.g, 1e-5f) << Engine::NameOf(one.mode);
        EXPECT_NEAR(result.b, one.result.b, 1e-5f) << Engine::NameOf(one.mode);
        EXPECT_EQ(result.a, 0.5f);
    }
}

TEST(Tools, AStoredColourReadsExactly) {
    const Colour colour{1.0f, 0.5f, 0.1f, 1.0f};
    EXPECT_EQ(Game::PrefsHelper::EncodeColor(colour), "1,0.5,0.1,1");
    EXPECT_EQ(Game::PrefsHelper::DecodeColor("1,0.5,0.1,1"), colour);
    // Three parts instead of four are not filled up; the whole colour becomes zero.
    EXPECT_EQ(Game::PrefsHelper::DecodeColor("1,0.5,0.1"), (Colour{0, 0, 0, 0}));
    EXPECT_EQ(Game::TextureFormatHelper::GetBitsPerPixel(4), 32);
    EXPECT_EQ(Game::TextureFormatHelper::GetBitsPerPixel(71), 4);
    EXPECT_EQ(Game::TextureFormatHelper::GetBitsPerPixel(72), 0);
}

TEST(Tools, ListsAndChildren) {
    Harness::TestGame game;
    game.Step();
    EXPECT_EQ(Tools::Random(std::vector<int>()), 0);
    // This holds on every run only if the 1 leaves just the first element to choose from.
    EXPECT_EQ(Tools::Random(std::vector{7, 8, 9}, 1), 7);
    std::vector<int> cards{1, 2, 3, 4, 5, 6, 7, 8};
    Tools::Shuffle(cards);
    // A fair shuffle of eight elements keeps their order once in 40320 times. Sorting then shows
    // that none was lost or doubled.
    EXPECT_NE(cards, (std::vector{1, 2, 3, 4, 5, 6, 7, 8}));
    std::ranges::sort(cards);
    EXPECT_EQ(cards, (std::vector{1, 2, 3, 4, 5, 6, 7, 8}));

    Engine::SceneObject& parent = Engine::CreateObject("Shelf");
    Engine::SceneObject& kept = Engine::CreateObject("Kept", &parent);
    Engine::CreateObject("Gone", &parent);
    // A null list of exceptions destroys nothing, while leaving the argument out destroys every
    // child.
    Tools::DestroyChildren(parent.GetTransform(), nullptr);
    game.Step();
    EXPECT_EQ(parent.Children().size(), 2u);
    const std::vector<Engine::SceneObject*> exceptions{&kept};
    Tools::DestroyChildren(parent.GetTransform(), &exceptions);
    game.Step();
    EXPECT_EQ(parent.Children(), exceptions);
    Tools::DestroyChildren(parent.GetTransform());
    game.Step();
    EXPECT_TRUE(parent.Children().empty());
}

/*
 * Checks the text helpers with fixed inputs and expected results, without a game or a clock. No
 * test depends on another. Besides ordinary values they cover the edges: empty input, absent
 * parts, wrong types and indices out of range.
 */
#include "core/text/AnimationTypewrite.h"
#include "core/text/AssetNameHelper.h"
#include "core/text/Base64String.h"
#include "core/text/BitField.h"
#include "core/text/DictionaryExtensions.h"
#include "core/text/ObjectExtensions.h"
#include "core/text/StringExtensions.h"
#include "core/text/UriExtensions.h"
#include "engine/base/Error.h"

#include <gtest/gtest.h>

#include <map>

using namespace Corvane;

TEST(TypewriterTest, RevealsOneCharacterAtATime) {
    // The characters take one, two and three bytes in UTF-8, so a cut by bytes would show. An
    // Update of 0.15 s is longer than the delay of 0.1 s, yet it reveals at most one character,
    // and the first reveals none.
    AnimationTypewrite typewriter("aé€", 0.1f);
    typewriter.Restart();
    std::vector<std::string> seen;
    for (int step = 0; step < 5; ++step) {
        typewriter.Update(0.15f);
        seen.push_back(typewriter.Text());
    }
    EXPECT_EQ(seen, (std::vector<std::string>{"", "a", "aé", "aé€", "aé€"}));
    EXPECT_TRUE(typewriter.Complete());
    typewriter.Rewind();
    EXPECT_EQ(typewriter.Text(), "");
    EXPECT_TRUE(AnimationTypewrite("at once", -1.0f).Complete());
}

TEST(BitFieldTest, KeepsEachBit) {
    EXPECT_EQ(BitField::FromInt(5).ToInt(), 5);
    EXPECT_EQ(BitField::FromInt(-2).ToInt(), -2);
    BitField nine(9);
    nine.Set(8, true);
    nine.Set(1, true);
    nine.Set(1, false);
    // Nine bits are written as two full bytes, highest bit first: bit 8 is the eighth digit from
    // the left and is worth 256. The range check still goes by the nine, so index 9 throws.
    EXPECT_EQ(nine.ToString(), "0000000100000000");
    EXPECT_EQ(nine.ToInt(), 256);
    EXPECT_EQ(BitField(0).ToString(), "");
    EXPECT_NE(BitField(8), BitField(16));
    EXPECT_THROW(nine.Get(9), Engine::OutOfRange);
    EXPECT_THROW(nine.Set(-1, true), Engine::OutOfRange);
    EXPECT_THROW(BitField(40).ToInt(), Engine::InvalidOperation);
}

TEST(Base64Test, GoesThereAndBack) {
    // The last row gives its length because it contains a zero byte. FF 00 3E splits into 63, 48,
    // 0 and 62, which brings both / and + into the result.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {std::string("\xFF\0>", 3), "/wA+"}};
    for (const auto& [plain, encoded] : cases) {
        const std::vector<std::uint8_t> bytes(plain.begin(), plain.end());
        EXPECT_EQ(Base64String::FromBytes(bytes).ToString(), encoded);
        EXPECT_EQ(Base64String::FromString(encoded).ToBytes(), bytes);
    }
    // In turn: wrong length, foreign character, no padding, padding in the middle, data after the
    // padding, and line breaks that keep the length a multiple of four.
    for (const char* broken : {"Zg=", "Z*==", "Zg", "A=H6", "Zg==Zg==", "Zm9v\n\n\n\n"})
        EXPECT_THROW(Base64String::FromString(broken).ToBytes(), Engine::ArgumentError) << broken;
}

TEST(UriTest, KnowsWhatCanBeRead) {
    for (const char* uri : {"yard://open", "yard://?a=my car", "yard:///car/1", "mailto:office@yard"})
        EXPECT_TRUE(UriExtensions::IsAbsolute(uri)) << uri;
    for (const char* uri : {"", "yard", "://open", "yard://[open"})
        EXPECT_FALSE(UriExtensions::IsAbsolute(uri)) << uri;
}

TEST(UriTest, ReadsAndExtendsTheQuery) {
    // Asking for b must not find the end of ab, c is present but empty, which differs from absent,
    // and d stands behind the # and so belongs to the fragment.
    const std::string uri = "yard://open?a=1&ab=2&c=#there?d=3";
    const std::pair<const char*, std::optional<std::string>> cases[] = {
        {"a", "1"}, {"ab", "2"}, {"c", ""}, {"b", std::nullopt}, {"d", std::nullopt}};
    for (const auto& [name, value] : cases)
        EXPECT_EQ(UriExtensions::GetQuery(uri, name), value) << name;
    EXPECT_EQ(UriExtensions::GetQuery("yard://open", "a"), std::nullopt);

    // The query goes in before the fragment, with ? ahead of the first part and & ahead of the
    // next. An open ? at the end is not doubled.
    std::string built = "yard://open#there";
    UriBuilderExtensions::AppendQuery(built, "a=1");
    UriBuilderExtensions::AppendQuery(built, "b", "2");
    EXPECT_EQ(built, "yard://open?a=1&b=2#there");
    built = "yard://open?";
    UriBuilderExtensions::AppendQuery(built, "a=1");
    EXPECT_EQ(built, "yard://open?a=1");
}

TEST(AssetNameTest, MatchesByParts) {
    using Rule = AssetNameHelper::CompareRule;
    // Names are split at underscores and compared without regard to case. A part is used up by its
    // match, so big, big fails on a name with one Big. The single part Big cannot end with red,
    // big.
    struct {
        const char* name;
        Rule rule;
        std::vector<std::string> components;
        bool matches;
    } const cases[] = {
        {"Car_Red_Big", Rule::AnyOrder, {"big", "CAR"}, true},
        {"Car_Red_Big", Rule::AnyOrder, {"big", "big"}, false},
        {"Car_Red_Big", Rule::MustMatchOrder, {"red", "big"}, true},
        {"Car_Red_Big", Rule::MustMatchOrder, {"car", "big"}, false},
        {"a_b_a", Rule::MustMatchOrder, {"a", "b"}, false},
        {"Car_Red_Big", Rule::MustMatchOrderFromStart, {"car", "red"}, true},
        {"Car_Red_Big", Rule::MustNotMatchOrderFromStart, {"red"}, true},
        {"Car_Red_Big", Rule::EndsWith, {"red", "big"}, true},
        {"Car_Red_Big", Rule::EndsWith, {"blue", "big"}, false},
        {"Big", Rule::MustNotEndWith, {"red", "big"}, true},
    };
    for (const auto& [name, rule, components, matches] : cases)
        EXPECT_EQ(AssetNameHelper::CompareAssetName(name, rule, components), matches)
            << name << " " << Engine::NameOf(rule) << " " << components.front();
    EXPECT_THROW(AssetNameHelper::CompareAssetName("Car", Rule::EndsWith, {}), Engine::ArgumentError);
    EXPECT_EQ(AssetNameHelper::SubstituteAssetName("Car_Red_Big_red_Big", "red_big", "blue"),
              "Car_blue_blue");
}

TEST(TextTest, PutsValuesForPeople) {
    EXPECT_EQ(StringExtensions::ConvertCamelCaseToHumanReadable("maxLevelCount"), "Max Level Count");
    EXPECT_EQ(StringExtensions::ConvertCamelCaseToHumanReadable(""), "");
    EXPECT_EQ(DictionaryExtensions::ToLogString(std::map<std::string, int>{}), "{}");
    EXPECT_EQ(DictionaryExtensions::ToLogString(std::map<std::string, int>{{"level", 3}, {"world", 1}}),
              "{{level, 3}, {world, 1}}");
    EXPECT_TRUE(ObjectExtensions::IsNumber(3.5));
    EXPECT_FALSE(ObjectExtensions::IsNumber("3"));
    EXPECT_FALSE(ObjectExtensions::IsNumber({}));
}

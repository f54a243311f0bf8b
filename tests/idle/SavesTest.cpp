/*
 * Checks the save data from three sides: reading single values by their kind, exporting a save as
 * text, and keeping a catalogue of known keys. The decoder reverses the export step by step, from
 * Base64 lines over changed bytes to compressed JSON, so the two have to change together. The
 * catalogue tests expand key patterns, then learn keys from values and recover them from the
 * store. A game runs in those tests that need its store or its record of faults.
 */
#include "core/text/Base64String.h"
#include "engine/base/Text.h"
#include "engine/content/JsonFields.h"
#include "engine/objects/Objects.h"
#include "engine/system/Store.h"
#include "idle/saves/TemplateSaveGameManager.h"
#include "idle/saves/TemplateSaveGameManagerData.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <zlib.h>

using Template::SavedGame;
using Template::TemplateSaveGameManager;
using Catalogue = Template::TemplateSaveGameManagerData;

namespace {

// Decodes an exported save, as support would.
std::string Decoded(const std::string& exported) {
    std::string text;
    // Lines of dashes frame the data and are skipped. The checks are EXPECT because ASSERT cannot
    // be used in a function that returns a value.
    for (const std::string_view line : Engine::Split(exported, '\n')) {
        EXPECT_LE(line.size(), 60u);
        if (!line.starts_with("---"))
            text += line;
    }
    auto bytes = Corvane::Base64String::FromString(text).ToBytes();
    for (auto& byte : bytes)
        byte = static_cast<std::uint8_t>((byte - 89) * 23);
    z_stream stream{};
    // 15 is the largest window, and the added 16 makes zlib expect a gzip header.
    inflateInit2(&stream, 15 + 16);
    stream.next_in = bytes.data();
    stream.avail_in = static_cast<uInt>(bytes.size());
    // inflate is called once, so the whole text has to fit in here. A longer one would not reach
    // the end of the stream and would fail the check below.
    std::string json(4096, '\0');
    stream.next_out = reinterpret_cast<Bytef*>(json.data());
    stream.avail_out = static_cast<uInt>(json.size());
    EXPECT_EQ(inflate(&stream, Z_FINISH), Z_STREAM_END);
    json.resize(stream.total_out);
    inflateEnd(&stream);
    return json;
}

}  // namespace

TEST(Saves, ValuesAreReadByTheirKind) {
    Harness::TestGame game;
    const SavedGame save(R"({"level": 7, "big": 5000000000, "rate": 1.5, "name": "7", "none": null})",
                         "Mine");
    EXPECT_EQ(save.Get("level", 0), 7);
    // A value of another kind is not converted: a whole number read as a fraction gives the
    // default, and so does the text "7" read as a number.
    EXPECT_EQ(save.Get("level", 0.5f), 0.5f);
    EXPECT_EQ(save.Get("rate", 0.0f), 1.5f);
    EXPECT_EQ(save.Get("name", 3), 3);
    EXPECT_EQ(save.Get("name", std::string("")), "7");
    EXPECT_EQ(save.Get("none", 4), 4);
    EXPECT_EQ(save.Get("missing", 5), 5);
    // Five billion does not fit in an int. That throws, where a value of the wrong kind only gives
    // the default.
    EXPECT_THROW(save.Get("big", 0), Engine::OutOfRange);
    EXPECT_EQ(SavedGame(save.Contents(), "Copy").Database(), save.Database());

    EXPECT_TRUE(SavedGame("no JSON", "Broken").Database().empty());
    EXPECT_EQ(game.TakeFaults().size(), 1u);
}

TEST(Saves, AnExportCanBeReadBySupport) {
    Harness::TestGame game;
    const std::string text = TemplateSaveGameManager::Export({{"level", 7}, {"name", "Škoda"}}, "Help");
    const Engine::Json json = Engine::Json::parse(Decoded(text));
    EXPECT_EQ(json["c"], "Help");
    EXPECT_EQ(json["d"]["level"], 7);
    EXPECT_EQ(json["d"]["name"], "Škoda");

    // Contents that cannot be parsed must not stop the report of a crash, so their raw text ends
    // the comment.
    game.Runtime().GetStore().SetString(TemplateSaveGameManager::ContentsKey, "{broken");
    const auto crash = std::make_exception_ptr(std::runtime_error("The crane fell"));
    const std::string comment = Engine::Json::parse(Decoded(TemplateSaveGameManager::Export(crash)))["c"];
    EXPECT_TRUE(comment.find("The crane fell") != std::string::npos);
    EXPECT_TRUE(comment.ends_with("\nContents:\n{broken")) << comment;
}

TEST(SaveCatalogue, PatternsStandForTheirKeys) {
    struct Case {
        const char* pattern;
        std::vector<std::string> keys;
    };
    // Ranges and lists are combined with each other, and the quoted "00" sets the width, so 9
    // becomes 09. A backward range, brackets without a range and an unclosed brace give no key,
    // while plain text stands for itself.
    const std::vector<Case> cases{
        {"Slot_[1-3]_{a,b}", {"Slot_1_a", "Slot_1_b", "Slot_2_a", "Slot_2_b", "Slot_3_a", "Slot_3_b"}},
        {"Level_[\"00\"9-10]", {"Level_09", "Level_10"}},
        {"Level_[3-1]", {}},
        {"a-b[3]", {}},
        {"Reward_{day", {}},
        {"Balance", {"Balance"}},
    };
    for (const Case& one : cases) {
        Catalogue::Types expanded;
        Catalogue::ExpandKey(one.pattern, Catalogue::ValueType::Int, expanded);
        std::vector<std::string> keys;
        for (const auto& [key, _] : expanded)
            keys.push_back(key);
        EXPECT_EQ(keys, one.keys) << one.pattern;
    }
    // The first pattern stands for 2147483648 keys, and the two ranges of 1000 multiply to a
    // million.
    for (const char* pattern : {"All_[0-2147483647]", "Both_[1-1000]_[1-1000]"}) {
        Catalogue::Types expanded;
        EXPECT_THROW(Catalogue::ExpandKey(pattern, Catalogue::ValueType::Int, expanded), Engine::OutOfRange)
            << pattern;
    }
}

TEST(SaveCatalogue, LearnsKeysAndGivesTheirValuesBack) {
    Harness::TestGame game;
    const auto catalogue = Engine::CreateAsset<Catalogue>();
    catalogue->ignore = false;
    catalogue->Include("Level_1", 3);
    catalogue->Include("Level_2", 3);
    // The pattern also covers Level_2, which still appears only once among the expanded keys.
    catalogue->ReplaceKey("Level_1", "Level_[1-4]");
    catalogue->Expand();
    EXPECT_EQ(catalogue->Keys(), (std::vector<std::string>{"Level_1", "Level_2", "Level_3", "Level_4"}));
    EXPECT_EQ(catalogue->ExpandableKeys(), std::vector<std::string>{"Level_[1-4]"});

    Engine::Value value;
    // A known key is not enough: there is nothing to recover until the store has a value for it.
    EXPECT_FALSE(catalogue->Recover("Level_3", value));
    game.Runtime().GetStore().SetInt("Level_3", 12);
    EXPECT_TRUE(catalogue->Recover("Level_3", value));
    EXPECT_EQ(value, Engine::Value(12));

    // From here on a new key makes the catalogue invalid. The two calls for Balance, first with a
    // fraction and then with a whole number, leave two faults.
    catalogue->complete = true;
    catalogue->Include("Balance", 1.5);
    EXPECT_FALSE(catalogue->Valid());
    catalogue->Include("Balance", 1);
    EXPECT_EQ(game.TakeFaults().size(), 2u);
    EXPECT_THROW(catalogue->Include("Level_[1-4]", 1), Engine::ArgumentError);
}

/*
 * Checks how text nodes put the texts of other nodes in place of names in braces. Each test writes
 * texts.json, starts the game and formats nodes loaded from it, without a panel.
 */
#include "engine/content/Resources.h"
#include "tests/harness/FaultsLog.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeNumberText.h"

using namespace Corvane;

namespace {

class TextsTest : public PanelGame {
protected:
    // Formats the node's own text, so prefix, suffix and substitutions are applied.
    std::string Shown(const std::string& name) {
        const auto node = game->GetResources().Load<UiDataStorageNodeRawText>("texts#" + name);
        return node->Format(node->AssignedText());
    }
};

}  // namespace

TEST_F(TextsTest, StandInsideOneAnother) {
    Write("texts.json", R"({"type": "UiDataStorageAsset", "nodes": {
        "price": {"type": "UiDataStorageNodeNumberText", "number": 12345, "displayShortText": true, "prefix": "$"},
        "offer": {"type": "UiDataStorageNodeRawText", "text": "{price} {nobody} {", "suffix": "!",
                  "substitutionList": ["#price"]},
        "plain": {"type": "UiDataStorageNodeRawText", "text": "{price}", "suffix": "!", "bypassFormatting": true,
                  "substitutionTextList": ["#price"]},
        "circle": {"type": "UiDataStorageNodeRawText", "text": "a {circle}", "substitutionList": ["#circle"]},
        "tyres": {"type": "UiDataStorageNodeRawText", "text": "{price} a tyre"},
        "sign": {"type": "UiDataStorageNodePrefab", "substitutionList": ["#price", "#tyres"]}}})");
    Start();
    // A name that no listed node bears and a brace that is never closed stay as they are.
    EXPECT_EQ(Shown("offer"), "$12.3K {nobody} {!");
    // Bypassing the formatting leaves out the suffix too.
    EXPECT_EQ(Shown("plain"), "{price}");
    // A node that contains itself is put in once, and the inner name then stays, which keeps it
    // from going on for ever.
    EXPECT_EQ(Shown("circle"), "a a {circle}");
    const auto sign = game->GetResources().Load<UiDataStorageNodePrefab>("texts#sign");
    // "tyres" lists no nodes itself, so the price inside it comes from the list of the sign.
    EXPECT_EQ(sign->Format("{tyres}, only {price}{"), "$12.3K a tyre, only $12.3K{");
}

TEST_F(TextsTest, LeaveOutWhatHasNoText) {
    Write("texts.json", R"({"type": "UiDataStorageAsset", "nodes": {
        "price": {"type": "UiDataStorageNodeRawText", "text": "5"}, "lamp": {"type": "UiDataStorageNodeEnable"},
        "offer": {"type": "UiDataStorageNodeRawText", "text": "{lamp} {price}",
                  "substitutionList": ["#lamp", "#price"]}}})");
    Start();
    const auto faults = std::make_shared<Harness::FaultsLog>(game->GetLogger().Handler());
    // Set after the start, so that just the complaints about formatting are heard.
    game->GetLogger().SetHandler(faults);
    EXPECT_EQ(Shown("offer"), "{lamp} 5");
    // The unsuitable node is reported once, and the text is still finished around it.
    EXPECT_EQ(faults->Take(), Heard{"\"lamp\" is a UiDataStorageNodeEnable, which cannot be part of a text"});
}

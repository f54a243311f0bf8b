/*
 * Checks the variables that a remote service can tune: how their texts are read, when they report
 * a change and how long they keep a value. Texts reach them on two paths, as a JSON answer through
 * RemoteConfigs or directly through Set. The first test follows accepted values into the store and
 * through a restart, the others work on variables of a single running game. TunedGame has to wait
 * for the variables after each start before it can hand them out.
 */
#include "data/experiments/RemoteConfigs.h"
#include "engine/system/Device.h"
#include "engine/system/Store.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "tests/harness/TestGame.h"
#include "yard/game/GameIdleTemplateInitialiser.h"

#include <gtest/gtest.h>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

struct TunedGame : TestGame {
    TunedGame() { WaitForVariables(); }
    void WaitForVariables() {
        // The variables count as ready when the initialiser exists and has its metadata storage.
        // Both are made during the start, so a test that restarts the game must wait here again.
        EXPECT_TRUE(Until(5s, [&] { return Initialiser() && Initialiser()->GetMetaDataStorage(); }));
    }
    // Looked up afresh on each call, since a pointer kept from before a restart would belong to
    // the previous run.
    Game::GameIdleTemplateInitialiser* Initialiser() {
        return Engine::FindComponent<Game::GameIdleTemplateInitialiser>();
    }
    // Dereferences without a check, so it may be used only after WaitForVariables has succeeded.
    Template::IdleTemplateExperimentManager& Variables() { return *Initialiser()->ExperimentManager(); }
    void Receive(const std::string& content) { Corvane::RemoteConfigs::Instance().Receive(content); }
};

}  // namespace

TEST(ExperimentVariables, TakeWhatTheServiceSaysAndKeepItForTheNextStart) {
    TunedGame game;
    EXPECT_TRUE(game.Variables().BypassRewardedVideos->Value()) << "as this build is configured";
    EXPECT_EQ(game.Variables().AdvertInterval->Value(), 120.0);
    // All values arrive as text, and each variable reads its own: "90" becomes 90.0 and "Off"
    // becomes false. A name that no variable has is ignored.
    game.Receive(R"({"ad_interval": "90", "rvs_bypassed": "Off", "unknown": "1"})");
    EXPECT_EQ(game.Variables().AdvertInterval->Value(), 90.0);
    EXPECT_FALSE(game.Variables().BypassRewardedVideos->Value());

    game.Quit();
    game.Start();
    game.WaitForVariables();
    // No answer has arrived since this start, so the 90 comes from the store.
    EXPECT_EQ(game.Variables().AdvertInterval->Value(), 90.0);
    // A variable that the answer does not mention loses its stored value and returns to its
    // default of 120. Its key disappears too, or the next start would bring the 90 back.
    game.Receive("{}");
    EXPECT_EQ(game.Variables().AdvertInterval->Value(), 120.0);
    EXPECT_FALSE(game.Runtime().GetStore().HasKey("StoredExperimentsad_interval"));
}

TEST(ExperimentVariables, EachKindKnowsItsTexts) {
    TunedGame game;
    game.Runtime().GetDevice().language = "en";
    Template::BaseTemplateExperimentManager& variables = game.Variables();
    Template::IVariable* const toggle = variables.CreateBooleanVariable("toggle", false);
    Template::IVariable* const count = variables.CreateIntegerVariable("count", 1);
    Template::IVariable* const factor = variables.CreateDoubleVariable("factor", 1.0);
    Template::IVariable* const text = variables.CreateStringVariable("text", "a");
    Template::IVariable* const place = variables.CreateVector2Variable("place", {0.0f, 0.0f});
    struct Case {
        Template::IVariable* variable;
        const char* text;
        const char* value;  // null: it is rejected
        bool hasChanged = true;
    };
    // The order matters, because the variables keep their values from case to case. "yes" turns
    // the toggle from false to true; the "1" after it is accepted but changes nothing, so no event
    // is expected.
    for (const Case& one : {
             Case{toggle, "yes", "True"},
             Case{toggle, "1", "True", false},
             Case{toggle, "NO", "False"},
             Case{toggle, " yes", nullptr},
             Case{toggle, "maybe", nullptr},
             Case{count, " -12 ", "-12"},
             Case{count, "+7", "7"},
             Case{count, "1.5", nullptr},
             Case{count, "", nullptr},
             Case{factor, "2.5", "2.5"},
             Case{factor, "1e3", "1000"},
             Case{factor, "much", nullptr},
             Case{text, "", ""},
             Case{text, "b c", "b c"},
             Case{place, "(1.5, 2)", "(1.5, 2.0)"},
             Case{place, "1,2,3", nullptr},
         }) {
        bool hasChanged = false;
        const auto before = one.variable->StringValue();
        const auto subscription = one.variable->ValueHasChanged.Add([&] { hasChanged = true; });
        EXPECT_EQ(one.variable->Set(one.text), one.value != nullptr) << one.text;
        // A rejected text must leave the earlier value in place and not fall back to the default.
        EXPECT_EQ(one.variable->StringValue(), one.value ? one.value : before) << one.text;
        // Rejected cases leave hasChanged at its default of true, so the value has to be part of
        // the condition.
        EXPECT_EQ(hasChanged, one.value && one.hasChanged) << one.text;
        // The listener refers to a local variable of this round and must be gone before the next
        // one.
        one.variable->ValueHasChanged.Remove(subscription);
    }
    // The store keeps the text as it was received, while StringValue writes the number anew as
    // "7". The rejected "1.5" and "" that came later have not replaced it.
    EXPECT_EQ(count->StoredValueString(), "+7");
    count->Clear();
    EXPECT_EQ(count->StringValue(), "1");
    EXPECT_FALSE(count->HasStoredValue());

    // Names may have 12 characters at most; these two stand on either side of the limit. A name
    // that is already taken is refused with a different exception.
    EXPECT_NO_THROW(variables.CreateBooleanVariable("twelve_chars", false));
    EXPECT_THROW(variables.CreateBooleanVariable("thirteen_char", false), Engine::InvalidOperation);
    EXPECT_THROW(variables.CreateBooleanVariable("toggle", false), Engine::ArgumentError);
}

TEST(ExperimentVariables, APatternMatchesWholeSegments) {
    TunedGame game;
    Template::WildcardVariable& pattern = *game.Variables().BannersDisabledSegment;
    // An empty pattern matches nothing, not even an empty segment, whereas a star matches both. A
    // question mark stands for exactly one character: "tier?_*" takes "tier1_new" but not
    // "tier_new", and the two bytes of "é" in UTF-8 count as one. Case matters, and dots and
    // brackets have no special meaning.
    const struct {
        const char* pattern;
        const char* segment;
        bool isMatch;
    } cases[] = {
        {"", "", false},
        {"", "default", false},
        {"*", "", true},
        {"*", "default", true},
        {"default", "default", true},
        {"default", "defaults", false},
        {"Default", "default", false},
        {"tier?_*", "tier1_new", true},
        {"tier?_*", "tier_new", false},
        {"r?gion", "région", true},
        {"a.c", "abc", false},
        {"[ab]", "a", false},
        {"[ab]", "[ab]", true},
    };
    for (const auto& [text, segment, isMatch] : cases) {
        pattern.Set(text);
        EXPECT_EQ(pattern.Compare(segment), isMatch) << text << " and " << segment;
    }
}

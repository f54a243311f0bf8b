/*
 * Tests single nodes without a scene or a panel. Each test creates its nodes with CreateAsset,
 * writes to them directly and records what their events tell or what text they give. Most
 * expectations concern the borders: repeated or empty writes, exact units of time, states without
 * a name, and events whose handlers call back into the node. The fixture's engine supplies the
 * registered classes, and only the timer test lets its time run.
 */
#include "core/CoreClasses.h"
#include "core/managers/BaseManager.h"
#include "data/DataClasses.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"
#include "ui/UiClasses.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/nodes/ReferenceMap.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/states/UiDataStorageNodeSelectorNavigationBarBitmask.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeNumberText.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"
#include "ui/model/texts/UiDataStorageNodeTimer.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Corvane;

namespace {

// The engine is built anew for each test, so no node or handler is carried over from one test to
// the next.
class NodesTest : public testing::Test {
protected:
    Harness::BareEngine game{[](Classes& classes) {
        RegisterCoreClasses(classes);
        RegisterDataClasses(classes);
        RegisterUiClasses(classes);
    }};
};

using Told = std::vector<std::string>;

}  // namespace

TEST_F(NodesTest, ASlotTellsOfWrites) {
    const auto text = CreateAsset<UiDataStorageNodeRawText>();
    Told told;
    text->text.onAssigned.Add([&](const std::string& from, const std::string& to) {
        told.push_back("assigned " + from + ">" + to);
    });
    text->text.onChanged.Add([&](const std::string& from, const std::string& to) {
        told.push_back("changed " + from + ">" + to);
    });
    // The handler reads the slot while it is being told, which checks that the value is already
    // gone at that moment.
    text->text.onUnset.Add([&] { told.push_back(text->text.Assigned() ? "still there" : "unset"); });
    // Writing an empty text to a slot that had no value counts as a change, although both sides
    // read as empty.
    text->text.SetEmpty();
    text->text.SetValue("a");
    // An equal value is reported as assigned but not as changed.
    text->text.SetValue("a");
    text->text.Unset();
    // The second Unset finds nothing to remove and stays silent. The first one told of an
    // assignment and a change to the empty text before it reported the unset.
    text->text.Unset();
    EXPECT_EQ(told, (Told{"assigned >", "changed >", "assigned >a", "changed >a", "assigned a>a",
                          "assigned a>", "changed a>", "unset"}));

    const auto timer = CreateAsset<UiDataStorageNodeTransform>();
    int changes = 0;
    timer->rotation.onChanged.Add([&](float, float) { ++changes; });
    constexpr float NaN = std::numeric_limits<float>::quiet_NaN();
    // The five writes must come to two changes. Comparing with != would count more, since NaN
    // differs from itself, and so would comparing bits, which tells 0 from -0.
    for (const float value : {0.0f, -0.0f, NaN, NaN, 1.0f})
        timer->rotation.SetValue(value);
    EXPECT_EQ(changes, 2);

    const auto image = CreateAsset<UiDataStorageNodeImage>();
    changes = 0;
    image->colour.onChanged.Add([&](const Colour&, const Colour&) { ++changes; });
    image->colour.SetValue(Colour());
    EXPECT_EQ(changes, 1) << "white is a colour, too";
}

TEST_F(NodesTest, ATimerWritesOnlyWhatMatters) {
    // A larger unit appears only once its limit is passed, not when it is reached: 60 stays "60s"
    // and 61 becomes "1m 1s", just as 86400 is still 24 hours. A duration also drops the zeros at
    // its end but keeps the space before them, as in "60m ". For 200000, two days take 172800,
    // seven hours 25200 of the rest, and the last 2000 seconds are 33m 20s.
    const struct {
        int seconds;
        const char* relative;
        const char* duration;
    } cases[] = {{0, "0s", "0s"},
                 {59, "59s", "59s"},
                 {60, "60s", "60s"},
                 {61, "1m 1s", "1m 1s"},
                 {3600, "60m 0s", "60m "},
                 {3605, "60m 5s", "60m 5s"},
                 {3660, "1h 1m 0s", "1h 1m "},
                 {86399, "23h 59m 59s", "23h 59m 59s"},
                 {86400, "24h 0m 0s", "24h "},
                 {90000, "1d 1h 0m 0s", "1d 1h "},
                 {200000, "2d 7h 33m 20s", "2d 7h 33m 20s"}};
    const auto timer = CreateAsset<UiDataStorageNodeTimer>();
    for (const auto& [seconds, relative, duration] : cases) {
        timer->SetTimeRemaining(seconds);
        EXPECT_EQ(timer->TimerText(), relative);
        timer->SetDuration(seconds);
        EXPECT_EQ(timer->TimerText(), duration);
    }
    int ends = 0;
    timer->OnEndTimeReached.Add([&] { ++ends; });
    timer->SetEndTime(BaseManager::EpochSeconds() + 10);
    EXPECT_EQ(timer->TimerText(), "10s");
    // Running two seconds past the end shows that the end is announced just once and that the text
    // stops at zero instead of turning negative.
    game.Run(12.0);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(timer->TimerText(), "0s");
}

TEST_F(NodesTest, NumbersAreRoundedAndCounted) {
    using Ordinal = UiDataStorageNodeOrdinalNumber;
    // The last two digits decide: 11, 12 and 111 take "th" although they end in 1 or 2, while 22
    // and 101 follow their last digit. Zero and negative numbers get no ending. The first element
    // is spelled out as a pair because the braced ones take their type from it.
    for (const auto& [number, text] : {std::pair(1, "1st"),
                                       {2, "2nd"},
                                       {3, "3rd"},
                                       {4, "4th"},
                                       {11, "11th"},
                                       {12, "12th"},
                                       {22, "22nd"},
                                       {101, "101st"},
                                       {111, "111th"},
                                       {0, "0"},
                                       {-3, "-3"}})
        EXPECT_EQ(Ordinal::ToOrdinalString(number), text);
    const auto number = CreateAsset<UiDataStorageNodeNumberText>();
    number->SetNumber(9.99);
    // The fraction is cut off, as rounding would give 10. The format has no place for a number,
    // yet the result is the number alone.
    EXPECT_EQ(number->Format("anything"), "9");
}

TEST_F(NodesTest, SelectorsNameTheirStates) {
    const auto bar = CreateAsset<Corvane::UiDataStorageNodeSelectorNavigationBarBitmask>();
    int sets = 0;
    bar->stateSetAction.Add([&] { ++sets; });
    bar->SetState(Corvane::ButtonId::Rate);
    bar->SetState(Corvane::ButtonId::NoAds);
    bar->SetState(Corvane::ButtonId::NoAds);
    // States add up, and their names come in a fixed order, not in the order in which they were
    // set.
    EXPECT_EQ(bar->CurrentStateString(), "NoAds|Rate");
    bar->SetState(Corvane::ButtonId::All);
    // A bit without a name is written as its number, which is where the 2 comes from.
    EXPECT_TRUE(bar->CurrentStateString().starts_with("NoAds|2|Leaderboards|"));
    bar->ClearState();
    // Taking away a state that is not set is allowed and leaves the selector empty.
    bar->UnsetState(Corvane::ButtonId::Like);
    EXPECT_EQ(bar->CurrentStateString(), "");
    // Six calls have changed or repeated the state by now, but only four of them are announced.
    EXPECT_EQ(sets, 4);
    EXPECT_TRUE(bar->HasState(Corvane::ButtonId::None));

    const auto index = CreateAsset<UiDataStorageNodeSelectorIndex>();
    // An index that nobody has assigned reads as state "0".
    EXPECT_EQ(index->CurrentStateString(), "0");
    index->index.SetValue(40);
    EXPECT_EQ(index->CurrentStateString(), "40");
    // The index cannot be chosen by its text, not even by one that looks like a valid number.
    EXPECT_THROW(index->SetCurrentStateString("3"), InvalidOperation);
    EXPECT_THROW(UiDataStorageNodeSelectorToggle::GetState("Of"), ArgumentError);
}

TEST_F(NodesTest, ANodeFollowsTheWidgetOfAnother) {
    const auto leader = CreateAsset<UiDataStorageNodeTransform>(),
               follower = CreateAsset<UiDataStorageNodeTransform>();
    follower->FollowOtherElement(*leader, UiDataStorageNodeTransform::FollowMode::Position, {1, 2, 0}, "a");
    // The follower is bound to the instance "a" only, so another instance of the leader must not
    // give it a place.
    leader->RegisterInstance("b", {true, {5, 5, 0}});
    EXPECT_FALSE(follower->screenPosition.Assigned());
    // A disabled instance is followed all the same, and the offset is added: 10 + 1 and 20 + 2.
    // The search for an enabled instance passes over it and finds "b".
    leader->RegisterInstance("a", {false, {10, 20, 0}});
    EXPECT_EQ(follower->screenPosition.Value(), Vector3(11, 22, 0));
    EXPECT_EQ(leader->TryGetEnabledInstance(), "b");
    follower->UnfollowOtherElement();
    // After unfollowing, the follower keeps its last value instead of losing it or moving on.
    leader->RegisterInstance("a", {true, {0, 0, 0}});
    EXPECT_EQ(follower->screenPosition.Value(), Vector3(11, 22, 0));
}

TEST_F(NodesTest, AViewMayArriveWhileAnotherIsAnnounced) {
    const auto pages = CreateAsset<UiDataStorageNodeScrollViewPageSnap>();
    Told told;
    pages->instancePageChanged.Add([&](const std::string& view) { told.push_back(view); });
    // Registers a second view while the first is still being announced, so the node's own records
    // grow in the middle of its call.
    pages->instanceRegistered.Add([&](const std::string& view) {
        if (view == "left")
            pages->RegisterInstance("right", 1);
    });
    pages->RegisterInstance("left", 3);
    // The inner call finishes first, hence "right" before "left". The outer one must still report
    // its own view afterwards, and the first instance remains "left" with page 3.
    EXPECT_EQ(told, (Told{"right", "left"}));
    EXPECT_EQ(pages->FirstInstancePage(), 3);
}

TEST_F(NodesTest, AReferenceKeepsItsClass) {
    const auto offer = CreateAsset<UiDataStorageNodePrefab>();
    const auto text = CreateAsset<UiDataStorageNodeRawText>();
    offer->textList.push_back({"price", text});
    ReferenceMap clones;
    // Maps a text node to a node of another class, which the typed entry in the list cannot hold.
    clones.AddMapping(*text, *CreateAsset<UiDataStorageNodeSelectorIndex>());
    EXPECT_THROW(offer->RemapReferences(clones), InvalidCast);
    // The failed remapping must leave the entry as it was, neither empty nor pointing to the wrong
    // class.
    EXPECT_EQ(offer->textList.front().data, text);
}

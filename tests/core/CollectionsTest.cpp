/*
 * Pins down what the deferred collections do when they are changed while somebody walks them. The
 * walk goes on over the old items, skipping removed ones and not meeting new ones, while questions
 * such as Count and Contains are answered as if the changes were already made. Changes wait as
 * long as a walk or an Acquire is open and are put in place when the last one ends. A last test
 * fixes how the binary search tells hits from misses.
 */
#include "core/collections/DeferredDictionary.h"
#include "core/collections/DeferredHashSet.h"
#include "core/collections/DeferredList.h"
#include "core/collections/IEnumerableBinarySearch.h"

#include <gtest/gtest.h>

using namespace Corvane;

namespace {

// Opens a walk of its own, which may be nested in another walk over the same collection.
template <class TCollection>
std::vector<int> Walk(TCollection& collection) {
    std::vector<int> items;
    for (const int item : collection.GetEnumerator())
        items.push_back(item);
    return items;
}

using Items = std::vector<int>;

}  // namespace

TEST(DeferredListTest, StagesWhatChangesDuringAWalk) {
    DeferredList<int> list;
    for (const int item : {1, 2, 3})
        list.Add(item);
    Items walked;
    for (const int item : list.GetEnumerator()) {
        walked.push_back(item);
        // The changes are made once, at the first item, while 2 and 3 are still ahead.
        if (item != 1)
            continue;
        list.Remove(2);
        list.Add(4);
        // Takes a function that finds the place, because a fixed index is refused during a walk,
        // as the check below shows. From 1, 2, 3 the three changes lead to 0, 1, 3, 4.
        list.Insert(0, [](const std::vector<int>&, int) { return 0; });
        EXPECT_EQ(list.Count(), 4);
        EXPECT_FALSE(list.Contains(2));
        EXPECT_EQ(Walk(list), (Items{0, 1, 3, 4}));  // with the pending changes
        EXPECT_THROW(list.Insert(0, 9), Engine::InvalidOperation);
        EXPECT_THROW(list.Clear(), Engine::InvalidOperation);
    }
    // 2 was removed before the walk reached it, and 0 and 4 came too late. The nested walk that
    // ended in between did not bring them in early.
    EXPECT_EQ(walked, (Items{1, 3}));
    EXPECT_EQ(Walk(list), (Items{0, 1, 3, 4}));
    EXPECT_THROW(list.Remove(2), Engine::InvalidOperation);
    EXPECT_THROW(list.Insert(9, 9), Engine::OutOfRange);
    // The finished walks have given back their holds, so there is nothing left to release.
    EXPECT_THROW(list.Release(), Engine::InvalidOperation);
}

TEST(DeferredListTest, CountsEqualItems) {
    DeferredList<int> list;
    // Held twice, so the changes wait for the second Release, yet the answers are the same before
    // and after it.
    list.Acquire();
    list.Acquire();
    list.Add(7);
    list.Add(7);
    // Takes away one of the two equal items, not both.
    list.Remove(7);
    list.Release();
    EXPECT_EQ(list.Count(), 1);
    EXPECT_TRUE(list.Contains(7));
    list.Release();
    EXPECT_EQ(Walk(list), (Items{7}));
    list.Clear();
    EXPECT_FALSE(list.Contains(7));
}

TEST(DeferredHashSetTest, AnswersAsIfAllWereApplied) {
    DeferredHashSet<int> set;
    set.Add(1);
    set.Add(2);
    {
        auto walk = set.GetEnumerator();
        EXPECT_TRUE(set.Remove(1));
        EXPECT_FALSE(set.Remove(1));
        EXPECT_TRUE(set.Add(3));
        EXPECT_FALSE(set.Add(3));
        // Two items, less the removed 1, plus the new 3.
        EXPECT_EQ(set.Count(), 2);
        ASSERT_TRUE(walk.MoveNext());
        EXPECT_EQ(walk.Current(), 2);  // 1 was removed, 3 was added too late
        EXPECT_FALSE(walk.MoveNext());
        // Succeeds because 1 counts as removed already. Adding it again undoes the removal, so it
        // is there at the end.
        EXPECT_TRUE(set.Add(1));
        walk.Dispose();
        // A second Dispose must do nothing: if it released again, the count would miss 0 and
        // another walk could lose its hold.
        walk.Dispose();
        EXPECT_EQ(set.referenceCount(), 0);
    }
    EXPECT_EQ(Walk(set), (Items{1, 2, 3}));
}

TEST(DeferredDictionaryTest, AnswersAsIfAllWereApplied) {
    DeferredDictionary<int, std::string> cars;
    cars.Add(1, "van");
    cars.Add(2, "pickup");
    Items walked;
    for (const int key : cars.Keys().GetEnumerator()) {
        walked.push_back(key);
        if (key != 1)
            continue;
        cars.Set(1, "truck");
        EXPECT_EQ(cars[1], "truck");
        EXPECT_TRUE(cars.Remove(2));
        EXPECT_FALSE(cars.Remove(2));
        EXPECT_EQ(cars.TryGetValue(2), nullptr);
        cars.Add(3, "cab");
        // The key is only waiting to be added, but it already counts as taken.
        EXPECT_THROW(cars.Add(3, "cab"), Engine::ArgumentError);
        EXPECT_EQ(cars.Count(), 2);
    }
    EXPECT_EQ(walked, (Items{1}));
    EXPECT_EQ(cars.Values(), (std::vector<std::string>{"truck", "cab"}));
    // A missing key throws here, while TryGetValue answers with a null pointer.
    EXPECT_THROW(cars[2], Engine::KeyNotFound);
}

TEST(BinarySearchTest, FindsTheElementOrItsPlace) {
    const Items sorted{10, 20, 30};
    const auto compare = [](int key, int element) { return key - element; };
    // A miss gives minus the place where the key belongs, minus one: 15 belongs at 1, which gives
    // -2. The extra one keeps a miss at place 0, told as -1, apart from a hit at 0.
    const std::pair<int, int> cases[] = {{5, -1}, {10, 0}, {15, -2}, {20, 1}, {25, -3}, {30, 2}, {35, -4}};
    for (const auto& [key, index] : cases)
        EXPECT_EQ(IEnumerableBinarySearch::BinarySearch(sorted, key, compare), index) << key;
    EXPECT_EQ(IEnumerableBinarySearch::BinarySearch(Items{}, 5, compare), -1);
    EXPECT_THROW(IEnumerableBinarySearch::BinarySearch(sorted, 5, 2, 1, compare), Engine::OutOfRange);
}

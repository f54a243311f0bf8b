/*
 * Checks the arithmetic behind the orders without playing the yard: choosing items from a list,
 * the worth of a quantity, and drawing quantities for a range of values. The fixture builds its
 * rules anew from the globals at every call, so a test can change a global between two checks.
 * Draws are random and are therefore repeated many times.
 */
#include "engine/objects/Objects.h"
#include "idle/balancing/YardRows.h"
#include "tests/harness/TestGame.h"
#include "yard/orders/Combinations.h"
#include "yard/orders/OrderRules.h"

#include <gtest/gtest.h>

#include <set>

using namespace Game;

namespace {

struct OrderRulesTest : testing::Test {
    // At most 8 of a simple item and 3 of a crafted one. A modifier of 1 leaves the worth of
    // further items undiminished until a test lowers it.
    OrderRulesTest() {
        globals->maxT0InOrder = 8;
        globals->maxT1InOrder = 3;
        globals->cisModifier = 1.0f;
        globals->cisRoundToNearest = 5.0f;
    }
    static OrderRules::ItemRow Item(double value, int tier = 0) {
        const auto item = CreateAsset<MetaDataStorageIdleItemData>();
        item->gameValue = value;
        item->craftingTier = tier;
        return item;
    }
    OrderRules Rules() { return OrderRules(*globals); }
    double Worth(const OrderRules::ItemRow& item, int quantity) {
        return Rules().TotalItemValue({{.item = item, .Qty = quantity}});
    }

    // Declared before the globals, so the game exists when their asset is created and is destroyed
    // after them.
    Harness::TestGame game;
    Ref<MetaDataStorageIdleOrdersGlobals> globals = CreateAsset<MetaDataStorageIdleOrdersGlobals>();
};

}  // namespace

TEST(Combinations, KeepTheOrderOfTheList) {
    using Letters = Combinations<char>;
    using Lists = std::vector<std::vector<char>>;
    const std::vector<char> letters{'a', 'b', 'c', 'd'};
    EXPECT_EQ(Letters::GetCombinations(letters, 3),
              (Lists{{'a', 'b', 'c'}, {'a', 'b', 'd'}, {'a', 'c', 'd'}, {'b', 'c', 'd'}}));
    EXPECT_EQ(Letters::GetCombinations(letters, 1).size(), 4u);
    EXPECT_EQ(Letters::GetCombinations(letters, 4), Lists{letters});
    // Asking for more letters than there are, or for none, gives no combination at all, not one
    // empty combination.
    EXPECT_TRUE(Letters::GetCombinations(letters, 5).empty());
    EXPECT_TRUE(Letters::GetCombinations(letters, 0).empty());
}

TEST_F(OrderRulesTest, MoreOfOneItemIsWorthLessEachAndTheSumIsRounded) {
    EXPECT_EQ(Worth(Item(2.5), 5), 10.0);  // 12.5: halves go to the even multiple of 5
    EXPECT_EQ(Worth(Item(3.5), 5), 20.0);  // 17.5
    globals->cisModifier = 0.9f;
    // 24.3 is 30 * 0.9 * 0.9, one factor for each item after the first. Divided by 5 it is 4.86,
    // which rounds to 5 and gives 25.
    EXPECT_EQ(Worth(Item(10.0), 3), 25.0);  // 24.3
    // A step of 0 turns rounding off. The tolerance is needed because 0.9f is not exactly 0.9.
    globals->cisRoundToNearest = 0.0f;
    EXPECT_NEAR(Worth(Item(10.0), 3), 24.3, 1e-5);
}

TEST_F(OrderRulesTest, QuantitiesReachTheValueThatIsWanted) {
    const std::vector<OrderRules::ItemRow> items{Item(10.0), Item(100.0, 1)};
    std::set<std::pair<int, int>> drawn;
    // If the eight results are equally likely, the chance that 200 draws miss a given one is about
    // 3 in 10^12.
    for (int time = 0; time < 200; ++time) {
        const OrderRules::Items order = Rules().GetPermutation(items, 130.0, 220.0);
        ASSERT_EQ(order.size(), 2u);
        drawn.emplace(order[0].Qty, order[1].Qty);
    }
    // Includes both limits.
    EXPECT_EQ(drawn, (std::set<std::pair<int, int>>{
                         {3, 1}, {4, 1}, {5, 1}, {6, 1}, {7, 1}, {8, 1}, {1, 2}, {2, 2}}));
    // The limits allow 8 * 10 + 3 * 100 = 380 at most, so 500 cannot be reached.
    EXPECT_TRUE(Rules().GetPermutation(items, 500.0, 600.0).empty());
    EXPECT_TRUE(Rules().GetPermutation({}, 0.0, 600.0).empty());
}

TEST_F(OrderRulesTest, ASingleItemComesAsNearAsItCan) {
    struct Case {
        double value, least, most;
        int fewest, highest;
    };
    // Three to five items of 10 fit 25 to 50. One of 100 is already too much, but an order needs
    // at least one. Items of 1 cannot reach 50 with 8 pieces. For 30, neither 90 nor 120 lies
    // within 100 to 110, and 4 is expected.
    for (const Case& one : {Case{10.0, 25.0, 50.0, 3, 5}, Case{100.0, 10.0, 50.0, 1, 1},
                            Case{1.0, 50.0, 90.0, 1, 8}, Case{30.0, 100.0, 110.0, 4, 4}}) {
        for (int time = 0; time < 50; ++time) {
            const int quantity = Rules().GetSingleItem(Item(one.value), one.least, one.most).front().Qty;
            EXPECT_GE(quantity, one.fewest) << one.value;
            EXPECT_LE(quantity, one.highest) << one.value;
        }
    }
}

/*
 * Checks the order board from its first notes through payment and replacement to a restart. The
 * notes are turned into lines of text, so that comparing two lists compares position, description,
 * price and seen mark at once. Orders are filled by putting their items straight into the
 * warehouse, and a damaged store must still give a full board.
 */
#include "engine/system/Store.h"
#include "idle/balancing/YardRows.h"
#include "tests/yard/PlayedYard.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"

#include <fmt/format.h>

using namespace Game;
using namespace std::chrono_literals;

namespace {

struct OrdersTest : PlayedYard {
    ManagementStation& Board() { return *yard->ordersStation; }
    Ref<OrderData> Order(int position) { return Board().GetOrderData(position); }

    // The notes and their positions.
    std::vector<std::string> Notes() {
        std::vector<std::string> notes;
        for (const Ref<DiegeticNotice>& notice : Board().OrderNotices()) {
            const OrderData& order = *notice->orderData;
            notes.push_back(fmt::format("{}: {} for {}{}", notice->slot, order.description, order.cost,
                                        order.seen ? "" : " (new)"));
        }
        return notes;
    }
    // Stores exactly what is wanted, so an empty warehouse afterwards proves that the order took
    // all its items.
    void Fetch(const OrderData& order) {
        for (const OrderData::OrderItemData& wanted : order.items)
            Store(*yard->rawWarehouse, wanted.item->itemName, wanted.Qty);
    }
};

}  // namespace

TEST_F(OrdersTest, AreWorthWhatTheLevelWantsAndComeBackAsTheyHung) {
    EXPECT_EQ(static_cast<int>(Notes().size()), manager->GetMaxOrders());
    for (const Ref<DiegeticNotice>& notice : Board().OrderNotices()) {
        EXPECT_GE(notice->orderData->cost, manager->GetOrderMinValue());
        EXPECT_LE(notice->orderData->cost, manager->GetOrderMaxValue());
    }
    // One order is marked as seen before the restart, so the comparison covers both states of the
    // mark.
    Board().OnOrderSeen(1);
    const std::vector<std::string> notes = Notes();
    Restart();
    EXPECT_EQ(Notes(), notes);
}

TEST_F(OrdersTest, PayOnceAndTakeTheirItems) {
    const Ref<OrderData> order = Order(0);
    EXPECT_FALSE(order->IsComplete(*yard));
    Fetch(*order);
    ASSERT_TRUE(order->IsComplete(*yard));
    Board().SortOrders();
    // The order that can now be filled is already in front, and sorting has to leave it there.
    EXPECT_EQ(Order(0), order);

    const double before = manager->Currency();
    // Paying and taking the note off the board are separate steps, and the board is counted only
    // after both.
    manager->CompleteOrder(*order);
    Board().RemoveOrder(*order);
    EXPECT_EQ(manager->Currency(), before + order->cost);
    EXPECT_EQ(yard->rawWarehouse->CountItems(), 0);

    const std::vector<std::string> left = Notes();
    // After a restart the order must neither hang there again nor have been paid a second time.
    Restart();
    EXPECT_EQ(Notes(), left);
    EXPECT_EQ(manager->Currency(), before + order->cost);

    // Four minutes are enough for one replacement, and the board must not grow by more than that.
    game.Run(4min);  // the next orders arrive
    EXPECT_EQ(Notes().size(), left.size() + 1);
}

TEST_F(OrdersTest, ADamagedBoardIsMended) {
    // Each value harms a different order: an item number, a count of about a billion, and a
    // position far outside the board.
    game.Runtime().GetStore().SetInt("OrdersItem_0_0", 99);
    game.Runtime().GetStore().SetInt("OrdersItemsCount_1", 1 << 30);
    game.Runtime().GetStore().SetInt("OrderSlot_2", 99);
    Restart();
    EXPECT_EQ(static_cast<int>(Notes().size()), manager->GetMaxOrders());
    for (const Ref<DiegeticNotice>& notice : Board().OrderNotices()) {
        // The mended board has to hold valid orders, not just the right number of notes: one item
        // each, at positions below 9.
        EXPECT_EQ(notice->orderData->items.size(), 1u);
        EXPECT_LT(notice->slot, 9);
    }
}

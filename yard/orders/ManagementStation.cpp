/*
 * Turns generated or stored items into notes on the board and keeps the store in step with them.
 * Init loads the saved orders, while AddNewOrder generates one and saves. Both go through
 * AddOrder, which prices the items and has AddDiegeticNotice pin the note. The methods share
 * m_OrderNotices: its index is the position that they take and that the storage keys contain, so
 * sorting or removing changes which order a position means. Frame periodically recolours the notes
 * and updates the HUD.
 */
#include "yard/orders/ManagementStation.h"

#include "core/logging/DebugLogging.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "idle/balancing/YardRows.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/OrderRules.h"
#include "yard/orders/OrdersHUD.h"
#include "yard/tools/ExtensionMethods.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

namespace {

constexpr std::string_view orders_count_pref = "OrdersCount";

// The keys contain the order's position on the board and the item's position in the order.
std::string order_seen_pref(int order) {
    // The number is an index into m_OrderNotices; the place on the board is a value of its own,
    // stored under order_slot_pref.
    return fmt::format("OrderSeen_{0}", order);
}
std::string order_slot_pref(int order) {
    return fmt::format("OrderSlot_{0}", order);
}
std::string order_items_count_pref(int order) {
    return fmt::format("OrdersItemsCount_{0}", order);
}
std::string order_item_list_pref(int order, int item) {
    return fmt::format("OrdersItemList_{0}_{1}", order, item);
}
std::string order_item_pref(int order, int item) {
    return fmt::format("OrdersItem_{0}_{1}", order, item);
}
std::string order_qty_pref(int order, int item) {
    return fmt::format("OrdersItemQty_{0}_{1}", order, item);
}

// An item is saved as its row in one of these two tables, so a row means nothing without the type
// saved beside it.
const std::vector<DataManager::ItemRow>& ItemsOf(const DataManager& registry, OrderData::OrderType type) {
    return type == OrderData::OrderType::Material ? registry.RawMaterialPrototypes()
                                                  : registry.CraftedPartPrototypes();
}

}  // namespace

void ManagementStation::Init(IdleGameManager& gameManager) {
    Station::Init(gameManager);
    if (ordersHUD)
        ordersHUD->SetUp(*this);
    LoadData();
}

void ManagementStation::OpenMenu() {
    m_GameManager->OpenMenu("Orders", 0);
}

void ManagementStation::SetFillAmount(float amount) {
    if (ordersClockSprite)
        ordersClockSprite->SetFillAmount(amount);
    if (ordersHUD)
        ordersHUD->SetFillAmount(amount);
}

void ManagementStation::AddNewOrder() {
    AddOrder(-1, {}, true, false);
    SaveData();
}

// Leaves saving to the callers. LoadData calls this while it is still reading, and a save after
// the first order would delete the keys of those that follow.
void ManagementStation::AddOrder(int slot, Items items, bool isnew, bool isseen) {
    if (items.empty())
        items = CreateOrderItemsArray();
    // Still empty when neither a combination nor an unlocked part was found.
    if (items.empty())
        return;
    // The payment is not stored but worked out again on loading, so saved orders follow the
    // current item values.
    const double value = OrderRules(m_GameManager->dataManager->OrdersGlobals()).TotalItemValue(items);
    DiegeticNotice& notice =
        AddDiegeticNotice(CreateAsset<OrderData>()->Initialise(items, value, isseen), slot);
    // Loaded orders appear without animation and without raising the event.
    if (isnew) {
        notice.PlayTweens();
        NewOrderAdded(notice);
    }
}

// Prefers a random combination whose value fits the limits, and falls back on one unlocked part
// when no quantities fit.
ManagementStation::Items ManagementStation::CreateOrderItemsArray() const {
    const DataManager& registry = *m_GameManager->dataManager;
    const OrderRules rules(registry.OrdersGlobals());
    const double minValue = m_GameManager->GetOrderMinValue(), maxValue = m_GameManager->GetOrderMaxValue();
    Items items = rules.GetPermutation(registry.GetRandomCombination(), minValue, maxValue);
    if (!items.empty())
        return items;
    const DataManager::ItemRow item = registry.GetRandomUnlockedPart();
    return item ? rules.GetSingleItem(item, minValue, maxValue) : Items();
}

// ---- The board

DiegeticNotice& ManagementStation::AddDiegeticNotice(const Ref<OrderData>& order, int slot) {
    DiegeticNotice& notice = Copy(*m_DiegeticNoticePrefab, &m_Noticeboard->GetSceneObject());
    // The slot is chosen before the note joins m_OrderNotices, so GetSlot sees only the earlier
    // notes.
    notice.slot = slot < 0 ? GetSlot() : slot;
    notice.orderData = order;
    notice.SetNoteIconColor(order->seen ? m_SeenNoteIconColor : m_NewNoteIconColor);
    m_OrderNotices.emplace_back(notice);

    // With an edge of 1.5 and 9 slots, a note gets 3 / 9 = 0.33 of width: slot 0 lies at -1.5 and
    // slot 8 at about 1.17.
    const float width = 2.0f * m_NoticeBoardEdge / static_cast<float>(m_MaxSlotsPerRank);
    const float askew = Current().GetRandom().Range(-m_AngleOffsetLimit, m_AngleOffsetLimit);
    Transform& place = notice.GetTransform();
    place.SetLocalPosition({width * static_cast<float>(notice.slot) - m_NoticeBoardEdge, m_OrdersRank,
                            m_UpperDistanceFromBoard});
    // The y angle stays as the prefab has it; only the tilt and the random rotation are set.
    place.SetLocalEuler({m_BoardAngle, place.LocalEuler().y, askew});
    return notice;
}

// Draws from the unoccupied slots: with 9 slots and notes on 0 and 3, from the seven others.
int ManagementStation::GetSlot() const {
    std::vector<int> free;
    for (int slot = 0; slot < m_MaxSlotsPerRank; ++slot) {
        if (std::ranges::none_of(m_OrderNotices, [&](const auto& notice) { return notice->slot == slot; }))
            free.push_back(slot);
    }
    return ExtensionMethods::Random(free);  // the board is full, so notes overlap
}

Ref<OrderData> ManagementStation::GetOrderData(int position) const {
    return m_OrderNotices.at(static_cast<std::size_t>(position))->orderData;
}

bool ManagementStation::IsComplete(const DiegeticNotice& notice) const {
    return notice.orderData->IsComplete(*m_GameManager->dataManager);
}

void ManagementStation::SortOrders() {
    // Pairs compare the completion first, so a complete order paying 50 comes before an incomplete
    // one paying 900. Positions obtained earlier are out of date afterwards.
    std::ranges::sort(m_OrderNotices, std::greater(), [this](const Ref<DiegeticNotice>& notice) {
        return std::pair(IsComplete(*notice), notice->orderData->cost);
    });
}

// The icon keeps its colour until the next UpdateNotices.
void ManagementStation::OnOrderSeen(int position) {
    GetOrderData(position)->seen = true;
    SaveData();
}

void ManagementStation::RemoveOrder(const OrderData& order) {
    const auto found = std::ranges::find_if(
        m_OrderNotices, [&](const Ref<DiegeticNotice>& notice) { return notice->orderData == &order; });
    if (found == m_OrderNotices.end()) {
        DebugLogging::LogError<ManagementStation>("No Order removed!");
        return;
    }
    // The note must be destroyed before the erasure, which invalidates the iterator.
    Destroy(&(*found)->GetSceneObject());
    m_OrderNotices.erase(found);
    SaveData();  // a paid order must not reappear
}

void ManagementStation::ClearNotice(int position) {
    if (position >= 0 && position < static_cast<int>(m_OrderNotices.size()))
        RemoveOrder(*GetOrderData(position));
}

void ManagementStation::ClearNotices() {
    ExtensionMethods::DestroyChildren(*m_Noticeboard);
    m_OrderNotices.clear();
}

void ManagementStation::Frame() {
    if (!m_GameManager)
        return;
    // Completion depends on the stock, which changes without notifying this class, so it is
    // checked at intervals instead of in every frame.
    m_NoticeRefreshTimer += Current().GetClock().DeltaTime();
    if (m_NoticeRefreshTimer < m_NoticeRefreshTime)
        return;
    m_NoticeRefreshTimer = 0.0f;
    UpdateNotices();
}

void ManagementStation::UpdateNotices() {
    bool isAnyUnseen = false, isAnyComplete = false;
    for (const Ref<DiegeticNotice>& notice : m_OrderNotices) {
        const bool isSeen = notice->orderData->seen, isComplete = IsComplete(*notice);
        isAnyUnseen |= !isSeen;
        isAnyComplete |= isComplete;
        // An unseen order keeps the colour for new ones even if it can be completed; completion
        // shows only once it is seen.
        const Colour& ofSeen = isComplete ? m_ActionNoteIconColor : m_SeenNoteIconColor;
        notice->SetNoteIconColor(isSeen ? ofSeen : m_NewNoteIconColor);
    }
    if (ordersHUD) {
        ordersHUD->SetUnseenOrder(isAnyUnseen);
        ordersHUD->SetOrderCanBeCompleted(isAnyComplete);
    }
}

// ---- Storage

void ManagementStation::SaveData() {
    const DataManager& registry = *m_GameManager->dataManager;
    Store& store = Current().GetStore();
    const int count = static_cast<int>(m_OrderNotices.size());
    for (int order = 0; order < count; ++order) {
        const DiegeticNotice& notice = *m_OrderNotices[static_cast<std::size_t>(order)];
        const Items& items = notice.orderData->items;
        store.SetInt(order_seen_pref(order), notice.orderData->seen);
        store.SetInt(order_slot_pref(order), notice.slot);
        store.SetInt(order_items_count_pref(order), static_cast<int>(items.size()));
        for (int index = 0; const OrderData::OrderItemData& wanted : items) {
            const OrderData::OrderType type = wanted.Type();
            store.SetInt(order_item_list_pref(order, index), static_cast<int>(type));
            // Saves the row number, so reordering a table changes which item a saved order means.
            store.SetInt(order_item_pref(order, index),
                         ExtensionMethods::IndexOf(ItemsOf(registry, type), wanted.item));
            store.SetInt(order_qty_pref(order, index), wanted.Qty);
            ++index;
        }
    }
    // Removes what is left of orders that were saved at higher positions. With 2 orders and a
    // maximum of 5, positions 2 to 4 are cleared. Their item keys remain, but loading goes by the
    // counts.
    for (int order = count; order < m_GameManager->GetMaxOrders(); ++order) {
        store.DeleteKey(order_seen_pref(order));
        store.DeleteKey(order_slot_pref(order));
        store.DeleteKey(order_items_count_pref(order));
    }
    store.SetInt(orders_count_pref, count);
}

void ManagementStation::LoadData() {
    ClearNotices();
    const Store& store = Current().GetStore();
    // The maximum may be lower than when the orders were saved; the surplus is not loaded.
    const int count = std::min(store.GetInt(orders_count_pref), m_GameManager->GetMaxOrders());
    for (int order = 0; order < count; ++order) {
        // A missing slot gives -1, which lets AddOrder choose one. A slot beyond the row moves to
        // the last: 12 becomes 8 when there are 9.
        const int slot = std::min(store.GetInt(order_slot_pref(order), -1), m_MaxSlotsPerRank - 1);
        // If none of the saved items can be used, AddOrder generates new ones in their place.
        AddOrder(slot, LoadItems(order), false, store.GetInt(order_seen_pref(order)) == 1);
    }
    // Stores the result, since items, slots and positions may now differ from what was read.
    SaveData();
}

// Items that no longer exist in the tables are left out.
ManagementStation::Items ManagementStation::LoadItems(int position) const {
    const Store& store = Current().GetStore();
    const int count = store.GetInt(order_items_count_pref(position));
    Items items;
    // Stops at the first missing key, even if the count promises more items.
    for (int item = 0; item < count && store.HasKey(order_item_pref(position, item)); ++item) {
        const bool isPart = store.GetInt(order_item_list_pref(position, item)) != 0;
        const auto& rows = ItemsOf(*m_GameManager->dataManager,
                                   isPart ? OrderData::OrderType::Part : OrderData::OrderType::Material);
        const int row = store.GetInt(order_item_pref(position, item), -1);
        const int quantity = store.GetInt(order_qty_pref(position, item));
        // The default row of -1 fails this check, as does a row past the end of a table that has
        // become shorter.
        if (row >= 0 && row < static_cast<int>(rows.size()) && quantity > 0)
            items.push_back({.item = rows[static_cast<std::size_t>(row)], .Qty = quantity});
    }
    return items;
}

}  // namespace Game

#pragma once

#include "engine/base/Event.h"
#include "yard/orders/OrderData.h"
#include "yard/stations/Station.h"

#include <vector>

namespace Engine {
class Image;
}

namespace Game {

class DiegeticNotice;
class OrderRules;
class OrdersHUD;

// The office with the notice board. It generates orders, pins a note for each one, and stores them. The
// registry's timer requests new ones; the order menu displays them, and removes them when they are completed
// or dismissed.
class ManagementStation : public Station {
public:
    using Items = std::vector<OrderData::OrderItemData>;

    Event<DiegeticNotice&> NewOrderAdded;

    void Init(IdleGameManager& gameManager) override;
    void SaveData() override;
    void LoadData() override;

    void AddNewOrder();  // does nothing while no item can be ordered
    // `slot` is the position on the board, or -1 for any. Without items, it generates some.
    void AddOrder(int slot, Items items, bool isnew, bool isseen);

    // In the order of SortOrders: those that can be completed first, then by payment.
    const std::vector<Ref<DiegeticNotice>>& OrderNotices() const { return m_OrderNotices; }
    Ref<OrderData> GetOrderData(int position) const;
    void SortOrders();
    void OnOrderSeen(int position);
    void RemoveOrder(const OrderData& order);
    void ClearNotice(int position);  // removes that order; does nothing where there is none

    void SetFillAmount(float amount);  // progress towards the next orders, from 0 to 1
    void OpenMenu();

protected:
    void Frame() override;

private:
    FIELDS(Station, m_Noticeboard, m_DiegeticNoticePrefab, m_NewNoteIconColor, m_SeenNoteIconColor,
           m_ActionNoteIconColor, m_NoticeBoardEdge, m_UpperDistanceFromBoard, m_BoardAngle,
           m_AngleOffsetLimit, m_OrdersRank, m_NoticeRefreshTime, m_MaxSlotsPerRank, ordersHUD,
           ordersClockSprite)
    NEEDS(m_Noticeboard, m_DiegeticNoticePrefab)

    Items CreateOrderItemsArray() const;
    Items LoadItems(int position) const;
    DiegeticNotice& AddDiegeticNotice(const Ref<OrderData>& order, int slot);
    int GetSlot() const;
    void ClearNotices();
    void UpdateNotices();
    bool IsComplete(const DiegeticNotice& notice) const;

    Ref<Transform> m_Noticeboard;  // must have no other children
    Ref<DiegeticNotice> m_DiegeticNoticePrefab;
    Colour m_NewNoteIconColor, m_SeenNoteIconColor;
    Colour m_ActionNoteIconColor;            // for orders that can be completed
    float m_NoticeBoardEdge = 1.5f;          // half the width of the row
    float m_UpperDistanceFromBoard = -0.1f;  // of a note, along the board's z axis
    float m_BoardAngle = -10.0f;
    float m_AngleOffsetLimit = 7.0f;  // maximum random rotation of notes
    float m_OrdersRank = 3.0f;        // height of the row
    float m_NoticeRefreshTime = 1.0f;
    int m_MaxSlotsPerRank = 9;
    Ref<OrdersHUD> ordersHUD;
    Ref<Image> ordersClockSprite;

    std::vector<Ref<DiegeticNotice>> m_OrderNotices;
    float m_NoticeRefreshTimer = 0.0f;
};

}  // namespace Game

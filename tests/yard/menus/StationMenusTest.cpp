/*
 * Works the station menus as a player does: taps a station, waits until its menu has opened, taps
 * or holds buttons, and compares the texts with the manager and the yard. Widget paths are built
 * from whichever menu is open, so they have to be made after Open, and the game has to run for
 * slides and refreshes to happen. Two further fixtures vary the start of the game: one replaces
 * menu files with spoilt ones, the other sets a language and checks that texts fit at several
 * stages of progress.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "tests/yard/PlayedYard.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/menus/GameMenu.h"
#include "yard/menus/GameMenuController.h"
#include "yard/menus/OrderMenu.h"
#include "yard/menus/OrderTicketCell.h"
#include "yard/menus/OrderTicketPartCell.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/orders/OrderData.h"
#include "yard/stations/ExtractionStation.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>

#include <algorithm>

using namespace Game;
using namespace std::chrono_literals;

namespace {

class StationMenus : public PlayedYard {
protected:
    using PlayedYard::PlayedYard;

    GameMenuController& Controller() { return *manager->GetGameMenuController(); }
    int Level(IdleUpgrade upgrade) { return manager->GetUpgradeLevel(upgrade, 0, 0); }

    // The path of a widget in the open menu.
    std::string In(const std::string& path) {
        // Needs an open menu. Switching to the next station keeps the menu's name, so a path made
        // before the switch can still be used after it.
        return Controller().CurrentMenu()->ObjectName() + "/Sheet/" + path;
    }
    void Open(const std::string& station) {
        game.Tap(station);
        // A failed ASSERT leaves this helper, but not the test that called it.
        ASSERT_TRUE(game.Until(2s, [&] { return Controller().MenuFullyOpened(); })) << station;
    }
    // Numbers the cells of a list, so that the test can tap them: "0", "1" and so on.
    std::string Cells(const std::string& list) {
        // The names belong to the cells present now. When the list has changed, call this again
        // before using a number.
        const std::vector<SceneObject*>& cells = game.Find(In(list)).Children();
        for (std::size_t cell = 0; cell < cells.size(); ++cell)
            cells[cell]->SetName(std::to_string(cell));
        return In(list) + "/";
    }
    void OpenExtension() {
        manager->SetOrdersLevel(3);
        game.Step();
        game.Tap("ExtensionOffer");
        game.Run(4s);
    }
    void Close() {
        game.Tap(In("Close"));
        ASSERT_TRUE(game.Until(2s, [&] { return Controller().MenuFullyClosed(); }));
    }
};

}  // namespace

TEST_F(StationMenus, ACarIsCrushedForTheFirstMoney) {
    ASSERT_TRUE(WaitForCar());
    Open(yard->carParkStation->GetNextCar()->ObjectName());
    EXPECT_EQ(game.Read(In("Body/Crush/Values/Value")), "+100");
    game.Tap(In("Body/Crush/Scrap"));
    // The balance starts at 0, so 100 is the whole price. The menu has to close by itself
    // meanwhile.
    ASSERT_TRUE(game.Until(1min, [&] { return manager->Currency() == 100.0; }));
    EXPECT_TRUE(Controller().MenuFullyClosed());
}

TEST_F(StationMenus, ACarIsStrippedForItsMaterialAndTheRestIsCrushed) {
    ASSERT_TRUE(WaitForCar());
    Open(yard->carParkStation->GetNextCar()->ObjectName());
    const std::string rubber = game.Read(In("Body/Strip/Values/Quantity1"));
    ASSERT_TRUE(rubber.starts_with("+"));
    game.Tap(In("Body/Strip/Break"));
    // If the menu promises "+6", the sign at the store shows "6/20" and the list in its menu "x6".
    // Adding a plus, or replacing the first character by one, makes them comparable.
    const auto stored = [&] { return "+" + game.Read("RawStore/Open/Filling") == rubber + "/20"; };
    EXPECT_TRUE(game.Until(5min, stored)) << rubber << ", but " << game.Read("RawStore/Open/Filling");
    EXPECT_TRUE(game.Until(1min, [&] { return manager->Currency() == 100.0; }));
    Open("Stations/RawStore");
    EXPECT_EQ("+" + game.Read(In("Body/Stock/Content/Stock(Clone)/Quantity")).substr(1), rubber);
}

TEST_F(StationMenus, AMaterialThatNobodyWouldBringIsFaint) {
    const Ref<Car> car = yard->carParkStation->GetNextCar();
    // The test needs a car whose second material is metal, which nobody collects until the metal
    // station is unlocked.
    ASSERT_EQ(car->MaterialResources().at(1).material->materialType, MaterialType::Metal);
    Open(car->ObjectName());
    const auto strength = [&](const std::string& widget) {
        return game.Find(In("Body/Strip/Values/" + widget)).Get<Graphic>()->Tint().a;
    };
    EXPECT_EQ(strength("Icon1"), 1.0f);
    EXPECT_EQ(strength("Icon2"), 0.3f);
    EXPECT_EQ(strength("Quantity2"), 0.3f);
    yard->GetExtractionStation(MaterialType::Metal)->Unlock();
    // The open menu does not follow at once, so some time passes before the strength is read
    // again.
    game.Run(1500ms);
    EXPECT_EQ(strength("Icon2"), 1.0f);
    // With 20 of 20 places taken there is no room for rubber either, so now its icon has to be
    // faint.
    Store(*yard->rawWarehouse, "item_rubber", 20);
    game.Run(1500ms);
    EXPECT_EQ(strength("Icon1"), 0.3f);
}

TEST_F(StationMenus, AHeldButtonBuysUntilTheMoneyRunsOut) {
    // The first three levels cost 95, 420 and 750, so 1000 must be left over.
    manager->SetCurrency(95.0 + 420.0 + 750.0 + 1000.0);  // the next level costs 1150
    Open("CompactorArea/Compactor");
    game.Press(In("Body/Value/BuyButton"));
    EXPECT_EQ(Level(IdleUpgrade::Product), 1);  // immediately
    game.Run(5s);
    EXPECT_EQ(Level(IdleUpgrade::Product), 3);
    EXPECT_EQ(manager->Currency(), 1000.0);
    game.Release();
    EXPECT_EQ(game.Read(In("Body/Value/BuyButton/Cost")), "$1150");

    Restart();
    EXPECT_EQ(Level(IdleUpgrade::Product), 3);
    EXPECT_NEAR(manager->Currency(), 1000.0, 1.0);  // the restart takes a moment, which is paid
}

TEST_F(StationMenus, APriceOfAllTheMoneyCanBePaid) {
    // Exactly the price, so a check that asks for more than the price would fail here. The second
    // tap finds a balance of 0 and must change nothing.
    manager->SetCurrency(170.0);
    Open("CarPark/Lot1");
    game.Tap(In("Body/Speed/BuyButton"));
    EXPECT_EQ(Level(IdleUpgrade::DeliveryRate), 1);
    EXPECT_EQ(manager->Currency(), 0.0);
    game.Tap(In("Body/Speed/BuyButton"));
    EXPECT_EQ(Level(IdleUpgrade::DeliveryRate), 1);
}

TEST_F(StationMenus, AStationIsUnlockedWhenTheFingerIsLiftedOnTheButton) {
    manager->SetCurrency(690.0 + 620.0);
    Open("Stations/Extractor_Metal");
    const std::string button = In("Body/Crew/BuyButton");
    game.Press(button);
    // Sliding off before lifting the finger has to call the purchase off, although the press began
    // on the button.
    game.SlideTo(In("Header/Title"));
    game.Release();
    EXPECT_TRUE(yard->m_ExtractionStations[1]->Locked());

    game.Tap(button);
    EXPECT_FALSE(yard->m_ExtractionStations[1]->Locked());
    EXPECT_EQ(game.Read(In("Body/Crew/Level")), "Lv 1");
    // The same button now buys the second level. The station for 690 and the level for 620 use up
    // the money.
    game.Tap(button);
    EXPECT_EQ(game.Read(In("Body/Crew/Level")), "Lv 2");
    EXPECT_EQ(manager->Currency(), 0.0);

    Restart();
    EXPECT_FALSE(yard->m_ExtractionStations[1]->Locked());
}

TEST_F(StationMenus, AMenuThatClosesLetsGoOfTheFinger) {
    manager->SetCurrency(1e9);
    Open("CompactorArea/Compactor");
    game.Press(In("Body/Value/BuyButton"));
    // Closes the menu with the finger still down. There is plenty of money, so a button that went
    // on buying would show as a level above 1.
    Controller().CurrentMenu()->Close();
    game.Run(2s);
    EXPECT_EQ(Level(IdleUpgrade::Product), 1);
    game.Release();
    // The interrupted press must not block the button the next time.
    Open("CompactorArea/Compactor");
    game.Tap(In("Body/Value/BuyButton"));
    EXPECT_EQ(Level(IdleUpgrade::Product), 2);
}

// Another finger switches to the other store.
TEST_F(StationMenus, AHeldButtonBuysNothingForTheNextStation) {
    manager->SetCurrency(1e9);
    Open("Stations/RawStore");
    game.Press(In("Body/Room/BuyButton"));
    // The button is still held when the menu passes to the second store. Neither store may get a
    // further level from that press.
    Controller().CurrentMenu()->NextStation();
    game.Run(3s);
    EXPECT_EQ(Level(IdleUpgrade::WarehouseCapacity1), 1);
    EXPECT_EQ(Level(IdleUpgrade::WarehouseCapacity2), 0);
}

TEST_F(StationMenus, AnOrderIsDeliveredFromTheStores) {
    // Two orders are needed, one to complete and one to dismiss.
    ASSERT_TRUE(game.Until(10s, [&] { return yard->ordersStation->OrderNotices().size() > 1; }));
    Open("Stations/Orders");
    EXPECT_EQ(game.Read(In("Body/Chosen/Reward")), "No Order Selected");
    const std::size_t orders = yard->ordersStation->OrderNotices().size();
    Store(*yard->rawWarehouse, "item_rubber", 20);  // enough for a new player's first order

    const std::string ticket = Cells("Body/Tickets/Content") + "0";
    game.Tap(ticket);
    const std::string reward = game.Read(ticket + "/Reward");
    EXPECT_EQ(game.Read(In("Body/Chosen/Reward")), reward);
    EXPECT_TRUE(game.Read(In("Body/Chosen/Parts")).starts_with("20/"));
    game.Tap(In("Body/Chosen/Complete/BuyButton"));
    // The balance was 0 before, so it now equals the reward that was read from the ticket.
    EXPECT_EQ(fmt::format("${}", manager->Currency()), reward);
    EXPECT_EQ(yard->ordersStation->OrderNotices().size(), orders - 1);
    EXPECT_EQ(game.Read(In("Body/Chosen/Reward")), "No Order Selected");

    // The completed order has left the list, so the cells are numbered again and another order is
    // now 0.
    game.Tap(Cells("Body/Tickets/Content") + "0");
    game.Tap(In("Body/Chosen/Dismiss"));
    EXPECT_EQ(yard->ordersStation->OrderNotices().size(), orders - 2);

    Restart();
    EXPECT_EQ(yard->ordersStation->OrderNotices().size(), orders - 2);
}

TEST_F(StationMenus, TheOrdersBeginWithTheFirstOneAgain) {
    manager->SetOrdersLevel(15);
    // The list must be long enough to scroll. The loop ends only if AddNewOrder goes on adding
    // orders up to nine, for which the level is raised first.
    while (yard->ordersStation->OrderNotices().size() < 9)
        yard->ordersStation->AddNewOrder();
    Open("Stations/Orders");
    const auto& list = *game.Find(In("Body/Tickets/Content")).Get<RectTransform>();
    const float beginning = list.AnchoredPosition().x;
    game.Press(Cells("Body/Tickets/Content") + "1");
    // Three slides of 60 make 180, well beyond the 100 checked below. The menu is closed directly
    // after the release, while the list may still be rolling, so a roll that outlives the closing
    // shows up in the last check.
    for (int step = 0; step < 3; ++step)
        game.SlideBy({-60.0f, 0.0f});
    game.Release();
    ASSERT_LT(list.AnchoredPosition().x, beginning - 100.0f);
    Close();
    Open("Stations/Orders");
    EXPECT_FLOAT_EQ(list.AnchoredPosition().x, beginning);
    game.Run(1s);
    EXPECT_FLOAT_EQ(list.AnchoredPosition().x, beginning) << "it still rolls";
}

// Arriving items change the order of the list.
TEST_F(StationMenus, TheChosenOrderStaysChosen) {
    ASSERT_TRUE(game.Until(10s, [&] { return yard->ordersStation->OrderNotices().size() > 1; }));
    Open("Stations/Orders");
    auto& menu = static_cast<OrderMenu&>(*Controller().CurrentMenu());
    SceneObject& tickets = game.Find(In("Body/Tickets/Content"));
    OrderTicketCell* const last = tickets.Children().back()->Get<OrderTicketCell>();
    // Selected directly, which works wherever the ticket lies in the list.
    menu.OnOrderSelected(*last);
    const std::string reward = game.Read(In("Body/Chosen/Reward"));
    // As many units arrive as the order's first item asks for, so that it can be completed. The
    // selection has to follow the order itself and not its position.
    Store(*yard->rawWarehouse, "item_rubber", last->Order()->items.front().Qty);
    EXPECT_EQ(game.Read(In("Body/Chosen/Reward")), reward);
    game.Tap(In("Body/Chosen/Complete/BuyButton"));
    EXPECT_EQ(fmt::format("${}", manager->Currency()), reward);
}

TEST_F(StationMenus, AStoreShowsWhatLiesInIt) {
    Store(*yard->rawWarehouse, "item_rubber", 2);
    Open("Stations/RawStore");
    const std::string list = In("Body/Stock/Content/");
    EXPECT_EQ(game.Read(list + "Stock(Clone)/Quantity"), "x2");
    EXPECT_EQ(game.Read(In("Body/Room/Description")), "2 / 20");
    EXPECT_FALSE(game.Shows(In("Switch")));  // there is no second store yet
    yard->rawWarehouse->storagePoints.front()->RemoveUnit(
        *yard->rawWarehouse->storagePoints.front()->GetUnits().front());
    // Read without running the game, so the list has to follow a removed unit at once.
    EXPECT_EQ(game.Read(list + "Stock(Clone)/Quantity"), "x1");

    manager->SetCurrency(520.0);
    game.Run(1100ms);  // it refreshes once a second
    game.Tap(In("Body/Room/BuyButton"));
    EXPECT_EQ(game.Read(In("Body/Room/Description")), "1 / 25");
}

TEST_F(StationMenus, AWorkshopSellsPlansAndPlacesAndMakesParts) {
    manager->SetCurrency(1e6);
    OpenExtension();
    // Set again to the exact sum of the two purchases below, so that a balance of 0 shows that
    // both were paid.
    manager->SetCurrency(950.0 + 1850.0);
    Store(*yard->rawWarehouse, "item_rubber", 6);
    Open("Stations/Workshop_Wheel");
    const std::string list = In("Body/List/Content/");
    game.Tap(list + "Queue/Places/More/BuyButton");
    EXPECT_EQ(yard->craftingStations[0]->CraftingLevel(), 2);
    game.Tap(list + "Blueprints/Blueprint(Clone)/BuyButton");
    EXPECT_EQ(yard->craftingStations[0]->UnlockedRecipeList().size(), 2u);
    EXPECT_EQ(manager->Currency(), 0.0);

    const std::string tyre = Cells("Body/List/Content/Craftable") + "0";
    // A tyre takes 3 rubber. Two orders take all 6 at once and leave "0/3", and cancelling one
    // gives back 3. One tyre is then made from the rest.
    EXPECT_EQ(game.Read(tyre + "/Parts"), "6/3");
    game.Tap(tyre + "/BuyButton");
    game.Tap(tyre + "/BuyButton");
    EXPECT_EQ(yard->craftingStations[0]->QueueRecipes().size(), 2u);
    EXPECT_EQ(game.Read(tyre + "/Parts"), "0/3");
    game.Tap(Cells("Body/List/Content/Queue/Places") + "0/Cancel");
    EXPECT_EQ(game.Read(tyre + "/Parts"), "3/3");
    EXPECT_TRUE(game.Until(1min, [&] { return yard->partWarehouse->CountItems("item_tyre") == 1; }));

    // The next one is locked, so only its purchase is offered.
    game.Tap(In("Switch/Next"));
    EXPECT_TRUE(game.Shows(list + "Locked"));
    EXPECT_FALSE(game.Shows(list + "Queue"));
    EXPECT_EQ(game.Read(In("Header/Title")), "Body shop");
    Close();

    Open("Stations/PartStore");
    EXPECT_EQ(game.Read(In("Body/Stock/Content/Stock(Clone)/Quantity")), "x1");
    game.Tap(In("Switch/Next"));
    game.Run(1s);
    // The menu goes on to the raw store, which holds the 3 rubber of the cancelled tyre.
    EXPECT_EQ(game.Read(In("Body/Room/Description")), "3 / 20");
}

// Those of the workshop before are still there for a moment.
TEST_F(StationMenus, ARowIsOfNoUseToTheNextWorkshop) {
    OpenExtension();
    manager->SetCurrency(1e6);
    for (const auto& workshop : yard->craftingStations)
        manager->UnlockStation(*workshop);
    Store(*yard->rawWarehouse, "item_rubber", 9);
    Open("Stations/Workshop_Wheel");
    const std::string tyre = Cells("Body/List/Content/Craftable") + "0/BuyButton";
    // Read after the workshops are bought, so that a difference can only come from what follows.
    const double balance = manager->Currency();
    // First the rows are tapped directly after the switch. Later the button is pressed 100 ms into
    // another switch and held for 300 ms, so that a press which begins during the change is
    // covered too. Neither may buy or queue something.
    game.Tap(In("Switch/Next"));
    game.Tap(tyre);
    game.Tap(In("Body/List/Content/Queue/Places/More/BuyButton"));
    game.Tap(In("Switch/Previous"));
    game.Run(1s);
    game.Tap(In("Switch/Next"));
    game.Run(100ms);
    game.Press(In("Body/List/Content/Queue/Places/More/BuyButton"));
    game.Run(300ms);
    game.Release();
    game.Tap(In("Switch/Previous"));
    game.Run(1s);
    EXPECT_EQ(manager->Currency(), balance);
    for (const auto& workshop : yard->craftingStations)
        EXPECT_TRUE(workshop->QueueRecipes().empty()) << workshop->ObjectName();
    EXPECT_EQ(game.Read(In("Header/Title")), "Wheel shop");
    // Back at the first workshop the row works again, so it was refused because of the switch and
    // not for good.
    game.Tap(tyre);
    EXPECT_EQ(yard->craftingStations.front()->QueueRecipes().size(), 1u);
}

TEST_F(StationMenus, WhatIsAskedWhileAMenuSlidesDoesNotStick) {
    // The second call comes while the crane menu is still opening and is refused. It must not
    // leave the flag set, or the manager would still believe after the closing that a menu is
    // shown.
    Controller().OpenMenu("Crane");
    EXPECT_EQ(Controller().OpenMenu("Compactor"), nullptr);
    Controller().CurrentMenu()->Close();
    ASSERT_TRUE(game.Until(2s, [&] { return Controller().MenuFullyClosed(); }));
    EXPECT_FALSE(manager->showingStationMenu);

    Controller().OpenMenu("Breaker", 2);
    game.Run(1s);
    GameMenu* const menu = Controller().CurrentMenu().Get();
    // When the menu is already open, another index changes the station in place: the same object
    // stays open and now shows bay 1.
    EXPECT_EQ(Controller().OpenMenu("Breaker", 0), menu);
    EXPECT_TRUE(Controller().MenuFullyOpened());
    EXPECT_EQ(game.Read(In("Header/Title")), "Strip bay 1");
    // From the first bay, Previous goes round to the last.
    game.Tap(In("Switch/Previous"));
    game.Run(1s);
    EXPECT_EQ(game.Read(In("Header/Title")), "Strip bay 3");
    EXPECT_EQ(Controller().OpenMenu("Brreaker"), nullptr);
    EXPECT_TRUE(Controller().MenuFullyOpened());
}

namespace {

// Gives the game three spoilt menu files. The crane's menu is a component without the widgets
// below it, the stock row has nothing but its component, and in the car lot's menu the references
// lead to one and the same child.
struct SpoiltMenus : StationMenus {
    SpoiltMenus()
        : StationMenus(
              {.content = {
                   {"menus/crane.json", R"({"object": {"name": "Menu", "components": ["CraneMenu"]}})"},
                   // Copied only when there is something in the store.
                   {"menus/stock.json", R"({"object": {"components": ["WarehouseStorageCell"]}})"},
                   // Has all that it needs, but no place on the canvas.
                   {"menus/carlot.json", R"({"object": {
                                "components": [{"type": "CarLotMenu", "focusPoint": "#All", "titleText": "#All",
                                  "descriptionText": "#All", "closeButton": "#All", "SpeedLvlStatText": "#All",
                                  "capacityLvlStatText": "#All"}],
                                "children": [{"name": "All", "rect": {"at": "Fill"}, "components": ["Label", "Button"]}]
                            }})"},
               }}) {}
};

}  // namespace

TEST_F(SpoiltMenus, StayAwayAndSayWhyAndTheGameGoesOn) {
    const std::pair<const char*, const char*> cases[] = {
        {"CraneArea/Crane", "menus/crane.json"},
        {"Stations/RawStore", "menus/stock.json"},
        {"CarPark/Lot1", "carlot"},
    };
    for (const auto& [station, told] : cases) {
        // The second attempt shows that the first left nothing behind: the fault is told again,
        // exactly once, and no half-built menu remains under the root.
        for (int attempt = 0; attempt < 2; ++attempt) {
            SCOPED_TRACE(station);
            game.Tap(station);
            game.Run(2s);
            const std::vector<std::string> faults = game.TakeFaults();
            ASSERT_EQ(faults.size(), 1u) << testing::PrintToString(faults);
            EXPECT_NE(faults.front().find(told), std::string::npos) << faults.front();
            EXPECT_TRUE(game.Find("GameMenuController/MenuRoot").Children().empty());
        }
    }
    Open("CompactorArea/Compactor");
}

// On a wide screen, the menu is in a corner.
TEST_F(StationMenus, EachStationIsShownInTheSamePlaceWhenTheScreenTurns) {
    Open("Stations/Extractor_Rubber");
    int station = 0;
    // The menu stays open while the screen changes, so it has to lay itself out anew. The index
    // goes from 0 to 2 over the two rounds, in step with the taps on Next.
    for (const auto& [width, height] : {std::pair(960, 540), {540, 960}}) {
        game.Runtime().GetScreen().Resize(width, height);
        game.Run(1s);
        const auto titleAt = [&] { return game.Find(In("Header/Title")).GetTransform().Position().x; };
        const float title = titleAt();
        // Measures on the screen how far the station lies from the menu's focus point. The index
        // is read at each call, so after the increment this measures the next station.
        const auto missing = [&] {
            const Transform& shown = yard->m_ExtractionStations[station]->GetTransform();
            return glm::distance(
                Vector2(Camera::Main()->WorldToScreen(shown.Position())),
                Vector2(game.Find("ExtractorMenu(Clone)/FocusPoint").GetTransform().Position()));
        };
        EXPECT_LT(missing(), 40.0f);
        game.Tap(In("Switch/Next"));
        ++station;
        game.Run(1s);
        EXPECT_NEAR(titleAt(), title, 0.5f);
        EXPECT_LT(missing(), 40.0f);
    }
}

// Whatever the form of the window.
TEST_F(StationMenus, LeaveEachButtonFreeOrHideItWhole) {
    const auto cornersOf = [this](const std::string& name) {
        return RectOf(game.Find(name).GetTransform()).WorldCorners();
    };
    // The sizes go from tall to wide and include 960 x 960 and 970 x 960, the square and a form
    // just wider than it.
    constexpr std::pair<int, int> sizes[]{{540, 960}, {600, 960},  {700, 960},  {960, 960},
                                          {970, 960}, {1280, 960}, {1280, 800}, {1600, 900}};
    for (const char* menu : {"Orders", "CarLot"}) {
        Controller().OpenMenu(menu);
        for (const auto& [width, height] : sizes) {
            game.Runtime().GetScreen().Resize(width, height);
            game.Run(500ms);
            const auto sheet = cornersOf(Controller().CurrentMenu()->ObjectName() + "/Sheet");
            // Corners 0 and 2 are opposite each other, so they give the sheet's position and size.
            const Rect place{sheet[0].x, sheet[0].y, sheet[2].x - sheet[0].x, sheet[2].y - sheet[0].y};
            for (const char* button : {"OrdersButton", "UpgradesButton"}) {
                // Counts the button's corners inside the sheet. 0 means that it is free and 4 that
                // it is covered; a count between them means that the sheet cuts through it.
                const auto hidden = std::ranges::count_if(cornersOf(button), [&](const Vector3& corner) {
                    return place.Contains(Vector2(corner));
                });
                EXPECT_TRUE(hidden == 0 || hidden == 4)
                    << menu << ", " << button << ' ' << width << " x " << height;
            }
        }
        Close();
    }
}

// ---- Appearance

namespace {

// Texts that do not fit their rectangle, are too small to read, or are the key of a missing text.
std::vector<std::string> Misfits(const SceneObject& menu) {
    std::vector<std::string> misfits;
    for (const Label* label : menu.AllBelow<Label>()) {
        // A text may exceed its room by one unit, and the limit is 27.9 rather than 28, so small
        // rounding differences are not reported.
        const Vector2 size = label->Layout().Size(), room = label->GetRectTransform().Size();
        if (size.x > room.x + 1.0f || size.y > room.y + 1.0f || label->ShownFontSize() < 27.9f ||
            label->Text().starts_with("loc_"))
            misfits.push_back(fmt::format("{}: {}", label->GetSceneObject().Path(), label->Text()));
    }
    return misfits;
}

class Texts : public StationMenus, public testing::WithParamInterface<const char*> {
protected:
    // The parameter is set before the fixture is constructed, so the game already starts in this
    // language.
    Texts() : StationMenus({.language = GetParam()}) {}

    void BuyShare(float share) {
        manager->SetCurrency(1e12);
        for (const IdleUpgrade upgrade : {IdleUpgrade::Product, IdleUpgrade::DeliveryRate,
                                          IdleUpgrade::CraneRate, IdleUpgrade::CarParkCapacity,
                                          IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2}) {
            // Cut to a whole number, so half of 5 levels would be 2. This is a level to reach and
            // not a number to buy, so a later call with a larger share adds what is lacking.
            const auto enough = static_cast<int>(share * manager->GetMaximumUpgradeLevel(upgrade));
            while (Level(upgrade) < enough)
                manager->Upgrade(upgrade);
        }
        const auto buy = [&](Station& station, IdleUpgrade crew) {
            manager->UnlockStation(station);
            // For a share of 0.5 the limit is 1.5, which gives one upgrade; for 1.0 it is 3, which
            // gives two. They come on top of those from an earlier call.
            for (int level = 1; level < 3 * share; ++level)
                manager->Upgrade(station, crew);
        };
        for (const Ref<BreakerStation>& station : yard->breakers)
            buy(*station, IdleUpgrade::BreakerCapacity);
        for (const Ref<ExtractionStation>& station : yard->m_ExtractionStations)
            buy(*station, IdleUpgrade::ExtractorCapacity);
        for (const Ref<CraftingStation>& station : yard->craftingStations)
            manager->UnlockStation(*station);
    }
    void LookAtMenus() {
        for (const char* station :
             {"Stations/Orders", "CarPark/Lot1", "CraneArea/Crane", "CompactorArea/Compactor",
              "Stations/RawStore", "Stations/Extractor_Electronics", "Stations/Breaker3",
              "Stations/PartStore", "Stations/Workshop_Wheel", "Stations/Workshop_Body",
              "Stations/Workshop_Interior", "Stations/Workshop_Mechanics"}) {
            Open(station);
            LookAtMenu();
        }
    }
    void LookAtMenu() {
        Screen& screen = game.Runtime().GetScreen();
        // The tall form comes last and remains, so the next station is tapped on a tall screen.
        for (const Vector2 size : {Vector2(960, 540), Vector2(540, 960)}) {
            screen.Resize(static_cast<int>(size.x), static_cast<int>(size.y));
            game.Run(100ms);
            EXPECT_EQ(Misfits(Controller().CurrentMenu()->GetSceneObject()), std::vector<std::string>());
        }
        Close();
    }
};

}  // namespace

TEST_P(Texts, FitIntoEveryMenu) {
    // The three rounds show different texts: before the purchases, with about half of the
    // upgrades, and with the levels at their maximum.
    OpenExtension();
    LookAtMenus();
    BuyShare(0.5f);
    LookAtMenus();
    BuyShare(1.0f);
    LookAtMenus();
}

// Runs the test once for each language, with a new game each time.
INSTANTIATE_TEST_SUITE_P(Menus, Texts, testing::Values("en-US", "de-DE", "fr-FR"));

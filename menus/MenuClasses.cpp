#include "menus/MenuClasses.h"

#include "engine/classes/Classes.h"
#include "menus/stations/BlueprintCell.h"
#include "menus/stations/BreakerMenu.h"
#include "menus/stations/CarActionsMenu.h"
#include "menus/stations/CarLotMenu.h"
#include "menus/stations/CompactorMenu.h"
#include "menus/stations/CraftingCell.h"
#include "menus/stations/CraftingMenu.h"
#include "menus/stations/CraftingQueueCell.h"
#include "menus/stations/CraneMenu.h"
#include "menus/stations/ExtractorMenu.h"
#include "menus/stations/GameMenuController.h"
#include "menus/stations/MenuSheet.h"
#include "menus/stations/OrderMenu.h"
#include "menus/stations/OrderSelectedPartCell.h"
#include "menus/stations/OrderTicketCell.h"
#include "menus/stations/OrderTicketPartCell.h"
#include "menus/stations/UpgradeCell.h"
#include "menus/stations/WarehouseMenu.h"
#include "menus/stations/WarehouseStorageCell.h"

namespace Game {

void RegisterMenuClasses(Classes& classes) {
    classes.Add<GameMenuController>();
    classes.Add<MenuSheet>();
    classes.Add<GameMenu>();
    classes.Add<CarActionsMenu>();
    classes.Add<CarLotMenu>();
    classes.Add<CraneMenu>();
    classes.Add<CompactorMenu>();
    classes.Add<BreakerMenu>();
    classes.Add<ExtractorMenu>();
    classes.Add<WarehouseMenu>();
    classes.Add<OrderMenu>();
    classes.Add<CraftingMenu>();

    classes.Add<BuyCell>();
    classes.Add<UpgradeCell>();
    classes.Add<WarehouseStorageCell>();
    classes.Add<OrderTicketCell>();
    classes.Add<OrderTicketPartCell>();
    classes.Add<OrderSelectedPartCell>();
    classes.Add<CraftingQueueCell>();
    classes.Add<CraftingCell>();
    classes.Add<BlueprintCell>();
}

}  // namespace Game

/*
 * Adds the yard's classes to the registry it is given, with one Add() call for each class and no
 * class listed twice. The calls are grouped loosely by subject, from stations, cars and machines
 * through cameras, tweens, widgets and workers to menus and their cells. The function keeps no
 * state and looks at no result, so its whole effect lies in the registry.
 */
#include "yard/YardClasses.h"

#include "engine/classes/Classes.h"
#include "yard/camera/CameraController.h"
#include "yard/camera/DragCameraController.h"
#include "yard/camera/TapTrigger.h"
#include "yard/cars/Car.h"
#include "yard/cars/HeroCamera.h"
#include "yard/crafting/CraftWorker.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/game/GameIdleTemplateInitialiser.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/CoinFountainPFX.h"
#include "yard/machines/Compactor.h"
#include "yard/machines/Crane.h"
#include "yard/machines/Forklift.h"
#include "yard/machines/PickupTruck.h"
#include "yard/machines/ScrapTruck.h"
#include "yard/menus/BlueprintCell.h"
#include "yard/menus/BreakerMenu.h"
#include "yard/menus/CarActionsMenu.h"
#include "yard/menus/CarLotMenu.h"
#include "yard/menus/CompactorMenu.h"
#include "yard/menus/CraftingCell.h"
#include "yard/menus/CraftingMenu.h"
#include "yard/menus/CraftingQueueCell.h"
#include "yard/menus/CraneMenu.h"
#include "yard/menus/ExtractorMenu.h"
#include "yard/menus/GameMenuController.h"
#include "yard/menus/IdleTemplateGenericMenu.h"
#include "yard/menus/MenuSheet.h"
#include "yard/menus/OrderMenu.h"
#include "yard/menus/OrderSelectedPartCell.h"
#include "yard/menus/OrderTicketCell.h"
#include "yard/menus/OrderTicketPartCell.h"
#include "yard/menus/UpgradeCell.h"
#include "yard/menus/WarehouseMenu.h"
#include "yard/menus/WarehouseStorageCell.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/orders/OrderData.h"
#include "yard/orders/OrdersHUD.h"
#include "yard/prototype/Crusher.h"
#include "yard/prototype/GameController.h"
#include "yard/scenery/Billboard.h"
#include "yard/scenery/Lifetime.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarLot.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/TyreStation.h"
#include "yard/tweens/TweenColor.h"
#include "yard/tweens/TweenPosition.h"
#include "yard/tweens/TweenRotate.h"
#include "yard/tweens/TweenScale.h"
#include "yard/tweens/TweenSizeDelta.h"
#include "yard/widgets/ImageColorBlend.h"
#include "yard/widgets/UICalloutProgressIcon.h"
#include "yard/widgets/UIProgressCanvas.h"
#include "yard/workers/ExtractionWorker.h"
#include "yard/workers/ForkliftWorker.h"

namespace Game {

// A new class needs both its header above and a line here. If the line is forgotten the code still
// compiles, so the build does not report it.
void RegisterYardClasses(Classes& classes) {
    classes.Add<DataManager>();
    classes.Add<IdleGameManager>();
    // StoragePoint and Station have no include of their own name above, and neither have Tweener,
    // UIProgressIcon, Worker, GameMenu and BuyCell. Their declarations arrive through other
    // headers, so removing an include that seems to serve one class can break the line of another.
    classes.Add<StoragePoint>();
    classes.Add<Station>();
    classes.Add<CarLot>();
    classes.Add<CarParkStation>();
    classes.Add<BreakerStation>();
    classes.Add<ExtractionStation>();
    classes.Add<TyreStation>();

    classes.Add<Car>();
    classes.Add<HeroCamera>();
    classes.Add<Crane>();
    classes.Add<Compactor>();
    classes.Add<CoinFountainPFX>();
    classes.Add<PickupTruck>();
    classes.Add<ScrapTruck>();
    classes.Add<Crusher>();
    classes.Add<GameController>();

    classes.Add<DragCameraController>();
    // The only call that passes a name. The compiler does not tie the string to the class, so
    // renaming the class leaves the string as it was.
    classes.Add<CameraController>("CameraController");
    classes.Add<TapTrigger>();

    classes.Add<Tweener>();
    classes.Add<TweenColor>();
    classes.Add<TweenPosition>();
    classes.Add<TweenRotate>();
    classes.Add<TweenScale>();
    classes.Add<TweenSizeDelta>();
    // From here to the end of the block the classes are no tweens: two come from the scenery
    // folder and one from the widgets folder.
    classes.Add<Billboard>();
    classes.Add<Lifetime>();
    classes.Add<ImageColorBlend>();

    classes.Add<UIProgressIcon>();
    classes.Add<UICalloutProgressIcon>();
    classes.Add<UIProgressCanvas>();

    // This block mixes the folders of workers, machines, crafting and orders. Search the whole
    // function before adding a class, as its folder does not tell where its line would be.
    classes.Add<Worker>();
    classes.Add<ExtractionWorker>();
    classes.Add<ForkliftWorker>();
    classes.Add<Forklift>();
    classes.Add<CraftWorker>();
    classes.Add<CraftingStation>();
    classes.Add<ManagementStation>();
    classes.Add<DiegeticNotice>();
    classes.Add<OrdersHUD>();
    classes.Add<OrderData>();

    classes.Add<GameIdleTemplateInitialiser>();

    // The menus come first and the cells after them, starting with BuyCell.
    classes.Add<IdleTemplateGenericMenu>();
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

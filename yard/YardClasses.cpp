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
#include "yard/game/IdleGameManager.h"
#include "yard/items/ColorsList.h"
#include "yard/items/RawMaterialObject.h"
#include "yard/items/WindowData.h"
#include "yard/machines/CoinFountainPFX.h"
#include "yard/machines/Compactor.h"
#include "yard/machines/Crane.h"
#include "yard/machines/Forklift.h"
#include "yard/machines/PickupTruck.h"
#include "yard/machines/ScrapTruck.h"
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
#include "yard/template/GameIdleTemplateInitialiser.h"
#include "yard/tweens/TweenColor.h"
#include "yard/tweens/TweenPosition.h"
#include "yard/tweens/TweenRotate.h"
#include "yard/tweens/TweenScale.h"
#include "yard/tweens/TweenSizeDelta.h"
#include "yard/widgets/ImageColorBlend.h"
#include "yard/widgets/RadialLayoutGroup.h"
#include "yard/widgets/UICalloutProgressIcon.h"
#include "yard/widgets/UIProgressCanvas.h"
#include "yard/workers/ExtractionWorker.h"
#include "yard/workers/ForkliftWorker.h"

namespace Game {

void RegisterYardClasses(Classes& classes) {
    classes.Add<PartData>("Game.PartData");
    classes.Add<RawMaterialObject>("Game.RawMaterialObject");
    classes.Add<WindowData>("Game.WindowData");
    classes.Add<ColorsList>("Game.ColorsList");

    classes.Add<DataManager>("Game.DataManager");
    classes.Add<IdleGameManager>("Game.IdleGameManager");
    classes.Add<StoragePoint>("Game.StoragePoint");
    classes.Add<Station>("Game.Station");
    classes.Add<CarLot>("Game.CarLot");
    classes.Add<CarParkStation>("Game.CarParkStation");
    classes.Add<BreakerStation>("Game.BreakerStation");
    classes.Add<ExtractionStation>("Game.ExtractionStation");

    classes.Add<Car>("Game.Car");
    classes.Add<HeroCamera>("Game.HeroCamera");
    classes.Add<Crane>("Game.Crane");
    classes.Add<Compactor>("Game.Compactor");
    classes.Add<CoinFountainPFX>("Game.CoinFountainPFX");
    classes.Add<PickupTruck>("Game.PickupTruck");
    classes.Add<ScrapTruck>("Game.ScrapTruck");
    classes.Add<Crusher>("Game.Crusher");
    classes.Add<GameController>("Game.GameController");

    classes.Add<DragCameraController>("Game.DragCameraController");
    classes.Add<CameraController>("CameraController");
    classes.Add<TapTrigger>("Game.TapTrigger");

    classes.Add<Tweener>("Game.Tweener");
    classes.Add<TweenColor>("Game.TweenColor");
    classes.Add<TweenPosition>("Game.TweenPosition");
    classes.Add<TweenRotate>("Game.TweenRotate");
    classes.Add<TweenScale>("Game.TweenScale");
    classes.Add<TweenSizeDelta>("Game.TweenSizeDelta");
    classes.Add<Billboard>("Game.Billboard");
    classes.Add<Lifetime>("Game.Lifetime");
    classes.Add<RadialLayoutGroup>("Game.RadialLayoutGroup");
    classes.Add<ImageColorBlend>("Game.ImageColorBlend");

    classes.Add<UIProgressIcon>("Game.UIProgressIcon");
    classes.Add<UICalloutProgressIcon>("Game.UICalloutProgressIcon");
    classes.Add<UIProgressCanvas>("Game.UIProgressCanvas");

    classes.Add<ExtractionWorker>("Game.ExtractionWorker");
    classes.Add<ForkliftWorker>("Game.ForkliftWorker");
    classes.Add<Forklift>("Game.Forklift");
    classes.Add<CraftWorker>("Game.CraftWorker");
    classes.Add<CraftingStation>("Game.CraftingStation");
    classes.Add<ManagementStation>("Game.ManagementStation");
    classes.Add<DiegeticNotice>("Game.DiegeticNotice");
    classes.Add<OrdersHUD>("Game.OrdersHUD");
    classes.Add<OrderData>("Game.OrderData");

    classes.Add<GameIdleTemplateInitialiser>("Game.GameIdleTemplateInitialiser");
}

}  // namespace Game

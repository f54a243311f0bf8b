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
#include "yard/stations/TyreStation.h"
#include "yard/template/GameExperimentManager.h"
#include "yard/template/GameIdleTemplateInitialiser.h"
#include "yard/template/GameStoreAsset.h"
#include "yard/template/GameStoreManager.h"
#include "yard/template/StandaloneGameManager.h"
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
    classes.Add<PartData>();
    classes.Add<RawMaterialObject>();
    classes.Add<WindowData>();
    classes.Add<WheelData>();
    classes.Add<ColorsList>();

    classes.Add<DataManager>();
    classes.Add<IdleGameManager>();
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
    classes.Add<CameraController>("CameraController");
    classes.Add<TapTrigger>();

    classes.Add<Tweener>();
    classes.Add<TweenColor>();
    classes.Add<TweenPosition>();
    classes.Add<TweenRotate>();
    classes.Add<TweenScale>();
    classes.Add<TweenSizeDelta>();
    classes.Add<Billboard>();
    classes.Add<Lifetime>();
    classes.Add<RadialLayoutGroup>();
    classes.Add<ImageColorBlend>();

    classes.Add<UIProgressIcon>();
    classes.Add<UICalloutProgressIcon>();
    classes.Add<UIProgressCanvas>();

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
    classes.Add<GameExperimentManager>();
    classes.Add<GameStoreManager>();
    classes.Add<GameStoreAsset>();
    classes.Add<StandaloneGameManager>();
}

}  // namespace Game

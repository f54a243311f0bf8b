/*
 * Tries parts that the yard's own scene leaves out, by adding content files to the game or
 * changing the scene's text before it loads. A test copies the object it needs from the added file
 * and then drives it directly, so most of these parts run beside the normal yard. The animation
 * and the limits written in the added files determine the times and positions that the tests
 * expect. The last tests use the ordinary yard, but call operations by hand.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/drawing/Camera.h"
#include "engine/input/Input.h"
#include "engine/system/Store.h"
#include "tests/yard/PlayedYard.h"
#include "yard/camera/CameraController.h"
#include "yard/machines/Crane.h"
#include "yard/prototype/Crusher.h"
#include "yard/prototype/GameController.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/TyreStation.h"
#include "yard/widgets/UICalloutProgressIcon.h"
#include "yard/widgets/UIProgressCanvas.h"
#include "yard/workers/ExtractionWorker.h"

#include <glm/geometric.hpp>

using namespace Game;
using namespace std::chrono_literals;

// What the yard can do, but its scene does not use. Each test adds it.
namespace {

// Values with a leading # name other objects in this text, and Add uses the same names to pick
// what it copies. Some numbers return in the tests: the two cube slots are filled by two cars, and
// the track limit of 3 is where the camera has to stop.
constexpr const char* SpareThings = R"({"objects": [
    {"name": "Tyres", "components": [
        {"type": "TyreStation", "storagePoints": ["#Rack 1", "#Rack 2"], "WheelPrefabs": ["#standard", "#sports"]}],
     "children": [
        {"name": "Rack 1", "components": ["StoragePoint"]}, {"name": "Rack 2", "components": ["StoragePoint"]}]},
    {"name": "standard", "components": ["WheelData"]},
    {"name": "sports", "components": [{"type": "WheelData", "wheelType": "Sports"}]},

    {"name": "Small yard", "components": [
        {"type": "GameController", "CarPrefab": "cars/hatch", "Crusher": "#Crusher", "Forklift": "#Small forklift",
         "ForkliftFork": "#Fork", "FLCarryPoint": "#Fork", "FLLight": "#Lamp", "FLUpHeight": 1,
         "CubeSlots": ["#Slot 1", "#Slot 2"]}],
     "children": [
        {"name": "Crusher", "position": [0, 0, 40], "components": [
            {"type": "Animator", "states": "spare/crusher"},
            {"type": "Crusher", "GameController": "#Small yard", "CrushedCubePrefab": "cars/cube", "Animator": "#self",
             "CoinPFXPoint": "#self", "CoinFountainPFXPrefab": "signs/coins"}]},
        {"name": "Small forklift", "position": [5, 0, 40], "children": [
            {"name": "Fork"}, {"name": "Lamp", "active": false}]},
        {"name": "Slot 1", "position": [5, 0, 50]}, {"name": "Slot 2", "position": [7, 0, 50]}]},

    {"name": "Old camera", "components": [
        {"type": "CameraController", "Camera": "#Eye", "MinTrack": -3, "MaxTrack": 3, "MinDistance": -3, "MaxDistance": 3,
         "ScrollSpeed": 1}],
     "children": [{"name": "Eye", "position": [0, 5, 12], "components": ["Camera"]}]},

    {"name": "Screen", "components": ["Canvas"], "children": [
        {"name": "Lens", "components": ["Camera"]},
        {"name": "Callout", "components": [
            {"type": "UICalloutProgressIcon", "FillImage": "#Fill", "BGImage": "#Fill", "IconImage": "#Fill",
             "Line": "#Line", "Camera": "#Lens"}],
         "rect": {"size": 80}, "children": [
            {"name": "Fill", "rect": {"at": "Fill"}, "components": [{"type": "Image", "fillAmount": 0}]},
            {"name": "Line", "rect": {"size": 10}, "components": ["Image"]}]},
        {"name": "Batch", "rect": {"size": 80}, "components": [
            {"type": "UIProgressCanvas", "Canvas": "#Screen", "IconGroup": "#Row", "TweenIn": "#In", "TweenOut": "#Out"}],
         "children": [
            {"name": "Row", "rect": {"at": "Fill"}, "components": ["HorizontalLayout"]},
            {"name": "In", "components": ["TweenScale"]}, {"name": "Out", "components": ["TweenScale"]}]}]}
]})";

// The trigger starts the clip, and the way back has no condition but the end of the clip. The
// crusher is therefore open again after every press without being told.
constexpr const char* CrusherStates = R"({"type": "AnimatorStates",
    "parameters": [{"name": "Crush", "kind": "Trigger"}, {"name": "Speed", "kind": "Float"}],
    "layers": [{"states": [{"name": "Open"}, {"name": "Crush", "clip": "spare/crush"}],
                "transitions": [{"from": "Open", "to": "Crush", "when": ["Crush"]},
                                {"from": "Crush", "to": "Open", "when": [], "atEnd": true}]}]})";
// The cube appears after 1 second, and the crusher is ready at 1.9, just before the clip ends at
// 2. The waits in the small yard's test fit these times.
constexpr const char* CrushClip = R"({"type": "Clip", "length": 2, "tracks": [], "events": [
    {"time": 1, "operation": "SpawnCube"}, {"time": 1.1, "operation": "CoinFountain"}, {"time": 1.9, "operation": "SetReady"}]})";

// The files are handed to the constructor of the fixture, so they exist before the game starts.
struct SpareParts : PlayedYard {
    SpareParts()
        : PlayedYard({.content = {{"spare/things.json", SpareThings},
                                  {"spare/crusher.json", CrusherStates},
                                  {"spare/crush.json", CrushClip}}}) {}
    // Returns the first T on or below a fresh copy, so the loaded original stays as it is. The
    // copy's name ends in (Clone), which matters when a test looks it up by path. The thing must
    // contain a T, since the result is used unchecked.
    template <class T>
    T& Add(const std::string& thing) {
        return *Copy(*game.Runtime().GetResources().Load<SceneObject>("spare/things#" + thing)).GetBelow<T>();
    }
};

// Changes the scene in two places: a worker gets a reference to a cube, and the cube is placed
// before DriverHome. Both replacements end with the text they replace, so the JSON around them
// stays intact.
struct LooseCube : PlayedYard {
    LooseCube()
        : PlayedYard(
              {.content = {
                   {"scenes/yard.json",
                    TextWith("scenes/yard.json",
                             {{R"("ConveyorInsertPoint")", R"("Cube": "#Loose", "ConveyorInsertPoint")"},
                              {R"({"name": "DriverHome")", R"({"name": "Loose", "template": "cars/cube",
                                                 "position": [-14, 0.5, 2]}, {"name": "DriverHome")"}})}}}) {}
};

}  // namespace

TEST_F(LooseCube, IsTakenToTheConveyorBeforeAnythingElse) {
    const Ref<SceneObject> cube = game.Find("Workers/Loose");
    const SceneObject& cargo = game.Find("ScrapTruck/Cargo");
    // Being a child of the cargo means that the cube has passed the conveyor and lies in the
    // truck.
    ASSERT_TRUE(game.Until(2min, [&] { return cube->Parent() == &cargo; }));
    // Then he does his normal work.
    const double before = manager->Currency();
    Strip();
    EXPECT_TRUE(game.Until(5min, [&] { return manager->Currency() > before; }));
}

TEST_F(SpareParts, ATyreStoreTellsWheelsApart) {
    TyreStation& tyres = Add<TyreStation>("Tyres");
    StoragePoint &first = *tyres.storagePoints[0], &second = *tyres.storagePoints[1];
    // The first rack holds two sports wheels; the second holds a standard wheel in slot 0 and
    // glass in slot 1. So each kind of wheel has exactly one rack to be found in, and the glass
    // must not be taken for a wheel.
    first.AddNewUnits(*tyres.GetWheelPrefab(WheelType::Sports), 2);
    second.AddNewUnits(*tyres.GetWheelPrefab(WheelType::Standard), 1);
    second.AddNewUnits(*game.Runtime().GetResources().Load<PartData>("items/item_glass"), 1);
    // No prefab was listed for this type, and a missing one is answered with null.
    EXPECT_EQ(tyres.GetWheelPrefab(WheelType::Van), nullptr);
    EXPECT_EQ(tyres.CountItems(WheelType::Sports), 2);
    EXPECT_EQ(tyres.NextFullStoragePoint(WheelType::Sports), &first);
    EXPECT_EQ(tyres.NextFullStoragePoint(WheelType::Standard), &second);
    EXPECT_EQ(tyres.NextFullStoragePoint(WheelType::Van), nullptr);

    Engine::Store& store = game.Runtime().GetStore();
    store.SetInt("MaterialSlot_1.3", 1);  // an empty slot by now
    tyres.SaveData();
    // Keys are made of rack and slot, both counted from 0: 1.1 is the glass. Wheels leave no
    // material key, so 0.0 must be missing, and saving has to remove the old key of the empty slot
    // 1.3.
    EXPECT_EQ(store.GetInt("MaterialSlot_1.1"), static_cast<int>(MaterialType::Glass));
    EXPECT_FALSE(store.HasKey("MaterialSlot_0.0"));
    EXPECT_FALSE(store.HasKey("MaterialSlot_1.3"));
    // Takes the logged error out of the list and makes sure that it was the only one.
    EXPECT_EQ(game.TakeFaults().size(), 1u);  // it logs what it stores as an error
}

// One cube for each slot, then the forklift removes them.
TEST_F(SpareParts, ASmallYardPressesCarsByItself) {
    GameController& small = Add<GameController>("Small yard");
    Crusher& crusher = *small.GetSceneObject().GetBelow<Crusher>();
    // Has to come before the first car, since the small yard gets its manager here.
    small.Initialise(*manager);
    const double before = manager->Currency();
    for (int cars = 0; cars < 2; ++cars) {
        Car& car = small.CreateCar();
        car.Init(*manager, 0, Colour(1.0f));
        crusher.AttachCar(car);
        small.TransferCarToCrusher();
        // The crusher still refers to the cube of the car before, so the second round has to wait
        // for a different cube, not just for any.
        const SceneObject* const last = crusher.GetCube();
        ASSERT_TRUE(game.Until(2s, [&] { return crusher.GetCube() != last; }));
        // Puts the cube into the current slot by hand. Two cars fill both slots, which is what
        // sets the forklift going.
        crusher.GetCube()->SetParent(&small.GetCubeSlot()->GetSceneObject());
        // The cube came at 1 second of the clip. One more second takes it past SetReady at 1.9, so
        // the crusher can accept the next car.
        game.Run(1s);
    }
    EXPECT_EQ(manager->Currency(), before + 2 * manager->ProductValue());
    // The index returns to 0 when the slots have been cleared. The last cube is then gone, and the
    // lamp, which is off at the start, must be off again.
    EXPECT_TRUE(game.Until(20s, [&] { return small.CubeIndex() == 0; }));
    EXPECT_FALSE(crusher.GetCube());
    EXPECT_FALSE(game.Shows("Small forklift/Lamp"));
}

TEST_F(SpareParts, AnOlderCameraFollowsThePointerWithinItsLimits) {
    CameraController& rig = Add<CameraController>("Old camera");
    rig.Init();
    Input& fingers = game.Runtime().GetInput();
    fingers.Press({270.0f, 300.0f});
    game.Step();
    // Twenty moves of 10 take the finger from 270 to 70, with a step after each, so the camera
    // sees a drag and not one jump.
    for (int step = 1; step <= 20; ++step) {
        fingers.Move({270.0f - 10.0f * static_cast<float>(step), 300.0f});
        game.Step();
    }
    fingers.Release({70.0f, 300.0f});
    // Leaves time for the movement to settle before the position is measured.
    game.Run(5s);
    // Dragging to the left moves the rig towards positive x, where MaxTrack stops it at 3.
    EXPECT_NEAR(rig.GetTransform().Position().x, 3.0f, 0.01f);
    // For the wheel, position carries the amount of scrolling and not a place on the screen.
    fingers.Happen({.kind = InputEvent::Kind::Wheel, .position = {0.0f, -1.0f}});
    game.Step();
    EXPECT_NEAR(game.Find("Old camera(Clone)/Eye").GetTransform().LocalPosition().z, 7.0f, 0.01f);
}

TEST_F(SpareParts, IconsFlyOutOfTheYardAndShowABatch) {
    UICalloutProgressIcon& callout = Add<UICalloutProgressIcon>("Screen");
    // Kept to see at the end whether the object still exists.
    const Ref<SceneObject> icon = callout.GetSceneObject();
    callout.Trigger({200.0f, 400.0f, 0.0f});
    game.Run(2s);
    EXPECT_LT(glm::distance(callout.GetTransform().Position(), Vector3(200.0f, 400.0f, 0.0f)), 1.0f);
    // Found through the parent, because callout and batch belong to the same copied screen.
    UIProgressCanvas& batch = *icon->Parent()->GetBelow<UIProgressCanvas>();
    batch.CreateIcons(callout, 2, nullptr, Colour(1.0f));
    // Progress adds up: the first half is not enough, and the second makes it 1 and returns true.
    // A batch of two has the indices 0 and 1, so index 2 gives false even for a full amount.
    EXPECT_FALSE(batch.AddExtractProgress(1, 0.5f));
    EXPECT_TRUE(batch.AddExtractProgress(1, 0.5f));
    EXPECT_FALSE(batch.AddExtractProgress(2, 1.0f));
    callout.Hide();
    game.Run(2s);
    // Hiding does not just make the icon invisible; within two seconds it is destroyed.
    EXPECT_FALSE(icon);
}

TEST_F(SpareParts, TheCraneCanJumpToItsTarget) {
    yard->crane->SetHookTarget({8.0f, 0.0f, 7.0f}, NoTurn);
    // No step runs between this call and the measurement, so the hook has to be there without any
    // time passing.
    yard->crane->SeekToTargetInstantly();
    const Vector3 hook = yard->crane->HookPivot().Position();
    EXPECT_LT(glm::distance(Vector3(hook.x, 0.0f, hook.z), Vector3(8.0f, 0.0f, 7.0f)), 0.01f);
}

TEST_F(SpareParts, AWorkerFindsACarHimselfAndItsStateCanBeStored) {
    const Ref<Car> car = Strip();
    ExtractionWorker& worker = *yard->m_ExtractionStations.front()->extractionWorkers.front();
    EXPECT_FALSE(worker.TargetCar());
    // Stops at the first stored item, while the car still has material left that can be saved
    // below.
    ASSERT_TRUE(game.Until(3min, [&] { return yard->rawWarehouse->CountItems() > 0; }));
    worker.GotoExtract();
    EXPECT_TRUE(worker.Ready());

    manager->SaveExtractionCar(*car);
    Engine::Store& store = game.Runtime().GetStore();
    // The default of -1 keeps a missing key from looking like car 0.
    EXPECT_EQ(store.GetInt("ExtractCarIndex", -1), car->index);
    EXPECT_GE(store.GetInt("ExtractCarMaterials_0"), 1);
    // Both the index and the materials have to go, or a later start could find half a car.
    manager->RemoveExtractCar();
    EXPECT_FALSE(store.HasKey("ExtractCarIndex"));
    EXPECT_FALSE(store.HasKey("ExtractCarMaterials_0"));

    // Clears the stored keys together with the items, so the old stock cannot come back from the
    // store.
    manager->ClearExtractionWarehouse();
    EXPECT_EQ(yard->rawWarehouse->CountItems(), 0);
    EXPECT_FALSE(store.HasKey("WarehouseMaterials_0"));
}

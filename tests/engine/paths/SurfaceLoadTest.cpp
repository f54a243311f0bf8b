#include "engine/objects/Objects.h"
#include "engine/objects/Transform.h"
#include "engine/paths/Agent.h"
#include "engine/physics/BoxCollider.h"
#include "tests/engine/content/ContentGame.h"

using namespace Engine;

// Building takes so long that the first SetDestination would block a frame.
TEST_F(ContentGame, AWalkableSurfaceIsBuiltWhileItsSceneIsLoaded) {
    Write("scenes/yard.json", R"({"objects": [{"name": "Ground", "components": [
        {"type": "BoxCollider", "size": [20, 1, 20]},
        {"type": "WalkableSurface", "area": {"centre": [0, 0, 0], "size": [20, 4, 20]}}]}]})");
    SceneObject& ground = LoadScene("yard");
    ground.Get<BoxCollider>()->Turn(false);  // if the surface was built now, it would be empty
    SceneObject& worker = CreateObject("Worker");
    worker.GetTransform().SetPosition({-5.0f, 0.5f, 0.0f});
    EXPECT_TRUE(worker.Add<Agent>().SetDestination({5.0f, 0.5f, 0.0f}));
}

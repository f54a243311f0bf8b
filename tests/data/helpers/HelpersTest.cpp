/*
 * Tests the helpers that put a template into a scene, cap and compare times, and encrypt text. The
 * first test writes a template and a scene, loads the scene and then inspects the objects that the
 * component made. The second moves the clock by hand, and the last needs no game and works with
 * fixed keys.
 */
#include "data/helpers/TimeHelper.h"
#include "data/helpers/TransformHelper.h"
#include "data/helpers/VirtualPrefabChild.h"
#include "data/storage/AesHelper.h"
#include "engine/base/Error.h"
#include "engine/objects/Objects.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

using Helpers = DataGame;

TEST_F(Helpers, AVirtualChildStandsForItsTemplate) {
    Write("van.json", R"({"object": {"name": "Van", "position": [1, 2, 3]}})");
    Write("scenes/yard.json",
          R"({"objects": [{"name": "Lot", "scale": 2, "children": [{"name": "Place", "components":
             [{"type": "VirtualPrefabChild", "childPrefab": "van"}], "children": [{"name": "Old"}]}]}]})");
    game->GetScenes().Load("yard");
    Step(2);
    auto& place = *Engine::FindComponent<VirtualPrefabChild>();
    const Engine::Transform& van = place.InstantiatedObject()->GetTransform();
    EXPECT_EQ(place.GetSceneObject().Children().size(), 1u) << "what was there is gone";
    EXPECT_EQ(place.GetSceneObject().Name(), "Virtual_Van");
    // Lot has scale 2 and the template sets none, which gives 2. The ship below comes with 3 and
    // ends at 6, so the factor is multiplied onto the object's own scale.
    EXPECT_EQ(van.LocalScale().x, 2.0f);
    // The template's position of 1, 2, 3 is dropped, so the child sits exactly on its parent.
    EXPECT_EQ(van.LocalPosition(), Engine::Vector3(0.0f));
    EXPECT_EQ(TransformHelper::GetPathOfNames(van), "yard:Lot/Virtual_Van/Van");

    Engine::SceneObject& ship = Engine::CreateObject("Ship");
    ship.GetTransform().SetLocalScale(Engine::Vector3(3.0f));
    place.SetObjectAsChild(ship);
    EXPECT_EQ(ship.GetTransform().LocalScale().x, 6.0f);

    place.SetChildPrefab(nullptr);
    place.DestroyInstantiatedObject();
    place.InstantiateVirtualChild();
    EXPECT_EQ(place.GetSceneObject().Name(), "Virtual_NoChildAssigned");
}

TEST_F(Helpers, TimeIsCappedAndCompared) {
    time->Advance(0.5);
    // Half a second is longer than the cap of a fifteenth. The frame after it, 0.02 long, is below
    // the cap and comes through unchanged.
    game->Step();
    EXPECT_FLOAT_EQ(TimeHelper::CappedUnscaledDeltaTime(), 0.06666667f);
    Step();
    EXPECT_FLOAT_EQ(TimeHelper::CappedUnscaledDeltaTime(), 0.02f);
    using namespace std::chrono_literals;
    EXPECT_EQ(TimeSpanExtensions::CalculateParametric(30s, 2min), 0.25f);
    EXPECT_THROW(TimeSpanExtensions::CalculateParametric(30s, 0s), Engine::ArgumentError);
}

TEST(AesHelperTest, HidesTextsFromWhoHasNoKey) {
    const std::vector<std::uint8_t> key(32, 7), other(32, 8), vector(16, 1);
    const std::string text = "Größe des Schrottplatzes";
    const Base64String hidden = AesHelper::EncryptStringToBase64(text, key, vector);
    EXPECT_EQ(AesHelper::DecryptStringFromBase64(hidden, key, vector), text);
    EXPECT_THROW(AesHelper::DecryptStringFromBase64(hidden, other, vector), Engine::Error);
    EXPECT_THROW(AesHelper::EncryptStringToBytes("", key, vector), Engine::ArgumentError);
    // AES keys have 16, 24 or 32 bytes, so 5 cannot work.
    EXPECT_THROW(AesHelper::EncryptStringToBytes(text, std::vector<std::uint8_t>(5), vector),
                 Engine::ArgumentError);

    // Test vector from NIST SP 800-38A, F.2.1.
    const std::vector<std::uint8_t> known{0x2b, 0x7e, 0x15, 0x16, 0x28, 0xae, 0xd2, 0xa6,
                                          0xab, 0xf7, 0x15, 0x88, 0x09, 0xcf, 0x4f, 0x3c};
    std::vector<std::uint8_t> counting(16);
    for (std::uint8_t index = 0; index < 16; ++index)
        counting[index] = index;
    const char block[] = "\x6b\xc1\xbe\xe2\x2e\x40\x9f\x96\xe9\x3d\x7e\x11\x73\x93\x17\x2a";
    // The length is given because the block is raw bytes and its array also holds a closing zero.
    // Only the first byte is compared, so whatever follows the first block plays no part.
    EXPECT_EQ(AesHelper::EncryptStringToBytes({block, 16}, known, counting)[0], 0x76);
}

}  // namespace

/*
 * Fills the lots and breakers with cars, lets the forklift clear the breakers, and looks every 150
 * ms whether one of its parts touches something that stands. Boxes parallel to the axes are
 * compared first, then the turned outlines on the ground. Touching pairs are collected by name in
 * a set, so each is reported once, however long the contact lasts.
 */
#include "engine/drawing/ShapeRenderer.h"
#include "engine/paths/Agent.h"
#include "tests/yard/PlayedYard.h"
#include "yard/machines/Forklift.h"
#include "yard/stations/CarLot.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <array>
#include <set>

using namespace Game;
using namespace std::chrono_literals;
using Engine::Bounds;
using Engine::ShapeRenderer;

namespace {

using Corners = std::array<Vector3, 4>;  // of a rectangle on the ground

// The corners go round the rectangle, so that neighbours in the array share a side. AreApart takes
// its directions from this order.
Corners CornersOf(const Bounds& box) {
    const Vector3 low = box.Low(), high = box.High();
    return {
        Vector3{low.x, 0.0f, low.z}, {high.x, 0.0f, low.z}, {high.x, 0.0f, high.z}, {low.x, 0.0f, high.z}};
}

// Whether two rectangles have nothing in common, in the directions of the first one's sides.
bool AreApart(const Corners& one, const Corners& other) {
    // Two neighbouring sides are enough, since the other two are parallel to them.
    for (std::size_t corner = 0; corner < 2; ++corner) {
        // The side is not normalised. Its length stretches both ranges alike: along a side of
        // length 2, the ranges 1 to 3 and 4 to 5 become 2 to 6 and 8 to 10, and are still apart.
        const auto reach = [side = one[corner + 1] - one[corner]](const Corners& corners) {
            std::array<float, 4> along;
            std::ranges::transform(corners, along.begin(),
                                   [&](const Vector3& point) { return glm::dot(point, side); });
            // For a range, minmax returns copies of the values, so the result may outlive the
            // local array.
            return std::ranges::minmax(along);
        };
        // Strict comparisons: rectangles that merely share an edge are not apart.
        if (reach(one).max < reach(other).min || reach(other).max < reach(one).min)
            return true;
    }
    return false;
}

// Part of something that stands parallel to the yard.
struct Standing {
    std::string name;
    Bounds box;
    Ref<Car> car;  // to which it belongs, if any
};

// Of parts whose upright boxes touch.
bool AreTouching(const ShapeRenderer& moving, const Bounds& standing) {
    // Starts from the part's own box and turns its corners, because the upright world box of a
    // turned part is larger than the part. The factor of 0 flattens the height.
    Corners turned = CornersOf(moving.LocalBounds());
    for (Vector3& corner : turned)
        corner = moving.GetTransform().ToWorld(corner) * Vector3{1.0f, 0.0f, 1.0f};
    // Both orders are needed, as AreApart looks along the sides of its first argument only. A
    // rectangle turned by 45 degrees near another's corner may be separated only along its own
    // sides.
    return !AreApart(turned, CornersOf(standing)) && !AreApart(CornersOf(standing), turned);
}

struct ForkliftTest : PlayedYard {
    Car& Put(const Vector3& place) {
        constexpr int longest = 2;
        Car& car = Engine::Copy(*yard->vehicles[longest], place, Engine::NoTurn);
        car.Init(*manager, longest, Engine::Colour(1.0f));
        car.SetKinematic(true);
        car.SetNavMeshObstacle(true);
        return car;
    }
    // All that is higher than the plates of the breakers, on which one can drive.
    static std::vector<Standing> WhatStands() {
        std::vector<Standing> standing;
        for (const ShapeRenderer* part : Engine::FindComponents<ShapeRenderer>()) {
            const SceneObject& object = part->GetSceneObject();
            // The boxes are recorded once and would soon be wrong for things that move, so
            // whatever belongs to an Agent is left out.
            if (part->WorldBounds().High().y > 0.26f && !object.GetAbove<Engine::Agent>())
                standing.push_back({object.Path(), part->WorldBounds(), object.GetAbove<Car>()});
        }
        return standing;
    }
};

}  // namespace

TEST_F(ForkliftTest, PassesThroughTheFullYardWithoutTouchingAnything) {
    manager->SetCurrency(1e9);
    // This ends only when lot 8 opens, so the money has to be there first.
    while (yard->carParkStation->GetLot(8)->IsLocked())
        manager->Upgrade(IdleUpgrade::CarParkCapacity);
    // A negative number means that no lot is empty. Each car has to occupy its lot, or the same
    // one would come up again.
    for (int lot; (lot = yard->carParkStation->GetNextEmptyLot()) >= 0;)
        yard->carParkStation->AddCarToLot(Put(yard->carParkStation->GetLot(lot)->GetTransform().Position()),
                                          lot);
    Store(*yard->rawWarehouse, "item_rubber", 20);  // full, so that the forklift takes cars from the breakers
    for (const Ref<BreakerStation>& breaker : yard->breakers) {
        if (breaker->Locked())
            manager->UnlockStation(*breaker);
        yard->DeliverCarToBreaker(Put(breaker->extractionPoint->Position()), breaker.Get());
    }
    // Recorded after the cars are placed, so that they count as obstacles too.
    std::vector<Standing> standing = WhatStands();
    std::set<std::string> touched;
    // 500 looks of 150 ms make 75 seconds of play, in which all breakers must be emptied.
    for (int look = 0; look < 500; ++look) {
        game.Run(150ms);
        for (const Ref<BreakerStation>& breaker : yard->breakers) {
            // The forklift has to touch the car it lifts, and the recorded boxes stay where the
            // car stood. Its parts are therefore dropped from here on.
            if (breaker->car && breaker->car->scrap)  // is being picked up
                std::erase_if(standing, [&](const Standing& part) { return part.car == breaker->car; });
        }
        for (const ShapeRenderer* part : game.Find("Machines/Forklift").AllBelow<ShapeRenderer>()) {
            const Bounds box = part->WorldBounds();
            for (const Standing& other : standing) {
                // The box test also covers the height, which the outlines on the ground ignore.
                if (box.Touches(other.box) && AreTouching(*part, other.box))
                    touched.insert(part->GetSceneObject().Path() + " and " + other.name);
            }
        }
    }
    EXPECT_EQ(touched, std::set<std::string>());
    // Without this, a forklift that never moved would pass.
    for (const Ref<BreakerStation>& breaker : yard->breakers)
        EXPECT_FALSE(breaker->car) << breaker->ObjectName();
}

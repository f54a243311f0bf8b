/*
 * Gives the yard tests a running game and short ways to do what a player does. The constructor
 * starts the game and waits until its manager, data and camera are there; from then on tests work
 * through manager and yard. Restart fetches both again, so references to yard objects taken
 * earlier do not carry over.
 */
#pragma once

#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "idle/items/RawMaterialObject.h"
#include "tests/harness/Places.h"
#include "tests/harness/TestGame.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/StoragePoint.h"

#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

// A file of the game's content with pieces of its text replaced.
inline std::string TextWith(const std::string& file,
                            const std::vector<std::pair<std::string, std::string>>& replacements) {
    std::ifstream stream(Harness::SourceFolder() / "content" / file);
    std::string text(std::istreambuf_iterator<char>(stream), {});
    // Replaces the first match of each piece, in the given order, so a later piece may also match
    // text that an earlier one put in. A missing piece throws, or a test would silently run on
    // unchanged content.
    for (const auto& [piece, replacement] : replacements) {
        const std::size_t place = text.find(piece);
        if (place == std::string::npos)
            throw std::runtime_error(file + " has no " + piece);
        text.replace(place, piece.size(), replacement);
    }
    return text;
}

// The loaded yard, with helpers for the player's actions.
struct PlayedYard : testing::Test {
    explicit PlayedYard(Harness::TestOptions options = {}) : game(std::move(options)) { WaitForYard(); }

    void WaitForYard() {
        const auto isReady = [this] {
            // Looked up again at every try, because a restart creates a new manager.
            manager = Engine::FindComponent<Game::IdleGameManager>();
            return manager && manager->dataManager && manager->MainCam();
        };
        // A failed ASSERT would only leave this function, and the constructor would go on without
        // a yard. An exception ends the test.
        if (!game.Until(std::chrono::seconds(30), isReady))
            throw std::runtime_error("The yard does not come up");
        yard = manager->dataManager;
    }
    void Restart() {
        game.Quit();
        game.Start();
        WaitForYard();
    }

    bool WaitForCar() {
        // A car must be waiting and none may be in hand. Callers have to check the result, since
        // running out of time only returns false.
        return game.Until(std::chrono::minutes(2),
                          [this] { return yard->carParkStation->GetNextCar() && !manager->TargetCar(); });
    }
    // Sends the last car of the car park to a breaker or the compactor.
    Game::Car& Strip() {
        // Needs a car in the car park, as the result of GetNextCar is used without a check.
        Game::Car& car = *yard->carParkStation->GetNextCar();
        EXPECT_TRUE(manager->SelectCar(car));
        manager->BreakCar();
        return car;
    }
    void Store(Game::Station& warehouse, const std::string& item, int count) {
        const auto original = game.Runtime().GetResources().Load<Template::PartData>("items/" + item);
        // Everything goes to the first storage point at once, without a worker carrying it.
        warehouse.storagePoints.front()->AddNewUnits(*original, count);
    }

    // Declared first and thus destroyed last, after the references into it.
    Harness::TestGame game;
    Engine::Ref<Game::IdleGameManager> manager;
    Engine::Ref<Game::DataManager> yard;
};

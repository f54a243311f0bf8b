#pragma once

namespace Game {
class IdleGameManager;
}

// Unlocks all stations and half of all upgrades.
void UnlockEverything(Game::IdleGameManager& manager);
// Sends the next car to a free breaker, or else to the compactor, like a busy player.
void SendNextCar(Game::IdleGameManager& manager);

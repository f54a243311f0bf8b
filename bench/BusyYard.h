#pragma once

namespace Game {
class IdleGameManager;
}

// Makes the player rich: every station is his, and half of all upgrades.
void UnlockEverything(Game::IdleGameManager& manager);
// What a busy player does: the next car goes to a free breaker, else to the compactor.
void SendNextCar(Game::IdleGameManager& manager);

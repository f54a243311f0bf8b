#pragma once

namespace Game {
class IdleGameManager;
}

// Unlocks all stations and half of all upgrades.
void UnlockEverything(Game::IdleGameManager& manager);
// Sends the next car to a free breaker, or else to the compactor, like a busy player.
void SendNextCar(Game::IdleGameManager& manager);
// Stores what is missing for the first order on the board.
void SupplyFirstOrder(const Game::IdleGameManager& manager);
// Takes units out of stores that are nearly full, which would stop the workers.
void MakeRoom(const Game::IdleGameManager& manager);
// Gives everybody work: fills the breakers and the workshops' queues, sends the cars to the compactor,
// completes orders, and keeps room in the stores.
void KeepBusy(Game::IdleGameManager& manager);
// The number of workers who are neither at home nor on their way there.
int BusyWorkers(const Game::IdleGameManager& manager);

#pragma once

#include "core/managers/Initialiser.h"

#include <string>
#include <vector>

namespace Corvane {

// Starts the interface without a game, and opens these panels.
class PanelInitialiser : public Initialiser {
public:
    void OnInitialise() override;
    void OnActivate() override;

private:
    FIELDS(Initialiser, panels, translates)

    std::vector<std::string> panels;
    bool translates = false;  // into the player's language, with the tables of the game
};

}  // namespace Corvane

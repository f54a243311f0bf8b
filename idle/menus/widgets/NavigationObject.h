#pragma once

#include "engine/objects/Component.h"

namespace Template {

// Tells the tools of an author when an object is there: in the game, and while walkable surfaces are
// computed.
class NavigationObject : public Engine::Component {
public:
    bool IsObjectActiveByDefault = false;
    bool IsObjectActiveDuringNavBake = false;

private:
    FIELDS(Engine::Component, IsObjectActiveByDefault, IsObjectActiveDuringNavBake)
};

}  // namespace Template

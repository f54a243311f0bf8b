#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <vector>

namespace Engine {
class Runtime;
class SceneObject;
}  // namespace Engine

namespace Harness {

// Everything whose path ends so, as "CraneArea/Crane" does; what is switched on comes first.
std::vector<Engine::SceneObject*> FindThings(Engine::Runtime& game, const std::string& path);
// The only one, or the only one that is switched on. An exception tells when there is none, or several.
Engine::SceneObject& FindThing(Engine::Runtime& game, const std::string& path);

Engine::Vector2 MiddleOnScreen(const Engine::SceneObject& thing);
// Where on the screen a player presses a widget or a thing of the yard. An exception says what lies over it,
// or that it is beyond the edge.
Engine::Vector2 PointToPress(Engine::Runtime& game, const Engine::SceneObject& thing);

}  // namespace Harness

#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <vector>

namespace Engine {
class Runtime;
class SceneObject;
}  // namespace Engine

namespace Harness {

// All objects whose path ends with this, such as "CraneArea/Crane"; active ones come first.
std::vector<Engine::SceneObject*> FindThings(Engine::Runtime& game, const std::string& path);
// The only match, or the only active one. Throws when there is none or more than one.
Engine::SceneObject& FindThing(Engine::Runtime& game, const std::string& path);

Engine::Vector2 MiddleOnScreen(const Engine::SceneObject& thing);
// The point on the screen where a player would press this widget or object. Throws when it is covered or off
// the screen, or when only an edge of a thing in the yard shows, which nobody would press.
Engine::Vector2 PointToPress(Engine::Runtime& game, const Engine::SceneObject& thing);

}  // namespace Harness

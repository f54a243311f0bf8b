#pragma once

#include <functional>
#include <string>

namespace Engine {

class Component;
class SceneObject;

// Looks through a finished object and everything below it for what its authors have left out: references that
// a class NEEDS (see Fields.h), and what a component itself finds wrong. `place` is the field, if it is one.
using TellMistake =
    std::function<void(const Component& owner, const std::string& place, const std::string& text)>;
void LookForMistakes(const SceneObject& object, const TellMistake& tell);

}  // namespace Engine

#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Engine {

class AssetObject;
class Object;
class SceneObject;

// Looks through a finished object and everything below it for what its authors have left out: references that
// a class NEEDS (see Fields.h), and what a component itself finds wrong. `place` is the field, if it is one.
using TellMistake =
    std::function<void(const Object& owner, const std::string& place, const std::string& text)>;
void LookForMistakes(const SceneObject& object, const TellMistake& tell);
void LookForMistakes(const AssetObject& asset, const TellMistake& tell);

// The other templates that components in this tree NEED, for example to copy them later.
std::vector<const SceneObject*> NeededTemplates(const SceneObject& object);

}  // namespace Engine

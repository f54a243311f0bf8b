#pragma once

#include <string>

namespace Engine {
class Transform;
}

namespace Corvane {

class TransformHelper {
public:
    static std::string GetPathOfNames(const Engine::Transform& transform);  // "yard:Crane/Hook"
};

}  // namespace Corvane

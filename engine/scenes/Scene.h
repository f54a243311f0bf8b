#pragma once

#include <string>
#include <vector>

namespace Engine {

class SceneObject;

// A set of root objects that are loaded and unloaded together.
class Scene {
public:
    const std::string& Name() const { return m_name; }
    const std::vector<SceneObject*>& Roots() const { return m_roots; }

    // False as soon as its unload was requested.
    bool IsLoaded() const { return m_loaded; }

private:
    friend class Life;
    friend class SceneObject;
    friend class Scenes;
    explicit Scene(std::string name) : m_name(std::move(name)) {}

    std::string m_name;
    std::vector<SceneObject*> m_roots;
    bool m_loaded = true;
};

}  // namespace Engine

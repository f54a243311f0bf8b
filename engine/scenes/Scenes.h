#pragma once

#include "engine/running/Operation.h"
#include "engine/scenes/Scene.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Runtime;

// A scene being loaded. Completes in a later frame, also when it fails.
class SceneLoad : public Operation {
public:
    // Null until it is done, if it failed, or after the scene was unloaded.
    std::shared_ptr<Scene> GetScene() const { return m_scene.lock(); }
    const std::string& Failure() const { return m_failure; }  // empty unless it failed

private:
    friend class Scenes;
    std::string m_name;
    std::weak_ptr<Scene> m_scene;
    std::string m_failure;
};

// The scenes of the running game. Loads and unloads happen at the beginning of the next frame, in the order
// of the requests. Several scenes can have the same name: each load creates a new one.
class Scenes {
public:
    explicit Scenes(Runtime& runtime);
    ~Scenes();

    std::shared_ptr<SceneLoad> Load(std::string_view name);           // in addition to the loaded ones
    std::shared_ptr<Scene> New(std::string name);                     // empty, created immediately
    const std::string& LastFailure() const { return m_lastFailure; }  // why a scene could not be loaded

    // Deactivates the scene immediately. Nothing is destroyed in this frame.
    std::shared_ptr<Operation> Unload(std::shared_ptr<Scene> scene);

    // The loaded ones, in order of arrival.
    const std::vector<std::shared_ptr<Scene>>& All() const { return m_scenes; }
    std::shared_ptr<Scene> Find(std::string_view name) const;  // the first one with that name

    // The scene for new objects without a parent. There is always one.
    Scene& Active() const { return *m_active; }
    void SetActive(const std::shared_ptr<Scene>& scene);

    void Move(SceneObject& root, Scene& scene);
    // Removes a root from its scene, so that it lives until it is destroyed or the game ends.
    void Keep(SceneObject& root);
    const std::vector<SceneObject*>& Kept() const { return m_kept->Roots(); }
    std::vector<SceneObject*> AllRoots() const;  // the kept ones first, then scene by scene

private:
    friend class Life;
    friend class Runtime;
    struct Request;
    void Arrive();  // the first step of a frame
    void ArriveLoad(SceneLoad& load);
    void End(Scene& scene);

    Runtime& m_runtime;
    std::vector<std::shared_ptr<Scene>> m_scenes;
    std::shared_ptr<Scene> m_kept;
    std::shared_ptr<Scene> m_none;  // for objects created while no scene is loaded
    std::shared_ptr<Scene> m_active;
    std::vector<Request> m_requests;
    std::string m_lastFailure;
};

}  // namespace Engine

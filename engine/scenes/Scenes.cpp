/*
 * Keeps the list of loaded scenes and a queue of requests to load or unload. Load and Unload only
 * queue the main work and return an operation to wait for; Arrive, called at the start of a frame,
 * carries it out and ends the operation. Between the two, a leaving scene is no longer in
 * m_scenes, but its request still holds it, so AllRoots finds its objects. Two further scenes stay
 * outside the list, one for kept roots and one for use while nothing is loaded, so neither can be
 * found by name or unloaded.
 */
#include "engine/scenes/Scenes.h"

#include "engine/base/Error.h"
#include "engine/content/Resources.h"
#include "engine/motion/Motion.h"
#include "engine/objects/Life.h"
#include "engine/paths/Paths.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {

// A pending load or unload.
struct Scenes::Request {
    // Either load is set, or both leaving and unload are; Arrive tells them apart by load.
    std::shared_ptr<SceneLoad> load;
    std::shared_ptr<Scene> leaving;
    std::shared_ptr<Operation> unload;
};

// Uses new because the constructor of Scene is private, out of reach for std::make_shared.
Scenes::Scenes(Runtime& runtime)
    : m_runtime(runtime), m_kept(new Scene("Kept")), m_none(new Scene("Empty")), m_active(m_none) {}

// Defined here because the vector of requests needs the complete Request, which the header only
// declares.
Scenes::~Scenes() = default;

std::shared_ptr<SceneLoad> Scenes::Load(std::string_view name) {
    const auto load = std::make_shared<SceneLoad>();
    // The name isn't checked here: a wrong one shows up as a failure of the operation in
    // ArriveLoad.
    load->m_name = name;
    m_requests.push_back({load, nullptr, nullptr});
    return load;
}

// Leaves the active scene as it is.
std::shared_ptr<Scene> Scenes::New(std::string name) {
    return m_scenes.emplace_back(new Scene(std::move(name)));
}

std::shared_ptr<Operation> Scenes::Unload(std::shared_ptr<Scene> scene) {
    const auto unload = std::make_shared<Operation>();
    // Erasing finds nothing when the scene is already being unloaded, so a second request throws.
    if (!scene || std::erase(m_scenes, scene) == 0)
        throw InvalidOperation("Only a loaded scene can be unloaded");
    scene->m_loaded = false;
    m_requests.push_back({nullptr, scene, unload});
    // Goes through a copy, since deactivating a root may change the list.
    for (SceneObject* root : std::vector(scene->m_roots))
        root->SetActive(false);
    return unload;
}

std::shared_ptr<Scene> Scenes::Find(std::string_view name) const {
    const auto found =
        std::find_if(m_scenes.begin(), m_scenes.end(), [&](const auto& s) { return s->Name() == name; });
    return found == m_scenes.end() ? nullptr : *found;
}

void Scenes::SetActive(const std::shared_ptr<Scene>& scene) {
    if (!scene || !scene->IsLoaded())
        throw InvalidOperation("Only a loaded scene can be the active one");
    m_active = scene;
}

void Scenes::Move(SceneObject& root, Scene& scene) {
    if (root.Parent())
        throw InvalidOperation(
            fmt::format("\"{}\" is not a root: only roots move between scenes", root.Path()));
    if (!scene.IsLoaded())
        throw InvalidOperation(fmt::format("The scene {} is being unloaded", scene.Name()));
    if (root.GetScene() == &scene)
        return;
    m_runtime.GetLife().Move(root, nullptr, &scene, false);
}

void Scenes::Keep(SceneObject& root) {
    Move(root, *m_kept);
}

std::vector<SceneObject*> Scenes::AllRoots() const {
    std::vector<SceneObject*> all = m_kept->m_roots;
    const auto add = [&](const Scene& scene) {
        all.insert(all.end(), scene.m_roots.begin(), scene.m_roots.end());
    };
    for (const auto& scene : m_scenes)
        add(*scene);
    for (const Request& request : m_requests) {
        if (request.leaving)
            add(*request.leaving);
    }
    add(*m_none);
    return all;
}

void Scenes::Arrive() {
    // The queue is emptied first, so requests made during this loop go to a new one and wait for
    // the next frame.
    for (Request& request : std::exchange(m_requests, {})) {
        if (request.load) {
            ArriveLoad(*request.load);
            continue;
        }
        End(*request.leaving);
        request.unload->End();
    }
}

void Scenes::ArriveLoad(SceneLoad& load) {
    try {
        const std::vector<SceneObject*> roots = m_runtime.GetResources().ReadScene(load.m_name);
        const std::shared_ptr<Scene> scene = New(load.m_name);
        load.m_scene = scene;
        // Only a scene that arrives as the sole one becomes active; as a second one it leaves the
        // choice alone. This precedes Enter, so that parentless objects created meanwhile land in
        // the new scene.
        if (m_scenes.size() == 1)
            m_active = scene;
        m_runtime.GetLife().Enter(roots, *scene);
        m_runtime.GetMotion().GetPaths().BuildSurfaces();
    } catch (const std::exception& error) {
        load.m_failure = m_lastFailure = error.what();
        m_runtime.Report(std::current_exception(), nullptr);
    }
    // Reached after a failure too, or those who wait for the load would wait forever.
    load.End();
}

void Scenes::End(Scene& scene) {
    // Objects created by its last hooks need another scene.
    if (m_active.get() == &scene)
        m_active = m_scenes.empty() ? m_none : m_scenes.back();
    m_runtime.GetLife().End({scene.m_roots.begin(), scene.m_roots.end()});
}

}  // namespace Engine

#pragma once

#include "engine/objects/Objects.h"

#include <cstdint>
#include <exception>
#include <functional>
#include <unordered_map>
#include <vector>

namespace Engine {

class Runtime;
class Scene;

// Creates and destroys objects. Only the engine uses this class; game code uses Objects.h.
class Life {
public:
    explicit Life(Runtime& runtime) : m_runtime(runtime) {}

    std::uint32_t NextId() { return ++m_lastId; }
    // Throws for a destroyed object. A hook may keep running after it has destroyed its own object, and then
    // ask for something that is no longer possible.
    static void RequireAlive(const SceneObject& object);

    // Creates an object that is in no scene yet, without calling hooks.
    SceneObject& NewObject(std::string name, const ClassInfo& place);
    Component& NewComponent(const ClassInfo& type, SceneObject& holder);
    Component& AddComponent(SceneObject& holder, const ClassInfo& type);  // and calls its hooks
    AssetObject& NewAsset(const ClassInfo& type);

    // Adds objects to a scene. All creation hooks run first, then all enabled hooks.
    void Enter(const std::vector<SceneObject*>& roots, Scene& scene);
    void Enter(SceneObject& object, SceneObject& parent);
    // Without hooks: those run when the whole tree enters.
    void Attach(SceneObject& object, SceneObject& parent);
    void EnterAsTemplate(SceneObject& root);

    void Switch(SceneObject& object, bool active);
    void Switch(Component& component, bool on);
    void Move(SceneObject& object, SceneObject* parent, Scene* scene, bool keepPlaceInWorld);

    // Call this when the authored values are set: it runs the hooks AfterLoading and TurnedOn. Exceptions are
    // logged, or passed to the listener.
    using Listener = std::function<void(AssetObject&, std::exception_ptr)>;
    void Wake(const std::vector<AssetObject*>& together, const Listener& wrong = {});
    // Ties an asset to its file's lifetime, or releases it, so that it lives as long as it is referenced.
    void Bind(AssetObject& asset, AssetFile& file);
    void Loosen(AssetObject& asset);
    // Clears all references in its fields, so that assets that only refer to each other can be freed.
    void Forget(AssetObject& asset);
    static long long KeepersOf(const Object& object) { return object.m_identity->m_keepers; }
    static void EachReference(Object& object,
                              const std::function<void(const FieldType&, void* reference)>& visit);

    SceneObject& CopyTree(const SceneObject& original);  // in no scene yet
    std::vector<Ref<AssetObject>> CopyAssets(const std::vector<Ref<AssetObject>>& originals);

    void Destroy(Object& object);                    // at the end of the frame
    void End(const std::vector<Object*>& together);  // immediately, all as one
    void EndOfFrame();
    void EndAll();               // remaining assets, when the engine ends
    void Unkept(Object& asset);  // its last reference was dropped

    // Calls a hook of every created component in these trees, in tree order.
    void EachComponent(const std::vector<SceneObject*>& roots, const std::function<void(Component&)>& visit);

    // Assets that were created in code or outlived their file, unordered.
    const std::vector<AssetObject*>& LooseAssets() const { return m_assets; }

private:
    void BecomeTemplate(SceneObject& root);  // including everything below it
    using Copies = std::unordered_map<const Identity*, Object*>;

    void Tighten(AssetObject& asset);
    static void CollectTree(SceneObject& object, std::vector<SceneObject*>& objects);
    void EndTrees(const std::vector<SceneObject*>& trees, const std::vector<Component*>& single);
    void MakeLastCalls(const std::vector<Component*>& components);
    void DropWork(const Component& component);
    void RefreshActive(SceneObject& object, bool above, std::vector<Component*>& woken,
                       std::vector<Component*>& asleep);
    void RunSwitches(const std::vector<Component*>& woken, const std::vector<Component*>& asleep);
    void Create(Component& component);
    void TurnOn(Component& component);
    void TurnOff(Component& component);
    SceneObject& CopyObject(const SceneObject& original, SceneObject* parent, Copies& copies);
    void CopyFields(const Object& from, Object& to) const;
    void ReAim(const Copies& copies) const;
    void Unlink(SceneObject& object);
    void Bury(Object& object);

    Runtime& m_runtime;
    std::uint32_t m_lastId = 0;
    std::vector<AssetObject*> m_assets;
    std::vector<Object*> m_dying;
    std::vector<BackRef<Object>> m_unkept;
    std::vector<Object*> m_dead;  // freed at the end of the frame
};

}  // namespace Engine

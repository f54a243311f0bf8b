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

// Where objects begin and end. Only the engine itself uses this; the game uses Objects.h.
class Life {
public:
    explicit Life(Runtime& runtime) : m_runtime(runtime) {}

    std::uint32_t NextId() { return ++m_lastId; }
    // A hook may go on after it has destroyed its own object, and then asks for what is no longer possible.
    static void RequireAlive(const SceneObject& object);

    // Made, but nowhere yet, and without hooks.
    SceneObject& NewObject(std::string name, const ClassInfo& place);
    Component& NewComponent(const ClassInfo& type, SceneObject& holder);
    Component& AddComponent(SceneObject& holder, const ClassInfo& type);  // with its hooks
    AssetObject& NewAsset(const ClassInfo& type);

    // What arrives together gets all its creation hooks, then all its enabled hooks.
    void Enter(const std::vector<SceneObject*>& roots, Scene& scene);
    void Enter(SceneObject& object, SceneObject& parent);
    void Attach(SceneObject& object, SceneObject& parent);  // no hooks yet: the whole tree enters later
    void EnterAsTemplate(SceneObject& root);

    void Switch(SceneObject& object, bool active);
    void Switch(Component& component, bool on);
    void Move(SceneObject& object, SceneObject* parent, Scene* scene, bool keepPlaceInWorld);

    // Authored values are in place: the hooks after loading and of being turned on.
    // What goes wrong is logged, or handed to the listener.
    using Listener = std::function<void(AssetObject&, std::exception_ptr)>;
    void Wake(const std::vector<AssetObject*>& together, const Listener& wrong = {});
    void Reset(AssetObject& asset);
    // It lives as long as its file, or from now on as long as it is kept.
    void Bind(AssetObject& asset, AssetFile& file);
    void Loosen(AssetObject& asset);
    // Drops all references in its fields, so that what only refers to itself can go.
    void Forget(AssetObject& asset);
    static long long KeepersOf(const Object& object) { return object.m_identity->m_keepers; }
    static void EachReference(Object& object,
                              const std::function<void(const FieldType&, void* reference)>& visit);

    SceneObject& CopyTree(const SceneObject& original);  // nowhere yet
    std::vector<Ref<AssetObject>> CopyAssets(const std::vector<Ref<AssetObject>>& originals);

    void Destroy(Object& object);                    // at the end of the frame
    void End(const std::vector<Object*>& together);  // now, as one
    void EndOfFrame();
    void EndAll();               // assets that are left, at the engine's end
    void Unkept(Object& asset);  // its last reference went

    // Calls a hook of every component in these trees that is created, in their order.
    void EachComponent(const std::vector<SceneObject*>& roots, const std::function<void(Component&)>& visit);

    // Assets that code made, or that outlived their file; in no order.
    const std::vector<AssetObject*>& LooseAssets() const { return m_assets; }

private:
    void BecomeTemplate(SceneObject& root);  // with everything below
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
    std::vector<Object*> m_dead;  // their memory is freed at the end of the frame
};

}  // namespace Engine

/*
 * Takes scene objects, components and assets from construction to deletion and decides when their
 * hooks run. Trees that enter, move or switch first get their links and active flags, and the
 * affected components are gathered in two lists; RunSwitches then calls the hooks, since a hook
 * may change the tree again. Destruction goes in stages: Destroy queues, End runs the last hooks,
 * Bury makes references read as null, and EndOfFrame frees the memory. Loose assets are kept in a
 * list, and each stores its own position there.
 */
#include "engine/objects/Life.h"

#include "engine/running/DelayedCalls.h"
#include "engine/running/Guard.h"
#include "engine/running/Hooks.h"
#include "engine/running/Routines.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scene.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <unordered_set>

namespace Engine {

void Life::RequireAlive(const SceneObject& object) {
    if (!object.IsAlive())
        throw InvalidOperation(fmt::format("\"{}\" has been destroyed", object.Name()));
}

// ---- Creation

SceneObject& Life::NewObject(std::string name, const ClassInfo& place) {
    auto* object = static_cast<SceneObject*>(RegisteredClass(typeid(SceneObject)).m_make());
    object->m_class = &RegisteredClass(typeid(SceneObject));
    object->m_name = std::move(name);
    // CopyObject relies on the transform existing from here on: it fills this one instead of
    // making a second.
    object->m_transform = static_cast<Transform*>(&NewComponent(place, *object));
    return *object;
}

Component& Life::NewComponent(const ClassInfo& type, SceneObject& holder) {
    // All checks run before m_make, so a refused class or a destroyed holder leaves no half-made
    // component behind.
    if (type.IsAbstract())
        throw InvalidOperation(fmt::format("A {} cannot be made: it is abstract", type.FullName()));
    if (!type.Is<Component>())
        throw InvalidCast(fmt::format("{} is not a component", type.FullName()));
    RequireAlive(holder);
    auto* component = static_cast<Component*>(type.m_make());
    component->m_class = &type;
    component->m_sceneObject = &holder;
    component->m_isAsset = holder.m_isAsset;
    holder.m_components.push_back(component);
    return *component;
}

Component& Life::AddComponent(SceneObject& holder, const ClassInfo& type) {
    Component& component = NewComponent(type, holder);
    // On an inactive object the component stays in the Waiting stage, and RefreshActive lists it
    // once the object wakes.
    if (holder.m_activeInTree && !holder.m_isAsset)
        RunSwitches({&component}, {});
    return component;
}

AssetObject& Life::NewAsset(const ClassInfo& type) {
    if (type.IsAbstract())
        throw InvalidOperation(fmt::format("A {} cannot be made: it is abstract", type.FullName()));
    if (!type.Is<AssetObject>())
        throw InvalidCast(fmt::format("{} is not an asset object", type.FullName()));
    auto* asset = static_cast<AssetObject*>(type.m_make());
    asset->m_class = &type;
    asset->m_isAsset = true;
    asset->m_life = this;
    Loosen(*asset);
    return *asset;
}

void Life::Wake(const std::vector<AssetObject*>& together, const Listener& wrong) {
    const auto call = [&](AssetObject& asset, void (AssetObject::*hook)()) {
        if (!wrong)
            return Guard(&asset, [&] { (asset.*hook)(); });
        try {
            (asset.*hook)();
        } catch (...) {
            wrong(asset, std::current_exception());
        }
    };
    // AfterLoading has been tried on the whole group before the first TurnedOn, so assets that use
    // each other find their partners prepared.
    for (AssetObject* asset : together)
        call(*asset, &AssetObject::AfterLoading);
    for (AssetObject* asset : together) {
        // The exchange keeps TurnedOn from running twice: waking an asset that is already on
        // repeats only AfterLoading.
        if (!std::exchange(asset->m_isOn, true))
            call(*asset, &AssetObject::TurnedOn);
    }
}

void Life::Loosen(AssetObject& asset) {
    asset.m_file = nullptr;
    // The size before the push is the index the asset is about to take: with three assets in the
    // list, it gets place 3. The asset must not be in the list yet, or its older entry would no
    // longer match its place.
    asset.m_place = static_cast<std::int32_t>(m_assets.size());
    m_assets.push_back(&asset);
}

void Life::Bind(AssetObject& asset, AssetFile& file) {
    Tighten(asset);
    asset.m_file = &file;
}

void Life::EachReference(Object& object,
                         const std::function<void(const FieldType&, void* reference)>& visit) {
    for (const ClassInfo::Field& field : object.GetClass().GetFields()) {
        if (field.type->HoldsReferences())
            field.type->EachReference(field.In(object), visit);
    }
}

void Life::Forget(AssetObject& asset) {
    EachReference(asset, [](const FieldType& type, void* reference) { type.aim(reference, nullptr); });
}

void Life::Tighten(AssetObject& asset) {
    if (asset.m_place < 0)
        return;
    const auto place = static_cast<std::size_t>(std::exchange(asset.m_place, -1));
    // Removes in constant time by moving the last asset into the gap. With A, B, C, D in places 0
    // to 3, removing B puts D in place 1 and shortens the list to three. If the asset is itself
    // the last one, its place must stay -1, hence the comparison.
    m_assets[place] = m_assets.back();
    if (m_assets[place] != &asset)
        m_assets[place]->m_place = static_cast<std::int32_t>(place);
    m_assets.pop_back();
}

void Life::Enter(const std::vector<SceneObject*>& roots, Scene& scene) {
    std::vector<Component*> woken, asleep;
    for (SceneObject* root : roots) {
        root->m_scene = &scene;
        scene.m_roots.push_back(root);
        RefreshActive(*root, true, woken, asleep);
    }
    // Hooks wait until all roots are in the scene, so a hook in the first root already finds the
    // last one there.
    RunSwitches(woken, asleep);
}

void Life::Enter(SceneObject& object, SceneObject& parent) {
    Attach(object, parent);
    std::vector<Component*> woken, asleep;
    RefreshActive(object, parent.m_activeInTree, woken, asleep);
    RunSwitches(woken, asleep);
    // Walks a copy of the list, because a hook may add a component to the parent and so move the
    // vector's storage.
    for (Component* component : std::vector(parent.m_components))
        component->ChildrenChanged();
}

void Life::Attach(SceneObject& object, SceneObject& parent) {
    RequireAlive(parent);
    object.m_parent = &parent;
    parent.m_children.push_back(&object);
    // Whatever is attached to a template becomes part of it, with its whole subtree, and therefore
    // gets no switching hooks.
    if (parent.m_isAsset)
        BecomeTemplate(object);
}

void Life::EnterAsTemplate(SceneObject& root) {
    // This must come before the refresh: RefreshActive lists no components of objects marked as
    // assets, so both lists stay empty and can be ignored.
    BecomeTemplate(root);
    std::vector<Component*> woken, asleep;  // templates get no hooks, but their active state must be right
    RefreshActive(root, true, woken, asleep);
}

void Life::BecomeTemplate(SceneObject& root) {
    root.m_isAsset = true;
    for (Component* component : root.m_components)
        component->m_isAsset = true;
    for (SceneObject* child : root.m_children)
        BecomeTemplate(*child);
}

// ---- Activation

// Updates the active state of the whole tree first, so that every hook sees the final state.
void Life::RefreshActive(SceneObject& object, bool above, std::vector<Component*>& woken,
                         std::vector<Component*>& asleep) {
    const bool active = above && object.m_active;
    // With its own state unchanged, an object has nothing new to pass to its children, so the
    // descent ends here. Switching on an object below an inactive parent gives false && true =
    // false: nothing is listed, and no hook runs until the parent wakes.
    if (active == object.m_activeInTree)
        return;
    object.m_activeInTree = active;
    if (!object.m_isAsset) {
        std::vector<Component*>& changed = active ? woken : asleep;
        changed.insert(changed.end(), object.m_components.begin(), object.m_components.end());
    }
    for (SceneObject* child : object.m_children)
        RefreshActive(*child, active, woken, asleep);
}

// A hook may deactivate or destroy components whose turn is still to come, so each one is checked again.
void Life::RunSwitches(const std::vector<Component*>& woken, const std::vector<Component*>& asleep) {
    for (Component* component : asleep) {
        // An earlier hook may have activated the object again, in which case the component simply
        // keeps running.
        if (component->m_sceneObject->m_activeInTree)
            continue;
        TurnOff(*component);
        // Routines end with the object's activity. Switching off just the component goes through
        // TurnOff alone and leaves them going.
        if (component->m_hasRoutines)
            m_runtime.GetRoutines().StopAll(*component);
    }
    // Classes marked as first are created and turned on before any other component in the list is
    // created. The two loops below meet them again, but Create then stops at their stage and
    // TurnOn at m_running.
    for (Component* component : woken) {
        if (!component->GetClass().IsFirst())
            continue;
        Create(*component);
        TurnOn(*component);
    }
    for (Component* component : woken)
        Create(*component);
    for (Component* component : woken)
        TurnOn(*component);
}

void Life::Create(Component& component) {
    if (component.m_hookStage != Component::HookStage::Waiting || !component.m_sceneObject->m_activeInTree)
        return;
    // This stage guards against re-entry: if Created switches its own object off and on, Create
    // does not call it a second time, and TurnOn refuses until the hook has returned.
    component.m_hookStage = Component::HookStage::InCreation;
    Guard(&component, [&] { component.Created(); });
    // The hook may have ended its own component, and the stage Ended must not be overwritten, or
    // the component could be turned on after its last hooks.
    if (component.m_hookStage == Component::HookStage::InCreation)
        component.m_hookStage = Component::HookStage::Created;
}

void Life::TurnOn(Component& component) {
    if (component.m_running || component.m_hookStage != Component::HookStage::Created ||
        !component.m_turnedOn || !component.m_sceneObject->m_activeInTree) {
        return;
    }
    // Set before the hook, so that a component which turns itself off inside TurnedOn also gets
    // its TurnedOff. The check afterwards then keeps it out of the frame hooks.
    component.m_running = true;
    Guard(&component, [&] { component.TurnedOn(); });
    if (component.m_running)
        m_runtime.GetHooks().Join(component);
}

void Life::TurnOff(Component& component) {
    // Clearing the flag first makes a nested or repeated call do nothing, so TurnedOff runs once
    // for each start.
    if (!std::exchange(component.m_running, false))
        return;
    m_runtime.GetHooks().Leave(component);
    Guard(&component, [&] { component.TurnedOff(); });
}

void Life::Switch(SceneObject& object, bool active) {
    if (object.m_active == active)
        return;
    object.m_active = active;
    std::vector<Component*> woken, asleep;
    // An object without a parent counts as having an active one above it.
    RefreshActive(object, !object.m_parent || object.m_parent->m_activeInTree, woken, asleep);
    RunSwitches(woken, asleep);
}

void Life::Switch(Component& component, bool on) {
    if (component.m_turnedOn == on)
        return;
    component.m_turnedOn = on;
    if (on) {
        // TurnOn checks the object too, so on an inactive object only the flag changes, and the
        // component starts when the object wakes.
        TurnOn(component);
    } else {
        TurnOff(component);
    }
}

// ---- Reparenting

void Life::Unlink(SceneObject& object) {
    if (object.m_parent) {
        std::erase(object.m_parent->m_children, &object);
    } else if (object.m_scene) {
        std::erase(object.m_scene->m_roots, &object);
    }
    object.m_parent = nullptr;
    object.m_scene = nullptr;
}

void Life::Move(SceneObject& object, SceneObject* parent, Scene* scene, bool keepPlaceInWorld) {
    RequireAlive(object);
    if (parent)
        RequireAlive(*parent);
    // Refused before anything has changed: a loop of parents would make recursive walks such as
    // RefreshActive and CollectTree endless.
    if (parent && parent->IsBelow(object)) {
        throw InvalidOperation(fmt::format("\"{}\" cannot stand below itself", object.Path()));
    }
    // The world pose depends on the old ancestors, so it has to be read before the object is
    // unlinked.
    const Vector3 position = object.GetTransform().Position();
    const Quaternion rotation = object.GetTransform().Rotation();
    const Vector3 scale = object.GetTransform().WorldScale();
    SceneObject* before = object.m_parent;

    // Even a move to the same parent takes the object out of the list and puts it back at the end.
    Unlink(object);
    object.m_parent = parent;
    // A scene is required when there is no parent, because its root list is used next.
    object.m_scene = parent ? nullptr : scene;
    (parent ? parent->m_children : scene->m_roots).push_back(&object);
    object.GetTransform().MarkMoved();
    if (keepPlaceInWorld) {
        object.GetTransform().SetPose(position, rotation);
        // Divides the old world scale by the new parent's, axis by axis: 6 below a parent of 2
        // becomes a local 3. Where the parent's scale is 0, the world value is taken as it is, to
        // avoid dividing by zero.
        const Vector3 above = parent ? parent->GetTransform().WorldScale() : Vector3{1.0f};
        object.GetTransform().SetLocalScale({above.x != 0.0f ? scale.x / above.x : scale.x,
                                             above.y != 0.0f ? scale.y / above.y : scale.y,
                                             above.z != 0.0f ? scale.z / above.z : scale.z});
    }

    std::vector<Component*> woken, asleep;
    RefreshActive(object, !parent || parent->m_activeInTree, woken, asleep);
    RunSwitches(woken, asleep);
    for (Component* component : std::vector(object.m_components))
        component->ParentChanged();
    for (SceneObject* changed : {before, parent}) {
        // Moving within one parent leaves its set of children the same, so nobody is told.
        // Otherwise the old and the new parent both are, as far as they exist.
        if (!changed || before == parent)
            continue;
        for (Component* component : std::vector(changed->m_components))
            component->ChildrenChanged();
    }
}

// ---- Copying

SceneObject& Life::CopyObject(const SceneObject& original, SceneObject* parent, Copies& copies) {
    SceneObject& copy = NewObject(original.m_name, original.m_transform->GetClass());
    // Records which copy stands for which original, so that ReAim can translate references once
    // the whole tree exists.
    copies[original.m_identity] = &copy;
    CopyFields(original, copy);
    copy.m_parent = parent;
    if (parent)
        parent->m_children.push_back(&copy);
    for (const Component* component : original.m_components) {
        if (!component->IsAlive())
            continue;
        Component& twin =
            component == original.m_transform ? *copy.m_transform : NewComponent(component->GetClass(), copy);
        copies[component->m_identity] = &twin;
        CopyFields(*component, twin);
    }
    for (const SceneObject* child : original.m_children)
        CopyObject(*child, &copy, copies);
    return copy;
}

void Life::CopyFields(const Object& from, Object& to) const {
    for (const ClassInfo::Field& field : from.GetClass().GetFields())
        field.type->assign(field.In(to), field.In(from));
}

void Life::ReAim(const Copies& copies) const {
    for (const auto& [_, copy] : copies) {
        EachReference(*copy, [&](const FieldType& type, void* reference) {
            // Copied fields still point at the originals. If a component referred to its sibling,
            // the lookup finds that sibling's twin and aims the copy at it. A target outside the
            // copied group is not in the map, so the copy shares it with the original.
            const auto found = copies.find(TargetOf(reference));
            if (found != copies.end())
                type.aim(reference, found->second->m_identity);
        });
    }
}

SceneObject& Life::CopyTree(const SceneObject& original) {
    Copies copies;
    SceneObject& copy = CopyObject(original, nullptr, copies);
    // Only the root is renamed: "Car" becomes "Car(Clone)", while its children keep their names.
    copy.m_name += "(Clone)";
    ReAim(copies);
    return copy;
}

std::vector<Ref<AssetObject>> Life::CopyAssets(const std::vector<Ref<AssetObject>>& originals) {
    Copies copies;
    std::vector<AssetObject*> together;
    std::vector<Ref<AssetObject>> result;
    for (const Ref<AssetObject>& original : originals) {
        AssetObject& copy = NewAsset(original->GetClass());
        copy.m_assetName = original->m_assetName;
        copies[original.GetIdentity()] = &copy;
        CopyFields(*original, copy);
        together.push_back(&copy);
        result.emplace_back(copy);
    }
    // Assets copied together must refer to each other's copies; a single copy keeps its references
    // as they were.
    if (originals.size() > 1)
        ReAim(copies);
    Wake(together);
    return result;
}

// ---- Destruction

void Life::Destroy(Object& object) {
    // An object is queued once, however often its destruction is requested before the frame ends.
    if (object.m_dying || !object.IsAlive())
        return;
    const auto* component = dynamic_cast<const Component*>(&object);
    // Other code, such as CopyObject, uses m_transform without checking it, so the transform must
    // last as long as its object.
    if (component && component == component->m_sceneObject->m_transform) {
        throw InvalidOperation(
            fmt::format("The place of \"{}\" goes only with its object", object.ObjectName()));
    }
    object.m_dying = true;
    m_dying.push_back(&object);
}

void Life::CollectTree(SceneObject& object, std::vector<SceneObject*>& objects) {
    objects.push_back(&object);
    for (SceneObject* child : object.m_children)
        CollectTree(*child, objects);
}

void Life::EachComponent(const std::vector<SceneObject*>& roots,
                         const std::function<void(Component&)>& visit) {
    std::vector<SceneObject*> objects;
    for (SceneObject* root : roots)
        CollectTree(*root, objects);
    std::vector<Component*> components;
    for (const SceneObject* object : objects)
        components.insert(components.end(), object->m_components.begin(), object->m_components.end());
    for (Component* component : components) {
        // The list was gathered before the first call, so the stage is read at each component's
        // turn: one that an earlier hook has ended is skipped.
        if (component->m_hookStage == Component::HookStage::Created)
            Guard(component, [&] { visit(*component); });
    }
}

// After this, nothing can create or reactivate them.
void Life::MakeLastCalls(const std::vector<Component*>& components) {
    std::vector<Component*> created;
    for (Component* component : components) {
        const Component::HookStage before =
            std::exchange(component->m_hookStage, Component::HookStage::Ended);
        // InCreation counts as well, because Created has then already been called, as when a
        // component ends itself inside that hook.
        if (before == Component::HookStage::InCreation || before == Component::HookStage::Created)
            created.push_back(component);
    }
    // The whole group is turned off before the first Destroyed runs, so that hook finds no member
    // still running.
    for (Component* component : components) {
        TurnOff(*component);
        DropWork(*component);
    }
    for (Component* component : created)
        Guard(component, [&] { component->Destroyed(); });
}

// Cancels its routines and delayed calls.
void Life::DropWork(const Component& component) {
    if (component.m_hasRoutines)
        m_runtime.GetRoutines().StopAll(component);
    if (component.m_hasCalls)
        m_runtime.GetDelayedCalls().DropAll(component);
}

void Life::End(const std::vector<Object*>& together) {
    std::vector<SceneObject*> trees;
    std::vector<Component*> components;
    std::vector<AssetObject*> assets;
    for (Object* object : together) {
        // A queued object may already have gone with its tree. Its memory can still be read, since
        // EndOfFrame frees nothing while m_dying has entries.
        if (!object->IsAlive())
            continue;
        if (auto* tree = dynamic_cast<SceneObject*>(object)) {
            trees.push_back(tree);
        } else if (auto* component = dynamic_cast<Component*>(object)) {
            components.push_back(component);
        } else {
            assets.push_back(static_cast<AssetObject*>(object));
        }
    }
    // Trees and components go before the assets, so their last hooks run while the assets in this
    // group are still on.
    EndTrees(trees, components);
    for (AssetObject* asset : assets) {
        if (std::exchange(asset->m_isOn, false))
            Guard(asset, [&] { asset->TurnedOff(); });
    }
    for (AssetObject* asset : assets) {
        // m_object stays set here. Memory that is still referenced remains until the last keeper
        // lets go; EndOfFrame then clears the pointer.
        asset->m_identity->m_alive = false;
        if (asset->m_identity->m_keepers == 0)
            Unkept(*asset);
    }
}

// Destroys everything that was in the trees at the beginning, even if a last hook moves it elsewhere, and
// whatever last hooks add to them.
void Life::EndTrees(const std::vector<SceneObject*>& trees, const std::vector<Component*>& single) {
    std::vector<SceneObject*> objects;
    for (SceneObject* tree : trees)
        CollectTree(*tree, objects);
    std::unordered_set<const SceneObject*> known(objects.begin(), objects.end());

    std::vector<Component*> ending = single;
    for (int round = 0;; ++round) {
        // Uses an index because the list grows during the walk, so children found late are
        // searched for their own children too.
        for (std::size_t index = 0; index < objects.size(); ++index) {
            for (SceneObject* child : objects[index]->m_children) {
                if (known.insert(child).second)
                    objects.push_back(child);
            }
        }
        for (const SceneObject* object : objects) {
            // A component that was passed singly and also belongs to a tree is listed twice in
            // round 0. MakeLastCalls finds it Ended the second time and does not call Destroyed
            // again.
            std::ranges::copy_if(object->m_components, std::back_inserter(ending),
                                 [](const Component* component) {
                                     return component->m_hookStage != Component::HookStage::Ended;
                                 });
        }
        if (ending.empty())
            break;
        // A hook that always creates something new would loop forever, so after a few rounds new objects get
        // no hooks.
        if (round == 5) {
            // Create refuses components of inactive objects, so later additions stay in Waiting
            // and get no Destroyed either.
            for (SceneObject* object : objects)
                object->m_activeInTree = false;
        }
        MakeLastCalls(std::exchange(ending, {}));
    }

    for (Component* component : single) {
        if (!component->IsAlive())
            continue;  // a hook has destroyed it immediately
        // Taken out of its holder first, so that burying the holder below cannot bury it a second
        // time.
        std::erase(component->m_sceneObject->m_components, component);
        Bury(*component);
    }
    for (SceneObject* object : objects) {
        if (!object->IsAlive())
            continue;  // went with its ancestor
        // Read before Unlink, which clears it. A parent that outlives the object is told about the
        // loss below.
        SceneObject* parent = object->m_parent;
        Unlink(*object);
        Bury(*object);
        if (!parent || !parent->IsAlive())
            continue;
        for (Component* component : std::vector(parent->m_components))
            component->ChildrenChanged();
    }
}

// From here on, references read as null. The memory is kept until the end of the frame, since one of the
// object's own hooks may still be running.
void Life::Bury(Object& object) {
    object.m_identity->m_alive = false;
    object.m_identity->m_object = nullptr;
    m_dead.push_back(&object);
    if (auto* component = dynamic_cast<Component*>(&object)) {
        DropWork(*component);  // its last hook may have started some
    } else if (auto* tree = dynamic_cast<SceneObject*>(&object)) {
        for (Component* part : tree->m_components)
            Bury(*part);
        for (SceneObject* child : tree->m_children)
            Bury(*child);
    }
}

void Life::Unkept(Object& asset) {
    // Only noted here, since a new reference may still be taken before EndOfFrame looks at the
    // count again.
    m_unkept.emplace_back(&asset);
}

void Life::EndOfFrame() {
    // Last hooks and deletions can fill any of the three lists again, so the loop runs until all
    // are empty. Each list is exchanged for an empty one before it is walked, which lets hooks add
    // to it meanwhile.
    while (!m_dying.empty() || !m_unkept.empty() || !m_dead.empty()) {
        for (Object* object : std::exchange(m_dying, {}))
            End({object});

        for (const BackRef<Object>& reference : std::exchange(m_unkept, {})) {
            auto* asset = static_cast<AssetObject*>(reference.GetIdentity()->Reach());
            if (!asset || asset->m_identity->m_keepers > 0 || asset->m_file)
                continue;
            // An asset that is still alive takes two passes: End runs its last hook and reports it
            // unkept again, and the next pass finds it no longer alive and hands it to m_dead.
            if (asset->IsAlive()) {
                End({asset});  // calls this function again once it has ended
                continue;
            }
            Tighten(*asset);
            asset->m_identity->m_object = nullptr;
            m_dead.push_back(asset);
        }

        // Objects in m_dying may also be in m_dead, and End still has to read them, so nothing is
        // deleted before that list is empty.
        if (!m_dying.empty())
            continue;  // a last hook has destroyed it already
        for (Object* object : std::exchange(m_dead, {}))
            delete object;
    }
}

void Life::EndAll() {
    End({m_assets.begin(), m_assets.end()});
    // Two assets that refer to each other keep each other's count above zero; clearing their
    // fields breaks such loops. Unkept merely queues them, so m_assets does not change during this
    // walk.
    for (AssetObject* asset : m_assets)
        Forget(*asset);
    EndOfFrame();
    for (AssetObject* asset : std::exchange(m_assets, {}))
        asset->m_life = nullptr;  // still referenced from outside the objects; the last reference frees it
}

}  // namespace Engine

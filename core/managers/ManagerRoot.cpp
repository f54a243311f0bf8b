/*
 * Carries managers from one initialiser to the next. Begin moves the current managers to
 * transferedManagerMap, AcquireManager takes them back or creates new ones, and End activates
 * those in managerMap and shuts down the rest. For example, if A, B and C exist and the next scene
 * acquires B and D, then B is reused, D is created, and A and C are destroyed. Each manager taking
 * part has an entry in activationMap until End, and its hooks run through that entry.
 */
#include "core/managers/ManagerRoot.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/SceneManager.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scene.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void ManagerRoot::BeginManagerAcquisition() {
    DebugLogging::Log<ManagerRoot>("BeginManagerAcquisition()");
    m_inInitialise = true;
    transferedManagerMap = std::exchange(managerMap, {});
    // The cached lists describe the old set of managers and are rebuilt on request.
    implementerManagerMap.clear();
    // The loop runs over a copy, so a change to the member map during a hook cannot invalidate it.
    for (const auto& [_, manager] : ManagerMap(transferedManagerMap)) {
        activationMap[manager.Get()] = std::make_unique<BaseManager::Activation>(*manager);
        ActivationOf(*manager).DeactivateInitialiser();
    }
}

// A manager is added to the map after its own OnInitialise and before its OnRegister.
BaseManager& ManagerRoot::AcquireManager(const ClassInfo& type, Initialiser& initialiser) {
    if (!m_inInitialise)
        throw InvalidOperation("AcquireManager may only be called from the OnInitialise method");
    // Acquiring a manager twice in one acquisition returns the same one and runs no hooks again.
    if (BaseManager* acquired = TryGetManager(type.Key()))
        return *acquired;

    const auto transferred = std::find_if(transferedManagerMap.begin(), transferedManagerMap.end(),
                                          [&](const auto& entry) { return entry.first == type.Key(); });
    const bool isNew = transferred == transferedManagerMap.end();
    BaseManager* manager = nullptr;
    if (isNew) {
        manager = &dynamic_cast<BaseManager&>(CreateObject(type.Name(), &GetSceneObject()).Add(type));
        activationMap[manager] = std::make_unique<BaseManager::Activation>(*manager);
        newManagers.insert(manager);
    } else {
        manager = transferred->second.Get();
        transferedManagerMap.erase(transferred);
    }
    ActivationOf(*manager).InitialiseInitialiser(initialiser, isNew);
    // Added only now, so managers that this one acquires in its own OnInitialise come earlier in
    // the map and are activated before it.
    managerMap.emplace_back(type.Key(), manager);
    ActivationOf(*manager).RegisterInitialiser();
    return *manager;
}

void ManagerRoot::EndManagerAcquisition() {
    DebugLogging::Log<ManagerRoot>("EndManagerAcquisition()");
    // MappedManagers returns its own list, so the loop does not depend on managerMap staying
    // unchanged.
    for (BaseManager* manager : MappedManagers())
        ActivationOf(*manager).ActivateInitialiser(newManagers.contains(manager));
    const ManagerMap leftOver = std::exchange(transferedManagerMap, {});
    for (const auto& [_, manager] : leftOver)
        ActivationOf(*manager).ShutdownInitialiser();
    // A second loop, so that every leftover manager has been shut down before the first object is
    // destroyed.
    for (const auto& [_, manager] : leftOver)
        Destroy(&manager->GetSceneObject());
    for (const auto& [_, activation] : activationMap)
        activation->Complete();
    newManagers.clear();
    activationMap.clear();
    // Cleared last: AcquireManager is still accepted while the hooks above run.
    m_inInitialise = false;
}

BaseManager* ManagerRoot::TryGetManager(TypeKey type) const {
    for (const auto& [key, manager] : managerMap) {
        if (key == type)
            return manager.Get();
    }
    return nullptr;
}

std::vector<BaseManager*> ManagerRoot::MappedManagers() const {
    std::vector<BaseManager*> managers;
    for (const auto& [_, manager] : managerMap) {
        if (manager)
            managers.push_back(manager.Get());
    }
    return managers;
}

Initialiser* ManagerRoot::GetInitialiser(const Scene& scene) {
    for (const SceneObject* root : scene.Roots()) {
        if (auto* initialiser = root->Get<Initialiser>())
            return initialiser;
    }
    return nullptr;
}

void ManagerRoot::OnSceneLoaded(const std::shared_ptr<Scene>& scene) {
    DebugLogging::Log<ManagerRoot>(fmt::format("OnSceneLoaded(): scene={}, mode=Additive", scene->Name()));
    const auto* sceneManager = static_cast<SceneManager*>(TryGetManager(KeyOf<SceneManager>()));
    // Without an acquired SceneManager nothing happens here, and the managers stay.
    if (sceneManager && !sceneManager->IsManagedSceneLoad(scene->Name()))
        StartRoutine(CompleteSceneLoadCoroutine(scene));
}

// The scene is taken by value, so the routine shares its ownership across the wait for the next
// frame.
Routine ManagerRoot::CompleteSceneLoadCoroutine(std::shared_ptr<Scene> scene) {
    DebugLogging::Log<ManagerRoot>(fmt::format("CompleteSceneLoadCoroutine(): scene={}", scene->Name()));
    co_await NextFrame();
    if (GetInitialiser(*scene))
        co_return;
    DebugLogging::Log<ManagerRoot>(
        fmt::format("Loaded into scene without an initialiser. Destroying {}", ObjectName()));
    // With nothing acquired in between, every manager is left over, so End shuts all of them down.
    BeginManagerAcquisition();
    EndManagerAcquisition();
    Destroy(&GetSceneObject());
}

}  // namespace Corvane

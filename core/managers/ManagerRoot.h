#pragma once

#include "core/managers/BaseManager.h"
#include "engine/running/Routine.h"

#include <map>
#include <memory>
#include <set>
#include <utility>
#include <vector>

namespace Engine {
class Scene;
}

namespace Corvane {

// Owns every manager, each on a child of its own. Managers are known by the class under which they were
// acquired, and by no other; their order here is the order of every pass over them.
class ManagerRoot : public EngineBehaviour {
public:
    void BeginManagerAcquisition();
    BaseManager& AcquireManager(const ClassInfo& type, Initialiser& initialiser);
    void EndManagerAcquisition();
    bool InInitialise() const { return m_inInitialise; }

    BaseManager* TryGetManager(TypeKey type) const;
    std::vector<BaseManager*> MappedManagers() const;
    // A list that is asked for during an acquisition stays as it is until the next one.
    template <class TInterface>
    std::vector<TInterface*> GetManagerImplementerList() {
        const auto [entry, isNew] = implementerManagerMap.try_emplace(KeyOf<TInterface>());
        if (isNew) {
            for (BaseManager* manager : MappedManagers()) {
                if (dynamic_cast<TInterface*>(manager))
                    entry->second.emplace_back(manager);
            }
        }
        std::vector<TInterface*> list;
        for (const BackRef<BaseManager>& manager : entry->second) {
            if (manager)
                list.push_back(dynamic_cast<TInterface*>(manager.Get()));
        }
        return list;
    }

    static Initialiser* GetInitialiser(const Scene& scene);  // on one of its roots; null when missing

    // For a scene that was loaded past the scene manager. When nobody starts it, all managers end, and this
    // root with them.
    void OnSceneLoaded(const std::shared_ptr<Scene>& scene);

private:
    FIELDS(EngineBehaviour)

    using ManagerMap = std::vector<std::pair<TypeKey, BackRef<BaseManager>>>;
    Routine CompleteSceneLoadCoroutine(std::shared_ptr<Scene> scene);
    BaseManager::Activation& ActivationOf(BaseManager& manager) { return *activationMap.at(&manager); }

    ManagerMap managerMap;
    ManagerMap transferedManagerMap;  // of the last acquisition, not acquired again yet
    std::map<BaseManager*, std::unique_ptr<BaseManager::Activation>> activationMap;
    std::map<TypeKey, std::vector<BackRef<BaseManager>>> implementerManagerMap;
    std::set<BaseManager*> newManagers;
    bool m_inInitialise = false;
};

}  // namespace Corvane

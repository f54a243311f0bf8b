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

// Owns all managers, each on its own child object. A manager is only found by the exact class with which it
// was acquired. Managers are always processed in the order of their acquisition.
class ManagerRoot : public EngineBehaviour {
public:
    void BeginManagerAcquisition();
    BaseManager& AcquireManager(const ClassInfo& type, Initialiser& initialiser);
    void EndManagerAcquisition();
    bool InInitialise() const { return m_inInitialise; }

    BaseManager* TryGetManager(TypeKey type) const;
    std::vector<BaseManager*> MappedManagers() const;
    // A list that is requested during an acquisition stays unchanged until the next one.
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

    static Initialiser* GetInitialiser(const Scene& scene);  // searches the scene's roots; null when missing

    // For a scene that was loaded without the scene manager. If it has no initialiser, all managers are shut
    // down and this root is destroyed.
    void OnSceneLoaded(const std::shared_ptr<Scene>& scene);

private:
    FIELDS(EngineBehaviour)

    using ManagerMap = std::vector<std::pair<TypeKey, BackRef<BaseManager>>>;
    Routine CompleteSceneLoadCoroutine(std::shared_ptr<Scene> scene);
    BaseManager::Activation& ActivationOf(BaseManager& manager) { return *activationMap.at(&manager); }

    ManagerMap managerMap;
    ManagerMap transferedManagerMap;  // those of the last acquisition that have not been acquired again yet
    std::map<BaseManager*, std::unique_ptr<BaseManager::Activation>> activationMap;
    std::map<TypeKey, std::vector<BackRef<BaseManager>>> implementerManagerMap;
    std::set<BaseManager*> newManagers;
    bool m_inInitialise = false;
};

}  // namespace Corvane

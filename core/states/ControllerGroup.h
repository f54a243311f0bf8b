#pragma once

#include "core/EngineAssetObject.h"
#include "core/states/BaseNotificationController.h"

#include <map>
#include <set>
#include <typeindex>

namespace Corvane {

// A group of controllers, at most one per class. Reports when all of them are initialised, one frame after
// the last.
class ControllerGroup : public EngineAssetObject {
public:
    static Ref<ControllerGroup> Create(std::function<void()> onAllInitialised = {});

    void RegisterController(IController& controller);    // only before all are initialised
    void UnregisterController(IController& controller);  // only after all are initialised
    template <class TController, class Action>
    void ForeachController(Action onExecute) {
        for (const auto& [_, controller] : controllersByType)
            onExecute(dynamic_cast<TController&>(*controller));
    }
    bool allControllersInitialised() const { return m_allInitialised; }

    void Reset() override;  // resets all controllers and waits for them again
    void Dispose() override;

    Event<> onAllControllersInitialised;

private:
    FIELDS(EngineAssetObject)
    void OnControllerInitialised(IController& controller);

    std::map<std::type_index, Ref<IController>> controllersByType;
    std::set<IController*> initialisingControllers;
    bool m_allInitialised = false;
};

}  // namespace Corvane

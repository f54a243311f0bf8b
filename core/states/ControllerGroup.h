#pragma once

#include "core/EngineAssetObject.h"
#include "core/states/BaseNotificationController.h"

#include <map>
#include <set>
#include <typeindex>
#include <typeinfo>

namespace Corvane {

// A group of controllers, at most one per class. Reports when all of them are initialised, one frame after
// the last.
class ControllerGroup : public EngineAssetObject {
public:
    static Ref<ControllerGroup> Create(std::function<void()> onAllInitialised = {});

    void RegisterController(IController& controller);    // only before all are initialised
    void UnregisterController(IController& controller);  // only after all are initialised
    // Throws an InvalidCast at a controller of another class.
    template <class TController, class Action>
    void ForeachController(Action onExecute) {
        for (const auto& [_, controller] : controllersByType) {
            auto* expected = dynamic_cast<TController*>(&*controller);
            if (!expected)
                RefuseController(*controller, typeid(TController));
            onExecute(*expected);
        }
    }
    bool allControllersInitialised() const { return m_allInitialised; }

    void Reset() override;  // resets all controllers and waits for them again
    void Dispose() override;

    Event<> onAllControllersInitialised;

private:
    FIELDS(EngineAssetObject)
    [[noreturn]] static void RefuseController(const IController& controller, const std::type_info& expected);
    void OnControllerInitialised(IController& controller);

    std::map<std::type_index, Ref<IController>> controllersByType;
    std::set<IController*> initialisingControllers;
    bool m_allInitialised = false;
};

}  // namespace Corvane

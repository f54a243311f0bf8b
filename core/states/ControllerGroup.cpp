/*
 * Waits for a set of controllers and reports once when the last one is initialised. Registration
 * stores each controller by class and subscribes to its completion; each completion shrinks the
 * waiting set, and the one that empties it schedules the group's own event.
 */
#include "core/states/ControllerGroup.h"

#include "core/TypeHelper.h"

#include <fmt/format.h>

namespace Corvane {

Ref<ControllerGroup> ControllerGroup::Create(std::function<void()> onAllInitialised) {
    const auto group = CreateAsset<ControllerGroup>();
    if (onAllInitialised)
        group->onAllControllersInitialised.Add(std::move(onAllInitialised));
    return group;
}

void ControllerGroup::RegisterController(IController& controller) {
    if (m_allInitialised) {
        throw InvalidOperation("Cannot add any controllers to a group once it's fully initialised.");
    }
    // The key is the dynamic class, so two subclasses of one base can coexist. A duplicate throws
    // before the waiting set or the event is touched.
    if (!controllersByType.emplace(typeid(controller), &controller).second)
        throw ArgumentError("The group has a controller of this class already");
    initialisingControllers.insert(&controller);
    controller.onInitialisationComplete.Add(this, &ControllerGroup::OnControllerInitialised);
}

void ControllerGroup::UnregisterController(IController& controller) {
    if (!m_allInitialised)
        throw InvalidOperation("Cannot unregister controllers during initialisation.");
    controller.onInitialisationComplete.Remove(this, &ControllerGroup::OnControllerInitialised);
    controllersByType.erase(typeid(controller));
    initialisingControllers.erase(&controller);
}

void ControllerGroup::RefuseController(const IController& controller, const std::type_info& expected) {
    throw InvalidCast(fmt::format("The controller {} is not a {}", TypeHelper::ShortName(typeid(controller)),
                                  TypeHelper::ShortName(expected)));
}

void ControllerGroup::OnControllerInitialised(IController& controller) {
    initialisingControllers.erase(&controller);
    // With two controllers, the first report leaves one waiting and returns; the second empties
    // the set and schedules the event.
    if (!initialisingControllers.empty())
        return;
    GetAsynchronousExecutors().DeferExecution(
        [this] {
            // Set before the event, so that a listener may already unregister controllers.
            m_allInitialised = true;
            onAllControllersInitialised();
        },
        UpdateType::Update);
}

void ControllerGroup::Reset() {
    EngineAssetObject::Reset();
    m_allInitialised = false;
    initialisingControllers.clear();
    // Controllers stay registered and subscribed, so only the waiting set has to be refilled.
    for (const auto& [_, controller] : controllersByType) {
        controller->Reset();
        initialisingControllers.insert(controller.Get());
    }
}

void ControllerGroup::Dispose() {
    // The map is emptied before the first Dispose, so code that runs during it finds no
    // controllers registered.
    for (const auto& [_, controller] : std::exchange(controllersByType, {}))
        controller->Dispose();
    initialisingControllers.clear();
    m_allInitialised = false;
    EngineAssetObject::Dispose();
}

}  // namespace Corvane

/*
 * Takes a manager through its acquisitions by initialisers and looks after the objects registered
 * with it. An Activation claims the manager, forwards the lifecycle steps to its virtual methods
 * and gives it back in Complete. Managed objects sit in two lists: deactivation disposes the
 * ordinary ones, shutdown disposes both. Activation, deactivation, engine pauses and quitting all
 * go through SetPaused, which drops repeated states.
 */
#include "core/managers/BaseManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/updates/AsyncExecutorCollection.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace Corvane {

// ---- Activation

BaseManager::Activation::Activation(BaseManager& activated) : manager(activated) {
    // Tests and sets the flag in one step. It stays set until Complete, so a second Activation
    // throws before then.
    if (std::exchange(activated.m_isBeingActivated, true))
        throw InvalidOperation("Manager is already being activated");
}

void BaseManager::Activation::InitialiseInitialiser(Initialiser& initialiser, bool initial) {
    manager->m_initialiser = initialiser;
    if (initial)
        manager->OnInitialise();
}

void BaseManager::Activation::RegisterInitialiser() {
    manager->OnRegister();
}

void BaseManager::Activation::ActivateInitialiser(bool firstActivation) {
    manager->OnActivate(firstActivation);
}

void BaseManager::Activation::DeactivateInitialiser() {
    manager->OnDeactivate();
}

void BaseManager::Activation::ShutdownInitialiser() {
    // The initialiser is cleared last, so OnShutdown can still use it; from then on
    // ValidateManager throws.
    manager->OnShutdown();
    manager->Turn(false);
    manager->m_initialiser = nullptr;
}

void BaseManager::Activation::Complete() {
    manager->m_isBeingActivated = false;
    manager = nullptr;
}

Initialiser* BaseManager::GetInitialiser() const {
    return m_initialiser.Get();
}

void BaseManager::RequireNoInitialiser(const std::type_info& wanted) const {
    // GetInitialiserAs calls this when its cast gives null. Having no initialiser is accepted, and
    // one of another class throws.
    if (m_initialiser) {
        throw InvalidCast(fmt::format("The initialiser {} is not a {}", m_initialiser->GetClass().Name(),
                                      ReadableName(wanted)));
    }
}

void BaseManager::ValidateManager() const {
    if (!m_initialiser)
        throw InvalidOperation("Manager has been shut down and cannot be used at this point in time");
}

// ---- Lifecycle

void BaseManager::OnActivate(bool) {
    SetPaused(false);
}

void BaseManager::OnDeactivate() {
    // Pausing comes first, so OnPause(true) runs while the managed objects still exist.
    SetPaused(true);
    DisposeAll(managedObjects);
}

void BaseManager::OnShutdown() {
    DisposeAll(managedObjects);  // created after the deactivation
    DisposeAll(persistentManagedObjects);
    Reset();
}

void BaseManager::SetPaused(bool paused) {
    if (paused == previousePauseState)
        return;
    // The new state is stored after the call, so if OnPause throws, the same change is tried again
    // next time. The state starts as not paused, so a first activation does not call OnPause.
    OnPause(paused);
    previousePauseState = paused;
}

void BaseManager::Paused(bool paused) {
    SetPaused(paused);
}

void BaseManager::Quitting() {
    EngineBehaviour::Quitting();
    SetPaused(true);
}

// ---- Managed objects

void BaseManager::Register(IManaged& object, std::shared_ptr<void> keeps) {
    // An object has one manager at a time. The check precedes any change, so a refused object
    // leaves the list as it was.
    if (object.Owner())
        throw InvalidOperation("Object has already been registered with a manager");
    managedObjects.push_back({&object, std::move(keeps)});
    object.BeginManaged(*this);
}

namespace {

template <class Objects>
auto Find(Objects& objects, const IManaged& object) {
    return std::find_if(objects.begin(), objects.end(),
                        [&](const auto& one) { return one.object == &object; });
}

}  // namespace

void BaseManager::PersistManagedObject(IManaged& object) {
    // Persisting an object twice has no effect.
    if (Find(persistentManagedObjects, object) != persistentManagedObjects.end())
        return;
    const auto found = Find(managedObjects, object);
    if (found == managedObjects.end()) {
        throw InvalidOperation(
            "Managed object cannot be found. Ensure that it is created with CreateManaged*Object()?");
    }
    persistentManagedObjects.push_back(std::move(*found));
    managedObjects.erase(found);
}

void BaseManager::ReleaseManagedObject(IManaged& object) {
    for (ManagedObjects* objects : {&managedObjects, &persistentManagedObjects}) {
        const auto found = Find(*objects, object);
        if (found == objects->end())
            continue;
        // The entry leaves the list before Dispose, which may itself change the lists and so
        // invalidate the iterator. The local copy holds on to the keeper until Dispose has
        // returned.
        const Managed held = std::move(*found);
        objects->erase(found);
        held.object->Dispose();
        return;
    }
    throw InvalidOperation(
        fmt::format("Object is not owned by this manager. Ensure {}.Create/RegisterManagedObject was called",
                    GetClass().Name()));
}

void BaseManager::ForgetManagedObject(const IManaged& object) {
    // Unlike ReleaseManagedObject, this neither disposes the object nor complains about an unknown
    // one.
    for (ManagedObjects* objects : {&managedObjects, &persistentManagedObjects})
        std::erase_if(*objects, [&](const Managed& one) { return one.object == &object; });
}

// Disposing an object may release others, or create new ones, which are disposed too.
void BaseManager::DisposeAll(ManagedObjects& objects) {
    while (!objects.empty()) {
        // Takes the front entry anew each time, since Dispose may change the list. With A and B
        // registered, and C created by A's Dispose, the order is A, B, C.
        const Managed held = std::move(objects.front());
        objects.erase(objects.begin());
        try {
            held.object->Dispose();
        } catch (...) {
            // An exception is logged and not passed on, so the remaining objects are still
            // disposed.
            DebugLogging::LogException(std::current_exception());
        }
    }
}

void BaseManager::ForEachManaged(const std::function<void(IManaged&)>& action) const {
    // Walks a copy, so the action may register or release objects. One released during the walk is
    // still visited, and a new one is not.
    ManagedObjects all = managedObjects;
    all.insert(all.end(), persistentManagedObjects.begin(), persistentManagedObjects.end());
    for (const Managed& one : all)
        action(*one.object);
}

// ---- Helpers

std::string BaseManager::AssetFilename() const {
    return LowerAscii(GetClass().Name());
}

Ref<Object> BaseManager::FindAsset(TypeKey type) const {
    return Current().GetResources().Find(AssetPath(), type);
}

double BaseManager::RealEpochSeconds() {
    return Current().GetClock().UtcSeconds();
}

// 32 bits end in 2038. From a month before, the time stands still, so that it neither jumps back to 1901 nor
// overflows when a duration is added.
int BaseManager::EpochSeconds() {
    // This is 2147483647 - 2592000 = 2144891647; a later clock value is cut to it before the cast,
    // so it fits an int.
    constexpr double Latest = std::numeric_limits<int>::max() - 30.0 * 86400.0;
    return static_cast<int>(std::min(RealEpochSeconds(), Latest));
}

}  // namespace Corvane

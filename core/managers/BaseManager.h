#pragma once

#include "core/EngineBehaviour.h"
#include "core/managers/IManaged.h"
#include "core/notifications/INotification.h"
#include "engine/base/Error.h"

#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <utility>
#include <vector>

namespace Corvane {

class Initialiser;
class IScene;
class IAssetHandle;

// A long-lived service, acquired by scene initialisers. The first initialiser that acquires it creates it,
// the following ones carry it over, and the first that does not acquire it shuts it down. Acquire other
// managers that it depends on in OnRegister, which runs at every acquisition.
class BaseManager : public EngineBehaviour, public INotificationListener {
public:
    // Identifies one manager during one acquisition. A manager has at most one.
    class Activation {
    public:
        explicit Activation(BaseManager& manager);
        void InitialiseInitialiser(Initialiser& initialiser, bool initial);
        void RegisterInitialiser();
        void ActivateInitialiser(bool firstActivation);
        void DeactivateInitialiser();
        void ShutdownInitialiser();
        void Complete();

    private:
        Ref<BaseManager> manager;
    };

    // Tells the player about a problem of a manager, and lets it try again.
    class IErrorHandler {
    public:
        virtual ~IErrorHandler() = default;
        virtual void OnError(BaseManager& manager, const std::string& message,
                             std::function<void()> recoveryAction) = 0;
        virtual void OnError(BaseManager& manager, const std::string& title, const std::string& message,
                             const std::string& confirm, std::function<void()> recoveryAction) = 0;
    };

    Initialiser* GetInitialiser() const;  // the last one that acquired it; null after the shutdown
    // Casts it to the given class; throws InvalidCast when it is of another one.
    template <class TInitialiser>
    TInitialiser* GetInitialiserAs() const {
        auto* initialiser = dynamic_cast<TInitialiser*>(GetInitialiser());
        if (!initialiser)
            RequireNoInitialiser(typeid(TInitialiser));
        return initialiser;
    }

    std::string AssetFilename() const;  // the class name in lower case
    std::string AssetPath() const { return "ManagerAssets/" + AssetFilename(); }
    template <class TAsset>
    Ref<TAsset> LoadAsset() const {
        return Ref<TAsset>::To(FindAsset(KeyOf<TAsset>()).GetIdentity());
    }

    // The clock for everything that is stored: seconds since 1970-01-01 UTC.
    static double RealEpochSeconds();
    static int EpochSeconds();

    template <class TObject, class... Arguments>
    std::shared_ptr<TObject> CreateManagedObject(Arguments&&... arguments) {
        const auto object = std::make_shared<TObject>(std::forward<Arguments>(arguments)...);
        RegisterManagedObject(object);
        return object;
    }
    template <class TObject>
    void RegisterManagedObject(const std::shared_ptr<TObject>& object) {
        if (object)
            Register(*object, object);
    }
    template <class TBehaviour>
    void RegisterManagedBehaviour(TBehaviour* behaviour) {
        if (behaviour)
            Register(*behaviour, std::make_shared<Ref<TBehaviour>>(behaviour));
    }
    template <class TAsset>
    void RegisterManagedAssetObject(const Ref<TAsset>& asset) {
        if (asset)
            Register(*asset, std::make_shared<Ref<TAsset>>(asset));
    }
    void PersistManagedObject(IManaged& object);       // keeps it across the deactivation
    void ReleaseManagedObject(IManaged& object);       // and disposes it now
    void ForgetManagedObject(const IManaged& object);  // for an object that disposes itself

    template <class T>
    std::vector<T*> GetManagedObjects() const {
        std::vector<T*> found;
        ForEachManaged([&](IManaged& object) {
            if (T* typed = dynamic_cast<T*>(&object))
                found.push_back(typed);
        });
        return found;
    }
    void ForEachManaged(const std::function<void(IManaged&)>& action) const;
    int ManagedCount() const {
        return static_cast<int>(managedObjects.size() + persistentManagedObjects.size());
    }
    void ValidateManager() const;

    virtual void OnInitialise() {}
    virtual void OnRegister() {}                    // at every acquisition
    virtual void OnActivate(bool firstActivation);  // at the end of every acquisition
    virtual void OnDeactivate();                    // at the beginning of the next one
    virtual void OnShutdown();                      // when an acquisition leaves it out
    virtual void OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) { (void)parentHandle; }
    virtual void OnAssetSceneLoaded(IScene& scene, const std::shared_ptr<IAssetHandle>& parentHandle) {
        (void)scene, (void)parentHandle;
    }
    virtual void OnAssetLoadingComplete(IScene* scene) { (void)scene; }
    virtual void OnPause(bool paused) { (void)paused; }  // only called when the state changes

protected:
    void Paused(bool paused) override;
    void Quitting() override;

private:
    FIELDS(EngineBehaviour)

    struct Managed {
        IManaged* object;
        std::shared_ptr<void> keeps;
    };
    using ManagedObjects = std::vector<Managed>;

    void RequireNoInitialiser(const std::type_info& wanted) const;
    Ref<Object> FindAsset(TypeKey type) const;
    void Register(IManaged& object, std::shared_ptr<void> keeps);
    void DisposeAll(ManagedObjects& objects);
    void SetPaused(bool paused);

    bool m_isBeingActivated = false;
    BackRef<Initialiser> m_initialiser;
    ManagedObjects managedObjects;
    ManagedObjects persistentManagedObjects;
    bool previousePauseState = false;
};

}  // namespace Corvane

#pragma once

#include "core/assets/AssetManager.h"

namespace Corvane {

// A node in the tree of load handles. Its count is 1 for its own outcome plus 1 for each child that is not
// finalised.
class AssetManager::AssetLoader : public ManagedObject<AssetManager>,
                                  public IAssetHandle,
                                  public std::enable_shared_from_this<AssetLoader> {
public:
    void SetParent(const Handle& parentHandle);
    bool Finalised() const override { return referenceCount == 0; }
    bool Cancel() override;

    // Callbacks for each outcome. Only the first outcome counts; later ones are ignored.
    std::function<void(const IError&)> FailedAction;
    std::function<void(const std::exception_ptr&)> ExceptionAction;
    std::function<void()> CancelledAction;
    AssetManager::Finalise FinaliseAction;

protected:
    void Complete(const std::function<void()>& completion);
    void OnFail(const IError& error);
    void OnException(const std::exception_ptr& exception);
    void OnShutdown() override;
    virtual void Abort() {}  // stops the underlying load
    void Fail(const std::string& kind, const std::string& name);

private:
    void End(const std::function<void()>& action,
             const std::function<void(const std::exception_ptr&)>& whenThrown);
    void Report(const std::function<void()>& action);
    void FinaliseOne();

    std::shared_ptr<AssetLoader> parent;
    int referenceCount = 1;
    bool released = false;
    bool finished = false;
};

// Loads from the engine's resources.
class ResourceAssetLoader : public AssetManager::AssetLoader {
public:
    void Load(const std::string& assetName, TypeKey type, DefaultAsynchronousOperationOf<Object*> operation);

private:
    static Routine Wait(std::shared_ptr<ResourceAssetLoader> self, std::string assetName, TypeKey type,
                        DefaultAsynchronousOperationOf<Object*> operation);
};

// Loads through the scene manager.
class SceneAssetLoader : public AssetManager::AssetLoader {
public:
    void Load(const std::string& sceneName, DefaultAsynchronousOperationOf<IScene*> operation,
              bool persistDeactivate);

protected:
    void Abort() override;

private:
    std::shared_ptr<Corvane::IHandle> sceneLoadHandle;
};

// Loads from a downloaded bundle.
class BundleAssetLoader : public AssetManager::AssetLoader {
public:
    void Load(IAssetBundles& bundles, const std::string& assetName, TypeKey type,
              DefaultAsynchronousOperationOf<Object*> operation);

    bool Cancel() override;

private:
    std::shared_ptr<Corvane::IHandle> handle;
};

class GroupAssetLoader : public AssetManager::AssetLoader {
public:
    void Load(DefaultAsynchronousOperation operation);

private:
    static Routine Wait(std::shared_ptr<GroupAssetLoader> self, DefaultAsynchronousOperation operation);
};

}  // namespace Corvane

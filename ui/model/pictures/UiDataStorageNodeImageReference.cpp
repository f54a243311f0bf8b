/*
 * Shows a sprite found by name through a SpriteReference asset, with handle standing for the load
 * in progress. Success sets the sprite, while a failure or exception unsets both sprite and name.
 */
#include "ui/model/pictures/UiDataStorageNodeImageReference.h"

#include "core/logging/DebugLogging.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/pictures/SpriteReference.h"

#include <fmt/format.h>

namespace Corvane {

void UiDataStorageNodeImageReference::SetReference(const std::string& name) {
    // The same name returns early, even while its load is still running.
    if (imageReference.Assigned() && imageReference.Value() == name)
        return;
    AssetManager& assets = *RequireManager().GetAssetManager();
    imageReference.SetValue(name);
    // Stops the previous load before the new handle is stored, because the old cancelAction clears
    // handle.
    Cancel();
    DefaultAsynchronousOperationOf<Ref<SpriteReference>> loading;
    loading.completionAction.Add(*this, [this](const Ref<SpriteReference>& loaded) {
        handle = nullptr;
        sprite.SetValue(loaded->GetSprite());
    });
    loading.failedAction.Add(*this, [this, name](const IError&) {
        DebugLogging::LogError<UiDataStorageNodeImageReference>(
            fmt::format("Failed to load asset: {}: reverting to default", name));
        handle = nullptr;
        Unset();
    });
    loading.exceptionAction.Add(*this, [this](const std::exception_ptr&) {
        handle = nullptr;
        Unset();
    });
    loading.cancelAction.Add(*this, [this] { handle = nullptr; });
    handle = assets.LoadAsset<SpriteReference>(name, std::move(loading));
}

void UiDataStorageNodeImageReference::Cancel() {
    // The handle is cleared before cancelling, so a nested call to Cancel finds nothing left to
    // do.
    if (const std::shared_ptr<IAssetHandle> loading = std::exchange(handle, nullptr))
        loading->Cancel();
}

void UiDataStorageNodeImageReference::Unset() {
    Cancel();
    sprite.Unset();
    imageReference.Unset();
}

void UiDataStorageNodeImageReference::OnShutdown() {
    // The load's actions use this node, so it is cancelled before the base class shuts down.
    Cancel();
    UiDataStorageNodeImage::OnShutdown();
}

}  // namespace Corvane

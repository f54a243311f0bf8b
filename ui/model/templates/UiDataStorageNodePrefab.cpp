/*
 * Formats label texts, switches an effect on for a moment and loads a template by name. Format
 * translates first and substitutes second, so it is the names in the translated text that are
 * replaced. SetReference records the name, cancels a running load and starts another, whose
 * outcome ends up in prefab. The handle is kept so that the load can be cancelled.
 */
#include "ui/model/templates/UiDataStorageNodePrefab.h"

#include "core/logging/DebugLogging.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/texts/Substitutions.h"
#include "ui/model/texts/UiDataStorageNodeTextCommon.h"

#include <fmt/format.h>

namespace Corvane {

void UiDataStorageNodePrefab::AfterLoading() {
    UiDataStorageNode::AfterLoading();
    // Removes nodes that are not substitutions, because the cast in the lookup would throw on
    // them.
    DropUnsuitable(substitutionList);
}

std::string UiDataStorageNodePrefab::Format(const std::string& text) const {
    // Without a converter the text is used as it is. If a substitution throws, the label shows the
    // translated text with its names unreplaced.
    const ILocalisationConverter* converter = LocalisationConverter();
    const std::string translated = converter ? converter->ConvertLocalisationText(text) : text;
    try {
        return ProcessSubstitutionsInTurn(translated, substitutionList);
    } catch (const std::exception&) {
        DebugLogging::LogError<UiDataStorageNodePrefab>(
            fmt::format("Regex exception on text: {}", translated));
        return translated;
    }
}

// ---- Effects

// An effect that comes too late is no reason to break off what its caller does.
void UiDataStorageNodeParticlePrefab::Trigger() {
    UiManager* manager = GetManager();
    if (!manager) {
        DebugLogging::LogError<UiDataStorageNodeParticlePrefab>(
            fmt::format("\"{}\" cannot be played: its panel is closed", Identifier()));
        return;
    }
    active.SetValue(true);
    manager->StartRoutine(Deactivate(this));
}

// Static with the node as a parameter, so the routine's frame holds its own Ref across the waits
// instead of a bare this.
Routine UiDataStorageNodeParticlePrefab::Deactivate(Ref<UiDataStorageNodeParticlePrefab> node) {
    co_await NextFrame();
    co_await EndOfFrame();
    node->active.Unset();
}

// ---- By name

void UiDataStorageNodePrefabReference::SetReference(const std::string& name) {
    if (prefabReference.Assigned() && prefabReference.Value() == name)
        return;
    AssetManager& assets = *RequireManager().GetAssetManager();
    prefabReference.SetValue(name);
    // Has to come before the new load: the cancelAction of the old one clears handle and would
    // otherwise discard the new one. Until the load ends, prefab keeps the former template.
    Cancel();
    DefaultAsynchronousOperationOf<Ref<SceneObject>> loading;
    loading.completionAction.Add(*this, [this](const Ref<SceneObject>& loaded) {
        handle = nullptr;
        // Set before onLoaded is raised, so that listeners already find the new template here.
        prefab.SetValue(loaded);
        onLoaded(loaded);
    });
    loading.failedAction.Add(*this, [this](const IError& error) {
        error.Log();
        handle = nullptr;
        prefab.Unset();
    });
    loading.exceptionAction.Add(*this, [this](const std::exception_ptr&) {
        handle = nullptr;
        prefab.Unset();
    });
    loading.cancelAction.Add(*this, [this] { handle = nullptr; });
    handle = assets.LoadAsset<SceneObject>(name, std::move(loading));
}

void UiDataStorageNodePrefabReference::Cancel() {
    // The member is emptied first, since cancelAction writes to it too; the local pointer keeps
    // the handle alive during the call.
    if (const std::shared_ptr<IAssetHandle> loading = std::exchange(handle, nullptr))
        loading->Cancel();
}

void UiDataStorageNodePrefabReference::OnShutdown() {
    // Listeners go first, so that nothing that happens during the cancellation reaches them.
    onLoaded.Clear();
    Cancel();
    UiDataStorageNodePrefab::OnShutdown();
}

}  // namespace Corvane

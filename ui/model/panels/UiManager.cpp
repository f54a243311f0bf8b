/*
 * Opens panel scenes, keeps the open panels by name and tells whether the interface takes the
 * input or covers the world. LoadPanel starts the scene load, Open turns the loaded scene into a
 * registered panel, and PanelClosed takes it out of the dictionary again. Each load holds an
 * InputBlocker until the frame after its panel opened, or until it fails or is cancelled.
 * Secondary data containers are shared: the first panel that needs one initialises it, and it
 * stays until deactivation or shutdown. OnLateUpdate compares the occlusion with the last known
 * state and reports changes.
 */
#include "ui/model/panels/UiManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/maths/RectExtensions.h"
#include "data/files/CacheManager.h"
#include "data/helpers/TimeHelper.h"
#include "data/texts/ILocalisationConverter.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"
#include "ui/model/input/StandaloneInputModuleExtended.h"
#include "ui/model/panels/PanelNotifications.h"
#include "ui/model/panels/UiPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Corvane {
namespace {

// Returns the panel of a newly loaded scene, after checking that it has everything it needs.
UiPanel& PanelIn(const IScene& scene, const std::string& panelName) {
    // The first root object with a UiPanel wins, and later ones are ignored. The checks run before
    // any container is initialised, so when one throws, Open has only the scene to unload.
    UiPanel* panel = nullptr;
    for (const SceneObject* root : scene.RootGameObjectList()) {
        if (!panel)
            panel = root->Get<UiPanel>();
    }
    if (!panel)
        throw InvalidOperation(fmt::format("Could not find the UiPanel object in the scene: {}", panelName));
    if (!panel->PrimaryDataStorage())
        throw InvalidOperation(fmt::format("Panel's dataStorage field is null in the scene: {}", panelName));
    if (!panel->RemovableEventSystem())
        throw InvalidOperation(fmt::format("Panel's eventSystem field is null in scene: {}", panelName));
    const auto& secondary = panel->SecondaryDataStorage();
    // A single null entry rejects the scene, because Open dereferences each of them.
    if (std::ranges::find(secondary, nullptr) != secondary.end()) {
        throw InvalidOperation(
            fmt::format("Panel's secondard data storage node list is null in scene: {}", panelName));
    }
    return *panel;
}

std::uint32_t FrameNumber() {
    return Current().GetClock().FrameNumber();
}

std::string TextOf(bool value) {
    return value ? "True" : "False";
}

}  // namespace

// ---- Lifecycle

void UiManager::OnInitialise() {
    Manager::OnInitialise();
    assetManager = GetInitialiser()->AcquireManager<AssetManager>();
    cacheManager = GetInitialiser()->AcquireManager<CacheManager>();
    // An event system from an earlier initialisation is reused, so that there is no second one.
    if (!uiEventSystem) {
        SceneObject& object = CreateObject("UiManagerEventSystem");
        Current().GetScenes().Keep(object);
        inputModule = object.Add<StandaloneInputModuleExtended>();
        uiEventSystem = object.Add<EventSystem>();
    }
    RegisterForUpdate(UpdateType::LateUpdate);
}

void UiManager::UnloadShared(bool withPersistent) {
    // Loops over a copy, because erasing from sharedAssetMap inside the loop would invalidate its
    // iterators.
    for (const Ref<UiDataStorageAsset>& container : std::vector(sharedAssetMap)) {
        if (container->Persistent() && !withPersistent)
            continue;
        std::erase(sharedAssetMap, container);
        container->Shutdown();
        container->Unload();
    }
}

void UiManager::OnDeactivate() {
    // Persistent containers survive deactivation and are released in OnShutdown.
    UnloadShared(false);
    Manager::OnDeactivate();
}

void UiManager::OnShutdown() {
    UnregisterForUpdate(UpdateType::LateUpdate);
    UnloadShared(true);
    // Loops over a copy, since closing a panel can remove its entry. The qualified call runs this
    // class's Close even when a derived manager overrides it.
    for (const auto& [_, panel] : std::map(namePanelDictionary)) {
        if (panel->persistent)
            UiManager::Close(*panel);
    }
    if (uiEventSystem)
        Destroy(&uiEventSystem->GetSceneObject());
    Manager::OnShutdown();
}

void UiManager::OnPause(bool paused) {
    Manager::OnPause(paused);
    // The copy shares ownership of the panels, so one that closes during OnPause neither breaks
    // the loop nor is destroyed in the middle of its own call.
    for (const auto& [_, panel] : std::map(namePanelDictionary))
        panel->OnPause(paused);
}

CacheManager* UiManager::GetCacheManager() const {
    return cacheManager.Get();
}

StandaloneInputModuleExtended* UiManager::InputModule() const {
    return inputModule.Get();
}

float UiManager::DeltaTime() const {
    return TimeHelper::CappedUnscaledDeltaTime() * timeScale;
}

// Stays false until the material requested by LoadDefaultAssets has arrived.
bool UiManager::Ready() const {
    return GreyscaleMaterial != nullptr;
}

void UiManager::LoadDefaultAssets() {
    assetManager->LoadAsset<Material>(
        "material_ui_defaultgreyscale",
        {[this](const Ref<Material>& material) { GreyscaleMaterial = material; }}, nullptr, {}, true);
}

// ---- Panels

DefaultAsynchronousOperationOf<IScene*> UiManager::CreateUiLoadingOperation(bool) {
    // The base version ignores the enable flag, which LoadPanel passes nowhere else. LoadPanel
    // adds its own actions to the returned operation, so an override can supply one that already
    // has some.
    return {};
}

// Wraps the caller's operation in one that loads the scene. The returned handle belongs to that
// scene load, and cancelling, failing or throwing there is passed on to the caller's operation
// before the input blocker is given back.
UiManager::Handle UiManager::LoadPanel(const std::string& panelName, MakePanel make, Operation<> operation,
                                       const Handle& parentHandle, Finalise finaliseAction,
                                       bool persistLoadedScene, bool enable) {
    DefaultAsynchronousOperationOf<IScene*> loading = CreateUiLoadingOperation(enable);
    // Taken before the load starts, so input is blocked even if the scene arrives at once. The
    // actions below share this one blocker.
    const std::shared_ptr<InputBlocker> handle = BlockInput();
    loading.completionAction.Add([=, this](IScene* scene) {
        try {
            Open(*scene, panelName, make, operation, persistLoadedScene);
        } catch (...) {
            // DelayedDispose is not reached when Open throws, so the blocker has to be released
            // here before the exception travels on.
            handle->Dispose();
            throw;
        }
        StartRoutine(DelayedDispose(handle));
    });
    loading.cancelAction.Add([=] {
        operation.cancelAction();
        if (!handle->IsDisposed())  // not when its panel could not open
            handle->Dispose();
    });
    loading.exceptionAction.Add([=](const std::exception_ptr& exception) {
        Operation<>(operation).OnException(exception);
        handle->Dispose();
    });
    loading.failedAction.Add([=](const IError& error) {
        Operation<>(operation).OnFailed(error);
        handle->Dispose();
    });
    return assetManager->LoadAssetScene(panelName + PanelSuffix(), std::move(loading), parentHandle,
                                        std::move(finaliseAction), persistLoadedScene);
}

// If the panel cannot be opened, everything is cleaned up.
void UiManager::Open(IScene& scene, const std::string& panelName, const MakePanel& make,
                     const Operation<>& operation, bool persistLoadedScene) {
    // These two tell the catch block how far the opening got. With a panel, closing it is enough;
    // without one, the scene is unloaded directly, and the container too if it was already
    // reached.
    std::shared_ptr<Panel> panel;
    Ref<UiDataStorageAsset> container;
    try {
        UiPanel& root = PanelIn(scene, panelName);
        // Checked before container is assigned: a second "uiscene_shop" then unloads only its own
        // new scene, and the cleanup does not touch a container that the open panel may be using.
        if (FindPanel(panelName))
            throw ArgumentError(fmt::format("The panel {} is open already", panelName));
        container = root.PrimaryDataStorage()->Container();
        container->Initialise(*this);
        Destroy(&root.RemovableEventSystem()->GetSceneObject());
        for (const Ref<UiDataStorage>& secondary : root.SecondaryDataStorage()) {
            UiDataStorageAsset& shared = secondary->Container();
            // A container that is already listed was initialised for an earlier panel and must not
            // be initialised again.
            if (std::ranges::find(sharedAssetMap, &shared) != sharedAssetMap.end())
                continue;
            // Listed before Initialise, so that UnloadShared still reaches the container if
            // Initialise throws.
            sharedAssetMap.emplace_back(shared);
            shared.Initialise(*this);
        }
        panel = make(scene, *root.PrimaryDataStorage(), root.SecondaryDataStorage());
        panel->root = root;
        panel->persistent = persistLoadedScene;
        // Registered before the completion action runs, so the caller can already find the panel
        // by name there.
        namePanelDictionary[panelName] = panel;
        // The blocker of this load was created before the panel was in the dictionary, so the
        // panel has to be blocked individually.
        panel->BlockInput(true);
        // The caller sets up the nodes here, before the Opened notification is sent. If it throws,
        // the panel is closed and that notification is not sent.
        operation.completionAction(panel);
    } catch (...) {
        if (panel) {
            UiManager::Close(*panel);
        } else {
            scene.Unload(true);
            if (container) {
                container->Shutdown();
                container->Unload();
            }
        }
        throw;
    }
    DebugLogging::Log<UiManager>(fmt::format("Panel loaded: Frame: {}", FrameNumber()));
    if (persistLoadedScene) {
        PersistManagedObject(*panel);
        scene.Persist();
    }
    Trigger(NotificationUiPanel(*panel, NotificationUiPanel::State::Opened));
}

// The panel is visible in its first frame and accepts input from the next one on.
Routine UiManager::DelayedDispose(std::shared_ptr<InputBlocker> handle) {
    // The blocker is passed by value, so the suspended routine keeps it alive until the next
    // frame.
    co_await NextFrame();
    DebugLogging::Log<UiManager>(fmt::format("Disposed: Frame: {}", FrameNumber()));
    handle->Dispose();
}

void UiManager::Close(Panel& panel) {
    // Copied first, because releasing the panel can destroy it and its Scene member with it.
    const std::shared_ptr<IScene> scene = panel.Scene;
    ReleaseManagedObject(panel);
    scene->Unload(true);
}

void UiManager::PanelClosed(Panel& panel) {
    // Matches by address, so no name is needed. Erasing drops the dictionary's share of the panel,
    // so the caller must keep it alive for the notification, which holds a reference.
    std::erase_if(namePanelDictionary, [&](const auto& open) { return open.second.get() == &panel; });
    Trigger(NotificationUiPanel(panel, NotificationUiPanel::State::Closed));
}

void UiManager::SetActive(Panel& panel, bool active) {
    panel.SceneSetActive(active);
}

std::shared_ptr<UiManager::Panel> UiManager::FindPanel(const std::string& name) const {
    const auto found = namePanelDictionary.find(name);
    return found == namePanelDictionary.end() ? nullptr : found->second;
}

// The reference does not keep the panel alive. Use FindPanel to hold on to a panel that might
// close.
UiManager::Panel& UiManager::GetPanelByName(const std::string& name) const {
    if (const std::shared_ptr<Panel> panel = FindPanel(name))
        return *panel;
    throw KeyNotFound(fmt::format("The panel {} is not open", name));
}

bool UiManager::HasCameraCanvas() const {
    return std::ranges::any_of(namePanelDictionary,
                               [](const auto& one) { return one.second->HasCameraCanvas(); });
}

// ---- Input

std::shared_ptr<InputBlocker> UiManager::BlockInput() {
    return std::make_shared<InputBlocker>(*this);
}

// Passes the state to the open panels and remembers it for IsHandlingInput. It does no counting
// itself: false lifts the block immediately.
void UiManager::BlockInput(bool blocked) {
    DebugLogging::Log<UiManager>(fmt::format("BlockInput: {}: Frame: {}", blocked, FrameNumber()));
    for (const auto& [_, panel] : namePanelDictionary)
        panel->BlockInput(blocked);
    inputBlocked = blocked;
}

bool UiManager::IsHandlingInput() const {
    const EventSystem* system = EventSystem::Current();
    // Without a current event system the pointer counts as being over nothing, and only
    // inputBlocked decides.
    const bool isOver = system && system->IsPointerOverObject();
    DebugLogging::Log<UiManager>(
        fmt::format("IsHandlingInput(): InputBlocked: {}: IsPointerOverGameObject: {}", TextOf(inputBlocked),
                    TextOf(isOver)));
    return inputBlocked || isOver;
}

bool UiManager::IsHandlingInput(int pointerId) const {
    const EventSystem* system = EventSystem::Current();
    // Negative ids mean the mouse.
    const bool isOver = system && system->IsPointerOverObject(std::max(pointerId, 0));
    DebugLogging::Log<UiManager>(
        fmt::format("IsHandlingInput({}): InputBlocked: {}: IsPointerOverGameObject: {}", pointerId,
                    TextOf(inputBlocked), TextOf(isOver)));
    return inputBlocked || isOver;
}

// Stores the current frame and compares it with the one stored before. In frame 120 with 118
// stored, the first call returns true and stores 120; a second call in that frame finds 120 and
// returns false.
bool UiManager::AcquireSingleTouch() {
    return std::exchange(singleTouchFrame, FrameNumber()) != FrameNumber();
}

// ---- Occlusion of the world

bool UiManager::GetOcclusionArea(Rect& area) const {
    // The result is one bounding rectangle, gaps included: panels covering x from 0 to 100 and
    // from 300 to 400 give 0 to 400. The first covered area replaces the empty start value instead
    // of being joined with it, which would stretch the bounds to the origin.
    area = {};
    bool isThere = false;
    for (const auto& [_, panel] : namePanelDictionary) {
        Rect covered;
        if (panel->GetOcclusionArea(covered))
            area = std::exchange(isThere, true) ? RectExtensions::Union(area, covered) : covered;
    }
    return isThere;
}

// Any overlap with the bounds counts, not just full cover. The comparisons are strict, so
// rectangles that merely share an edge do not overlap: an area ending at x = 100 does not occlude
// one that starts there.
bool UiManager::IsRectangleOccluded(const Rect& rectangle) const {
    Rect area;
    return GetOcclusionArea(area) && rectangle.Right() > area.x && area.Right() > rectangle.x &&
           rectangle.Top() > area.y && area.Top() > rectangle.y;
}

UpdateState UiManager::OnLateUpdate() {
    const Screen& screen = Current().GetScreen();
    const bool isOccluded = IsRectangleOccluded(
        {0.0f, 0.0f, static_cast<float>(screen.Width()), static_cast<float>(screen.Height())});
    // Notifies on a change only, not in each frame. The stored flag is updated after Trigger has
    // returned.
    if (isOccluded != isScreenOccluded) {
        if (isOccluded) {
            Trigger(ScreenHasBecomeOccludedByUiNotification());
        } else {
            Trigger(ScreenHasStoppedBeingOccludedByUiNotification());
        }
    }
    isScreenOccluded = isOccluded;
    return UpdateState::Updating;
}

// ---- Rows

UiDataStorageNode& UiManager::CloneElement(ReferenceMap& referenceMap, const Panel& panel,
                                           UiDataStorageNodeList& list, const std::string& customIdentifier,
                                           bool disabled) {
    const Ref<UiDataStorageNode>& element = list.Element();
    if (!element)
        throw InvalidOperation(fmt::format("The list {} has no element to clone", list.Identifier()));
    // The clone is entered in the map and the list before its references are remapped. Remapping
    // comes last because it needs the complete map to point references at the cloned nodes instead
    // of the originals.
    const Ref<UiDataStorageNode> clone = panel.Container().AddNode(referenceMap, *element, customIdentifier);
    referenceMap.AddMapping(*element, *clone);
    list.AddNode(*clone, disabled);
    clone->RemapReferences(referenceMap);
    return *clone;
}

// The row leaves the list first, while the panel's container still holds the node.
void UiManager::RemoveListElement(const Panel& panel, UiDataStorageNodeList& list, UiDataStorageNode& node) {
    list.RemoveNode(node);
    panel.Container().RemoveNode(node);
}

}  // namespace Corvane

#pragma once

#include "core/assets/AssetManager.h"
#include "core/managers/IInputHandlerManager.h"
#include "core/managers/Manager.h"
#include "data/texts/ILocalisationConverter.h"
#include "ui/model/nodes/ReferenceMap.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/panels/InputBlocker.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Engine {
class EventSystem;
class Material;
}  // namespace Engine

namespace Corvane {

class CacheManager;
class StandaloneInputModuleExtended;
class UiDataStorage;
class UiPanel;

// Loads panels: small scenes with the nodes that they display (see UiDataStorageNode). The caller sets up the
// nodes when the panel has loaded, and can keep the panel until it is closed. Input is blocked while a panel
// is loading, and while any InputBlocker exists.
//
//     class ShopPanel : public UiManager::Panel {
//     public:
//         using UiManager::Panel::Panel;
//     };
//     ui.Load<ShopPanel>("uiscene_shop", {[](std::shared_ptr<ShopPanel> shop) {
//         shop->GetPanelData<UiDataPanelShop>()->priceText->SetNumber(100);
//     }});
class UiManager : public Manager, public IInputHandlerManager {
public:
    class Panel;
    template <class TPanel = Panel>
    using Operation = DefaultAsynchronousOperationOf<std::shared_ptr<TPanel>>;
    using Handle = AssetManager::Handle;
    using Finalise = AssetManager::Finalise;

    template <class TPanel = Panel>
    Handle Load(const std::string& panelName, Operation<TPanel> operation,
                const Handle& parentHandle = nullptr, Finalise finaliseAction = {},
                bool persistLoadedScene = false, bool enable = true) {
        const auto make = [this](IScene& scene, UiDataStorage& data, const SecondaryData& secondaryData) {
            return std::static_pointer_cast<Panel>(CreateManagedObject<TPanel>(scene, data, secondaryData));
        };
        Operation<> any([completion = operation.completionAction](std::shared_ptr<Panel> panel) {
            completion(std::static_pointer_cast<TPanel>(panel));
        });
        any.failedAction = operation.failedAction;
        any.exceptionAction = operation.exceptionAction;
        any.cancelAction = operation.cancelAction;
        return LoadPanel(panelName, make, std::move(any), parentHandle, std::move(finaliseAction),
                         persistLoadedScene, enable);
    }
    virtual void Close(Panel& panel);  // and unloads its scene
    void SetActive(Panel& panel, bool active);
    Panel& GetPanelByName(const std::string& name) const;             // throws when it is not open
    std::shared_ptr<Panel> FindPanel(const std::string& name) const;  // null when it is not open

    AssetManager* GetAssetManager() const { return assetManager.Get(); }
    CacheManager* GetCacheManager() const;
    StandaloneInputModuleExtended* InputModule() const;

    // The time step for animations in the interface, in seconds. It continues while the game's time is
    // stopped, and is limited to 1/15 s in slow frames.
    float DeltaTime() const;

    ILocalisationConverter* LocalisationConverter() const { return localisationConverter.Get(); }
    void SetLocalisationConverter(ILocalisationConverter* converter) { localisationConverter = converter; }
    void LanguageChanged() { LanguageHasChanged(); }
    Event<> LanguageHasChanged;

    virtual bool Ready() const;
    virtual void LoadDefaultAssets();
    Ref<Material> GreyscaleMaterial;

    // ---- Input

    std::shared_ptr<InputBlocker> BlockInput();
    bool InputBlocked() const { return inputBlocked; }
    bool IsHandlingInput() const override;
    bool IsHandlingInput(int pointerId) const override;
    bool AcquireSingleTouch();  // true once per frame

    // ---- Occlusion of the world

    bool IsScreenOccluded() const { return isScreenOccluded; }
    bool GetOcclusionArea(Rect& area) const;  // bounds of everything opaque; false when there is nothing
    bool IsRectangleOccluded(const Rect& rectangle) const;
    bool HasCameraCanvas() const;

    // ---- Rows

    // Appends a clone of the list's element as a new row. Pass a map to find out which other nodes were
    // cloned with it.
    template <class T = UiDataStorageNode>
    Ref<T> CloneListElement(const Panel& panel, UiDataStorageNodeList& list,
                            const std::string& customIdentifier = "", bool disabled = false) {
        ReferenceMap referenceMap;
        return CloneListElement<T>(referenceMap, panel, list, customIdentifier, disabled);
    }
    template <class T = UiDataStorageNode>
    Ref<T> CloneListElement(ReferenceMap& referenceMap, const Panel& panel, UiDataStorageNodeList& list,
                            const std::string& customIdentifier = "", bool disabled = false) {
        return Ref<T>(dynamic_cast<T&>(CloneElement(referenceMap, panel, list, customIdentifier, disabled)));
    }
    void RemoveListElement(const Panel& panel, UiDataStorageNodeList& list, UiDataStorageNode& node);

    // ---- Texts

    // Formats an amount for display: "950", "12.3K", "1.23M", "100AA". Values below 10,000 use the given
    // format and the player's number format. Larger ones are truncated to three digits, not rounded.
    static std::string ShortValue(double value, std::string_view shortFormat = "0");
    // Formats a duration with "d", "h", "m" and "s", each repeated for the number of digits; "\" escapes the
    // next character. Throws an ArgumentError for any other format.
    static std::string FormatTime(double seconds, std::string_view format = "hh\\:mm\\:ss");
    // "2h 5m"; "45m" above this number of minutes; "3m 20s"; "20s".
    static std::string FormatTimeDynamic(float seconds, int minutesThreshold);

    UpdateState OnLateUpdate() override;
    void OnInitialise() override;
    void OnDeactivate() override;
    void OnShutdown() override;
    void OnPause(bool paused) override;

protected:
    virtual std::string PanelSuffix() const { return ""; }
    virtual DefaultAsynchronousOperationOf<IScene*> CreateUiLoadingOperation(bool enable);

private:
    friend class InputBlocker;
    FIELDS(Manager)

    using SecondaryData = std::vector<Ref<UiDataStorage>>;
    using MakePanel = std::function<std::shared_ptr<Panel>(IScene& scene, UiDataStorage& data,
                                                           const SecondaryData& secondaryData)>;

    Handle LoadPanel(const std::string& panelName, MakePanel make, Operation<> operation,
                     const Handle& parentHandle, Finalise finaliseAction, bool persistLoadedScene,
                     bool enable);
    void Open(IScene& scene, const std::string& panelName, const MakePanel& make,
              const Operation<>& operation, bool persistLoadedScene);
    void UnloadShared(bool withPersistent);
    void PanelClosed(Panel& panel);
    Routine DelayedDispose(std::shared_ptr<InputBlocker> handle);
    void BlockInput(bool blocked);
    UiDataStorageNode& CloneElement(ReferenceMap& referenceMap, const Panel& panel,
                                    UiDataStorageNodeList& list, const std::string& customIdentifier,
                                    bool disabled);

    BackRef<AssetManager> assetManager;
    BackRef<CacheManager> cacheManager;
    int blockInputReferenceCount = 0;
    bool inputBlocked = false;
    BackRef<EventSystem> uiEventSystem;
    BackRef<StandaloneInputModuleExtended> inputModule;
    BackRef<ILocalisationConverter> localisationConverter;
    std::map<std::string, std::shared_ptr<Panel>> namePanelDictionary;
    std::vector<Ref<UiDataStorageAsset>> sharedAssetMap;  // the initialised ones
    std::uint32_t singleTouchFrame = 0;
    float timeScale = 1.0f;
    bool isScreenOccluded = false;
};

}  // namespace Corvane

#include "ui/model/panels/Panel.h"

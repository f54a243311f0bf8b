/*
 * Declares the loading screen, the panel data it works on and the notifications it sends. A screen
 * goes from Create through loading to Ready, may then alternate between Display and Hide, and ends
 * with Dispose. Display and Hide return without waiting for the transition, so code that depends
 * on its end should use their actions or the notifications.
 */
#pragma once

#include "core/logging/DebugLogging.h"
#include "core/notifications/BaseNotificationObject.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/texts/UiDataStorageNodeText.h"

#include <functional>
#include <string>
#include <string_view>

namespace Corvane {

// The transition and the canvas must be set in the panel, as LoadingScreen uses both as soon as
// the panel has loaded.
class UiDataPanelLoadingScreen : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeAnimate> mainLoadingTransition;  // at its end the screen is covered
    // Disabled after loading and after hiding, enabled by Display.
    Ref<UiDataStorageNodeCanvas> canvas;
    Ref<UiDataStorageNodeText> tipText;

private:
    FIELDS(UiDataStorageNodePanel, mainLoadingTransition, canvas, tipText)
};

// Covers the game during loading. Its panel is loaded once, and can be shown and hidden repeatedly.
class LoadingScreen : public BaseNotificationObject {
public:
    static constexpr std::string_view logCategory = "LoadingScreen/LoadingScreen";

    // The values are used as bits: Instant is 1, DisposeWhenHidden is 2, and InstantAndDispose is
    // 3, which is both. Reordering them would break Has, and a further independent flag would need
    // the value 4.
    enum class DisplayFlags { None, Instant, DisposeWhenHidden, InstantAndDispose };
    NESTED_ENUMERATION(DisplayFlags, None, Instant, DisposeWhenHidden, InstantAndDispose)
    using Action = std::function<void(LoadingScreen& screen)>;
    using Operation = DefaultAsynchronousOperationOf<LoadingScreen*>;

    template <class TScreen = LoadingScreen>
    static Ref<TScreen> Create(Initialiser& initialiser, UiManager& uiManager, const std::string& screenName,
                               Operation callbacks, const UiManager::Handle& parentHandle = nullptr) {
        DebugLogging::Log(logCategory, "LoadingScreen Create()");
        const auto screen = CreateAsset<TScreen>();
        // The cast selects this class's Setup even if the derived screen declares one of its own.
        // The returned screen may still be loading.
        static_cast<LoadingScreen&>(*screen).Setup(initialiser, uiManager, screenName, std::move(callbacks),
                                                   parentHandle);
        return screen;
    }

    // True from the moment the panel has loaded, which is before the caller's completion action
    // runs, until Dispose.
    bool Ready() const { return panel != nullptr; }
    virtual void Display(DisplayFlags flags = DisplayFlags::None, Action onFullyVisible = {});
    virtual void Hide(Action onFullyHidden = {});
    void Dispose() override;

protected:
    // An override must call this version, which stores the panel and its data and hooks up the
    // transition.
    virtual void OnMainPanelLoaded(const std::shared_ptr<UiManager::Panel>& mainPanel);

private:
    FIELDS(BaseNotificationObject)
    using BaseNotificationObject::Setup;
    void Setup(Initialiser& initialiser, UiManager& manager, const std::string& screenName,
               Operation callbacks, const UiManager::Handle& parentHandle);
    // For InstantAndDispose, 3 & 1 and 3 & 2 are both nonzero, so it has either flag. Has(None) is
    // always false.
    bool Has(DisplayFlags flag) const { return static_cast<int>(displayFlags) & static_cast<int>(flag); }
    void TransitionInComplete();
    void TransitionOutComplete();
    void Raise(Event<LoadingScreen&>& once);

    BackRef<UiManager> uiManager;
    // Kept after Display returns, because DisposeWhenHidden is only read once the screen is fully
    // hidden.
    DisplayFlags displayFlags = DisplayFlags::None;
    std::shared_ptr<UiManager::Panel> panel;
    Ref<UiDataPanelLoadingScreen> panelData;
    // Reset when the panel has loaded; if it is still set, Dispose cancels the load.
    UiManager::Handle panelLoadHandle;
    Event<LoadingScreen&> fullyVisibleEvent, fullyHiddenEvent;  // each handler is called once
};

// Holds a plain reference, so it must not be used after the screen is gone.
struct LoadingScreenNotification : INotification {
    explicit LoadingScreenNotification(LoadingScreen& screen) : loadingScreen(screen) {}
    LoadingScreen& loadingScreen;
};
// Sent by Display when the canvas is enabled but the transition has not been set yet.
struct NotificationLoadingScreenStart : LoadingScreenNotification {
    using LoadingScreenNotification::LoadingScreenNotification;
};
struct NotificationOnLoadingScreenFullyVisible : LoadingScreenNotification {
    using LoadingScreenNotification::LoadingScreenNotification;
};
// Sent before the panel is disabled or disposed, so receivers can still reach it unless a handler
// has disposed the screen.
struct NotificationOnLoadingScreenFullyHidden : LoadingScreenNotification {
    using LoadingScreenNotification::LoadingScreenNotification;
};

}  // namespace Corvane

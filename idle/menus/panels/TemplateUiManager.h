/*
 * Loads panels so that a cached one is reused and the caller gets its completion action either
 * way. The overloads that take a game manager wrap it, with data if there is any, in a setup
 * action and pass on to the general Load. That one looks the name up with FindPanel: a miss goes
 * to UiManager::Load, a hit to an asset group that only has to complete. On both paths setup runs
 * before the caller's completion action. Close deactivates the scene, and the recycled path
 * activates it again.
 */
#pragma once

#include "ui/model/panels/UiManager.h"

namespace Template {

class BaseTemplateGameManager;

// Caches the template's panels: closing one only hides it, and the next load shows it again.
class TemplateUiManager : public UiManager {
public:
    class Panel;
    class IPanelData {};  // the base of data for a panel
    template <class TData>
    class PanelOf;
    template <class TPanel>
    using SetupAction = std::function<void(TPanel& panel, bool recycled)>;

    // The action is called before the caller receives the panel; `recycled` is true when it came from the
    // cache.
    template <class TPanel>
    Handle Load(const std::string& panelName, Operation<TPanel> operation, SetupAction<TPanel> setup,
                const Handle& parentHandle = nullptr, Finalise finaliseAction = {},
                bool persistLoadedScene = false);
    // The game manager is captured by reference and used when the load completes, so it must
    // outlive the operation.
    template <class TPanel>
    Handle Load(const std::string& panelName, BaseTemplateGameManager& gameManager,
                Operation<TPanel> operation, const Handle& parentHandle = nullptr,
                Finalise finaliseAction = {}, bool persistLoadedScene = false) {
        return Load<TPanel>(
            panelName, std::move(operation),
            [&gameManager](TPanel& panel, bool recycled) { panel.Setup(recycled, gameManager); },
            parentHandle, std::move(finaliseAction), persistLoadedScene);
    }
    // For panels derived from PanelOf. The data is copied into the setup action, so the caller's
    // object need not live until the load completes.
    template <class TPanel, class TData>
    Handle Load(const std::string& panelName, BaseTemplateGameManager& gameManager, TData data,
                Operation<TPanel> operation, const Handle& parentHandle = nullptr,
                Finalise finaliseAction = {}, bool persistLoadedScene = false) {
        return Load<TPanel>(
            panelName, std::move(operation),
            [&gameManager, data](TPanel& panel, bool recycled) { panel.Setup(recycled, gameManager, data); },
            parentHandle, std::move(finaliseAction), persistLoadedScene);
    }
    using UiManager::Load;

    void Close(UiManager::Panel& panel) override;
    void SetDataMananger(ILocalisationConverter& dataManager) { SetLocalisationConverter(&dataManager); }

private:
    FIELDS(UiManager)
    [[noreturn]] static void RefuseType(const UiManager::Panel& loaded, const std::type_info& wanted);
};

class TemplateUiManager::Panel : public UiManager::Panel {
public:
    using UiManager::Panel::Panel;
    virtual void Setup(bool recycled, BaseTemplateGameManager& gameManager) = 0;  // after each load
    virtual void OnClose(bool recycle) = 0;
};

// A panel that receives data at each load.
template <class TData>
class TemplateUiManager::PanelOf : public Panel {
    static_assert(std::is_base_of_v<IPanelData, TData>);

public:
    using Panel::Panel;
    // Fulfils the pure virtual of Panel, and is final so that a panel with data has one way to be
    // set up: the overload that takes the data.
    void Setup(bool, BaseTemplateGameManager&) final {
        throw InvalidOperation("This method must not be called");
    }
    virtual void Setup(bool recycled, BaseTemplateGameManager& gameManager, TData data) = 0;
};

template <class TPanel>
UiManager::Handle TemplateUiManager::Load(const std::string& panelName, Operation<TPanel> operation,
                                          SetupAction<TPanel> setup, const Handle& parentHandle,
                                          Finalise finaliseAction, bool persistLoadedScene) {
    // A copy without the caller's completion action, because complete calls that one itself after
    // setup. Left in, it would run twice.
    Operation<TPanel> loading = operation;
    loading.completionAction = {};
    const auto complete = [setup, completion = operation.completionAction](std::shared_ptr<TPanel> panel,
                                                                           bool recycled) {
        // Setup comes before activation, so a recycled panel does not appear with the content of
        // its last use.
        setup(*panel, recycled);
        if (recycled)
            panel->SceneSetActive(true);
        completion(panel);
    };
    const std::shared_ptr<UiManager::Panel> open = FindPanel(panelName);
    if (!open) {
        loading.completionAction.Add([complete](std::shared_ptr<TPanel> panel) { complete(panel, false); });
        return UiManager::Load<TPanel>(panelName, std::move(loading), parentHandle, std::move(finaliseAction),
                                       persistLoadedScene);
    }
    // Panels are found by name alone, so one name can be requested with two types. The mismatch
    // throws out of Load itself, before any action of the operation is called.
    const auto recycled = std::dynamic_pointer_cast<TPanel>(open);
    if (!recycled)
        RefuseType(*open, typeid(TPanel));
    // The panel is already there, but going through a group still gives the caller a Handle and
    // applies the parent handle and the finalise action as a real load would.
    DefaultAsynchronousOperation group([complete, recycled] { complete(recycled, true); });
    group.failedAction = operation.failedAction;
    group.exceptionAction = operation.exceptionAction;
    group.cancelAction = operation.cancelAction;
    return GetAssetManager()->CreateAssetLoadGroup(std::move(group), parentHandle, std::move(finaliseAction),
                                                   persistLoadedScene);
}

}  // namespace Template

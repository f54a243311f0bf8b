#pragma once

#include "core/managers/ManagedObject.h"
#include "engine/running/Routine.h"
#include "ui/model/nodes/UiDataStorage.h"
#include "ui/model/panels/UiManager.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// An open panel. It exists until it is closed, or until the next activation of its manager.
class UiManager::Panel : public ManagedObject<UiManager> {
public:
    Panel(IScene& scene, UiDataStorage& storage, std::vector<Ref<UiDataStorage>> secondaryDataList);

    const std::string& Name() const { return Scene->Name(); }
    IScene& GetScene() const { return *Scene; }
    UiDataStorage& Data() const { return *data; }
    UiDataStorageAsset& Container() const { return *container; }
    const std::vector<Ref<UiDataStorage>>& SecondaryDataList() const { return secondaryDataList; }

    // Finds the node of this class in the panel's own container or in the shared ones. If there are several,
    // the identifier is required.
    template <class T>
    Ref<T> GetPanelData(std::string_view identifier = "") const {
        return Choose(data->GetDataStorage<T>(), identifier);
    }
    template <class T>
    Ref<T> GetSecondaryPanelData(std::string_view identifier = "") const {
        std::vector<Ref<T>> all;
        for (const Ref<UiDataStorage>& secondary : secondaryDataList) {
            const std::vector<Ref<T>> found = secondary->GetDataStorage<T>();
            all.insert(all.end(), found.begin(), found.end());
        }
        return Choose(all, identifier);
    }
    // Also finds rows, which have the identifier of their element plus their own.
    template <class T>
    std::vector<Ref<T>> FindDataStorageNodeList(std::string_view identifier) const {
        std::vector<Ref<T>> found = data->GetDataStorage<T>();
        std::erase_if(found, [&](const Ref<T>& node) { return node->Identifier() != identifier; });
        return found;
    }
    template <class T>
    Ref<T> FindDataStorageNode(std::string_view identifier, std::string_view customIdentifier = "") const {
        for (const Ref<T>& node : FindDataStorageNodeList<T>(identifier)) {
            if (customIdentifier.empty() || node->CustomIdentifier() == customIdentifier)
                return node;
        }
        return nullptr;
    }

    void SceneSetActive(bool active) { Scene->SetActive(active); }
    void UnloadScene() { Scene->Unload(true); }

    void BlockInput(bool blocked);
    bool GetOcclusionArea(Rect& area) const;
    bool HasCameraCanvas() const;
    bool IsTouchOver(const Vector2& position) const;

    virtual void OnPause(bool paused) { (void)paused; }

protected:
    void OnShutdown() override;

    // Calls the action after this many seconds of UI time, unless the panel is closed by then.
    void DelayedAction(float delay, std::function<void()> action);
    void DelayedActionBlocked(float delay,
                              std::function<void()> action);  // input is blocked until then

private:
    friend class UiManager;

    template <class T>
    static Ref<T> Choose(const std::vector<Ref<T>>& candidates, std::string_view identifier) {
        const int index = IndexOf({candidates.begin(), candidates.end()}, identifier);
        return index < 0 ? nullptr : candidates[static_cast<std::size_t>(index)];
    }
    static int IndexOf(const std::vector<Ref<UiDataStorageNode>>& candidates, std::string_view identifier);
    static Routine WaitForDelayedAction(Ref<UiManager> manager, float delay, std::function<void()> action);

    std::shared_ptr<IScene> Scene;
    Ref<UiDataStorage> data;
    Ref<UiDataStorageAsset> container;  // the container of `data`
    std::vector<Ref<UiDataStorage>> secondaryDataList;
    Ref<UiPanel> root;
    bool persistent = false;
    std::vector<RoutineHandle> delayedActionSet;
};

}  // namespace Corvane

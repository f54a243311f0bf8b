#pragma once

#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/widgets/UiPopulator.h"
#include "ui/widgets/templates/GameObjectDisabler.h"

#include <functional>
#include <optional>
#include <vector>

namespace Engine {
class Animator;
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Corvane {

// Belongs on the root of a template whose copies need the UI manager.
class UiPrefabInstance : public Component {
public:
    UiManager* GetManager() const;
    void Initialise(UiManager* manager);
    virtual void OnInitialise() {}

private:
    FIELDS(Component)

    BackRef<UiManager> m_manager;
};

// Displays the nodes of a template on one copy of it. Nodes and widgets are matched by name: labels, images
// and buttons by the name of the entry, parameters of an animator with the additional prefix "progress_",
// "index_", "count_" or "enable_".
class UiPrefabController {
public:
    // The behaviour of progress bars.
    struct Progress {
        enum class SmoothingDirection { Both, Positive, Negative };
        NESTED_ENUMERATION(SmoothingDirection, Both, Positive, Negative)

        bool inverted = false;
        float smoothing = 0.0f;  // fraction of the difference that remains after a second
        SmoothingDirection smoothingDirection = SmoothingDirection::Both;
        RECORD(inverted, smoothing, smoothingDirection)

        float Evaluate(float currentProgress, float targetProgress) const;
    };

    ~UiPrefabController() { Release(); }
    void SetupInstance(UiDataStorageNodePrefab& prefabData, SceneObject& prefabInstance,
                       const std::optional<Progress>& progressEvaluator = {});
    void Refresh();

private:
    void BindLabels(const SceneObject& instance);
    void BindAnimator(const SceneObject& instance);
    void BindImages(const SceneObject& instance);
    void BindButtons(const SceneObject& instance);
    void BindDisablers(const SceneObject& instance);
    void Release();

    Ref<UiDataStorageNodePrefab> data;
    std::optional<Progress> progress;
    std::vector<std::function<void()>> m_updates;   // functions that update one widget each
    std::vector<std::function<void()>> m_releases;  // functions that release one widget each
};

}  // namespace Corvane

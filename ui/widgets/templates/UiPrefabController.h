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

// Stands on the root of a template whose copies want to know the UI manager.
class UiPrefabInstance : public Component {
public:
    UiManager* GetManager() const;
    void Initialise(UiManager* manager);
    virtual void OnInitialise() {}

private:
    FIELDS(Component)

    BackRef<UiManager> m_manager;
};

// Shows the nodes of an object template on one copy of it. What belongs together has the same name: a label,
// an image or a button that of the node's entry, an animator's parameter "progress_", "index_", "count_" or
// "enable_" before it.
class UiPrefabController {
public:
    // How bars follow their progress.
    struct Progress {
        enum class SmoothingDirection { Both, Positive, Negative };
        NESTED_ENUMERATION(SmoothingDirection, Both, Positive, Negative)

        bool inverted = false;
        float smoothing = 0.0f;  // the share of the way that is left after a second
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
    std::vector<std::function<void()>> m_updates;   // each brings one widget up to date
    std::vector<std::function<void()>> m_releases;  // and each of these lets go of one
};

}  // namespace Corvane

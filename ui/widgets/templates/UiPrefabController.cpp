/*
 * Connects a prefab instance with its data node by name. SetupInstance walks the instance's
 * widgets, looks up the data entry with the matching id, and stores closures in m_updates; Refresh
 * runs these to copy current values into the widgets. Undo steps go to m_releases, and Release
 * runs them before another instance is bound. The closures check that their widget still exists,
 * and some hold this, so the controller must stay at its address while they are in use.
 */
#include "ui/widgets/templates/UiPrefabController.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "engine/running/Runtime.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/texts/UiDataStorageNodeTextCommon.h"

#include <algorithm>
#include <cmath>

namespace Corvane {
namespace {

// The first entry with that id wins; null when there is none or its data is null.
template <class TBound>
auto Find(const std::vector<TBound>& entries, std::string_view id) -> decltype(entries.front().data.Get()) {
    const auto found = std::ranges::find(entries, id, &TBound::id);
    return found == entries.end() ? nullptr : found->data.Get();
}

// The widget's current value is the default until the node has one.
template <class T>
std::shared_ptr<ElementValue<T>> ValueOf(DataValue<T>& slot, T fallback) {
    // Shared, because std::function copies its closure and all copies must use one bound value.
    auto value = std::make_shared<ElementValue<T>>();
    value->Bind(slot, std::move(fallback));
    return value;
}

}  // namespace

UiManager* UiPrefabInstance::GetManager() const {
    return m_manager.Get();
}

void UiPrefabInstance::Initialise(UiManager* manager) {
    m_manager = manager;
    OnInitialise();
}

float UiPrefabController::Progress::Evaluate(float currentProgress, float targetProgress) const {
    const float target = inverted ? 1.0f - targetProgress : targetProgress;
    const auto direction =
        target >= currentProgress ? SmoothingDirection::Positive : SmoothingDirection::Negative;
    // A change in a direction that is not smoothed jumps to the target.
    if (smoothing <= 0.0f ||
        (smoothingDirection != SmoothingDirection::Both && smoothingDirection != direction))
        return target;
    // The share of the gap that remains is smoothing to the power of DeltaTime, so for a steady
    // target the result does not depend on how time is split into frames. With smoothing 0.25,
    // current 0 and target 1, a step of 0.5 gives 0.5 and a second one 0.75, the same as one step
    // of 1.
    return target + (currentProgress - target) * std::pow(smoothing, Current().GetClock().DeltaTime());
}

void UiPrefabController::SetupInstance(UiDataStorageNodePrefab& prefabData, SceneObject& prefabInstance,
                                       const std::optional<Progress>& progressEvaluator) {
    // The binders only append, so leftovers of the previous instance must go first.
    Release();
    data = prefabData;
    progress = progressEvaluator;
    // Runs before the binding, so fallbacks and names read there include what OnInitialise
    // changed.
    if (auto* instance = prefabInstance.Get<UiPrefabInstance>())
        instance->Initialise(data->GetManager());
    BindLabels(prefabInstance);
    BindAnimator(prefabInstance);
    BindImages(prefabInstance);
    BindButtons(prefabInstance);
    BindDisablers(prefabInstance);
}

void UiPrefabController::Release() {
    m_updates.clear();
    // The list is emptied before its entries run, so a second Release does nothing.
    for (const std::function<void()>& release : std::exchange(m_releases, {}))
        release();
}

void UiPrefabController::Refresh() {
    for (const std::function<void()>& update : m_updates)
        update();
}

void UiPrefabController::BindLabels(const SceneObject& instance) {
    for (Label* label : instance.AllBelow<Label>()) {
        const UiDataStorageNodeTextCommon* text = Find(data->textList, label->ObjectName());
        if (text && text->Assigned()) {
            label->SetText(text->Format(text->AssignedText()));
        } else if (label->Text().starts_with("loc_")) {
            // The key is captured now, as the first update overwrites the label's text with the
            // formatted one.
            m_updates.push_back([this, shown = Ref<Label>(label), key = label->Text()] {
                if (shown)
                    shown->SetText(data->Format(key));
            });
        }
    }
}

void UiPrefabController::BindAnimator(const SceneObject& instance) {
    const Ref<Animator> animator = instance.Get<Animator>();
    if (!animator)
        return;
    const auto push = [&](auto value, auto set, const std::string& name) {
        m_updates.push_back([=] {
            if (animator)
                ((*animator).*set)(name, value->Value());
        });
    };
    for (const AnimatorStates::Parameter& parameter : animator->Parameters()) {
        const std::string& name = parameter.name;
        const std::size_t end = name.find('_');
        if (end == std::string::npos)
            continue;
        // Splits at the first underscore: count_red_gem gives the kind count and the id red_gem.
        const std::string kind = name.substr(0, end), id = name.substr(end + 1);
        if (auto* node = kind == "progress" ? Find(data->progressList, id) : nullptr)
            push(ValueOf(node->progressValue, animator->GetFloat(name)), &Animator::SetFloat, name);
        if (auto* node = kind == "index" ? Find(data->indexList, id) : nullptr)
            push(ValueOf(node->index, animator->GetInt(name)), &Animator::SetInt, name);
        if (auto* node = kind == "count" ? Find(data->countList, id) : nullptr)
            push(ValueOf(node->countValue, animator->GetInt(name)), &Animator::SetInt, name);
        if (auto* node = kind == "enable" ? Find(data->enableList, id) : nullptr)
            push(ValueOf(node->enabledSelf, animator->GetBool(name)), &Animator::SetBool, name);
    }
}

void UiPrefabController::BindImages(const SceneObject& instance) {
    for (Image* found : instance.AllBelow<Image>()) {
        UiDataStorageNodeProgress* node = Find(data->progressList, found->ObjectName());
        if (!node)
            continue;
        // The fill amount shown now is the starting point for smoothing, so each refresh moves it
        // further towards the value.
        m_updates.push_back(
            [this, image = Ref<Image>(found), value = ValueOf(node->progressValue, found->FillAmount())] {
                if (image)
                    image->SetFillAmount(progress ? progress->Evaluate(image->FillAmount(), value->Value())
                                                  : value->Value());
            });
    }
}

void UiPrefabController::BindButtons(const SceneObject& instance) {
    for (Button* found : instance.AllBelow<Button>()) {
        const Ref<UiDataStorageNodeButton> node = Find(data->buttonList, found->ObjectName());
        if (!node)
            continue;
        const Ref<Button> button = found;
        const Subscription click = found->Clicked().Add(*node, [node] { node->OnPressed(nullptr); });
        // Without this, a button that outlives the binding would still press the old node.
        m_releases.push_back([button, click] {
            if (button)
                button->Clicked().Remove(click);
        });
        m_updates.push_back([button, value = ValueOf(node->pressEnabled, found->IsInteractable())] {
            if (button)
                button->SetInteractable(value->Value());
        });
    }
}

// Holds a handle while the node says that the object is inactive.
void UiPrefabController::BindDisablers(const SceneObject& instance) {
    for (GameObjectDisabler* found : instance.AllBelow<GameObjectDisabler>()) {
        UiDataStorageNodeEnable* node = Find(data->enableList, found->Id());
        if (!node)
            continue;
        // The outer pointer is a slot shared by both closures, so a release frees the handle that
        // an update took.
        const auto handle = std::make_shared<std::shared_ptr<GameObjectDisabler::Handle>>();
        m_releases.push_back([handle] { handle->reset(); });
        m_updates.push_back([handle, disabler = Ref<GameObjectDisabler>(found),
                             value = ValueOf(node->enabledSelf, !found->Disabled())] {
            // Enabling drops only this handle; the object stays inactive while others exist. A
            // handle already held is kept, not taken again.
            if (value->Value()) {
                handle->reset();
            } else if (!*handle && disabler) {
                *handle = disabler->Disable();
            }
        });
    }
}

}  // namespace Corvane

/*
 * Keeps one tab of a row in front by reordering siblings, and slides the tabs and the whole row
 * with coroutines. Created records the resting positions and connects the buttons; FirstFrame then
 * reads the initial selection from the authored order. A tap and the data node both end in
 * SetCurrent, which reorders, starts the slides and raises CurrentHasChanged. The populator passes
 * that event to the node, and on refresh applies the node's selection, count, minimised state and
 * badge counts to the view.
 */
#include "idle/menus/widgets/TabView.h"

#include "engine/controls/Button.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"
#include "idle/menus/widgets/Badge.h"

#include <glm/common.hpp>

#include <algorithm>

namespace Template {
namespace {

// In seconds of unscaled time.
constexpr float SlideTime = 0.25f;

}  // namespace

void TabView::Created() {
    Component::Created();
    for (const Ref<RectTransform>& tab : tabs) {
        const int index = static_cast<int>(tabList.size());
        if (auto* button = tab->GetSceneObject().Get<Button>())
            button->Clicked().Add(*this, [this, index] { SetCurrent(index); });
        // The position is stored before a slide has moved the tab, and later slides are computed
        // from it.
        tabList.push_back({tab, tab->AnchoredPosition(), tab->GetSceneObject().GetBelow<Badge>(true), {}});
    }
}

// The initially selected tab is the one that is authored in front.
void TabView::FirstFrame() {
    position = RectOf(*this).AnchoredPosition();
    if (background)
        lastIndex = background->GetSceneObject().SiblingIndex();
    for (const Ref<RectTransform>& tab : tabs)
        lastIndex = std::max(lastIndex, tab->GetSceneObject().SiblingIndex());
    const auto active = std::ranges::find(tabs, ActiveTab(), &Ref<RectTransform>::Get);
    // Set directly and not by SetCurrent, so the initial selection starts no slide and raises no
    // event.
    current = active == tabs.end() ? -1 : static_cast<int>(active - tabs.begin());
}

const RectTransform* TabView::ActiveTab() const {
    const std::vector<SceneObject*>& children = GetSceneObject().Children();
    // A background at index 0 is how SetCurrent leaves the row when no tab is selected.
    if (background && !children.empty() && children.front() == &background->GetSceneObject())
        return nullptr;
    const auto last = std::ranges::max_element(
        tabs, {}, [](const Ref<RectTransform>& tab) { return tab->GetSceneObject().SiblingIndex(); });
    return last == tabs.end() ? nullptr : last->Get();
}

// Widgets that are authored in front of the tabs stay there.
void TabView::MoveToLast(const RectTransform& rect) const {
    rect.GetSceneObject().SetSiblingIndex(lastIndex);
}

int TabView::EnabledCount() const {
    return static_cast<int>(
        std::ranges::count_if(tabs, [](const auto& tab) { return tab->GetSceneObject().IsActive(); }));
}

void TabView::SetEnabledCount(int count) {
    // Shows the first tabs of the row; a count above the number of tabs shows them all, and 0
    // hides them all.
    for (int index = 0; index < Count(); ++index)
        tabs[static_cast<std::size_t>(index)]->GetSceneObject().SetActive(index < count);
}

void TabView::SetBadgeCount(int tabIndex, int count) {
    // An index out of range throws std::out_of_range, while a tab without a badge is skipped.
    if (const Ref<Badge>& badge = tabList.at(static_cast<std::size_t>(tabIndex)).badge)
        badge->SetCount(count);
}

void TabView::SetCurrent(int value) {
    const int chosen = value < 0 || value >= Count() ? -1 : value;
    // Choosing the selected tab again ends here, without a slide or an event.
    if (std::exchange(current, chosen) == chosen)
        return;
    if (background && chosen < 0) {
        background->GetSceneObject().SetSiblingIndex(0);
    } else if (background) {
        // The background goes first and the tab after it. With lastIndex 3 the background moves to
        // 3, and then the tab takes 3 and pushes it down to 2, in front of the other tabs.
        MoveToLast(*background);
    }
    if (chosen >= 0)
        MoveToLast(*tabs[static_cast<std::size_t>(chosen)]);
    PositionTabs();
    CurrentHasChanged(current);
}

void TabView::PositionTabs() {
    for (int index = 0; index < Count(); ++index) {
        Tab& tab = tabList[static_cast<std::size_t>(index)];
        // Two slides running at once would both set the position of the same tab.
        tab.moveCoroutine.Stop();
        tab.moveCoroutine = StartRoutine(
            Slide(tab.rect, tab.position, tab.position + (index == current ? Vector2(0.0f) : inactiveOffet)));
    }
}

void TabView::SetMinimised(bool value) {
    // The populator calls this at each refresh; without the check the slide would start over each
    // time.
    if (std::exchange(minimised, value) == value)
        return;
    minimiseCoroutine.Stop();
    const Vector2 away = position + minimisedOffset;
    minimiseCoroutine =
        StartRoutine(value ? Slide(RectOf(*this), position, away) : Slide(RectOf(*this), away, position));
}

Routine TabView::Slide(Ref<RectTransform> rect, Vector2 from, Vector2 to) {
    for (float elapsed = 0.0f; elapsed < SlideTime;) {
        elapsed += Current().GetClock().UnscaledDeltaTime();
        // The cap makes the slide end exactly at its goal: frames of 0.1 seconds give 0.4, 0.8 and
        // then 1.0 instead of 1.2.
        rect->SetAnchoredPosition(glm::mix(from, to, std::min(elapsed / SlideTime, 1.0f)));
        co_await NextFrame();
    }
}

// ---- Populator

bool UiTabViewPopulator::Setup() {
    if (!data || !FindWidget(tabView))
        return false;
    Bind(current, data->current, tabView->GetCurrent());
    Bind(count, data->count, tabView->EnabledCount());
    Bind(minimised, data->minimised, tabView->Minimised());
    tabView->CurrentHasChanged.Add(this, &UiTabViewPopulator::OnCurrentHasChanged);
    return true;
}

void UiTabViewPopulator::Shutdown() {
    if (tabView)
        tabView->CurrentHasChanged.Remove(this, &UiTabViewPopulator::OnCurrentHasChanged);
}

void UiTabViewPopulator::Refresh() {
    if (tabView->Count() == 0)
        return;
    // Also undoes a tap that the node does not follow.
    if (std::exchange(currentValue, current.Value()) != current.Value() || current.DataAssigned())
        tabView->SetCurrent(currentValue);
    // countValue starts at -1, so the first count from the node, even 0, is applied.
    if (std::exchange(countValue, count.Value()) != count.Value())
        tabView->SetEnabledCount(countValue);
    tabView->SetMinimised(minimised.Value());
    data->RegisterInstance(id, currentValue);
    for (int index = 0; index < tabView->Count(); ++index)
        tabView->SetBadgeCount(index, data->GetBadgeCount(index));
}

}  // namespace Template

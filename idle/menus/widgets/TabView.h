#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/RectTransform.h"
#include "engine/running/Routine.h"
#include "idle/menus/panels/MenuNodes.h"
#include "ui/widgets/UiPopulator.h"

#include <vector>

namespace Template {

class Badge;

// A row of tabs. The selected one is drawn in front of the background; the others are behind it and slightly
// offset. The whole row can slide off the screen.
class TabView : public Component {
public:
    int Count() const { return static_cast<int>(tabs.size()); }
    int EnabledCount() const;
    void SetEnabledCount(int count);  // shows only this many
    int GetCurrent() const { return current; }
    void SetCurrent(int value);  // -1: none
    bool Minimised() const { return minimised; }
    void SetMinimised(bool value);
    void SetBadgeCount(int tabIndex, int count);

    Event<int> CurrentHasChanged;

protected:
    void Created() override;
    void FirstFrame() override;

private:
    struct Tab {
        Ref<RectTransform> rect;
        Vector2 position{0.0f};  // resting position
        Ref<Badge> badge;
        RoutineHandle moveCoroutine;
    };
    FIELDS(Component, background, tabs, inactiveOffet, minimisedOffset)

    const RectTransform* ActiveTab() const;  // the one in front; null when the background covers them all
    void MoveToLast(const RectTransform& rect) const;
    void PositionTabs();
    static Routine Slide(Ref<RectTransform> rect, Vector2 from, Vector2 to);

    Ref<RectTransform> background;
    std::vector<Ref<RectTransform>> tabs;
    Vector2 inactiveOffet{0.0f}, minimisedOffset{0.0f};

    std::vector<Tab> tabList;
    int current = -1;
    int lastIndex = 0;  // among its siblings, of the frontmost of tabs and background
    bool minimised = false;
    Vector2 position{0.0f};
    RoutineHandle minimiseCoroutine;
};

class UiTabViewPopulator : public UiPopulatorOf<UiDataStorageNodeTabView> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeTabView>, tabView, id)
    void OnCurrentHasChanged(int index) { data->RegisterInstance(id, index); }

    Ref<TabView> tabView;
    std::string id;
    ElementValue<std::int32_t> current, count;
    ElementValue<bool> minimised;
    int currentValue = -1, countValue = -1;
};

}  // namespace Template

#pragma once

#include "core/EngineBehaviour.h"
#include "ui/widgets/lists/ScrollRect.h"
#include "ui/widgets/lists/UiListPopulator.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

// Names a place in the content of a scroll view.
class ScrollViewLocator : public EngineBehaviour, public IUiLocator {
public:
    std::string Id() const override { return locatorId; }
    Vector2 Position() const override;
    bool Active() const override { return IsRunning(); }

private:
    FIELDS(EngineBehaviour, locatorId)

    std::string locatorId;
};

// Glides to a named place: a locator, or a row of a list.
class ScrollViewSelector : public EngineBehaviour {
public:
    // False: it has not started yet, so ask again in the next frame. An unknown name ends a glide.
    bool Select(const std::string& id);
    void SetNormalizedPosition(const Vector2& position) { scrollRect->SetNormalisedPosition(position); }
    // What became of the last glide.
    bool Cancelled() const { return cancelled; }
    bool Finished() const { return finished; }

    UpdateState OnUpdate() override;

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, scrollRect, content, locatorList, locatorContainerList, smoothing)
    CALLS(Select)
    static constexpr float PositionDifferenceEpsilon = 0.00005f;
    IUiLocator* Find(const std::string& id) const;

    Ref<ScrollRect> scrollRect;
    Ref<RectTransform> content;
    std::vector<Ref<ScrollViewLocator>> locatorList;
    std::vector<Ref<UiLocatorContainerPopulator>> locatorContainerList;
    float smoothing = 0.0f;  // the fraction of the way that is left after a second
    std::map<std::string, Ref<ScrollViewLocator>> locatorMap;
    Ref<IUiLocator> currentLocator;
    bool cancelled = false, finished = false, ready = false;
};

}  // namespace Corvane

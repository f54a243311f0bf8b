#pragma once

#include "core/Namespaces.h"
#include "engine/input/CanvasRaycaster.h"

#include <functional>
#include <vector>

namespace Corvane {

class UiPanel;

// The raycaster of a panel's canvas. The UI manager turns it off while input is blocked.
class GraphicRaycaster : public CanvasRaycaster {
public:
    using Filter = std::function<void(std::vector<PointerHit>& hits)>;
    static void SetFilter(Filter filter);  // shared by the whole game; empty: no filter

    void Raycast(const Vector2& screenPoint, std::vector<PointerHit>& hits) const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    FIELDS(CanvasRaycaster, uiPanel)

    Ref<UiPanel> uiPanel;
};

}  // namespace Corvane

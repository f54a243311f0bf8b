#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/layout/LayoutElement.h"

namespace Corvane {

// Is at least as large as the largest of its active children.
class EncapsulatingLayoutElement : public LayoutElement {
public:
    // Measures the children now instead of at the end of the frame; a rebuild lays them out first.
    void ForceRefresh(bool forceLayoutRebuild = true);

    float MinSize(Axis axis) const override;
    float PreferredSize(Axis axis) const override;

protected:
    void LateFrame() override { Refresh(); }

private:
    FIELDS(LayoutElement, maximumWidth, maximumHeight)
    void Refresh();

    // What the children can make of it; nothing above 0 means no limit.
    float maximumWidth = -1.0f, maximumHeight = -1.0f;
    struct Sizes {
        Vector2 least{0.0f}, preferred{0.0f};
        bool operator==(const Sizes&) const = default;
    };
    Sizes LargestChild() const;

    Sizes m_largest;
    bool forceRebuild = true;
};

}  // namespace Corvane

#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

#include <string>
#include <vector>

namespace Engine {
class CanvasGroup;
class Image;
struct Rect;
}  // namespace Engine

namespace Corvane {

// Marks an opaque image, behind which the world does not need to be drawn.
class Occluder : public Component {
public:
    float Alpha() const;  // combined alpha of all groups above it
    // The covered pixels; false while it is translucent.
    bool GetOccludedArea(Rect& area) const;

protected:
    void Created() override { CanvasGroupChanged(); }
    void CanvasGroupChanged() override;

private:
    FIELDS(Component, image, imageAlphaShaderProperty)

    Ref<Image> image;
    std::string imageAlphaShaderProperty;  // must be 1 as well; empty: none
    std::vector<Ref<CanvasGroup>> canvasGroupList;
};

}  // namespace Corvane

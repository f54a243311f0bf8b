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

// Stands beside an opaque image, behind which the world need not be drawn.
class Occluder : public Component {
public:
    float Alpha() const;  // of all groups above it
    // The pixels that it covers; false while one can see through it.
    bool GetOccludedArea(Rect& area) const;

protected:
    void Created() override { CanvasGroupChanged(); }
    void CanvasGroupChanged() override;

private:
    FIELDS(Component, image, imageAlphaShaderProperty)

    Ref<Image> image;
    std::string imageAlphaShaderProperty;  // must be 1 too; empty: there is none
    std::vector<Ref<CanvasGroup>> canvasGroupList;
};

}  // namespace Corvane

#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

#include <vector>

namespace Engine {
class Image;
class RectTransform;
}  // namespace Engine

namespace Corvane {

// Gives the rows of a list alternating looks: an image takes the look whose turn it is at the row's position
// among its siblings.
class UiPhasePopulatorImage : public UiPopulator {
public:
    struct State {
        Ref<UiDataStorageNodeImage> imageData;  // null: the image keeps its own look
        ElementValue<Ref<Sprite>> spriteValue = {};
        ElementValue<Colour> colourValue = {};
        RECORD(imageData)
        bool Valid() const { return imageData != nullptr; }
    };

    UiDataStorageNode* Node() const override { return nullptr; }
    void Register(UiDataStorageNode*) override {}
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulator, phaseTransform, image, stateList)

    Ref<RectTransform> phaseTransform;
    Ref<Image> image;
    std::vector<State> stateList;
    Ref<Sprite> defaultSprite;
    Colour defaultColour;
};

}  // namespace Corvane

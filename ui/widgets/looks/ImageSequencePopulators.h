#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Image;
}

namespace Corvane {

// Plays a sequence of sprites in a loop.
class UiImageSequencePopulator : public UiPopulatorOf<UiDataStorageNodeImageSequence> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    virtual std::int64_t Picture() const;  // any number; it wraps around

    ElementValue<std::vector<Ref<Sprite>>> spriteArray;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeImageSequence>, image)

    Ref<Image> image;
    ElementValue<Colour> colour;
    ElementValue<bool> disabled;
    ElementValue<float> speed;
};

// Displays the sprite selected by the node.
class UiManualImageSequencePopulator : public UiImageSequencePopulator {
protected:
    bool Setup() override;
    std::int64_t Picture() const override;

private:
    FIELDS(UiImageSequencePopulator)

    ElementValue<std::int32_t> index;
};

}  // namespace Corvane

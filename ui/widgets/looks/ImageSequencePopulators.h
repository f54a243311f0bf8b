#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Image;
}

namespace Corvane {

// One sprite of a series after the other, all day long.
class UiImageSequencePopulator : public UiPopulatorOf<UiDataStorageNodeImageSequence> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    virtual std::int64_t Picture() const;  // any number: the series goes round

    ElementValue<std::vector<Ref<Sprite>>> spriteArray;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeImageSequence>, image)

    Ref<Image> image;
    ElementValue<Colour> colour;
    ElementValue<bool> disabled;
    ElementValue<float> speed;
};

// The one that the node chooses.
class UiManualImageSequencePopulator : public UiImageSequencePopulator {
protected:
    bool Setup() override;
    std::int64_t Picture() const override;

private:
    FIELDS(UiImageSequencePopulator)

    ElementValue<std::int32_t> index;
};

}  // namespace Corvane

#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class ParticleGraphic;
}

namespace Corvane {

// Sets the colour of the particles to come.
class UiParticleGraphicPopulator : public UiPopulatorOf<UiDataStorageNodeParticles> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeParticles>, particles)

    Ref<ParticleGraphic> particles;
    ElementValue<Colour> colorValue;
};

}  // namespace Corvane

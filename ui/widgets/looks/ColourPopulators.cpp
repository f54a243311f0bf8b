#include "ui/widgets/looks/ColourPopulators.h"

#include "engine/canvas/ParticleGraphic.h"
#include "engine/drawing/ParticleSystem.h"

namespace Corvane {

bool UiParticleGraphicPopulator::Setup() {
    if (!data || !FindWidget(particles) || !particles->Particles())
        return false;
    Bind(colorValue, data->colour, particles->Particles()->StartColour());
    return true;
}

void UiParticleGraphicPopulator::Refresh() {
    particles->Particles()->SetStartColour(colorValue.Value());
}

}  // namespace Corvane

/*
 * Copies colours from nodes to a particle system or a mesh: Setup binds them along with the
 * widget's present colours, and Refresh writes them.
 */
#include "ui/widgets/looks/ColourPopulators.h"

#include "engine/canvas/ParticleGraphic.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ParticleSystem.h"

namespace Corvane {

bool UiParticleGraphicPopulator::Setup() {
    // The graphic alone is not enough, because Refresh uses its particle system without a further
    // check.
    if (!data || !FindWidget(particles) || !particles->Particles())
        return false;
    Bind(colorValue, data->colour, particles->Particles()->StartColour());
    return true;
}

void UiParticleGraphicPopulator::Refresh() {
    particles->Particles()->SetStartColour(colorValue.Value());
}

bool Ui3dMeshPopulator::Setup() {
    if (!data || !FindWidget(meshRenderer))
        return false;
    // The names are read here; Refresh does not look for new ones.
    for (const auto& [name, colour] : data->ShaderColourMap())
        Bind(shaderColourValueMap.emplace_back(name, ElementValue<Colour>()).second, *colour,
             meshRenderer->GetColour(name));
    return true;
}

void Ui3dMeshPopulator::Refresh() {
    for (const auto& [name, colour] : shaderColourValueMap)
        meshRenderer->SetColour(name, colour.Value());
}

}  // namespace Corvane

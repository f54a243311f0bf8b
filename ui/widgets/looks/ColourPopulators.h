#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

#include <string>
#include <utility>
#include <vector>

namespace Engine {
class MeshRenderer;
class ParticleGraphic;
}  // namespace Engine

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

// Sets the named colours of a mesh.
class Ui3dMeshPopulator : public UiPopulatorOf<UiDataStorageNodeMesh> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeMesh>, meshRenderer)

    Ref<MeshRenderer> meshRenderer;
    std::vector<std::pair<std::string, ElementValue<Colour>>> shaderColourValueMap;
};

}  // namespace Corvane

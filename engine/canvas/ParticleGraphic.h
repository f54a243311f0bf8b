#pragma once

#include "engine/canvas/Graphic.h"

namespace Engine {

class ParticleSystem;

// Draws the particle system on the same object as part of the canvas, so that it has a place in the canvas's
// order and is masked and faded like any graphic. Speeds, sizes and gravity are in canvas units. Particles
// without a sprite tumble like paper.
class ParticleGraphic : public Graphic {
public:
    ParticleGraphic() { SetTakesPointers(false); }

    const Ref<ParticleSystem>& Particles() const { return m_particles; }
    Ref<Texture> MainTexture() const override;

protected:
    void BuildMesh(MeshBuilder& mesh) override;
    void TurnedOn() override;
    void LateFrame() override;
    void TurnedOff() override;

private:
    FIELDS(Graphic)

    Ref<ParticleSystem> m_particles;
    bool m_wasFlying = false;  // in the last frame
};

}  // namespace Engine

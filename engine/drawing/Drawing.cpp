#include "engine/drawing/Drawing.h"

#include "engine/classes/Classes.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sky.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/drawing/Window.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

namespace Engine {

class Painter {};

Drawing::Drawing(Runtime& runtime) : m_runtime(runtime) {}
Drawing::~Drawing() = default;

void Drawing::Draw() {
    m_lines.Age(m_runtime.GetClock().DeltaTime());
}

Picture Drawing::Capture() {
    return {};
}

const Ref<Material>& Drawing::PlainMaterial() {
    if (!m_plainMaterial)
        m_plainMaterial = CreateAsset<Material>();
    return m_plainMaterial;
}

void DebugLines::Age(float seconds) {
    std::erase_if(m_lines, [&](Line& line) {
        line.secondsLeft -= seconds;
        return line.secondsLeft <= 0.0f;
    });
}

void RegisterDrawingClasses(Classes& classes) {
    classes.Add<Texture>("Engine.Texture");
    classes.Add<RenderTexture>("Engine.RenderTexture");
    classes.Add<Sprite>("Engine.Sprite");
    classes.Add<Material>("Engine.Material");
    classes.Add<Mesh>("Engine.Mesh");
    classes.Add<Renderer>("Engine.Renderer");
    classes.Add<MeshRenderer>("Engine.MeshRenderer");
    classes.Add<ShapeRenderer>("Engine.ShapeRenderer");
    classes.Add<SpriteRenderer>("Engine.SpriteRenderer");
    classes.Add<ParticleSystem>("Engine.ParticleSystem");
    classes.Add<Light>("Engine.Light");
    classes.Add<Sky>("Engine.Sky");
    classes.Add<Camera>("Engine.Camera");
}

}  // namespace Engine

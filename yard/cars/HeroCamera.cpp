/*
 * Photographs a car for use as a texture: it poses the camera, renders into a square target of the
 * requested size and hands the picture over in a new asset.
 */
#include "yard/cars/HeroCamera.h"

#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

namespace Game {

Ref<Texture> HeroCamera::Capture(const Transform& cameraPoint, int res) {
    m_Camera->GetTransform().SetPose(cameraPoint.Position(), cameraPoint.Rotation());
    m_Ground->GetTransform().SetPosition(Vector3{0.0f});
    m_RenderTexture->SetSize(res, res);
    m_Camera->SetTarget(m_RenderTexture);

    Drawing& drawing = Current().GetDrawing();
    // The shadow distance belongs to the shared drawing, so the old value is put back once this
    // render is done.
    const float shadowDistance = drawing.ShadowDistance();
    drawing.SetShadowDistance(m_ShadowDistance);
    m_Camera->Render();
    drawing.SetShadowDistance(shadowDistance);

    Ref<Texture> picture = CreateAsset<Texture>();
    picture->SetPicture(m_RenderTexture->GetPicture());
    return picture;
}

}  // namespace Game

#include "ui/model/rendering/UiRenderTextureManager.h"

#include "core/scenes/SceneInitialiser.h"
#include "core/scenes/SceneManager.h"
#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"
#include "engine/input/CanvasRaycaster.h"
#include "engine/objects/Layers.h"

#include <fmt/format.h>

namespace Corvane {

// ---- The scene

SceneManager& UiRenderTextureManager::GetSceneManager() const {
    return *dynamic_cast<SceneInitialiser&>(*GetInitialiser()).GetSceneManager();
}

void UiRenderTextureManager::Prepare() {
    renderLayer = LayerOf(RenderLayerName);
    if (renderLayer < 0) {
        throw InvalidOperation(
            fmt::format("UiRenderTextureManager requires an assigned layer called \"{}\"", RenderLayerName));
    }
    SceneObject& camera = CreateObject("RenderTexture Camera");
    SceneObject& canvas = CreateRectObject("RenderTexture Canvas");
    scene =
        GetSceneManager().CreateScene("uirendertexturescene", true, {&camera, &canvas}).shared_from_this();
    renderCamera = camera.Add<Camera>();
    renderCanvas = canvas.Add<Canvas>();
    canvas.Add<CanvasRaycaster>();
    camera.SetLayer(renderLayer);
    canvas.SetLayer(renderLayer);
    renderCamera->Turn(false);  // it only draws on request
    renderCamera->SetBackdrop(Backdrop::Colour, Colour{0.0f, 0.0f, 0.0f, 0.0f});
    renderCamera->SetLayers({1u << renderLayer});
    renderCanvas->SetMode(CanvasMode::Camera);
    renderCanvas->SetCamera(renderCamera.Get());
}

void UiRenderTextureManager::Finish() {
    renderCamera->SetTarget(nullptr);
    std::exchange(scene, nullptr)->Unload();
    renderCamera = nullptr;
    renderCanvas = nullptr;
}

// ---- Targets

UiRenderTexture& UiRenderTextureManager::CreateRenderTexture(bool ui, bool persistDeactivate) {
    if (!Prepared())
        Prepare();
    SceneObject& parent = ui ? renderCanvas->GetSceneObject() : renderCamera->GetSceneObject();
    SceneObject& object = ui ? CreateRectObject("RenderTexture Target", &parent)
                             : CreateObject("RenderTexture Target", &parent);
    auto& target = object.Add<UiRenderTexture>();
    if (ui) {
        target.ConfigureForUi();
        RectTransform& rect = RectOf(target);
        rect.SetAnchors(Vector2(0.0f), Vector2(1.0f));
        rect.SetOffsets(Vector2(0.0f), Vector2(0.0f));
    }
    object.SetLayer(renderLayer);
    object.SetActive(false);
    RegisterManagedBehaviour(&target);
    if (persistDeactivate)
        PersistManagedObject(target);
    return target;
}

SceneObject& UiRenderTextureManager::SetupRenderTexture(UiRenderTexture& target) {
    const Vector3 position = target.GetTransform().Position() + target.Offset;
    SceneObject& instance = Copy(*target.Prefab, position, target.Rotation, &target.GetSceneObject());
    instance.SetLayer(renderLayer, true);
    return instance;
}

void UiRenderTextureManager::Render(UiRenderTexture& target) {
    target.GetSceneObject().SetActive(true);
    renderCamera->SetNear(target.Near);
    renderCamera->SetFar(target.Far);
    renderCamera->SetTarget(target.m_texture);
    renderCamera->SetOrthographic(target.Orthographic);
    renderCamera->SetOrthographicSize(target.OrthographicSize);
    renderCamera->SetFieldOfView(target.Fov);
    renderCanvas->FitScreen();
    renderCamera->Render();
    target.GetSceneObject().SetActive(false);
}

void UiRenderTextureManager::Release(UiRenderTexture& target) {
    ReleaseManagedObject(target);
    if (ManagedCount() == 0)
        Finish();
}

// ---- One target

void UiRenderTexture::Prepare(int width, int height, const Ref<SceneObject>& prefab, const Vector3& offset,
                              const Quaternion& rotation, float nearClip, float farClip) {
    m_texture = CreateAsset<RenderTexture>();
    m_texture->SetSize(width, height);
    Prefab = prefab;
    Offset = offset;
    Rotation = rotation;
    Near = nearClip;
    Far = farClip;
    if (PrefabInstance)
        PrefabInstance->SetActive(false);  // it still exists until the end of the frame
    Destroy(PrefabInstance);
    PrefabInstance = GetManager()->SetupRenderTexture(*this);
}

void UiRenderTexture::Setup(int width, int height, const Ref<SceneObject>& prefab, const Vector3& offset,
                            const Quaternion& rotation, float nearClip, float farClip, float fov) {
    if (Ui)
        throw InvalidOperation("Cannot call Setup() on a UI render texture");
    Prepare(width, height, prefab, offset, rotation, nearClip, farClip);
    Fov = fov;
}

void UiRenderTexture::SetupOrthographic(int width, int height, const Ref<SceneObject>& prefab,
                                        const Vector3& offset, const Quaternion& rotation, float nearClip,
                                        float farClip, float size) {
    if (Ui)
        throw InvalidOperation("Cannot call SetupOrthographic() on a UI render texture");
    Prepare(width, height, prefab, offset, rotation, nearClip, farClip);
    OrthographicSize = size;
    Orthographic = true;
}

void UiRenderTexture::SetupUi(int width, int height, const Ref<SceneObject>& prefab) {
    if (!Ui)
        throw InvalidOperation("Cannot call SetupUi() on a non-UI render texture");
    Prepare(width, height, prefab, Vector3(0.0f), NoTurn, 50.0f, 150.0f);
    Fov = 45.0f;
}

void UiRenderTexture::Render() {
    GetManager()->Render(*this);
}

Ref<Texture> UiRenderTexture::GetTexture() const {
    return m_texture;
}

Ref<Texture> UiRenderTexture::RenderAndRelease() {
    Render();
    const Ref<Texture> texture = m_texture;
    GetManager()->Release(*this);
    return texture;
}

void UiRenderTexture::OnShutdown() {
    Destroy(&GetSceneObject());
    ManagedBehaviour::OnShutdown();
}

}  // namespace Corvane

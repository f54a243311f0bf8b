#pragma once

#include "core/managers/ManagedObject.h"
#include "core/managers/Manager.h"
#include "core/scenes/IScene.h"

#include <memory>
#include <string_view>

namespace Engine {
class Camera;
class Canvas;
class RenderTexture;
class Texture;
}  // namespace Engine

namespace Corvane {

class SceneManager;
class UiRenderTextureManager;

// Renders a copy of a template with its own camera, or a part of the interface, to a texture. The texture
// outlives this object.
class UiRenderTexture : public ManagedBehaviour<UiRenderTextureManager> {
public:
    void Setup(int width, int height, const Ref<SceneObject>& prefab, const Vector3& offset,
               const Quaternion& rotation, float nearClip, float farClip, float fov);
    void SetupOrthographic(int width, int height, const Ref<SceneObject>& prefab, const Vector3& offset,
                           const Quaternion& rotation, float nearClip, float farClip, float size);
    void SetupUi(int width, int height, const Ref<SceneObject>& prefab);
    void ConfigureForUi() { Ui = true; }

    void Render();
    Ref<Texture> RenderAndRelease();
    Ref<Texture> GetTexture() const;

protected:
    void OnShutdown() override;

private:
    friend class UiRenderTextureManager;
    FIELDS(ManagedBehaviour<UiRenderTextureManager>)
    void Prepare(int width, int height, const Ref<SceneObject>& prefab, const Vector3& offset,
                 const Quaternion& rotation, float nearClip, float farClip);

    Ref<SceneObject> Prefab, PrefabInstance;
    Vector3 Offset{0.0f};  // of the copy relative to the target
    Quaternion Rotation = NoTurn;
    bool Orthographic = false;
    float OrthographicSize = 0.0f;
    float Near = 0.0f, Far = 0.0f, Fov = 0.0f;
    Ref<RenderTexture> m_texture;
    bool Ui = false;
};

// Renders icons for objects that have no picture. They are on a separate layer, in a scene that exists as
// long as it is needed.
class UiRenderTextureManager : public Manager {
public:
    static constexpr std::string_view RenderLayerName = "RenderTexture";

    UiRenderTexture& CreateRenderTexture(bool ui, bool persistDeactivate = false);
    void Release(UiRenderTexture& target);
    bool Prepared() const { return scene != nullptr; }

private:
    friend class UiRenderTexture;
    FIELDS(Manager)

    SceneManager& GetSceneManager() const;
    void Prepare();
    void Finish();
    SceneObject& SetupRenderTexture(UiRenderTexture& target);
    void Render(UiRenderTexture& target);

    std::shared_ptr<IScene> scene;
    Ref<Camera> renderCamera;
    Ref<Canvas> renderCanvas;
    int renderLayer = -1;
};

}  // namespace Corvane

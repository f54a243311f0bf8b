/*
 * Registers the engine's own classes with the Classes object that the caller passes in. The list
 * runs from the basic objects through drawing, sound, physics, paths and animation to the canvas
 * and its controls, and some entries are marked further through what Add returns. Since the
 * classes are template arguments of Add, their declarations have to be known here, hence the long
 * row of includes. A new engine class needs its header above and a line in the list.
 */
#include "engine/EngineClasses.h"

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorStates.h"
#include "engine/animation/Clip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/ParticleGraphic.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/canvas/layout/GridLayout.h"
#include "engine/canvas/layout/LayoutElement.h"
#include "engine/canvas/layout/LayoutGroup.h"
#include "engine/classes/Classes.h"
#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "engine/controls/Selectable.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sky.h"
#include "engine/drawing/SortingGroup.h"
#include "engine/drawing/Sprite.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/drawing/Texture.h"
#include "engine/input/CanvasRaycaster.h"
#include "engine/input/EventSystem.h"
#include "engine/input/PointerModule.h"
#include "engine/motion/CameraBrain.h"
#include "engine/motion/FollowOffset.h"
#include "engine/motion/FollowZoom.h"
#include "engine/motion/VirtualCamera.h"
#include "engine/objects/AssetObject.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Collider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/RigidBody.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioMixer.h"
#include "engine/sound/AudioSource.h"
#include "engine/text/Font.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"

namespace Engine {

void RegisterEngineClasses(Classes& classes) {
    // The general classes stand ahead of those built on them; Component, for one, is the base of
    // Animator further down.
    classes.Add<SceneObject>();
    classes.Add<Component>();
    classes.Add<AssetObject>();
    classes.Add<Transform>();

    classes.Add<Texture>();
    // There is no include named after RenderTexture, so its declaration arrives with another
    // header. The same goes for some classes below, such as AudioMixerGroup, HorizontalLayout and
    // ToggleGroup.
    classes.Add<RenderTexture>();
    classes.Add<Sprite>();
    classes.Add<Material>();
    classes.Add<Mesh>();
    classes.Add<Renderer>();
    classes.Add<MeshRenderer>();
    classes.Add<ShapeRenderer>();
    classes.Add<SpriteRenderer>();
    classes.Add<SortingGroup>();
    classes.Add<ParticleSystem>();
    classes.Add<Light>();
    classes.Add<Sky>();
    classes.Add<Camera>();

    classes.Add<AudioClip>();
    classes.Add<AudioMixerGroup>();
    classes.Add<AudioMixer>();
    classes.Add<AudioSource>();
    classes.Add<VideoClip>();
    classes.Add<VideoPlayer>();

    // ComesFirst is called on the result of Add for this one class. It is written for Collider but
    // not for BoxCollider and CapsuleCollider, so keep the call with its line when entries are
    // moved or copied.
    classes.Add<Collider>().ComesFirst();
    classes.Add<BoxCollider>();
    classes.Add<CapsuleCollider>();
    classes.Add<RigidBody>().ComesFirst();
    classes.Add<HingeJoint>().ComesFirst();

    classes.Add<WalkableSurface>().ComesFirst();
    classes.Add<Obstacle>().ComesFirst();
    classes.Add<Agent>().ComesFirst();
    classes.Add<Clip>();
    classes.Add<ClipPlayer>();
    classes.Add<AnimatorStates>();
    // Animator has a protected constructor and names Classes as a friend, which is what lets
    // Classes create one. The AnimatorRun behind it is not registered, as the animator makes it by
    // itself when first needed.
    classes.Add<Animator>();
    // Of the four camera classes in this group, this is the one that is marked.
    classes.Add<VirtualCamera>().ComesFirst();
    classes.Add<FollowOffset>();
    classes.Add<FollowZoom>();
    classes.Add<CameraBrain>();

    classes.Add<RectTransform>();
    classes.Add<Canvas>();
    classes.Add<CanvasScaler>();
    classes.Add<CanvasGroup>();
    classes.Add<RectMask>();
    classes.Add<FormMask>();

    classes.Add<Graphic>();
    classes.Add<Image>();
    classes.Add<RawImage>();
    classes.Add<ParticleGraphic>();
    classes.Add<Font>();
    classes.Add<Label>();
    classes.Add<MeshEffect>();
    classes.Add<DropShadow>();
    classes.Add<Outline>();

    classes.Add<LayoutElement>();
    classes.Add<LayoutGroup>();
    classes.Add<AxisLayout>();
    classes.Add<HorizontalLayout>();
    classes.Add<VerticalLayout>();
    classes.Add<GridLayout>();
    classes.Add<Fitter>();
    classes.Add<ContentFitter>();
    classes.Add<AspectFitter>();

    classes.Add<CanvasRaycaster>();
    classes.Add<PointerModule>();
    classes.Add<EventSystem>();

    classes.Add<Selectable>();
    classes.Add<Button>();
    classes.Add<ToggleGroup>();
    classes.Add<Toggle>();
    classes.Add<Slider>();
    classes.Add<ScrollView>();
    classes.Add<InputField>();
}

}  // namespace Engine

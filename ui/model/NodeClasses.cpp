#include "ui/model/NodeClasses.h"

#include "engine/classes/Classes.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/Sprite.h"
#include "engine/text/Font.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/animation/UiDataStorageNodeAnimator.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/controls/ControlNodes.h"
#include "ui/model/controls/TextButtons.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/loading/LoadingScreen.h"
#include "ui/model/nodes/DataValue.h"
#include "ui/model/nodes/UiDataStorage.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/panels/UiPanel.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/pictures/UiDataStorageNodeAudioClip.h"
#include "ui/model/pictures/UiDataStorageNodeImageReference.h"
#include "ui/model/pictures/UiDataStorageNodeImageUrl.h"
#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/places/UiDataStorageNodeResizableLayoutElement.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/states/UiDataStorageNodeSelectorNavigationBarBitmask.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeConstantStringValue.h"
#include "ui/model/texts/UiDataStorageNodeLocalisationValue.h"
#include "ui/model/texts/UiDataStorageNodeNumberCountText.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"
#include "ui/model/texts/UiDataStorageNodeText.h"
#include "ui/model/texts/UiDataStorageNodeTimer.h"

namespace Corvane {

namespace {

void RegisterSharedValues(Classes& classes) {
    classes.Add<UiDataStorageNodeBooleanValue>("Corvane.Ui.UiDataStorageNodeBooleanValue");
    classes.Add<UiDataStorageNodeIntegerValue>("Corvane.Ui.UiDataStorageNodeIntegerValue");
    classes.Add<UiDataStorageNodeFloatValue>("Corvane.Ui.UiDataStorageNodeFloatValue");
    classes.Add<UiDataStorageNodeStringValue>("Corvane.Ui.UiDataStorageNodeStringValue")
        .Implements<UiDataStorageNodeValue<std::string>>()
        .Implements<IUiDataStorageTextSubstitution>();
    classes.Add<UiDataStorageNodeColourValue>("Corvane.Ui.UiDataStorageNodeColourValue");
    classes.Add<UiDataStorageNodeRectangleValue>("Corvane.Ui.UiDataStorageNodeRectangleValue");
    classes.Add<UiDataStorageNodeVector2Value>("Corvane.Ui.UiDataStorageNodeVector2Value");
    classes.Add<UiDataStorageNodeVector3Value>("Corvane.Ui.UiDataStorageNodeVector3Value");
    classes.Add<UiDataStorageNodeSpriteValue>("Corvane.Ui.UiDataStorageNodeSpriteValue");
    classes.Add<UiDataStorageNodeSpriteArrayValue>("Corvane.Ui.UiDataStorageNodeSpriteArrayValue");
    classes.Add<UiDataStorageNodeTextureValue>("Corvane.Ui.UiDataStorageNodeTextureValue");
    classes.Add<UiDataStorageNodeMaterialValue>("Corvane.Ui.UiDataStorageNodeMaterialValue");
    classes.Add<UiDataStorageNodePrefabValue>("Corvane.Ui.UiDataStorageNodePrefabValue");
    classes.Add<UiDataStorageNodeFontValue>("Corvane.Ui.UiDataStorageNodeFontValue");
    classes.Add<UiDataStorageNodeFontStyleValue>("Corvane.Ui.UiDataStorageNodeFontStyleValue");
    classes.Add<UiDataStorageNodeCacheUrlValue>("Corvane.Ui.UiDataStorageNodeCacheUrlValue");
    classes.Add<UiDataStorageNodeVideoClipValue>("Corvane.Ui.UiDataStorageNodeVideoClipValue");
    classes.Add<UiDataStorageNodeStringBoolPairValue>("Corvane.Ui.UiDataStorageNodeStringBoolPairValue");
    classes.Add<UiDataStorageNodeStringIntPairValue>("Corvane.Ui.UiDataStorageNodeStringIntPairValue");
    classes.Add<UiDataStorageNodeStringFloatPairValue>("Corvane.Ui.UiDataStorageNodeStringFloatPairValue");
    classes.Add<UiDataStorageNodeButtonAnimationValue>("Corvane.Ui.UiDataStorageNodeButtonAnimationValue");
    classes.Add<UiDataStorageNodeInputContentTypeValue>("Corvane.Ui.UiDataStorageNodeInputContentTypeValue");
    classes.Add<UiDataStorageNodeTextAnchorValue>("Corvane.Ui.UiDataStorageNodeTextAnchorValue");
    classes.Add<UiDataStorageNodeTransformInsetValue>("Corvane.Ui.UiDataStorageNodeTransformInsetValue");
    classes.Add<UiDataStorageNodeLocalisationValue>("Corvane.Ui.UiDataStorageNodeLocalisationValue")
        .Implements<UiDataStorageNodeValue<LocalisationString>>()
        .Implements<IUiDataStorageTextSubstitution>();
    classes.Add<UiDataStorageNodeLocalisedColourValue>("Corvane.Ui.UiDataStorageNodeLocalisedColourValue");
    classes.Add<UiDataStorageNodeConstantStringValue>("Corvane.Ui.UiDataStorageNodeConstantStringValue")
        .Implements<IUiDataStorageTextSubstitution>();
}

void RegisterNodes(Classes& classes) {
    classes.Add<UiDataStorageNode>("Corvane.Ui.UiDataStorageNode");
    classes.Add<UiDataStorageAsset>("Corvane.Ui.UiDataStorageAsset");
    classes.Add<UiDataStorage>("Corvane.Ui.UiDataStorage");
    classes.Add<UiDataStorageLoader>("Corvane.Ui.UiDataStorageLoader");
    classes.Add<UiDataStorageNodePanel>("Corvane.Ui.UiDataStorageNodePanel");
    RegisterSharedValues(classes);
    classes.Add<UiDataStorageNodeListOrder>("Corvane.Ui.UiDataStorageNodeListOrder");
    classes.Add<UiDataStorageNodeList>("Corvane.Ui.UiDataStorageNodeList");
    classes.Add<UiDataStorageNodeCell>("Corvane.Ui.UiDataStorageNodeCell");
}

void RegisterTexts(Classes& classes) {
    classes.Add<UiDataStorageNodeTextCommon>("Corvane.Ui.UiDataStorageNodeTextCommon");
    classes.Add<UiDataStorageNodeRawText>("Corvane.Ui.UiDataStorageNodeRawText");
    classes.Add<UiDataStorageNodeText>("Corvane.Ui.UiDataStorageNodeText");
    classes.Add<UiDataStorageNodeApplicationNameText>("Corvane.Ui.UiDataStorageNodeApplicationNameText");
    classes.Add<UiDataStorageNodeVersionText>("Corvane.Ui.UiDataStorageNodeVersionText");
    classes.Add<UiDataStorageNodeNumberText>("Corvane.Ui.UiDataStorageNodeNumberText");
    classes.Add<UiDataStorageNodeNumberCountText>("Corvane.Ui.UiDataStorageNodeNumberCountText");
    classes.Add<UiDataStorageNodeOrdinalNumber>("Corvane.Ui.UiDataStorageNodeOrdinalNumber");
    classes.Add<UiDataStorageNodeTimer>("Corvane.Ui.UiDataStorageNodeTimer");
    classes.Add<UiDataStorageNodeTimeSpanText>("Corvane.Ui.UiDataStorageNodeTimeSpanText");
    classes.Add<UiDataStorageNodeDateTime>("Corvane.Ui.UiDataStorageNodeDateTime");
}

void RegisterStates(Classes& classes) {
    classes.Add<UiDataStorageNodeSelector>("Corvane.Ui.UiDataStorageNodeSelector");
    classes.Add<UiDataStorageNodeSelectorToggle>("Corvane.Ui.UiDataStorageNodeSelectorToggle");
    classes.Add<UiDataStorageNodeSelectorIndex>("Corvane.Ui.UiDataStorageNodeSelectorIndex");
    classes.Add<UiDataStorageNodeSelectorGeneric>("Corvane.Ui.UiDataStorageNodeSelectorGeneric");
    classes.Add<UiDataStorageNodeSelectorDevice>("Corvane.Ui.UiDataStorageNodeSelectorDevice");
    classes.Add<UiDataStorageNodeSelectorNotch>("Corvane.Ui.UiDataStorageNodeSelectorNotch");
    classes.Add<UiDataStorageNodeSelectorQuadrant>("Corvane.Ui.UiDataStorageNodeSelectorQuadrant");
    classes.Add<UiDataStorageNodeEnable>("Corvane.Ui.UiDataStorageNodeEnable");
    classes.Add<UiDataStorageNodeResizableLayoutElement>(
        "Corvane.Ui.UiDataStorageNodeResizableLayoutElement");
}

void RegisterControls(Classes& classes) {
    classes.Add<UiDataStorageNodeInteractable>("Corvane.Ui.UiDataStorageNodeInteractable");
    classes.Add<UiDataStorageNodeButton>("Corvane.Ui.UiDataStorageNodeButton");
    classes.Add<UiDataStorageNodeDraggableButton>("Corvane.Ui.UiDataStorageNodeDraggableButton");
    classes.Add<UiDataStorageNodeSwitch>("Corvane.Ui.UiDataStorageNodeSwitch");
    classes.Add<UiDataStorageNodeToggle>("Corvane.Ui.UiDataStorageNodeToggle");
    classes.Add<UiDataStorageNodeToggleGroup>("Corvane.Ui.UiDataStorageNodeToggleGroup");
    classes.Add<UiDataStorageNodeAntiButton>("Corvane.Ui.UiDataStorageNodeAntiButton");
    classes.Add<UiDataStorageNodeInput>("Corvane.Ui.UiDataStorageNodeInput");
    classes.Add<UiDataStorageNodeSlider>("Corvane.Ui.UiDataStorageNodeSlider");
}

void RegisterLooks(Classes& classes) {
    classes.Add<UiDataStorageNodeAudioClip>("Corvane.Ui.UiDataStorageNodeAudioClip");
    classes.Add<UiDataStorageNodeAnimate>("Corvane.Ui.UiDataStorageNodeAnimate");
    classes.Add<UiDataStorageNodeAnimator>("Corvane.Ui.UiDataStorageNodeAnimator");
    classes.Add<UiDataStorageNodeImage>("Corvane.Ui.UiDataStorageNodeImage");
    classes.Add<UiDataStorageNodeRawImage>("Corvane.Ui.UiDataStorageNodeRawImage");
    classes.Add<UiDataStorageNodeImageSequence>("Corvane.Ui.UiDataStorageNodeImageSequence");
    classes.Add<UiDataStorageNodeMaterial>("Corvane.Ui.UiDataStorageNodeMaterial");
    classes.Add<UiDataStorageNodeMesh>("Corvane.Ui.UiDataStorageNodeMesh");
    classes.Add<UiDataStorageNodeOutline>("Corvane.Ui.UiDataStorageNodeOutline");
    classes.Add<UiDataStorageNodeParticles>("Corvane.Ui.UiDataStorageNodeParticles");
    classes.Add<UiDataStorageNodeSortingGroup>("Corvane.Ui.UiDataStorageNodeSortingGroup");
    classes.Add<UiDataStorageNodeOnboarding>("Corvane.Ui.UiDataStorageNodeOnboarding");
    classes.Add<UiDataStorageNodeVideoPlayer>("Corvane.Ui.UiDataStorageNodeVideoPlayer");
    classes.Add<UiDataStorageNodeProgress>("Corvane.Ui.UiDataStorageNodeProgress");
    classes.Add<UiDataStorageNodeNumberCountProgress>("Corvane.Ui.UiDataStorageNodeNumberCountProgress");
    classes.Add<UiDataStorageNodeProgressNumber>("Corvane.Ui.UiDataStorageNodeProgressNumber");
}

void RegisterPlaces(Classes& classes) {
    classes.Add<UiDataStorageNodeCanvas>("Corvane.Ui.UiDataStorageNodeCanvas");
    classes.Add<UiDataStorageNodeCanvasGroup>("Corvane.Ui.UiDataStorageNodeCanvasGroup");
    classes.Add<UiDataStorageNodeCombinedCanvasGroup>("Corvane.Ui.UiDataStorageNodeCombinedCanvasGroup");
    classes.Add<UiDataStorageNodeTransform>("Corvane.Ui.UiDataStorageNodeTransform");
    classes.Add<UiDataStorageNodeScreenPosition>("Corvane.Ui.UiDataStorageNodeScreenPosition");
    classes.Add<UiDataStorageNodeScreenPositionAndRotation>(
        "Corvane.Ui.UiDataStorageNodeScreenPositionAndRotation");
    classes.Add<UiDataStorageNodeScreenRectangle>("Corvane.Ui.UiDataStorageNodeScreenRectangle");
    classes.Add<UiDataStorageNodeRectTransformFollower>("Corvane.Ui.UiDataStorageNodeRectTransformFollower");
    classes.Add<UiDataStorageNodeLayoutGroup>("Corvane.Ui.UiDataStorageNodeLayoutGroup");
    classes.Add<UiDataStorageNodeRadialLayoutGroup>("Corvane.Ui.UiDataStorageNodeRadialLayoutGroup");
    classes.Add<UiDataStorageNodeTransformInset>("Corvane.Ui.UiDataStorageNodeTransformInset");
    classes.Add<UiDataStorageNodeScrollView>("Corvane.Ui.UiDataStorageNodeScrollView");
    classes.Add<UiDataStorageNodeScrollViewPageSnap>("Corvane.Ui.UiDataStorageNodeScrollViewPageSnap");
}

void RegisterTemplates(Classes& classes) {
    classes.Add<UiDataStorageNodePrefab>("Corvane.Ui.UiDataStorageNodePrefab");
    classes.Add<UiDataStorageNodeParticlePrefab>("Corvane.Ui.UiDataStorageNodeParticlePrefab");
    classes.Add<UiDataStorageNodePrefabReference>("Corvane.Ui.UiDataStorageNodePrefabReference");
    classes.Add<UiDataStorageNodeCount>("Corvane.Ui.UiDataStorageNodeCount");
    classes.Add<UiDataStorageNodeUrlButton>("Corvane.Ui.UiDataStorageNodeUrlButton");
    classes.Add<UiDataStorageNodeTextEntryButton>("Corvane.Ui.UiDataStorageNodeTextEntryButton");
    classes.Add<UiDataStorageNodeImageReference>("Corvane.Ui.UiDataStorageNodeImageReference");
    classes.Add<UiDataStorageNodeImageUrl>("Corvane.Ui.UiDataStorageNodeImageUrl");
    classes.Add<UiDataStorageNodeAspectModeValue>("Corvane.Ui.UiDataStorageNodeAspectModeValue");
    classes.Add<UiDataStorageNodeAspectRatioFitter>("Corvane.Ui.UiDataStorageNodeAspectRatioFitter");
    classes.Add<UiDataStorageNodeSelectorNavigationBarBitmask>(
        "Game.UiDataStorageNodeSelectorNavigationBarBitmask");
    classes.Add<UiDataPanelLoadingScreen>("Corvane.Ui.UiDataPanelLoadingScreen");
}

}  // namespace

void RegisterNodeClasses(Classes& classes) {
    RegisterNodes(classes);
    RegisterTexts(classes);
    RegisterStates(classes);
    RegisterControls(classes);
    RegisterLooks(classes);
    RegisterPlaces(classes);
    RegisterTemplates(classes);
}

}  // namespace Corvane

#include "ui/UiClasses.h"

#include "engine/classes/Classes.h"
#include "ui/model/NodeClasses.h"
#include "ui/model/input/GraphicRaycaster.h"
#include "ui/model/input/Occluder.h"
#include "ui/model/input/StandaloneInputModuleExtended.h"
#include "ui/model/loading/LoadingScreenManager.h"
#include "ui/model/panels/PanelInitialiser.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/panels/UiPanel.h"
#include "ui/model/pictures/SpriteReference.h"
#include "ui/model/rendering/UiRenderTextureManager.h"
#include "ui/widgets/PopulatorClasses.h"
#include "ui/widgets/graphics/CorvaneImageSheet.h"
#include "ui/widgets/graphics/MaterialImages.h"
#include "ui/widgets/graphics/NonDrawingGraphic.h"
#include "ui/widgets/graphics/SkewImage.h"
#include "ui/widgets/input/AntiButton.h"
#include "ui/widgets/input/CorvaneButton.h"
#include "ui/widgets/lists/ScrollViewPages.h"
#include "ui/widgets/lists/ScrollViewSelector.h"
#include "ui/widgets/places/CorvCanvasScaler.h"
#include "ui/widgets/places/CorvaneCanvasScaler.h"
#include "ui/widgets/places/CorvaneLayoutGroups.h"
#include "ui/widgets/places/EncapsulatingLayoutElement.h"
#include "ui/widgets/places/PhysicalLayoutElements.h"
#include "ui/widgets/places/ProgressBarScaler.h"
#include "ui/widgets/places/RectTransformFollower.h"
#include "ui/widgets/places/ResizableLayoutElement.h"
#include "ui/widgets/places/ScreenFitters.h"
#include "ui/widgets/places/UiAdjust.h"
#include "ui/widgets/templates/PrefabTrimmer.h"
#include "ui/widgets/templates/UiPrefabController.h"
#include "ui/widgets/texts/FontGroup.h"
#include "ui/widgets/texts/ScaledTexts.h"
#include "ui/widgets/texts/TextElement.h"

namespace Corvane {

namespace {

void RegisterPanels(Classes& classes) {
    classes.Add<UiManager>("Corvane.Ui.UiManager").Implements<IInputHandlerManager>();
    classes.Add<UiPanel>("Corvane.Ui.UiPanel");
    classes.Add<PanelInitialiser>("Corvane.Ui.PanelInitialiser");
}

void RegisterLayouts(Classes& classes) {
    classes.Add<CorvaneCanvasScaler>();
    classes.Add<CorvCanvasScaler>("Corvane.Ui.CorvCanvasScaler");
    classes.Add<CorvaneAspectRatioFitter>("Corvane.Ui.CorvaneAspectRatioFitter");
    classes.Add<CameraViewportFitter>("Corvane.Ui.CameraViewportFitter");
    classes.Add<PixelLayoutElement>("Corvane.Ui.PixelLayoutElement");
    classes.Add<PointLayoutElement>("Corvane.Ui.PointLayoutElement");
    classes.Add<IPhoneXNotchLayoutElement>("Corvane.Ui.IPhoneXNotchLayoutElement");
    classes.Add<ScaledLayoutElement>("Corvane.Ui.ScaledLayoutElement");
    classes.Add<ResizableLayoutElement>("Corvane.Ui.ResizableLayoutElement");
    classes.Add<EncapsulatingLayoutElement>("Corvane.Ui.EncapsulatingLayoutElement");
    classes.Add<CorvaneLayoutGroup>("Corvane.Ui.CorvaneLayoutGroup");
    classes.Add<ScaledCorvaneLayoutGroup>("Corvane.Ui.ScaledCorvaneLayoutGroup");
    classes.Add<ScaledHorizontalLayoutGroup>("Corvane.Ui.ScaledHorizontalLayoutGroup");
    classes.Add<ScaledVerticalLayoutGroup>("Corvane.Ui.ScaledVerticalLayoutGroup");
    classes.Add<CorvaneGridLayoutGroup>("Corvane.Ui.CorvaneGridLayoutGroup");

    classes.Add<UiAdjustComponent>("Corvane.Ui.UiAdjust.UiAdjustComponent");
    classes.Add<UiAdjustAnchoredPosition>("Corvane.Ui.UiAdjust.UiAdjustAnchoredPosition");
    classes.Add<UiAdjustLocalPosition>("Corvane.Ui.UiAdjust.UiAdjustLocalPosition");
    classes.Add<UiAdjustRectHeight>("Corvane.Ui.UiAdjust.UiAdjustRectHeight");
    classes.Add<UiAdjustCanvasScalerWidthHeightMatch>(
        "Corvane.Ui.UiAdjust.UiAdjustCanvasScalerWidthHeightMatch");
    classes.Add<UiAdjustUiAnchor>("Corvane.Ui.UiAdjust.UiAdjustUiAnchor");
    classes.Add<UiAdjustAnimation>("Corvane.Ui.UiAdjust.UiAdjustAnimation");
    classes.Add<UiAdjustSceneController>("Corvane.Ui.UiAdjust.UiAdjustSceneController");
}

void RegisterWidgets(Classes& classes) {
    classes.Add<StandaloneInputModuleExtended>("Corvane.Ui.StandaloneInputModuleExtended");
    classes.Add<GraphicRaycaster>("Corvane.Ui.GraphicRaycaster");
    classes.Add<Occluder>("Corvane.Ui.Occluder");
    classes.Add<CorvaneImage>("Corvane.Ui.CorvaneImage");
    classes.Add<CorvaneImageSheet>("Corvane.Ui.CorvaneImageSheet");
    classes.Add<SkewImage>("Corvane.Ui.SkewImage");
    classes.Add<GradientImage>("Corvane.Ui.GradientImage");
    classes.Add<GreyscaleImage>("Corvane.Ui.GreyscaleImage");
    classes.Add<NonDrawingGraphic>("Corvane.Ui.NonDrawingGraphic");
    classes.Add<SpriteReference>("Corvane.Ui.SpriteReference");
    classes.Add<CorvaneRichText>("Corvane.Ui.CorvaneRichText");
    classes.Add<ScaledRichText>("Corvane.Ui.ScaledRichText");
    classes.Add<ScaledText>("Corvane.Ui.ScaledText");
    classes.Add<TextElement>("Corvane.Ui.TextElement");
    classes.Add<FontGroup>("Corvane.Ui.FontGroup");
    classes.Add<CorvaneButton>("Corvane.Ui.CorvaneButton").Implements<IDebugLogType>();
    classes.Add<ProgressBarScaler>("Corvane.Ui.ProgressBarScaler");
    classes.Add<ScrollRect>("Corvane.Ui.ScrollRect");
    classes.Add<ScrollViewPageSnap>("Corvane.Ui.ScrollViewPageSnap");
    classes.Add<ScrollViewPageDots>("Corvane.Ui.ScrollViewPageDots");
    classes.Add<ScrollViewLocator>("Corvane.Ui.ScrollViewLocator");
    classes.Add<ScrollViewSelector>("Corvane.Ui.ScrollViewSelector");
    classes.Add<RectTransformFollower>("Corvane.Ui.RectTransformFollower");
    classes.Add<AntiButton>("Corvane.Ui.AntiButton");
    classes.Add<GameObjectDisabler>("Corvane.Ui.GameObjectDisabler");
    classes.Add<PrefabTrimmer>("Corvane.Ui.PrefabTrimmer");
    classes.Add<UiPrefabInstance>("Corvane.Ui.UiPrefabInstance");
    classes.Add<UiRenderTexture>("Corvane.Ui.UiRenderTexture");
    classes.Add<UiRenderTextureManager>("Corvane.Ui.UiRenderTextureManager");
    classes.Add<LoadingScreen>("Corvane.Ui.LoadingScreen");
    classes.Add<LoadingScreenManager>("Corvane.Ui.LoadingScreenManager");
    classes.AddLogCategory(LoadingScreen::logCategory);
    classes.AddLogCategory(LoadingScreenManager::logCategory);
}

}  // namespace

void RegisterUiClasses(Classes& classes) {
    RegisterNodeClasses(classes);
    RegisterPanels(classes);
    RegisterWidgets(classes);
    RegisterLayouts(classes);
    RegisterPopulatorClasses(classes);
}

}  // namespace Corvane

/*
 * Registers the populator types of the user interface with the class registry. Each entry ties a
 * C++ type to a text name, so that the type can be referred to by that name. The names follow one
 * pattern, "Corvane.Ui." and then the type's name, but they are written by hand and not derived
 * from the type. The function holds no state of its own; its whole effect is on the registry
 * passed in.
 */
#include "ui/widgets/PopulatorClasses.h"

#include "engine/classes/Classes.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/Sprite.h"
#include "engine/text/Font.h"
#include "ui/widgets/animation/AnimatePopulators.h"
#include "ui/widgets/animation/UiAnimatePopulatorSingleClip.h"
#include "ui/widgets/animation/UiAnimatorPopulator.h"
#include "ui/widgets/controls/ControlPopulators.h"
#include "ui/widgets/controls/TextEntryPopulators.h"
#include "ui/widgets/controls/UiButtonPopulator.h"
#include "ui/widgets/lists/PrefabPopulators.h"
#include "ui/widgets/lists/ScrollViewPopulators.h"
#include "ui/widgets/lists/UiCellPopulator.h"
#include "ui/widgets/lists/UiPrefabPopulator.h"
#include "ui/widgets/looks/CanvasPopulators.h"
#include "ui/widgets/looks/ColourPopulators.h"
#include "ui/widgets/looks/ImageSequencePopulators.h"
#include "ui/widgets/looks/PicturePopulators.h"
#include "ui/widgets/looks/UiOnboardingPopulator.h"
#include "ui/widgets/looks/UiPhasePopulatorImage.h"
#include "ui/widgets/looks/UiProgressPopulator.h"
#include "ui/widgets/looks/UiVideoPlayerPopulator.h"
#include "ui/widgets/places/GroupPopulators.h"
#include "ui/widgets/places/PlacePopulators.h"
#include "ui/widgets/places/ProgressBarScaler.h"
#include "ui/widgets/places/RadialLayoutGroup.h"
#include "ui/widgets/places/RectTransformFollower.h"
#include "ui/widgets/places/ResizableLayoutElement.h"
#include "ui/widgets/places/TransformPopulators.h"
#include "ui/widgets/states/AnimatedSelectorPopulators.h"
#include "ui/widgets/states/SelectorPopulators.h"
#include "ui/widgets/states/UiSelectorPopulatorSlide.h"
#include "ui/widgets/texts/TextPopulators.h"

namespace Corvane {

// A new populator needs two changes here: an include for its header and a line that adds it. If
// the line is left out, the code still compiles, but this function does not make the type known to
// the registry.
void RegisterPopulatorClasses(Classes& classes) {
    // The name is plain text that the compiler does not compare with the type. Renaming a C++
    // class therefore leaves its registered name as it was, and changing the name affects whatever
    // still uses the old one.
    classes.Add<UiPopulator>("Corvane.Ui.UiPopulator");
    classes.Add<UiImagePopulator>("Corvane.Ui.UiImagePopulator");
    classes.Add<UiRawImagePopulator>("Corvane.Ui.UiRawImagePopulator");
    classes.Add<UiOutlinePopulator>("Corvane.Ui.UiOutlinePopulator");
    // This name begins with "UI" in capitals, unlike its neighbours. The spelling is part of the
    // name and must stay the same in the type and the text.
    classes.Add<UIMaterialPopulator>("Corvane.Ui.UIMaterialPopulator");
    classes.Add<UiParticleGraphicPopulator>("Corvane.Ui.UiParticleGraphicPopulator");
    classes.Add<Ui3dMeshPopulator>("Corvane.Ui.Ui3dMeshPopulator");
    classes.Add<UiPhasePopulatorImage>("Corvane.Ui.UiPhasePopulatorImage");
    classes.Add<UiOnboardingPopulator>("Corvane.Ui.UiOnboardingPopulator");
    // Not the same type as RadialLayoutGroup, which is added separately at the end.
    classes.Add<UiRadialLayoutGroupPopulator>("Corvane.Ui.UiRadialLayoutGroupPopulator");
    classes.Add<UiSortingGroupPopulator>("Corvane.Ui.UiSortingGroupPopulator");
    classes.Add<UiVideoPlayerPopulator>("Corvane.Ui.UiVideoPlayerPopulator");
    classes.Add<UiProgressPopulator>("Corvane.Ui.UiProgressPopulator");
    classes.Add<UiEnablePopulator>("Corvane.Ui.UiEnablePopulator");
    classes.Add<UiCanvasPopulator>("Corvane.Ui.UiCanvasPopulator");
    classes.Add<UiCanvasGroupPopulator>("Corvane.Ui.UiCanvasGroupPopulator");
    classes.Add<UiCanvasGroupCombinedPopulator>("Corvane.Ui.UiCanvasGroupCombinedPopulator");
    // The raw and the plain variants of a text populator are separate types with separate names.
    // One entry does not cover the other, so both have to be listed.
    classes.Add<UiRawRichTextPopulator>("Corvane.Ui.UiRawRichTextPopulator");
    classes.Add<UiRichTextPopulator>("Corvane.Ui.UiRichTextPopulator");
    classes.Add<UiLocatorContainerPopulator>("Corvane.Ui.UiLocatorContainerPopulator");
    classes.Add<UiRawTextPopulator>("Corvane.Ui.UiRawTextPopulator");
    classes.Add<UiTextPopulator>("Corvane.Ui.UiTextPopulator");
    classes.Add<UiTypewriteTextPopulator>("Corvane.Ui.UiTypewriteTextPopulator");
    classes.Add<Ui3dTextPopulator>("Corvane.Ui.Ui3dTextPopulator");
    classes.Add<UiListPopulator>("Corvane.Ui.UiListPopulator");
    classes.Add<UiListOrderPopulator>("Corvane.Ui.UiListOrderPopulator");
    classes.Add<UiCellPopulator>("Corvane.Ui.UiCellPopulator");
    classes.Add<UiScrollViewPopulator>("Corvane.Ui.UiScrollViewPopulator");
    classes.Add<UiScrollViewPageSnapPopulator>("Corvane.Ui.UiScrollViewPageSnapPopulator");
    // This selector stands with the scroll views and not with the other selectors below; look here
    // too when changing the selectors as a group.
    classes.Add<UiSelectorPopulatorScrollView>("Corvane.Ui.UiSelectorPopulatorScrollView");
    classes.Add<UiParticlePrefabPopulator>("Corvane.Ui.UiParticlePrefabPopulator");
    classes.Add<UiInteractablePopulator>("Corvane.Ui.UiInteractablePopulator");
    classes.Add<UiButtonPopulator>("Corvane.Ui.UiButtonPopulator");
    classes.Add<UiButtonDraggablePopulator>("Corvane.Ui.UiButtonDraggablePopulator");
    // The general selector has its own entry beside its more specific variants, since each type is
    // added by itself and registering one does not add the others.
    classes.Add<UiSelectorPopulator>("Corvane.Ui.UiSelectorPopulator");
    classes.Add<UiSelectorPopulatorEnable>("Corvane.Ui.UiSelectorPopulatorEnable");
    // The word order differs from the other selectors, so a search for "UiSelectorPopulator" does
    // not find this entry.
    classes.Add<UiParticleSelectorActivatePopulator>("Corvane.Ui.UiParticleSelectorActivatePopulator");
    classes.Add<UiSelectorPopulatorImage>("Corvane.Ui.UiSelectorPopulatorImage");
    classes.Add<UiSelectorPopulatorImageColour>("Corvane.Ui.UiSelectorPopulatorImageColour");
    classes.Add<UiSelectorPopulatorText>("Corvane.Ui.UiSelectorPopulatorText");
    classes.Add<UiSelectorPopulatorRawText>("Corvane.Ui.UiSelectorPopulatorRawText");
    classes.Add<UiSelectorPopulatorRichText>("Corvane.Ui.UiSelectorPopulatorRichText");
    classes.Add<UiSelectorPopulatorRawRichText>("Corvane.Ui.UiSelectorPopulatorRawRichText");
    classes.Add<UiSelectorPopulatorSlide>("Corvane.Ui.UiSelectorPopulatorSlide");
    classes.Add<UiSelectorPopulatorAnimation>("Corvane.Ui.UiSelectorPopulatorAnimation");
    classes.Add<UiSelectorPopulatorBoolAnimator>("Corvane.Ui.UiSelectorPopulatorBoolAnimator");
    classes.Add<UiSelectorPopulatorPrefab>("Corvane.Ui.UiSelectorPopulatorPrefab");
    // The transform names differ by a few letters. A copied line with the type changed but not the
    // text would still compile and would register the wrong name.
    classes.Add<UiBaseTransformPopulator>("Corvane.Ui.UiBaseTransformPopulator");
    classes.Add<Ui3dTransformPopulator>("Corvane.Ui.Ui3dTransformPopulator");
    classes.Add<UiTransformPopulator>("Corvane.Ui.UiTransformPopulator");
    classes.Add<UiResizableLayoutElementPopulator>("Corvane.Ui.UiResizableLayoutElementPopulator");
    classes.Add<UiTransformInsetPopulator>("Corvane.Ui.UiTransformInsetPopulator");
    classes.Add<UiLayoutGroupPopulator>("Corvane.Ui.UiLayoutGroupPopulator");
    classes.Add<UiAnimatePopulator>("Corvane.Ui.UiAnimatePopulator");
    classes.Add<UiAnimatePopulatorAlpha>("Corvane.Ui.UiAnimatePopulatorAlpha");
    classes.Add<UiAnimatePopulatorScale>("Corvane.Ui.UiAnimatePopulatorScale");
    // This entry and the next differ in "Ui" and "Ui3d" alone. Type and name must be changed
    // together, or the two would be exchanged without an error from the compiler.
    classes.Add<UiAnimatePopulatorShaderFloatProperty>("Corvane.Ui.UiAnimatePopulatorShaderFloatProperty");
    classes.Add<Ui3dAnimatePopulatorShaderFloatProperty>(
        "Corvane.Ui.Ui3dAnimatePopulatorShaderFloatProperty");
    classes.Add<UiAnimatePopulatorSingleClip>("Corvane.Ui.UiAnimatePopulatorSingleClip");
    // "Animator" is a different type from the "Animate" populators above, with its own header.
    classes.Add<UiAnimatorPopulator>("Corvane.Ui.UiAnimatorPopulator");
    classes.Add<UiSwitchPopulator>("Corvane.Ui.UiSwitchPopulator");
    classes.Add<UiTextEntryButtonPopulator>("Corvane.Ui.UiTextEntryButtonPopulator");
    classes.Add<UiEmailEntryButtonPopulator>("Corvane.Ui.UiEmailEntryButtonPopulator");
    classes.Add<UiUrlButtonPopulator>("Corvane.Ui.UiUrlButtonPopulator");
    classes.Add<UiSliderPopulator>("Corvane.Ui.UiSliderPopulator");
    classes.Add<UiTogglePopulator>("Corvane.Ui.UiTogglePopulator");
    classes.Add<UiToggleGroupPopulator>("Corvane.Ui.UiToggleGroupPopulator");
    classes.Add<UiInputPopulator>("Corvane.Ui.UiInputPopulator");
    classes.Add<UiAntiButtonPopulator>("Corvane.Ui.UiAntiButtonPopulator");
    classes.Add<UiPrefabPopulator>("Corvane.Ui.UiPrefabPopulator");
    // The manual variant on the next line is a separate type, so removing one of the two leaves
    // the other registered.
    classes.Add<UiImageSequencePopulator>("Corvane.Ui.UiImageSequencePopulator");
    classes.Add<UiManualImageSequencePopulator>("Corvane.Ui.UiManualImageSequencePopulator");
    classes.Add<UiRectTransformFollowerPopulator>("Corvane.Ui.UiRectTransformFollowerPopulator");
    classes.Add<UiAspectRatioFitterPopulator>("Corvane.Ui.UiAspectRatioFitterPopulator");
    // The position, the position with rotation and the rectangle are three independent entries;
    // the longer name does not stand in for the shorter one.
    classes.Add<UiScreenPositionPopulator>("Corvane.Ui.UiScreenPositionPopulator");
    classes.Add<UiScreenPositionAndRotationPopulator>("Corvane.Ui.UiScreenPositionAndRotationPopulator");
    classes.Add<UiScreenRectanglePopulator>("Corvane.Ui.UiScreenRectanglePopulator");

    // Added without a text name, unlike the populators above. It is a layout class and not a
    // populator, so do not expect to find it under a "Corvane.Ui." name given here.
    classes.Add<RadialLayoutGroup>();
}

}  // namespace Corvane

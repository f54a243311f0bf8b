/*
 * Enters the canvas components, graphics and layouts, along with Font, in the registry that the
 * caller passes in, each under its C++ class name with the prefix "Engine.".
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/canvas/layout/GridLayout.h"
#include "engine/canvas/layout/LayoutElement.h"
#include "engine/classes/Classes.h"

namespace Engine {

// The list is written by hand: a new canvas class needs its own line here to be registered with
// the others.
void RegisterCanvasClasses(Classes& classes) {
    // The name is a literal apart from the type argument. Renaming the C++ class leaves the
    // registered name as it was, so anything that looks a class up by the old name depends on
    // whether this text is edited too.
    classes.Add<RectTransform>("Engine.RectTransform");
    classes.Add<Canvas>("Engine.Canvas");
    classes.Add<CanvasScaler>("Engine.CanvasScaler");
    classes.Add<CanvasGroup>("Engine.CanvasGroup");
    classes.Add<RectMask>("Engine.RectMask");
    classes.Add<FormMask>("Engine.FormMask");

    classes.Add<Graphic>("Engine.Graphic");
    classes.Add<Image>("Engine.Image");
    classes.Add<RawImage>("Engine.RawImage");
    classes.Add<Font>("Engine.Font");
    classes.Add<Label>("Engine.Label");
    classes.Add<DropShadow>("Engine.DropShadow");
    classes.Add<Outline>("Engine.Outline");

    classes.Add<LayoutElement>("Engine.LayoutElement");
    classes.Add<LayoutGroup>("Engine.LayoutGroup");
    classes.Add<AxisLayout>("Engine.AxisLayout");
    classes.Add<HorizontalLayout>("Engine.HorizontalLayout");
    classes.Add<VerticalLayout>("Engine.VerticalLayout");
    classes.Add<GridLayout>("Engine.GridLayout");
    classes.Add<Fitter>("Engine.Fitter");
    classes.Add<ContentFitter>("Engine.ContentFitter");
    classes.Add<AspectFitter>("Engine.AspectFitter");
}

}  // namespace Engine

/*
 * Makes the controls known to the class registry, each under a full name. That name is a string of
 * its own, so renaming a C++ class does not change it.
 */
#include "engine/controls/ControlClasses.h"

#include "engine/classes/Classes.h"
#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"

namespace Engine {

void RegisterControlClasses(Classes& classes) {
    classes.Add<Selectable>("Engine.Selectable");
    classes.Add<Button>("Engine.Button");
    classes.Add<ToggleGroup>("Engine.ToggleGroup");
    classes.Add<Toggle>("Engine.Toggle");
    classes.Add<Slider>("Engine.Slider");
    classes.Add<ScrollView>("Engine.ScrollView");
    classes.Add<InputField>("Engine.InputField");
}

}  // namespace Engine

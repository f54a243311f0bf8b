#pragma once

#include "core/CoreClasses.h"
#include "tests/engine/canvas/CanvasGame.h"
#include "ui/UiClasses.h"

namespace Corvane {

// A canvas on which a test puts single widgets.
class WidgetGame : public CanvasGame {
protected:
    WidgetGame()
        : CanvasGame([](Classes& classes) {
              RegisterCoreClasses(classes);
              RegisterUiClasses(classes);
          }) {}

    // Puts a widget whose fields are set before its first hook.
    template <class T>
    T& PutWidget(const Rect& rect, const std::function<void(T&)>& author = {}) {
        SceneObject& object = Put("Widget", rect);
        object.SetActive(false);
        T& widget = object.Add<T>();
        if (author)
            author(widget);
        object.SetActive(true);
        return widget;
    }
};

}  // namespace Corvane

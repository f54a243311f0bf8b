/*
 * Sets up a canvas, its raycaster and an event system for tests that draw or send input, and
 * offers helpers to place rectangles and to play taps and drags. Positions of objects and pointers
 * share one scale, so a test can tap the numbers it placed an object at. The helpers for input
 * step the game themselves.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/drawing/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "tests/engine/SteppedGame.h"

#include <string>

namespace Engine {

// A canvas for a screen of 500 x 800 pixels, one unit per pixel, with everything that is needed for input.
class CanvasGame : public SteppedGame {
protected:
    explicit CanvasGame(std::function<void(Classes&)> registerClasses = {})
        : SteppedGame(std::move(registerClasses)) {
        game.GetScreen().Resize(500, 800);
        canvas = &CreateRectObject("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<CanvasRaycaster>();
        events = &CreateObject("Events").Add<EventSystem>();
        Step();
    }

    // Creates an object with this rectangle, measured from the parent's lower left corner.
    SceneObject& Put(const std::string& name, const Rect& rect, SceneObject* parent = nullptr) {
        // Without a parent the object goes directly on the canvas.
        SceneObject& object = CreateRectObject(name, parent ? parent : canvas);
        auto& place = static_cast<RectTransform&>(object.GetTransform());
        // With anchors and pivot in the lower left corner, the size delta is the size itself and
        // the anchored position is the distance between the two corners.
        place.SetAnchors(Vector2(0.0f), Vector2(0.0f));
        place.SetPivot(Vector2(0.0f));
        place.SetSizeDelta(rect.Size());
        place.SetAnchoredPosition({rect.x, rect.y});
        return object;
    }
    SceneObject& PutImage(const std::string& name, const Rect& rect, SceneObject* parent = nullptr) {
        SceneObject& object = Put(name, rect, parent);
        object.Add<Image>();
        return object;
    }

    // Press and release fall into the same frame.
    void Tap(const Vector2& point) {
        game.GetInput().Press(point);
        game.GetInput().Release(point);
        Step();
        Step();
    }
    void Drag(const Vector2& from, const Vector2& to, int frames = 4) {
        Input& input = game.GetInput();
        input.Press(from);
        Step();
        for (int frame = 1; frame <= frames; ++frame) {
            // Moves in equal parts: from 0 to 100 in 4 frames gives 25, 50, 75 and 100, so the
            // pointer is at the end before the release.
            input.Move(from + (to - from) * (static_cast<float>(frame) / static_cast<float>(frames)));
            Step();
        }
        input.Release(to);
        Step();
    }

    SceneObject* canvas;
    EventSystem* events;
};

}  // namespace Engine

#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/drawing/Sprite.h"
#include "engine/input/PointerHandlers.h"

namespace Engine {

// The base of interactive widgets: displays whether it is pressed, selected or disabled.
class Selectable : public Component,
                   public PointerEnterHandler,
                   public PointerExitHandler,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public SelectHandler {
public:
    enum class State { Normal, Highlighted, Pressed, Selected, Disabled };
    NESTED_ENUMERATION(State, Normal, Highlighted, Pressed, Selected, Disabled)
    enum class Transition { None, Colours, Sprites, Animation };
    NESTED_ENUMERATION(Transition, None, Colours, Sprites, Animation)

    struct Colours {
        Colour normal{1.0f, 1.0f, 1.0f, 1.0f};
        Colour highlighted{0.96f, 0.96f, 0.96f, 1.0f};
        Colour pressed{0.78f, 0.78f, 0.78f, 1.0f};
        Colour selected{0.96f, 0.96f, 0.96f, 1.0f};
        Colour disabled{0.78f, 0.78f, 0.78f, 0.5f};
        RECORD(normal, highlighted, pressed, selected, disabled)
    };
    struct Sprites {  // null: the image's own sprite
        Ref<Sprite> highlighted, pressed, selected, disabled;
        RECORD(highlighted, pressed, selected, disabled)
    };

    bool IsInteractable() const { return m_isInteractable; }  // its own switch only
    bool CanBeUsed() const;                                   // also considers all groups above
    void SetInteractable(bool interactable);
    State GetState() const;
    Graphic* TargetGraphic() const;  // the one on its object unless another one is set

    void OnPointerEnter(PointerData& pointer) override;
    void OnPointerExit(PointerData& pointer) override;
    void OnPointerDown(PointerData& pointer) override;
    void OnPointerUp(PointerData& pointer) override;
    void OnSelect() override;
    void OnDeselect() override;

protected:
    // Called whenever the state may have changed; `instantly` skips the transition.
    virtual void Show(State state, bool instantly);
    bool IsPressed() const { return m_isPressed; }
    bool IsUnderPointer() const { return m_isUnderPointer; }

    void TurnedOn() override;
    void TurnedOff() override;
    void CanvasGroupChanged() override;
    void FieldsChanged() override;

private:
    FIELDS(Component, m_isInteractable, m_transition, m_graphic, m_colours, m_sprites)
    void ShowState(bool instantly = false);
    bool HasKeys() const;
    void GiveUpKeys();

    bool m_isInteractable = true;
    Transition m_transition = Transition::Colours;
    Ref<Graphic> m_graphic;
    Colours m_colours;
    Sprites m_sprites;
    bool m_isUnderPointer = false, m_isPressed = false, m_isSelected = false;
};

}  // namespace Engine

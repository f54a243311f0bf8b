#pragma once

#include "engine/input/PointerHandlers.h"
#include "ui/model/controls/UiDataStorageNodeInteractable.h"
#include "ui/widgets/UiPopulator.h"

#include <optional>
#include <vector>

namespace Engine {
class Button;
class Graphic;
}  // namespace Engine

namespace Corvane {

// A populator that also reports to its node, late in the frame when all pointer events have arrived.
class UiFeedbackPopulator : public UiPopulator {
protected:
    virtual void Feedback() = 0;

    void TurnedOn() override;
    void LateFrame() override;

private:
    FIELDS(UiPopulator)
};

// Displays whether a button is enabled.
class UiInteractablePopulator : public UiFeedbackPopulator, public PointerClickHandler {
public:
    enum class ImageChangeFlags { None, Colour, Material, Both };
    NESTED_ENUMERATION(ImageChangeFlags, None, Colour, Material, Both)

    UiDataStorageNodeInteractable* Node() const override = 0;
    void Refresh() override;
    void OnPointerClick(PointerData& pointer) override { pointerData = pointer; }

protected:
    virtual void Initialise();
    // The click of this frame, unless the button is disabled. Forgets it.
    std::optional<PointerData> TakeClick();

    bool Setup() override;
    void TurnedOff() override;

    Ref<Button> button;
    std::optional<PointerData> pointerData;  // the last event, until it is reported

private:
    FIELDS(UiFeedbackPopulator, button, imageChangeFlags, allowImageChanges, imageList, textList)

    // A graphic that changes with the button's state.
    struct Look {
        Ref<Graphic> graphic;
        RECORD(graphic)

        ElementValue<Colour> colourValue, disabledColourValue;
        ElementValue<Ref<Material>> materialValue, disabledMaterialValue;
    };
    void BindLook(Look& look, bool isText);
    void Show(const Look& look) const;
    bool Changes(ImageChangeFlags what) const {
        return static_cast<int>(imageChangeFlags) & static_cast<int>(what);
    }

    ImageChangeFlags imageChangeFlags = ImageChangeFlags::None;
    bool allowImageChanges = false;  // an older form of `Both`
    std::vector<Look> imageList, textList;
    Look m_own;
    ElementValue<bool> interactableValue;
};

}  // namespace Corvane

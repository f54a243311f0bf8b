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

// Displays whether a button is enabled. Presses are reported late in the frame, when all events have arrived.
class UiInteractablePopulator : public UiPopulatorOf<UiDataStorageNodeInteractable>,
                                public PointerClickHandler {
public:
    enum class ImageChangeFlags { None, Colour, Material, Both };
    NESTED_ENUMERATION(ImageChangeFlags, None, Colour, Material, Both)

    void Refresh() override;
    void OnPointerClick(PointerData& pointer) override { pointerData = pointer; }

protected:
    virtual void Initialise();
    virtual void Feedback() = 0;

    bool Setup() override;
    void TurnedOn() override;
    void TurnedOff() override;
    void LateFrame() override;

    Ref<Button> button;
    std::optional<PointerData> pointerData;  // the last event, until it is reported

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeInteractable>, button, imageChangeFlags, imageList, textList)

    // A graphic that changes with the button's state.
    struct Look {
        Ref<Graphic> graphic;
        RECORD(graphic)

        ElementValue<Colour> colour, disabledColour;
        ElementValue<Ref<Material>> material, disabledMaterial;
    };
    void BindLook(Look& look, bool isText);
    void Show(const Look& look) const;
    bool Changes(ImageChangeFlags what) const {
        return static_cast<int>(imageChangeFlags) & static_cast<int>(what);
    }

    ImageChangeFlags imageChangeFlags = ImageChangeFlags::None;
    std::vector<Look> imageList, textList;
    Look m_own;
    ElementValue<bool> interactableValue;
};

}  // namespace Corvane

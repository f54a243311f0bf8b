/*
 * Declares the populators that show a selector's state through object activity, particles, images
 * and labels. Each holds a stateList of named records, looks up the selector's current string in
 * it and applies the result at Refresh. Record members that RECORD leaves out hold values bound
 * during Setup. The text variants share a template over the node type, whose virtual steps a
 * derived template extends with the font.
 */
#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/states/UiSelectorPopulator.h"
#include "ui/widgets/texts/TextValues.h"

#include <optional>

namespace Engine {
class Image;
class Label;
class ParticleSystem;
}  // namespace Engine

// Selector populators that change images, texts and objects.
namespace Corvane {

// Activates the objects of the current state, or of all set flags, and deactivates the others.
class UiSelectorPopulatorEnable : public UiSelectorPopulator {
public:
    void Refresh() override;
    void Dereference(const std::set<Ref<SceneObject>>& objects,
                     const std::set<Ref<Component>>& components) override;
    // Swaps entries in place, which keeps the order of the lists; an object that is not listed
    // changes nothing.
    void ReplaceAllInstancesOfGameObjectWith(const SceneObject& replaceObject, SceneObject& withObject);

private:
    FIELDS(UiSelectorPopulator, stateList)

    struct State {
        std::string state;
        // Null entries are allowed and skipped; an object may be listed by several states.
        std::vector<Ref<SceneObject>> enableList;
        RECORD(state, enableList)
    };

    std::vector<State> stateList;
    std::optional<std::string> previousState;
};

// Plays the particle systems of the current state and stops those that only other states list. It
// takes the state string as one name, unlike the populator above.
class UiParticleSelectorActivatePopulator : public UiSelectorPopulator {
public:
    void Refresh() override;

protected:
    void TurnedOn() override;

private:
    FIELDS(UiSelectorPopulator, stateList)

    struct State {
        std::string state;
        std::vector<Ref<ParticleSystem>> activateParticleSystemList;
        RECORD(state, activateParticleSystemList)
    };

    std::vector<State> stateList;
    // Reset when the populator is turned on, so that the next refresh applies the same state
    // again.
    std::optional<std::string> previousState;
};

// Sets the sprite and colour of an image.
class UiSelectorPopulatorImage : public UiSelectorPopulator {
public:
    void Refresh() override;
    std::vector<std::string> StateNameList() const { return NamesOf(stateList); }

protected:
    bool Setup() override;

private:
    FIELDS(UiSelectorPopulator, image, stateList)

    struct State {
        std::string state;
        Ref<UiDataStorageNodeImage> imageData;
        RECORD(state, imageData)

        ElementValue<Ref<Sprite>> spriteValue;
        ElementValue<Colour> colourValue;
    };

    Ref<Image> image;
    std::vector<State> stateList;
    // The authored look, read by Setup; used for unknown states and as the fallback of bound
    // values.
    Ref<Sprite> defaultSprite;
    Colour defaultColour;
};

// Sets only the colour of an image.
class UiSelectorPopulatorImageColour : public UiSelectorPopulator {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiSelectorPopulator, image, stateList)

    struct State {
        std::string state;
        DataValue<Colour> colourData;
        RECORD(state, colourData)

        ElementValue<Colour> colourValue;
    };

    Ref<Image> image;
    std::vector<State> stateList;
    Colour defaultColour;
};

// Sets the text and colour of a label. States without a text of their own show the authored one.
template <class TNode>
class UiSelectorPopulatorTextCommon : public UiSelectorPopulator {
public:
    // The public entry resolves the state and hands it to the virtual overload, which derived
    // classes extend.
    void Refresh() override { Refresh(CurrentState()); }
    void Register(UiDataStorageNode* node) override;
    std::vector<std::string> StateNameList() const { return NamesOf(stateList); }

protected:
    struct State {
        std::string state;
        // Replaced in Register by the matching node of the selector, if there is one.
        Ref<TNode> textData;
        RECORD(state, textData)

        TextValue<TNode> text;
        ElementValue<Colour> colourValue;
        // Bound and read only by the rich text variant.
        ElementValue<Ref<Font>> fontValue;
    };

    bool Setup() override;
    // Binds one state's values; called by Setup only for states with textData.
    virtual void Initialise(State& state);
    virtual void Refresh(const State* state);  // null: the authored look

    Ref<Label> text;

private:
    FIELDS(UiSelectorPopulator, text, stateList)
    const State* CurrentState();

    std::vector<State> stateList;
    std::string defaultText;
    Colour defaultColour;
};

using UiSelectorPopulatorText = UiSelectorPopulatorTextCommon<UiDataStorageNodeText>;
using UiSelectorPopulatorRawText = UiSelectorPopulatorTextCommon<UiDataStorageNodeRawText>;

// Also sets the font.
template <class TNode>
class UiSelectorPopulatorRichTextCommon : public UiSelectorPopulatorTextCommon<TNode> {
protected:
    using State = typename UiSelectorPopulatorTextCommon<TNode>::State;

    bool Setup() override;
    void Initialise(State& state) override;
    using UiSelectorPopulatorTextCommon<TNode>::Refresh;
    void Refresh(const State* state) override;

private:
    FIELDS(UiSelectorPopulatorTextCommon<TNode>)

    Ref<Font> defaultFont;
};

using UiSelectorPopulatorRichText = UiSelectorPopulatorRichTextCommon<UiDataStorageNodeText>;
using UiSelectorPopulatorRawRichText = UiSelectorPopulatorRichTextCommon<UiDataStorageNodeRawText>;

}  // namespace Corvane

#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/texts/UiDataStorageNodeRawText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"
#include "ui/widgets/states/UiSelectorPopulator.h"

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

private:
    FIELDS(UiSelectorPopulator, stateList)

    struct State {
        std::string state;
        std::vector<Ref<SceneObject>> enableList;
        RECORD(state, enableList)
    };

    std::vector<State> stateList;
    std::optional<std::string> previousState;
};

class UiParticleSelectorActivatePopulator : public UiSelectorPopulator {
public:
    void Refresh() override;

private:
    FIELDS(UiSelectorPopulator, stateList)

    struct State {
        std::string state;
        std::vector<Ref<ParticleSystem>> activateParticleSystemList;
        RECORD(state, activateParticleSystemList)
    };

    std::vector<State> stateList;
    std::optional<std::string> previousState;
};

// Sets the sprite and colour of an image.
class UiSelectorPopulatorImage : public UiSelectorPopulator {
public:
    void Refresh() override;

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

// Sets the text, colour and font of a label.
template <class TNode>
class UiSelectorPopulatorTextCommon : public UiSelectorPopulator {
public:
    void Refresh() override;
    void Register(UiDataStorageNode* node) override;

protected:
    bool Setup() override;

private:
    FIELDS(UiSelectorPopulator, text, stateList)

    using Text =
        std::conditional_t<std::is_base_of_v<UiDataStorageNodeText, TNode>, LocalisationString, std::string>;
    struct State {
        std::string state;
        Ref<TNode> textData;
        RECORD(state, textData)

        ElementValue<Text> text;
        ElementValue<Colour> colourValue;
        ElementValue<Ref<Font>> fontValue;
    };

    Ref<Label> text;
    std::vector<State> stateList;
    std::string defaultText;
    Colour defaultColour;
    Ref<Font> defaultFont;
};

using UiSelectorPopulatorRichText = UiSelectorPopulatorTextCommon<UiDataStorageNodeText>;
using UiSelectorPopulatorRawRichText = UiSelectorPopulatorTextCommon<UiDataStorageNodeRawText>;

}  // namespace Corvane

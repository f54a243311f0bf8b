#pragma once

#include "ui/model/texts/UiDataStorageNodeRawText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Label;
}

namespace Corvane {

// What shows a text has in common: its colour, font and size. The text itself is asked for in every frame,
// since a number may count, and another text may stand inside it.
template <class TNode>
class UiTextPopulatorCommon : public UiPopulatorOf<TNode> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    virtual void BindText() = 0;
    virtual std::string NewText() const = 0;

    Ref<Label> text;

private:
    FIELDS(UiPopulatorOf<TNode>, text)

    ElementValue<Colour> colourValue;
    ElementValue<Ref<Font>> fontValue;
    ElementValue<FontStyle> fontStyle;
    ElementValue<float> fontSize, fontScale;
};

// Numbers, timers, and whatever code writes as it is.
class UiRawRichTextPopulator : public UiTextPopulatorCommon<UiDataStorageNodeRawText> {
protected:
    void BindText() override;
    std::string NewText() const override;

private:
    FIELDS(UiTextPopulatorCommon<UiDataStorageNodeRawText>)

    ElementValue<std::string> textValue;
};

// Texts in the player's language. What the label's author has written is a key too.
class UiRichTextPopulator : public UiTextPopulatorCommon<UiDataStorageNodeText> {
public:
    enum class DisplayMode { AsIs, UpperCase, LowerCase };
    NESTED_ENUMERATION(DisplayMode, AsIs, UpperCase, LowerCase)

protected:
    void BindText() override;
    std::string NewText() const override;

private:
    FIELDS(UiTextPopulatorCommon<UiDataStorageNodeText>, mode)

    DisplayMode mode = DisplayMode::AsIs;
    ElementValue<LocalisationString> textValue;
};

}  // namespace Corvane

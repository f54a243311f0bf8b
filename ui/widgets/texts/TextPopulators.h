#pragma once

#include "ui/model/texts/UiDataStorageNodeRawText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Label;
}

namespace Corvane {

// The common part of displaying texts: colour, font and size. The text is read every frame, since it may be a
// counting number or contain other texts.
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

// For numbers, timers, and text that is set by code.
class UiRawRichTextPopulator : public UiTextPopulatorCommon<UiDataStorageNodeRawText> {
protected:
    void BindText() override;
    std::string NewText() const override;

private:
    FIELDS(UiTextPopulatorCommon<UiDataStorageNodeRawText>)

    ElementValue<std::string> textValue;
};

// For translated texts. The label's authored text is used as a key too.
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

#pragma once

#include "core/text/AnimationTypewrite.h"
#include "ui/widgets/texts/TextValues.h"

#include <optional>

namespace Engine {
class Label;
}

// Populators for texts. The raw ones show numbers, timers and text that is set by code, the others translated
// texts. "Rich" ones use the fonts that a node has for rich labels.
namespace Corvane {

// The common part: the look, and a text that is read every frame, since it may be a counting number or
// contain other texts.
template <class TNode>
class UiTextPopulatorCommon : public UiPopulatorOf<TNode> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    virtual void BindFont() = 0;  // to one of the node's pairs of font and style
    void UseFont(DataValue<Ref<Font>>& font, DataValue<FontStyle>& style);
    virtual std::string NewText() const;
    virtual void SetText(std::string newText);

private:
    FIELDS(UiPopulatorOf<TNode>, text)

    Ref<Label> text;
    TextValue<TNode> textValue;
    ElementValue<Colour> colourValue;
    ElementValue<Ref<Font>> fontValue;
    ElementValue<FontStyle> fontStyle;
    ElementValue<float> fontSize, fontScale;
};

template <class TNode>
class UiRichTextPopulatorCommon : public UiTextPopulatorCommon<TNode> {
protected:
    void BindFont() override { this->UseFont(this->data->proFont, this->data->proFontStyle); }

private:
    FIELDS(UiTextPopulatorCommon<TNode>)
};

template <class TNode>
class UiEngineTextPopulatorCommon : public UiTextPopulatorCommon<TNode> {
protected:
    void BindFont() override { this->UseFont(this->data->font, this->data->fontStyle); }

private:
    FIELDS(UiTextPopulatorCommon<TNode>)
};

enum class LetterCase { AsIs, UpperCase, LowerCase };
ENUMERATION(LetterCase, AsIs, UpperCase, LowerCase)

// Adds the letter case of translated texts.
template <class TCommon>
class UiLetterCasePopulator : public TCommon {
public:
    using DisplayMode = LetterCase;

protected:
    std::string NewText() const override;

private:
    FIELDS(TCommon, mode)

    DisplayMode mode = DisplayMode::AsIs;
};

class UiRawRichTextPopulator : public UiRichTextPopulatorCommon<UiDataStorageNodeRawText> {
    FIELDS(UiRichTextPopulatorCommon<UiDataStorageNodeRawText>)
};

class UiRichTextPopulator : public UiLetterCasePopulator<UiRichTextPopulatorCommon<UiDataStorageNodeText>> {
    FIELDS(UiLetterCasePopulator<UiRichTextPopulatorCommon<UiDataStorageNodeText>>)
};

class UiRawTextPopulator : public UiEngineTextPopulatorCommon<UiDataStorageNodeRawText> {
    FIELDS(UiEngineTextPopulatorCommon<UiDataStorageNodeRawText>)
};

class UiTextPopulator : public UiLetterCasePopulator<UiEngineTextPopulatorCommon<UiDataStorageNodeText>> {
    FIELDS(UiLetterCasePopulator<UiEngineTextPopulatorCommon<UiDataStorageNodeText>>)
};

// Reveals each new text letter by letter.
class UiTypewriteTextPopulator : public UiTextPopulator {
protected:
    void Frame() override;
    void SetText(std::string newText) override;

private:
    FIELDS(UiTextPopulator, letterPause)

    float letterPause = 0.0f;  // seconds; negative: the whole text at once
    std::optional<AnimationTypewrite> typewrite;
};

// Writes only the text, on a sign in the world.
class Ui3dTextPopulator : public UiPopulatorOf<UiDataStorageNodeText> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeText>, textMesh)

    Ref<Label> textMesh;
    TextValue<UiDataStorageNodeText> textValue;
};

}  // namespace Corvane

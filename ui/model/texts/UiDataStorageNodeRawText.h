/*
 * Declares the raw text node and the variants that generate their content. The base shows what
 * code has put in its text field. The variants override AssignedText for their content and
 * FormatText so that this content, not the incoming text, gets the prefix and suffix.
 */
#pragma once

#include "ui/model/texts/UiDataStorageNodeTextCommon.h"

namespace Corvane {

// Text that is set by code and displayed unchanged.
class UiDataStorageNodeRawText : public UiDataStorageNodeTextCommon {
public:
    StringValue text;

    bool Assigned() const override { return text.Assigned(); }
    std::string AssignedText() const override { return text.Value(); }

private:
    FIELDS(UiDataStorageNodeTextCommon, text)
};

// The name of the game.
class UiDataStorageNodeApplicationNameText : public UiDataStorageNodeRawText {
public:
    // The name does not depend on the text field, so the node counts as assigned even when that is
    // empty.
    bool Assigned() const override { return true; }
    std::string AssignedText() const override;

protected:
    std::string FormatText(const std::string& text) const override;

private:
    FIELDS(UiDataStorageNodeRawText)
};

class UiDataStorageNodeVersionText : public UiDataStorageNodeRawText {
public:
    bool Assigned() const override { return true; }
    std::string AssignedText() const override;

protected:
    // Subclasses override this to extend the version; empty means that no dot is written either.
    virtual std::string Suffix() const { return ""; }  // appended after a dot
    std::string FormatText(const std::string& text) const override;

private:
    FIELDS(UiDataStorageNodeRawText)
};

}  // namespace Corvane

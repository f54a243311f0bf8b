#pragma once

#include "ui/model/texts/UiDataStorageNodeTextCommon.h"

namespace Corvane {

// A text that is shown as code writes it.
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
    virtual std::string Suffix() const { return ""; }  // behind a point
    std::string FormatText(const std::string& text) const override;

private:
    FIELDS(UiDataStorageNodeRawText)
};

}  // namespace Corvane

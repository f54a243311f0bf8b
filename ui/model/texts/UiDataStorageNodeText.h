#pragma once

#include "ui/model/texts/UiDataStorageNodeTextCommon.h"

namespace Corvane {

// A text identified by its key, in the player's language.
class UiDataStorageNodeText : public UiDataStorageNodeTextCommon {
public:
    LocalisationValue text;

    bool Assigned() const override { return text.Assigned(); }
    std::string AssignedText() const override { return text.Value(); }

    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNodeTextCommon, text)
    void LanguageHasChanged() { text.Refresh(); }
};

}  // namespace Corvane

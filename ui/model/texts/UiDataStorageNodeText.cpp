/*
 * Keeps a translated text up to date by listening to the manager's language event from
 * initialisation to shutdown.
 */
#include "ui/model/texts/UiDataStorageNodeText.h"

#include "ui/model/panels/UiManager.h"

namespace Corvane {

void UiDataStorageNodeText::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNodeTextCommon::OnInitialise(source);
    text.Initialise(LocalisationConverter());
    GetManager()->LanguageHasChanged.Add(this, &UiDataStorageNodeText::LanguageHasChanged);
}

void UiDataStorageNodeText::OnShutdown() {
    // The handler must be removed before the node goes; without a manager there is nothing to
    // remove.
    if (UiManager* manager = GetManager())
        manager->LanguageHasChanged.Remove(this, &UiDataStorageNodeText::LanguageHasChanged);
    UiDataStorageNodeTextCommon::OnShutdown();
}

}  // namespace Corvane

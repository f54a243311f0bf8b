/*
 * Drives the busy panel by writing to the data nodes found through PanelData. Visibility is
 * written as the canvas's disabled flag, so its sense is inverted.
 */
#include "idle/manager/BusyPanel.h"

namespace Template {

BasicTemplateGameManager::BusyPanel::BusyPanel(IScene& scene, UiDataStorage& storage,
                                               std::vector<Ref<UiDataStorage>> secondaryDataList)
    : Panel(scene, storage, std::move(secondaryDataList)), PanelData(GetPanelData<UiDataPanelBusy>()) {}

void BasicTemplateGameManager::BusyPanel::SetVisible(bool visible) {
    PanelData->rootCanvas->disabled.SetValue(!visible);
}

void BasicTemplateGameManager::BusyPanel::SetSolid(bool solid) {
    // Black in both cases; only the alpha differs, 1 when solid and 0.5 otherwise.
    PanelData->backgroundImage->colour.SetValue({0.0f, 0.0f, 0.0f, solid ? 1.0f : 0.5f});
}

void BasicTemplateGameManager::BusyPanel::SetMessage(const std::string& text) {
    // Unset drops an earlier message, so the authored text shows again.
    if (text.empty())
        PanelData->messageText->text.Unset();
    else
        PanelData->messageText->text.SetValue(LocalisationString(text));
}

}  // namespace Template

#pragma once

#include "idle/manager/BasicTemplateGameManager.h"
#include "menus/panels/PanelData.h"
#include "ui/model/panels/UiManager.h"

namespace Template {

// Covers the game while it is busy, at first half and then, if it must be, wholly.
class BasicTemplateGameManager::BusyPanel : public UiManager::Panel {
public:
    BusyPanel(IScene& scene, UiDataStorage& storage, std::vector<Ref<UiDataStorage>> secondaryDataList);

    void SetVisible(bool visible);
    void SetSolid(bool solid);
    void SetMessage(const std::string& text);  // a key of the texts, or a text; empty: what the author wrote

private:
    Ref<UiDataPanelBusy> PanelData;
};

}  // namespace Template

#pragma once

#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/menus/panels/PanelData.h"
#include "ui/model/panels/UiManager.h"

namespace Template {

// Covers the game while it is busy, first translucent and then, if requested, opaque.
class BasicTemplateGameManager::BusyPanel : public UiManager::Panel {
public:
    BusyPanel(IScene& scene, UiDataStorage& storage, std::vector<Ref<UiDataStorage>> secondaryDataList);

    void SetVisible(bool visible);
    void SetSolid(bool solid);
    void SetMessage(const std::string& text);  // a text key or plain text; empty: the authored text

private:
    Ref<UiDataPanelBusy> PanelData;
};

}  // namespace Template

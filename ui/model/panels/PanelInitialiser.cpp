/*
 * Acquires the managers that the interface needs, then loads the configured panels on activation.
 * With translates set, the UiManager gets its text converter during initialisation, before
 * OnActivate requests a panel.
 */
#include "ui/model/panels/PanelInitialiser.h"

#include "core/scenes/SceneManager.h"
#include "data/texts/TemplateDataManager.h"
#include "ui/model/panels/UiManager.h"

namespace Corvane {

void PanelInitialiser::OnInitialise() {
    Initialiser::OnInitialise();
    AcquireManager<SceneManager>();
    UiManager& ui = AcquireManager<UiManager>();
    if (translates)
        ui.SetLocalisationConverter(&AcquireManager<TemplateDataManager>());
}

void PanelInitialiser::OnActivate() {
    Initialiser::OnActivate();
    for (const std::string& panel : panels)
        GetManager<UiManager>().Load<>(panel, {});
}

}  // namespace Corvane

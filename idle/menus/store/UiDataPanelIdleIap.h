/*
 * Groups the data nodes behind the hard-currency store: the frame of the screen, one record of
 * nodes for each pack, and one dialog that serves several messages. The members are references and
 * text keys, so the panel holds the structure while the nodes hold what is displayed. RECORD and
 * FIELDS name the members a second time, and a member added to a struct or to the class belongs in
 * that list as well.
 */
#pragma once

#include "idle/menus/panels/MenuNodes.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/places/UiDataStorageNodeTransform.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeNumberText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"

#include <string>
#include <vector>

namespace Template {

// The nodes of the hard-currency store.
class UiDataPanelIdleIap : public UiDataStorageNodePanel {
public:
    // One pack.
    struct Iap {
        Ref<UiDataStorageNodeButton> button;
        Ref<UiDataStorageNodeImage> image;
        Ref<UiDataStorageNodeEnable> bannerEnable;
        Ref<UiDataStorageNodeImage> bannerBackground, bannerForeground;
        Ref<UiDataStorageNodeText> bannerText;
        Ref<UiDataStorageNodeRawText> priceText;
        Ref<UiDataStorageNodeNumberText> valueText;
        Ref<UiDataStorageNodeParticlePrefab> gemParticles;
        Ref<UiDataStorageNodeTransform> gemTransform;
        RECORD(button, image, bannerEnable, bannerBackground, bannerForeground, bannerText, priceText,
               valueText, gemParticles, gemTransform)
    };
    // The text keys of a dialog.
    struct DialogText {
        // Strings and not nodes, since the three dialog texts share the one set of dialog nodes in
        // the panel.
        std::string title, body, button;
        RECORD(title, body, button)

        void Apply(const UiDataPanelIdleIap& panel) const;
    };

    Ref<UiDataStorageNodeCanvas> rootCanvas;
    Ref<UiDataStorageNodeButton> closeButton;
    Ref<UiDataStorageNodeNumberText> hardCurrencyText;
    Ref<UiDataStorageNodeList> earnList;
    Ref<UiDataStorageNodeBounce> currencyBounce;
    Ref<UiDataStorageNodeSelectorIdleIapPanelMode> modeSelector;
    Ref<UiDataStorageNodeButton> dialogButton, dialogCloseButton;
    Ref<UiDataStorageNodeText> dialogTitle, dialogBody, dialogButtonText;
    std::vector<Iap> iapList;
    // Held by value, so the three are present even when their strings are empty.
    DialogText retryText, failedText, managerFailedText;

private:
    FIELDS(UiDataStorageNodePanel, rootCanvas, closeButton, hardCurrencyText, earnList, currencyBounce,
           modeSelector, dialogButton, dialogCloseButton, dialogTitle, dialogBody, dialogButtonText, iapList,
           retryText, failedText, managerFailedText)
};

}  // namespace Template

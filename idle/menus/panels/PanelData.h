#pragma once

#include "idle/menus/panels/MenuNodes.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/texts/UiDataStorageNodeText.h"

// The nodes of the small panels.
namespace Template {

// Covers the screen while the game is busy.
class UiDataPanelBusy : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeCanvas> rootCanvas;
    Ref<UiDataStorageNodeImage> backgroundImage;
    Ref<UiDataStorageNodeText> messageText;

private:
    FIELDS(UiDataStorageNodePanel, rootCanvas, backgroundImage, messageText)
};

// The area for banner adverts, on top of everything else.
class UiDataPanelOverlay : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeEnable> bannerEnable;
    Ref<UiDataStorageNodeImage> bannerBackgroundImage;
    Ref<UiDataStorageNodeEnable> debugBannerEnable;

private:
    FIELDS(UiDataStorageNodePanel, bannerEnable, bannerBackgroundImage, debugBannerEnable)
};

}  // namespace Template

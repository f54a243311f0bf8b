/*
 * Declares the data of eight panels, from a bonus screen to tips, as classes without any logic.
 * Each holds references to the nodes of its panel; code that runs the panel reads and writes
 * through them, much as MainMenuPanel does with PanelData: it listens to a button's pressedAction
 * and sets the values of texts and selectors. Nothing here checks whether a reference is filled.
 */
#pragma once

#include "idle/menus/panels/MenuNodes.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/controls/ControlNodes.h"
#include "ui/model/controls/TextButtons.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/pictures/UiDataStorageNodeImageUrl.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/places/UiDataStorageNodeTransform.h"
#include "ui/model/texts/UiDataStorageNodeNumberText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"

// The nodes of panels that the template offers to other games. The scrap yard has no scenes for them.
namespace Template {

// There are two ways out, closing and proceeding, and each has its own button so that they can be
// handled differently.
class UiDataPanelBonus : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeCanvas> rootCanvas;
    Ref<UiDataStorageNodeAnimate> bonusAnimate;
    Ref<UiDataStorageNodeButton> closeButton, proceedButton;

private:
    // The macro receives the base class and then every member declared above. The other panels
    // here follow the same pattern, so a new node has to be added in both places.
    FIELDS(UiDataStorageNodePanel, rootCanvas, bonusAnimate, closeButton, proceedButton)
};

// The canvas group and the transform stand beside the video and its button, so the promotion can
// be handled as a whole and not only through its parts.
class UiDataPanelCrossPromotion : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeCanvasGroup> canvasGroup;
    Ref<UiDataStorageNodeTransform> transform;
    Ref<UiDataStorageNodeVideoPlayer> videoPlayer;
    Ref<UiDataStorageNodeButton> button;

private:
    FIELDS(UiDataStorageNodePanel, canvasGroup, transform, videoPlayer, button)
};

// Commands and figures for developers, and dialogs in which they type a text or choose a number.
class UiDataPanelDebugMenu : public UiDataStorageNodePanel {
public:
    // This selector holds one mode at a time, unlike the bitmask selectors in MenuNodes.h, which
    // can combine several.
    Ref<UiDataStorageNodeSelectorDebugMenuMode> modeSelector;
    // A single cell, button and text are declared for the whole list, not one for each command.
    Ref<UiDataStorageNodeCell> debugButtonCell;
    Ref<UiDataStorageNodeList> debugButtonList;
    Ref<UiDataStorageNodeButton> debugButton;
    Ref<UiDataStorageNodeRawText> debugButtonText, debugFPSText, debugTestText, debugInfoText;
    Ref<UiDataStorageNodeButton> debugCloseButton;
    // The text dialog and the slider dialog each have a toggle and a pair of cancel and accept
    // buttons. The type does not keep both from being on, so code that opens one has to mind the
    // other.
    Ref<UiDataStorageNodeSelectorToggle> debugInputToggle;
    Ref<UiDataStorageNodeInput> debugInput;
    Ref<UiDataStorageNodeRawText> debugInputText;
    Ref<UiDataStorageNodeButton> debugInputCancelButton, debugInputAcceptButton;
    Ref<UiDataStorageNodeSelectorToggle> debugSliderToggle;
    Ref<UiDataStorageNodeSlider> debugInputSlider;
    // The bounds and the present value have nodes of their own, and nothing in this class ties
    // them to the slider.
    Ref<UiDataStorageNodeNumberText> debugSliderMin, debugSliderMax, debugSliderProgress;
    Ref<UiDataStorageNodeButton> debugSliderCancelButton, debugSliderAcceptButton;

private:
    FIELDS(UiDataStorageNodePanel, modeSelector, debugButtonCell, debugButtonList, debugButton,
           debugButtonText, debugFPSText, debugTestText, debugInfoText, debugCloseButton, debugInputToggle,
           debugInput, debugInputText, debugInputCancelButton, debugInputAcceptButton, debugSliderToggle,
           debugInputSlider, debugSliderMin, debugSliderMax, debugSliderProgress, debugSliderCancelButton,
           debugSliderAcceptButton)
};

// What the player allows to be collected about him, and how he asks for it or has it deleted.
class UiDataPanelGdpr : public UiDataStorageNodePanel {
public:
    // The panel has several views but only one set of nodes; the mode tells which view is current.
    Ref<UiDataStorageNodeSelectorGdprMode> modeSelector;
    Ref<UiDataStorageNodeAnimate> fadeAnimate;
    Ref<UiDataStorageNodeButton> acceptButton, rejectButton, closeButton, settingsButton;
    // Each consent has a separate switch, so a player can allow analytics and still refuse the use
    // for adverts.
    Ref<UiDataStorageNodeSwitch> ageSwitch, analyticsSwitch, adsSwitch;
    Ref<UiDataStorageNodeButton> informationButton, forgetButton, accessButton, backButton;
    // One title node serves both requests, to see the data and to delete it; the two strings at
    // the end of the members provide its wording.
    Ref<UiDataStorageNodeText> accessTitleText;
    // What is typed for the name and for the e-mail address is kept apart from the entry buttons,
    // in raw text nodes, as it is not a text to be translated.
    Ref<UiDataStorageNodeTextEntryButton> nameButton;
    Ref<UiDataStorageNodeRawText> nameText;
    Ref<UiDataStorageNodeTextEntryButton> emailButton;
    Ref<UiDataStorageNodeRawText> emailText;
    Ref<UiDataStorageNodeButton> sendButton;
    Ref<UiDataStorageNodeRawText> idfaText;
    // The reset buttons for both platforms are declared in every build, without conditional
    // compilation, so the choice between them is made while the game runs.
    Ref<UiDataStorageNodeUrlButton> policyButton, partnerButton, iosResetButton, androidResetButton;
    Ref<UiDataStorageNodeSelectorToggle> limitedSelector;
    Ref<UiDataStorageNodeSelectorDevice> deviceSelector;
    Ref<UiDataStorageNodeSwitch> ccpaAllowSaleSwitch;
    // These defaults are plain English words, not text keys like "loc_template_close" in the main
    // menu.
    std::string webClose = "Close", accessTitle = "Access my data", deleteTitle = "Delete my data";

private:
    FIELDS(UiDataStorageNodePanel, modeSelector, fadeAnimate, acceptButton, rejectButton, closeButton,
           settingsButton, ageSwitch, analyticsSwitch, adsSwitch, informationButton, forgetButton,
           accessButton, backButton, accessTitleText, nameButton, nameText, emailButton, emailText,
           sendButton, idfaText, policyButton, partnerButton, iosResetButton, androidResetButton,
           limitedSelector, deviceSelector, ccpaAllowSaleSwitch, webClose, accessTitle, deleteTitle)
};

// The banner has no switches and no accept or reject button; those belong to UiDataPanelGdpr.
class UiDataPanelGdprBanner : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeButton> closeButton, settingsButton;

private:
    FIELDS(UiDataStorageNodePanel, closeButton, settingsButton)
};

// A toggle has just two states, so it cannot tell the values of
// RuntimeConfiguration::BannerSetting apart; UiDataStorageNodeSelectorBannerSetting exists for
// that.
class UiDataPanelInGame : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeSelectorToggle> bannerSelector;

private:
    FIELDS(UiDataStorageNodePanel, bannerSelector)
};

// The days in a row on which the player has played, and the maker's games with his best scores.
class UiDataPanelStreak : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeButton> backButton, streakButton, uploadButton;
    Ref<UiDataStorageNodeTransform> gamesSectionTransform;
    Ref<UiDataStorageNodeAspectRatioFitter> aspectRatioFitter;
    // Two lists are declared but only one game cell, whose icon, score, button and toggle follow
    // below.
    Ref<UiDataStorageNodeList> pageList, gridList;
    Ref<UiDataStorageNodeCell> gameCell;
    // The number and the word beside it are separate nodes, so the wording can differ between 1
    // day and 5 days without touching the number.
    Ref<UiDataStorageNodeNumberText> streakDayCount;
    Ref<UiDataStorageNodeText> streakDaysText;
    Ref<UiDataStorageNodeImageUrl> gameIcon;
    Ref<UiDataStorageNodeNumberText> gameHighScore;
    Ref<UiDataStorageNodeButton> gameButton;
    // A high score of 0 does not show whether a game was ever played, so this is held separately.
    Ref<UiDataStorageNodeSelectorToggle> gamePlayedToggle;

private:
    FIELDS(UiDataStorageNodePanel, backButton, streakButton, uploadButton, gamesSectionTransform,
           aspectRatioFitter, pageList, gridList, gameCell, streakDayCount, streakDaysText, gameIcon,
           gameHighScore, gameButton, gamePlayedToggle)
};

class UiDataPanelTips : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeCanvas> rootCanvas;
    Ref<UiDataStorageNodeCanvasGroup> rootCanvasGroup;
    // This is the panel's only button, so both turning a page and leaving the tips depend on it.
    Ref<UiDataStorageNodeButton> tapButton;
    Ref<UiDataStorageNodeText> titleText, bodyText;
    // Position and total are set separately, for example 2 and 5 on the second of five pages.
    Ref<UiDataStorageNodeNumberText> pageNumber, pageCount;
    // The title and the page display have a toggle each, so either can be switched without
    // clearing its texts.
    Ref<UiDataStorageNodeSelectorToggle> titleSelector, pageSelector;

private:
    FIELDS(UiDataStorageNodePanel, rootCanvas, rootCanvasGroup, tapButton, titleText, bodyText, pageNumber,
           pageCount, titleSelector, pageSelector)
};

}  // namespace Template

/*
 * Groups the references that code needs to drive the main menu, from counters and button lists to
 * offers, toasters, settings and dialogs. It is nearly all data: the only logic is in the sprite
 * getters, which choose a reference by upgrade, by name or by index. Nodes that repeat are
 * gathered in records, so Menu serves three dialogs and Tab is the element of a vector. The seven
 * button lists share one set of cell fields. Each class and record names its members a second time
 * in FIELDS or RECORD, and both places have to change together.
 */
#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "idle/menus/panels/MenuNodes.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/pictures/UiDataStorageNodeProgress.h"
#include "ui/model/places/UiDataStorageNodeResizableLayoutElement.h"
#include "ui/model/places/UiDataStorageNodeTransform.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/templates/UiDataStorageNodePrefab.h"
#include "ui/model/texts/UiDataStorageNodeNumberCountText.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"
#include "ui/model/texts/UiDataStorageNodeText.h"
#include "ui/model/texts/UiDataStorageNodeTimer.h"

#include <string_view>

namespace Template {

// The nodes of the main menu.
class UiDataPanelIdleMainMenu : public UiDataStorageNodePanel {
public:
    // The nodes of one tab, as held by tabList.
    struct Tab {
        Ref<UiDataStorageNodeText> text;
        RECORD(text)
    };
    // A dialog with a reward.
    struct Menu {
        // This record is used for levelUp, offlineReward and reward alike, so a change to its
        // members reaches all three dialogs.
        Ref<UiDataStorageNodeButton> collectButton, multiplierButton, hardCurrencyButton;
        Ref<UiDataStorageNodeNumberText> rewardText;
        Ref<UiDataStorageNodeParticlePrefab> collectEffect;
        // A node and not a plain float, so the delay belongs to the panel's data like the effect
        // it goes with.
        Ref<UiDataStorageNodeFloatValue> collectEffectDelay;
        RECORD(collectButton, multiplierButton, hardCurrencyButton, rewardText, collectEffect,
               collectEffectDelay)
    };
    // One sprite for each upgrade that GetUpgradeSprite handles. The names match the upgrades
    // except for storage: storageCapacity1Sprite is for CarParkCapacity, and the next two are for
    // WarehouseCapacity1 and WarehouseCapacity2.
    struct UpgradeSprites {
        Ref<UiDataStorageNodeSpriteValue> inputRateSprite, inputCapacity1Sprite, inputCapacity2Sprite,
            productSprite, processingRateSprite, processingCapacity1Sprite, processingCapacity2Sprite,
            outputRateSprite, outputCapacity1Sprite, outputCapacity2Sprite, deliveryRateSprite,
            deliveryCapacity1Sprite, deliveryCapacity2Sprite, storageCapacity1Sprite, storageCapacity2Sprite,
            storageCapacity3Sprite, extractionRate1Sprite, extractorModifiersSprite;
        // In the order of the declaration. A sprite for a new upgrade needs a field, an entry here
        // and a case in GetUpgradeSprite.
        RECORD(inputRateSprite, inputCapacity1Sprite, inputCapacity2Sprite, productSprite,
               processingRateSprite, processingCapacity1Sprite, processingCapacity2Sprite, outputRateSprite,
               outputCapacity1Sprite, outputCapacity2Sprite, deliveryRateSprite, deliveryCapacity1Sprite,
               deliveryCapacity2Sprite, storageCapacity1Sprite, storageCapacity2Sprite,
               storageCapacity3Sprite, extractionRate1Sprite, extractorModifiersSprite)
    };

    // The only field of the class that is a plain value and not a node, a record or a vector. It
    // is false unless something sets it.
    bool legacyUi = false;

    // The counters.
    Ref<UiDataStorageNodeNumberCountText> currencyText, hardCurrencyText;
    // The experiment panel at the end has a field of the same name. They are separate references,
    // so setting one field leaves the other as it was.
    Ref<UiDataStorageNodeStringValue> currencyPrefixString;
    Ref<UiDataStorageNodeSelectorToggle> hardCurrencySelector, bannerSelector;

    // The buttons of the menus. Each list has one cell, whose nodes follow, and copies it for every button.
    Ref<UiDataStorageNodeList> bottomMenuList, sideMenu1List, sideMenu2List, ornamentMenuList, worldMenuList,
        zoneMenuList, gameMenuList;
    // From here to menuButtonLevelSelector there is one set of fields for all seven lists, so
    // pointing one of them at another node concerns every list.
    Ref<UiDataStorageNodeButton> menuButton;
    Ref<UiDataStorageNodeText> menuButtonTitle, menuButtonSubtitle;
    Ref<UiDataStorageNodeImage> menuButtonIcon;
    Ref<UiDataStorageNodeNumberText> menuButtonLevel, menuButtonBaseLevel;
    // A text node, like menuButtonLevelText further down, while menuButtonLevel and
    // menuButtonBaseLevel are number texts. The names are close but the types are not
    // interchangeable.
    Ref<UiDataStorageNodeText> menuButtonLevelName;
    Ref<UiDataStorageNodeNumberText> menuButtonCost;
    Ref<UiDataStorageNodeSelectorIdleUnlock> menuButtonSelector;
    Ref<UiDataStorageNodeNumberText> menuButtonUnlockLevel;
    Ref<UiDataStorageNodeEnable> menuButtonEnable;
    Ref<UiDataStorageNodeParticlePrefab> menuButtonPressEffect;
    Ref<UiDataStorageNodeText> menuButtonLevelText;
    Ref<UiDataStorageNodeSelectorIdleLevel> menuButtonLevelSelector;

    // The entries around the edge of the screen, and their offers.
    Ref<UiDataStorageNodeSelectorIdleMenu> topMenuSelector;
    // The parts of an upgrade menu are spread over the class and belong together by number:
    // upgradeMenu1Button goes with upgradeMenu1ButtonBadge and upgradeMenu1ActiveSelector, and the
    // same holds for 2.
    Ref<UiDataStorageNodeButton> multiplierAdvertButton, boostAdvertButton, rewardAdvertButton,
        upgradeMenu1Button, upgradeMenu2Button;
    Ref<UiDataStorageNodeBadge> upgradeMenu1ButtonBadge, upgradeMenu2ButtonBadge;
    // Unlike the upgrade, world and zone menus, this one has no badge, though it does have an
    // active selector further down.
    Ref<UiDataStorageNodeButton> ornamentsMenuButton;
    Ref<UiDataStorageNodeFloatValue> ornamentUpgradeEffectDelay;
    // Worlds and zones have the same parts: a button, a bounce, a badge and an active selector.
    // Code written for one can be mirrored for the other.
    Ref<UiDataStorageNodeButton> worldsMenuButton, zonesMenuButton;
    Ref<UiDataStorageNodeBounce> worldsMenuButtonBounce, zonesMenuButtonBounce;
    Ref<UiDataStorageNodeBadge> worldsMenuButtonBadge, zonesMenuButtonBadge;
    Ref<UiDataStorageNodeButton> settingsButton, bounceAdvertButton;
    // Goes with bounceAdvertButton. The multiplier and boost offers have layout elements instead
    // of a toggle like this.
    Ref<UiDataStorageNodeSelectorToggle> bounceAdvertSelector;

    // The open menu.
    Ref<UiDataStorageNodeSelectorIdleMenuState> menuStateSelector;
    // One button for whichever menu is open; there is no separate close button for each menu.
    Ref<UiDataStorageNodeButton> closeMenuButton;

    // Offers.
    Ref<UiDataStorageNodeResizableLayoutElement> multiplierAdvertLayoutElement;
    // The multiplier reward has two texts, one for the offer and one for the timer, so a change of
    // the multiplier concerns both.
    Ref<UiDataStorageNodeNumberText> multiplierAdvertRewardText, multiplierAdvertTimerRewardText;
    // There are two timer nodes for the multiplier. This one belongs to the advert, while
    // multiplierTimer has a layout element of its own.
    Ref<UiDataStorageNodeTimer> multiplierAdvertDuration;
    Ref<UiDataStorageNodeResizableLayoutElement> multiplierTimerLayoutElement;
    Ref<UiDataStorageNodeTimer> multiplierTimer;
    Ref<UiDataStorageNodeResizableLayoutElement> boostAdvertLayoutElement;
    // The boost offer is built differently from the multiplier offer: it has a selector for timed
    // adverts and a progress node where the other has timers.
    Ref<UiDataStorageNodeSelectorTimedAdvert> boostAdvertSelector;
    Ref<UiDataStorageNodeProgress> boostProgress;

    // Toasters: the next car, and the next order.
    Ref<UiDataStorageNodeResizableLayoutElement> toasterLayout, toasterNextCarLayout;
    // The two toasters run in parallel: each has a layout, a toggle, a button, an icon and a badge
    // with its toggle. Only the car has a progress image, a colour toggle for it and a warning
    // badge. Only the order has a background and toasterOrderQTYText.
    Ref<UiDataStorageNodeSelectorToggle> toasterNextCarToggle, toasterNextCarProgressColorToggle;
    Ref<UiDataStorageNodeButton> toasterNextCarButton;
    // Both toaster icons are raw image nodes, a different type from menuButtonIcon.
    Ref<UiDataStorageNodeRawImage> toasterNextCarIcon;
    // An image node, not a UiDataStorageNodeProgress like boostProgress and levelUpProgress, so
    // code that drives those does not fit here.
    Ref<UiDataStorageNodeImage> toasterNextCarProgress;
    Ref<UiDataStorageNodeSelectorToggle> toasterNextCarBadgeToggle;
    Ref<UiDataStorageNodeText> toasterNextCarBadgeText;
    Ref<UiDataStorageNodeSelectorToggle> toasterNextCarWarningBadgeToggle;
    Ref<UiDataStorageNodeResizableLayoutElement> toasterOrderLayout;
    Ref<UiDataStorageNodeSelectorToggle> toasterOrderToggle;
    Ref<UiDataStorageNodeButton> toasterOrderButton;
    Ref<UiDataStorageNodeRawImage> toasterOrderIcon;
    Ref<UiDataStorageNodeImage> toasterOrderBackground;
    Ref<UiDataStorageNodeSelectorToggle> toasterOrderBadgeToggle;
    Ref<UiDataStorageNodeText> toasterOrderBadgeText, toasterOrderQTYText;

    // Coins and gems that fly to the counters.
    Ref<UiDataStorageNodeList> earnList, earnHardCurrencyList;
    // There is one transform but two lists and two bounces, so nothing here gives hard currency a
    // transform of its own.
    Ref<UiDataStorageNodeTransform> earnTransform;
    // Each bounce pairs with one list: currencyBounce with earnList, and hardCurrencyBounce with
    // earnHardCurrencyList. IapPanel passes such a pair from its own data to EarnEffects::Setup.
    Ref<UiDataStorageNodeBounce> currencyBounce, hardCurrencyBounce;

    // The promotion of another game.
    Ref<UiDataStorageNodeResizableLayoutElement> crossPromotionLayoutElement;
    Ref<UiDataStorageNodeButton> crossPromotionButton;
    // The promotion has no text or image node here, so the video is all the content that can be
    // reached through this class.
    Ref<UiDataStorageNodeVideoPlayer> crossPromotionVideoPlayer;

    // The settings.
    Ref<UiDataStorageNodeSelectorIdleSettings> settingSelector;
    Ref<UiDataStorageNodeButton> soundButton, hapticButton, restorePurchasesButton, gdprButton;
    // The only caption among the settings buttons that has a field here.
    Ref<UiDataStorageNodeRawText> gdprButtonText;
    Ref<UiDataStorageNodeButton> privacyButton;
    // These are separate nodes from soundButton and hapticButton, one toggle for each.
    Ref<UiDataStorageNodeSelectorToggle> soundEnabledSelector, hapticEnabledSelector;

    // Dialogs for levels, offline earnings and the manager.
    Ref<UiDataStorageNodeSelectorToggle> levelUpSelector;
    Ref<UiDataStorageNodeProgress> levelUpProgress;
    // Not part of the levelUp record below, which has its own buttons for the reward.
    Ref<UiDataStorageNodeButton> levelUpButton;
    // The level and offline texts form two equal sets: multiplier, hard currency multiplier and
    // hard currency cost. They stand outside the Menu record because the third dialog, reward, has
    // no such texts.
    Ref<UiDataStorageNodeNumberText> levelText, levelMultiplierText, levelHardCurrencyMultiplierText,
        levelHardCurrencyCostText, productValueText, offlineMultiplierText, offlineHardCurrencyMultiplierText,
        offlineHardCurrencyCostText;
    Ref<UiDataStorageNodeButton> offlinePrefabButton;
    Ref<UiDataStorageNodeSelectorToggle> managerSelector;
    // The offline selector has a type of its own for its states, while managerSelector is a plain
    // toggle.
    Ref<UiDataStorageNodeSelectorIdleOfflineState> offlineSelector;
    Ref<UiDataStorageNodeButton> managerMenuButton;
    // A raw text node, whereas menuButtonCost and the hard currency costs are number texts.
    Ref<UiDataStorageNodeRawText> managerCost;
    Ref<UiDataStorageNodeButton> purchaseManagerButton;
    // Three figures whose names differ by a word or two. They share one type, so the compiler does
    // not notice when two of them are swapped.
    Ref<UiDataStorageNodeNumberText> managerManagedOfflineReward, managerMaximumOfflineReward,
        managerMaximumManagedOfflineReward;
    Ref<UiDataStorageNodeProgress> managerEarningsProgress;

    // Boosts.
    Ref<UiDataStorageNodeNumberText> boostMultiplierText;
    // The two boosts have separate animations but share the single boostMultiplierText.
    Ref<UiDataStorageNodeAnimate> xpBoostAnimation, moneyBoostAnimation;

    // Which menu buttons can be used.
    Ref<UiDataStorageNodeSelectorToggle> upgradeMenu1ActiveSelector, upgradeMenu2ActiveSelector,
        ornamentsMenuActiveSelector, worldsMenuActiveSelector, zonesMenuActiveSelector;

    // Worlds.
    Ref<UiDataStorageNodeSelectorIdleUnlocksType> unlocksSelector;
    // Both worlds have a selector, but only the next one has a level and a name.
    Ref<UiDataStorageNodeSelectorIndex> worldSelector, nextWorldSelector;
    Ref<UiDataStorageNodeNumberText> nextWorldLevel;
    Ref<UiDataStorageNodeText> nextWorldName;

    // Menus defined by the game, and the tabs.
    Ref<UiDataStorageNodeButton> genericMenu1Button, genericMenu2Button;
    Ref<UiDataStorageNodeTabView> menuTabView;
    Ref<UiDataStorageNodeSelectorIdleTab> menuTabSelector;
    // The list node of the tabs. It is easily confused with tabList below, which is a plain vector
    // of the tabs' own nodes.
    Ref<UiDataStorageNodeList> menuTabList;

    // Requests.
    Ref<UiDataStorageNodeText> requestTitle, requestBody;
    Ref<UiDataStorageNodeSelectorIdleRequestType> requestSelector;
    // A request has two buttons, so accepting and denying are handled separately.
    Ref<UiDataStorageNodeButton> requestButton, requestDeniedButton;

    std::vector<Tab> tabList;
    Menu levelUp, offlineReward, reward;

    // Read these through GetUpgradeSprite, which knows which storage sprite belongs to which
    // upgrade.
    UpgradeSprites upgradeSprites;
    // Looked up by spriteName, so the order matters only when two entries share a name.
    std::vector<Ref<UiDataStorageNodeNamedSpriteValue>> ornamentSpriteList;
    // Looked up by position, so the order of the entries is what ties a sprite to its world or
    // zone.
    std::vector<Ref<UiDataStorageNodeSpriteValue>> worldSpriteList, zoneSpriteList;

    // The result refers to a member of upgradeSprites, so it is valid only as long as this object.
    // Throws NotImplemented for an upgrade without a sprite.
    const Ref<UiDataStorageNodeSpriteValue>& GetUpgradeSprite(IdleUpgrade upgrade) const;
    // Null when it has none.
    Ref<UiDataStorageNodeNamedSpriteValue> GetOrnamentSprite(std::string_view id) const;
    // Worlds count from 0, and with three sprites 0 to 2 are valid. A negative number turns into a
    // huge std::size_t in the cast, so -1 throws std::out_of_range just as 3 does.
    const Ref<UiDataStorageNodeSpriteValue>& GetWorldSprite(int world) const {
        return worldSpriteList.at(static_cast<std::size_t>(world));
    }
    // The same bounds rule as for worlds, but against zoneSpriteList, whose length may differ.
    const Ref<UiDataStorageNodeSpriteValue>& GetZoneSprite(int zone) const {
        return zoneSpriteList.at(static_cast<std::size_t>(zone));
    }

private:
    // Names every field above in the order of declaration. Keep the two in step when a field is
    // added, renamed or removed.
    FIELDS(UiDataStorageNodePanel, legacyUi, currencyText, hardCurrencyText, currencyPrefixString,
           hardCurrencySelector, bannerSelector, bottomMenuList, sideMenu1List, sideMenu2List,
           ornamentMenuList, worldMenuList, zoneMenuList, gameMenuList, menuButton, menuButtonTitle,
           menuButtonSubtitle, menuButtonIcon, menuButtonLevel, menuButtonBaseLevel, menuButtonLevelName,
           menuButtonCost, menuButtonSelector, menuButtonUnlockLevel, menuButtonEnable, menuButtonPressEffect,
           menuButtonLevelText, menuButtonLevelSelector, topMenuSelector, multiplierAdvertButton,
           boostAdvertButton, rewardAdvertButton, upgradeMenu1Button, upgradeMenu2Button,
           upgradeMenu1ButtonBadge, upgradeMenu2ButtonBadge, ornamentsMenuButton, ornamentUpgradeEffectDelay,
           worldsMenuButton, zonesMenuButton, worldsMenuButtonBounce, zonesMenuButtonBounce,
           worldsMenuButtonBadge, zonesMenuButtonBadge, settingsButton, bounceAdvertButton,
           bounceAdvertSelector, menuStateSelector, closeMenuButton, multiplierAdvertLayoutElement,
           multiplierAdvertRewardText, multiplierAdvertTimerRewardText, multiplierAdvertDuration,
           multiplierTimerLayoutElement, multiplierTimer, boostAdvertLayoutElement, boostAdvertSelector,
           boostProgress, toasterLayout, toasterNextCarLayout, toasterNextCarToggle,
           toasterNextCarProgressColorToggle, toasterNextCarButton, toasterNextCarIcon,
           toasterNextCarProgress, toasterNextCarBadgeToggle, toasterNextCarBadgeText,
           toasterNextCarWarningBadgeToggle, toasterOrderLayout, toasterOrderToggle, toasterOrderButton,
           toasterOrderIcon, toasterOrderBackground, toasterOrderBadgeToggle, toasterOrderBadgeText,
           toasterOrderQTYText, earnList, earnHardCurrencyList, earnTransform, currencyBounce,
           hardCurrencyBounce, crossPromotionLayoutElement, crossPromotionButton, crossPromotionVideoPlayer,
           settingSelector, soundButton, hapticButton, restorePurchasesButton, gdprButton, gdprButtonText,
           privacyButton, soundEnabledSelector, hapticEnabledSelector, levelUpSelector, levelUpProgress,
           levelUpButton, levelText, levelMultiplierText, levelHardCurrencyMultiplierText,
           levelHardCurrencyCostText, productValueText, offlineMultiplierText,
           offlineHardCurrencyMultiplierText, offlineHardCurrencyCostText, offlinePrefabButton,
           managerSelector, offlineSelector, managerMenuButton, managerCost, purchaseManagerButton,
           managerManagedOfflineReward, managerMaximumOfflineReward, managerMaximumManagedOfflineReward,
           managerEarningsProgress, boostMultiplierText, xpBoostAnimation, moneyBoostAnimation,
           upgradeMenu1ActiveSelector, upgradeMenu2ActiveSelector, ornamentsMenuActiveSelector,
           worldsMenuActiveSelector, zonesMenuActiveSelector, unlocksSelector, worldSelector,
           nextWorldSelector, nextWorldLevel, nextWorldName, genericMenu1Button, genericMenu2Button,
           menuTabView, menuTabSelector, menuTabList, requestTitle, requestBody, requestSelector,
           requestButton, requestDeniedButton, tabList, levelUp, offlineReward, reward, upgradeSprites,
           ornamentSpriteList, worldSpriteList, zoneSpriteList)
};

// Parts of the menu that only some experiments use.
class UiDataPanelIdleMainMenuExperiment : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeStringValue> currencyPrefixString;
    Ref<UiDataStorageNodeSelectorToggle> experimentSelector;
    // A counting text like the counters of the main menu, whereas bankRewardedCurrencyText is a
    // plain number text.
    Ref<UiDataStorageNodeNumberCountText> bankCurrencyText;
    Ref<UiDataStorageNodeNumberText> bankRewardMultipier;
    // Collecting has two buttons, one of them for the rewarded variant, so each needs its own
    // handler.
    Ref<UiDataStorageNodeButton> bankButton, bankCollectButton, bankCollectRewardedButton;
    Ref<UiDataStorageNodeNumberText> bankRewardedCurrencyText;
    Ref<UiDataStorageNodeBounce> bankCollectBounce;
    Ref<UiDataStorageNodeParticlePrefab> bankCollectCoins;
    // Belongs to bankCollectCoins, in the way collectEffectDelay belongs to collectEffect in the
    // Menu record.
    Ref<UiDataStorageNodeFloatValue> bankCollectCoinsDelay;

private:
    // The same rule as in the main menu: every field above appears here, in the same order.
    FIELDS(UiDataStorageNodePanel, currencyPrefixString, experimentSelector, bankCurrencyText,
           bankRewardMultipier, bankButton, bankCollectButton, bankCollectRewardedButton,
           bankRewardedCurrencyText, bankCollectBounce, bankCollectCoins, bankCollectCoinsDelay)
};

}  // namespace Template

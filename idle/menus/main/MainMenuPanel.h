#pragma once

#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/menus/main/Bindings.h"
#include "idle/menus/main/EarnEffects.h"
#include "idle/menus/panels/UiDataPanelIdleMainMenu.h"
#include "ui/model/panels/Panel.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Corvane {
class CacheUrl;
}

namespace Template {

// The interface on top of the yard: balances, offers, menus and reward dialogs. It displays the state of the
// game manager and passes button presses on to it. Only one menu or dialog is open at a time.
//
// Each section is implemented in the source file of that name in this folder. The widgets are defined in the
// scene "uiscene_idle".
class IdleTemplateGameManager::MainMenuPanel : public UiManager::Panel {
public:
    MainMenuPanel(IScene& scene, UiDataStorage& storage, std::vector<Ref<UiDataStorage>> secondaryDataList);
    ~MainMenuPanel() override;

    // ---- MainMenuPanel

    void Setup(IdleTemplateGameManager& idleGameManager);  // called once, after loading

    MenuState CurrentMenuState() const { return PanelData->menuStateSelector->CurrentState(); }
    bool OpenMenu(MenuState menuState);  // false when another one is open
    void CloseGeneric();

    // ---- Counters

    // Lets a coin or a gem fly from this place on the screen to its counter.
    void TriggerEarnEffect(const Vector3& position) { earnEffectList.Trigger(position); }
    void TriggerEarnHardCurrencyEffect(const Vector3& position) {
        earnEffectHardCurrencyList.Trigger(position);
    }
    // Shows the balance at once, without counting.
    void ResetCurrency(double currency);
    void ResetHardCurrency(double currency);

    // ---- Settings

    void ShowGdpr();  // in games that ask for consent

    // ---- Toasters: short notices

    void ShowToasterNextCar(const Ref<Texture>& iconTexture, float fill, bool warning = false,
                            int badges = 0);
    void ShowToasterOrder(const Ref<Texture>& iconTexture, const Colour& bgColor, int qty, int badges = 0);
    void HideToasterNextCar();
    void HideToasterOrder();
    void HideToaster();

    // ---- Promotion: videos of other games

    using Action = std::function<void()>;
    void ShowCrossPromotion(const CacheUrl& cacheUrl, const std::string& url, Action impressionAction,
                            Action clickAction);
    void ShowCrossPromotion(const std::string& clip, const std::string& url, Action impressionAction,
                            Action clickAction);
    void HideCrossPromotion();

protected:
    void OnShutdown() override;

private:
    // ---- Counters

    void OnCurrencyChange(double previousCurrency, double currency);
    void OnHardCurrencyChange(double previousCurrency, double currency);
    void OnProcessProduct(int count, double value, const Object* referenceObject);
    static bool GetReferenceObjectPosition(const Object* referenceObject, Vector3& position);
    // Plays an effect, then calls the action after a short delay during which input is blocked.
    void DisplayEffect(UiDataStorageNodeParticlePrefab& particlePrefab,
                       const UiDataStorageNodeFloatValue& delay, Action action);

    // ---- MainMenuPanel

    int ActiveWorld() const { return gameManager->World(); }
    int ActiveZone() const { return gameManager->Zone(); }
    void SetCurrentMenuState(MenuState menuState);
    void Open(MenuState menuState) { SetCurrentMenuState(menuState); }
    // A dialog whose money waits stays: what closes now belongs to the menu that it replaced.
    void CloseMenu();
    void OnClosePressed();
    // Calls the action once, when the next page has finished opening or closing.
    void WhenMenuHasMoved(Action action) { m_afterMove.push_back(std::move(action)); }
    void OnMenuHasMoved();
    void SetupExperiment();
    void SetupMenus();
    void CheckPages() const;
    void SetupWorldsAndZones();
    void BindButtons();
    void FollowGame();
    void OnManagerPurchased();
    void OnLevelUp(int level);
    void OnWorldChanged(int world);
    void OnZoneUnlocked() { UpdateZoneButtons(); }
    void OnZoneChanged();
    void OnGameModifierChanged();
    void UpdateCurrencyPrefix(int world);
    void UpdateProductValue();

    // ---- Settings

    void SetupSettings();

    // ---- Buttons

    class Button;
    class IdleUpgradeButton;
    class OrnamentButton;
    class WorldButton;
    class ZoneButton;

    template <class TButton, class TKey>
    std::shared_ptr<TButton> SetupButton(UiDataStorageNodeList& list, const TKey& key, const std::string& id,
                                         const UiDataStorageNodeSpriteValue* sprite);
    void SetupIdleUpgradeButton(UiDataStorageNodeList& list, IdleUpgrade upgrade);
    void SetupOrnamentButton(UiDataStorageNodeList& list, const OrnamentTuple& ornament, bool tabButton);
    void SetupWorldButton(UiDataStorageNodeList& list, int world);
    void SetupZoneButton(UiDataStorageNodeList& list, int zone);
    void SetupGameButton(UiDataStorageNodeList& list, const std::string& id);
    void ClearTabButtons(UiDataStorageNodeList& list);

    void UpdateButtons();
    void UpdateUpgradeButtons();
    void UpdateUnlockableButtons();
    void UpdateOrnamentButtons();
    void UpdateUpgradeMenuButtons();
    void UpdateWorldButtons();
    void UpdateZoneButtons();
    void UpdateNextWorld(int level);
    void OnLevelChange(IdleUpgrade upgrade);
    void OnOrnamentLevelChange(const OrnamentTuple& ornament);
    void OrnamentPressed(const OrnamentTuple& ornament, bool tabButton);
    void ZonePressed(int zone);
    std::string GetWorldLocalisationKey(int world) const;
    static std::string GetZoneLocalisationKey(int zone);

    bool CancelWorldsButtonBounce() const;  // once the player has seen the menu
    void SetCancelWorldsButtonBounce(bool cancel);
    bool CancelZonesButtonBounce() const;
    void SetCancelZonesButtonBounce(bool cancel);

    // ---- Tabs

    void SetupTabs();
    void OnTabChanged();
    void PopulateUpgrade(const MetaDataStorageIdleTab& tab);
    void PopulateOrnament(const MetaDataStorageIdleTab& tab);
    void UpdateUpgradeBadges();
    void UpdateOrnamentBadges();

    // ---- Dialogs. They pay when the player collects.

    void OnOnline(int duration, const Reward& reward);
    void ConfirmOffline(const Reward& reward);
    void ShowManager();
    void SetupManagerValues();
    void UpdateManagerProgress(float minimum, float maximum);
    static Routine FillManagerProgress(Ref<UiManager> manager, Ref<UiDataStorageNodeProgress> progress,
                                       float minimum, float maximum);
    void UpdateLevelUp();
    void OnLevelUpPressed();
    void ConfirmLevelUp(const Reward& reward);
    void FinaliseLevelUp();
    void OnReward(RewardType type, const Reward& change);
    void OpenDialog(MenuState dialog, const Reward& reward);
    void PayHiddenReward();
    bool RewardWaits() const;  // whether the open dialog has money that the player has not collected
    void BankPressed();
    void ConfirmBankCollect(bool success, const Reward& reward);
    void ReleaseBank(const Reward& reward);
    void OnBankCurrencyChanged(double current);
    static void OnPress(Bindings& bindings, UiDataStorageNodeButton& button, Action action);
    void DisplayEffect(const UiDataPanelIdleMainMenu::Menu& dialog, Action action);

    // ---- Offers

    void SetupOffers();
    void OnMultiplierOpportunityPressed();
    void OnBoostOpportunityPressed();
    void OnRewardOpportunityPressed();
    void OnOpportunityOffer(const MetaDataStorageIdleOpportunity& row);
    void OnOpportunityOfferRevoked(const MetaDataStorageIdleOpportunity& row);
    void OnOpportunityOfferActivated(const MetaDataStorageIdleOpportunity& row);
    void OnOpportunityComplete(const MetaDataStorageIdleOpportunity& row);
    void OnOpportunityProgress(const MetaDataStorageIdleOpportunity& row, float progress, float remaining);
    void ShowMultiplierOffer(const MetaDataStorageIdleOpportunity& row);
    void ShowBoostOffer(const MetaDataStorageIdleBoostOpportunity& row);
    void EnableRandomAdvert(bool enabled = true);
    void ShowMultiplierTimer();
    UiDataStorageNodeAnimate* BoostAnimation(BoostType type) const;  // null: it has none
    void OnBoost(BoostType type);
    void OnBoostEnded(BoostType type);

    // ---- Promotion

    void FollowPromotions();
    void ShowCrossPromotion(const std::string* clip, const CacheUrl* cacheUrl, const std::string& url,
                            Action impressionAction, Action clickAction);
    void OnElementResized(bool expanded);
    void ForgetPromotion();

    // ---- Requests

    bool GetRequestAvailable(RequestType type) const;
    void SetRequestAvailable(RequestType type, bool value);
    bool MakeRequest(RequestType type, std::function<void(bool agreed)> onComplete,
                     const std::string& body = "");
    bool ShowNotificationsRequest(const std::string& body);  // does nothing while a menu is open
    bool ShowNotificationsRequest(const std::string& body, bool ignoreTimeConstraint);
    bool ShowReview();
    bool ShowUnlocks();

    Ref<UiDataPanelIdleMainMenu> PanelData;
    Ref<UiDataPanelIdleMainMenuExperiment> ExperimentPanelData;
    BackRef<IdleTemplateGameManager> gameManager;

    EarnEffects earnEffectList, earnEffectHardCurrencyList;
    std::map<IdleUpgrade, std::vector<std::shared_ptr<IdleUpgradeButton>>> upgradeButtonMap;
    std::map<OrnamentTuple, std::vector<std::shared_ptr<OrnamentButton>>> ornamentButtonMap;
    std::vector<std::shared_ptr<WorldButton>> worldButtonList;
    std::vector<std::shared_ptr<ZoneButton>> zoneButtonList;

    bool displayingOfflineAdvert = false;
    RoutineHandle managerProgressCoroutine;
    Reward m_openReward;       // of the open dialog
    std::string m_latestMenu;  // that began to move in; the open one may still wait for it
    bool m_isMenuMoving = false;
    std::vector<Action> m_afterMove;

    enum class Promotion { None, Loading, Expanding, Shown };
    Promotion m_promotion = Promotion::None;
    Action m_impressionAction;

    // Handlers for the panel's whole life, and for each dialog.
    Bindings m_always, m_banner, m_offline, m_manager, m_levelUp, m_reward, m_bank, m_request, m_video;
};

}  // namespace Template

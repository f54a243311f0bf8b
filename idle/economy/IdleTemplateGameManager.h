#pragma once

#include "core/scenes/DebugManager.h"
#include "idle/balancing/IdleModifier.h"
#include "idle/balancing/IdleUpgrade.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/OpportunityRows.h"
#include "idle/economy/MenuState.h"
#include "idle/experiments/ExperimentMode.h"
#include "idle/manager/BasicTemplateGameManager.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Texture;
}

namespace Corvane {
class LocalNotificationManager;
class MetaDataStorage;
}  // namespace Corvane

namespace Template {

class IdleTemplateExperimentManager;
class IdleTemplateInitialiser;
class IdleTemplateOpportunityManager;
class MetaDataStorageIdleBottomButton;
class MetaDataStorageIdleBreakerModifiers;
class MetaDataStorageIdleExtractorModifiers;
class MetaDataStorageIdleHardCurrencyItem;
class MetaDataStorageIdleIap;
class MetaDataStorageIdleItemData;
class MetaDataStorageIdleLevelUp;
class MetaDataStorageIdleModifier;
class MetaDataStorageIdleNotification;
class MetaDataStorageIdleOrdersController;
class MetaDataStorageIdleOrnament;
class MetaDataStorageIdleSideButton1;
class MetaDataStorageIdleSideButton2;
class MetaDataStorageIdleTab;
class MetaDataStorageIdleUnlocks;
class MetaDataStorageIdleUpgrade;
class MetaDataStorageIdleWorkshopModifiers;
class MetaDataStorageIdleWorkshopQueueCapacity;
class MetaDataStorageIdleWorkshopsController;
class MetaDataStorageIdleWorld;
class MetaDataStorageIdleZone;
class StoredProgress;
class UpgradeTable;

// The economy of an idle game: what the player owns, earns and buys, and what the menus show of it. There are
// four balances. Income is added to the soft currency; rewards first go to the deferred currency, so that
// they are not lost while a dialog shows them. Changes are stored before their event is raised.
//
// Each section is implemented in the source file of that name in this folder. Worlds, zones and levels are
// numbered from 0. A row, world or zone that does not exist is an error.
class IdleTemplateGameManager : public BasicTemplateGameManager {
public:
    using MenuState = Template::MenuState;
    using MenuLayout = Template::MenuLayout;
    using SettingsLayout = Template::SettingsLayout;
    using OfflineState = Template::OfflineState;
    using RequestType = Template::RequestType;
    using IapPanelMode = Template::IapPanelMode;

    class MainMenuPanel;  // the panels are defined in `idle/menus`
    class IapPanel;
    class DeferredCurrencyChange;
    class ScreenCoveredHandle;
    using Reward = std::shared_ptr<DeferredCurrencyChange>;

    // An ornament in one world.
    struct OrnamentTuple {
        std::string id;
        int world = 0;
        auto operator<=>(const OrnamentTuple&) const = default;
    };

    IdleTemplateGameManager();
    ~IdleTemplateGameManager() override;

    // ---- BalancingData: the rows for the player's experiment, in the order of the sheets

    template <class TRow>
    using RowList = std::vector<Ref<TRow>>;

    IdleTemplateInitialiser* GetInitialiser() const;  // an error when it is of another class
    IdleTemplateExperimentManager* GetExperimentManager() const;
    std::optional<Template::ExperimentMode> ExperimentMode() const;  // nullopt for a control group
    std::string ExperimentModeHash() const;
    MetaDataStorage* GetMetaDataStorage() const;

    const MetaDataStorageIdleGlobals& Globals() const { return *m_globals; }
    const RowList<MetaDataStorageIdleWorld>& WorldList() const { return Rows<MetaDataStorageIdleWorld>(); }
    const RowList<MetaDataStorageIdleZone>& ZoneList() const { return Rows<MetaDataStorageIdleZone>(); }
    const RowList<MetaDataStorageIdleLevelUp>& LevelUpList() const {
        return Rows<MetaDataStorageIdleLevelUp>();
    }
    const RowList<MetaDataStorageIdleUnlocks>& UnlocksList() const {
        return Rows<MetaDataStorageIdleUnlocks>();
    }
    const RowList<MetaDataStorageIdleHardCurrencyItem>& HardCurrencyItemList() const {
        return Rows<MetaDataStorageIdleHardCurrencyItem>();
    }
    const RowList<MetaDataStorageIdleIap>& IapList() const { return Rows<MetaDataStorageIdleIap>(); }
    const RowList<MetaDataStorageIdleTab>& TabList() const { return Rows<MetaDataStorageIdleTab>(); }
    const RowList<MetaDataStorageIdleItemData>& AllItems() const {
        return Rows<MetaDataStorageIdleItemData>();
    }
    const RowList<MetaDataStorageIdleOrdersController>& OrdersDataController() const {
        return Rows<MetaDataStorageIdleOrdersController>();
    }
    const RowList<MetaDataStorageIdleExtractorModifiers>& ExtractorModifiers() const {
        return Rows<MetaDataStorageIdleExtractorModifiers>();
    }
    const RowList<MetaDataStorageIdleWorkshopModifiers>& WorkshopModifiers() const {
        return Rows<MetaDataStorageIdleWorkshopModifiers>();
    }
    const RowList<MetaDataStorageIdleWorkshopsController>& WorkshopsController() const {
        return Rows<MetaDataStorageIdleWorkshopsController>();
    }
    const RowList<MetaDataStorageIdleWorkshopQueueCapacity>& WorkshopQueueCapacity() const {
        return Rows<MetaDataStorageIdleWorkshopQueueCapacity>();
    }
    const RowList<MetaDataStorageIdleBreakerModifiers>& BreakerModifiers() const {
        return Rows<MetaDataStorageIdleBreakerModifiers>();
    }

    // ---- Balances

    double Currency() const;  // spendable in the current world
    void SetCurrency(double value);
    double DeferredCurrency() const;  // granted but not yet paid, per world
    void SetDeferredCurrency(double value);
    double BankCurrency() const;  // earned but not yet collected, per world
    void SetBankCurrency(double value);
    double HardCurrency() const;  // shared by all worlds
    void SetHardCurrency(double value);
    double GetStartingCurrency(int world) const;
    void ApplyDeferredCurrency();  // pays all of it

    Event<double, double> CurrencyHasChanged;  // old and new balance, here and below
    Event<double, double> HardCurrencyHasChanged;
    Event<double, double> BankCurrencyHasChanged;

    // ---- MoneyReports: analytics of earnings and purchases. Income from products is reported in total
    // before the next purchase.

    void LogCurrencySource(const std::string& type, const std::string& id, double amount);
    void LogCurrencySink(const std::string& type, const std::string& id, double cost);
    void LogHardCurrencySource(const std::string& type, const std::string& id, double amount);
    void LogHardCurrencySink(const std::string& type, const std::string& id, double cost);
    void AccumulateProduct(int count, double amount);
    void LogAccumulatedProduct();

    // ---- StoredKeys

    enum class PatchMode { None, World, Zone };  // the meaning of a number at the end of an old key
    NESTED_ENUMERATION(PatchMode, None, World, Zone)

    std::string GetKeySuffix(int world) const;
    std::string GetCurrencyKey(int world) const;
    std::string GetDeferredCurrencyKey(int world) const;
    std::string GetBankCurrencyKey(int world) const;
    std::string GetWorldKey(std::string_view id, int world) const;
    std::string GetWorldZoneKey(std::string_view id, int world, int zone) const;
    std::string GetUpgradeLevelKey(IdleUpgrade upgrade, int world, int zone) const;
    std::string GetOrnamentLevelKey(const std::string& id, int world) const;
    std::string GetZoneUnlockedKey(int zone, int world) const;
    std::string GetZoneActivatedKey(int zone, int world) const;
    std::string GetWorldActivatedKey(int world) const;
    std::string GetHardCurrencyItemLevelKey(const MetaDataStorageIdleHardCurrencyItem& item) const;

    // ---- Upgrades: levels and prices. `level` -1 means the next one.

    int GetUpgradeLevel(IdleUpgrade upgrade, int world, int zone) const;
    int GetMaximumUpgradeLevel(IdleUpgrade upgrade) const;
    double GetUpgradeCost(IdleUpgrade upgrade, int world, int zone, int level = -1) const;
    bool CanUpgrade(IdleUpgrade upgrade, int world, int zone) const;
    // True if any of them can be bought.
    bool CanUpgrade(const std::vector<IdleUpgrade>& upgrades, int world, int zone) const;
    int GetUpgradeCount(const std::vector<IdleUpgrade>& upgrades, int world, int zone) const;
    double GetUpgradeLevelDisplay(IdleUpgrade upgrade, int world, int zone) const;
    // Empty when it has none.
    std::string GetUpgradeLevelDisplayName(IdleUpgrade upgrade, int world, int zone) const;
    bool GetUpgradeSubtitle(IdleUpgrade upgrade, std::string& subtitle) const;  // false when it has no text

    Event<IdleUpgrade, int, int> UpgradeHasChangedLevel;  // new level and zone
    Event<> GameModifierHasChanged;

    // ---- Production: the effects of upgrades. A rate or capacity without rows is unlimited, so the largest
    // possible number is returned.

    double GetRate(IdleUpgrade upgrade, int world, int zone) const;
    int GetCapacity(IdleUpgrade upgrade, int world, int zone) const;
    int GetCapacity(IdleUpgrade upgrade, int level, int world, int zone) const;
    int GetCapacity(IdleUpgrade upgrade1, IdleUpgrade upgrade2, int world, int zone) const;
    double GetProductValue(int zone) const;  // payment for one product
    double ProductValue() const { return GetProductValue(Zone()); }
    int ProductLevel() const { return LevelOf(IdleUpgrade::Product); }

    // The output of a stage is limited by its rate and its smaller capacity; that of a zone by its weakest
    // stage.
    double GetVolume(IdleUpgrade rate, IdleUpgrade capacity1, IdleUpgrade capacity2, int world,
                     int zone) const;
    double GetInputVolume(int zone) const;
    double GetProcessingVolume(int zone) const;
    double GetOutputVolume(int zone) const;
    double GetDeliveryVolume(int zone) const;
    double GetVolume(int zone) const;
    double InputVolume() const { return GetInputVolume(0); }
    double ProcessingVolume() const { return GetProcessingVolume(0); }
    double OutputVolume() const { return GetOutputVolume(0); }
    double DeliveryVolume() const { return GetDeliveryVolume(0); }
    virtual double Volume() const { return GetVolume(0); }
    double GetYield(int zone) const;  // money per cycle
    double Yield() const;             // of all unlocked zones

    // Pays for products, and returns the amount. The optional reference identifies what they were made of,
    // for the menu's effects.
    double ProcessProduct(int count = 1, const Object* reference = nullptr, int zone = 0);
    void CompleteCycle() {}
    Event<int, double, const Object*> ProductHasProcessed;  // number of products, and payment for each

    // ---- Modifiers: the factors of worlds, zones, the game and hard-currency items

    double GetModifierRateMuliplier(IdleUpgrade upgrade, const MetaDataStorageIdleModifier& modifier) const;
    double GetModifierValueMuliplier(IdleUpgrade upgrade, const MetaDataStorageIdleModifier& modifier) const;
    double GetModifierCostMuliplier(IdleUpgrade upgrade, const MetaDataStorageIdleModifier& modifier) const;
    double GetWorldRateMuliplier(IdleUpgrade upgrade, int world) const;
    double GetWorldValueMuliplier(IdleUpgrade upgrade, int world) const;
    double GetWorldCostMuliplier(IdleUpgrade upgrade, int world) const;
    double GetZoneRateMuliplier(IdleUpgrade upgrade, int zone) const;  // 1 while there is only one zone
    double GetZoneValueMuliplier(IdleUpgrade upgrade, int zone) const;
    double GetZoneCostMuliplier(IdleUpgrade upgrade, int zone) const;

    // ---- HardCurrencyItems

    int GetHardCurrencyItemLevel(const MetaDataStorageIdleHardCurrencyItem& item) const;
    double GetHardCurrencyItemUpgradeCost(const MetaDataStorageIdleHardCurrencyItem& item) const;
    bool CanUpgradeHardCurrencyItem(const MetaDataStorageIdleHardCurrencyItem& item) const;
    void UpgradeHardCurrencyItem(const MetaDataStorageIdleHardCurrencyItem& item);
    Event<const MetaDataStorageIdleHardCurrencyItem&, int> HardCurrencyItemHasChangedLevel;

    // The combined effect of all items on one target: a factor of 1 or a bonus of 0 when there is none.
    double GetHardCurrencyMultiplier(IdleUpgrade upgrade) const;
    double GetHardCurrencyMultiplier(IdleModifier modifier) const;
    double GetHardCurrencyMultiplier(const std::string& identifier) const;
    int GetHardCurrencyOffset(IdleUpgrade upgrade) const;
    double GetHardCurrencyOffset(const std::string& identifier) const;
    double GetHardCurrencyRateMultiplier(IdleUpgrade upgrade) const {
        return GetHardCurrencyMultiplier(upgrade);
    }
    double GetHardCurrencyValueMultiplier(IdleUpgrade upgrade) const;
    double GetHardCurrencyCostMultiplier(IdleUpgrade upgrade) const;
    int GetHardCurrencyCapacityOffset(IdleUpgrade upgrade) const { return GetHardCurrencyOffset(upgrade); }

    // ---- PlayerLevel

    int Level() const;
    int MaximumLevel() const;
    void SetLevel(int level);  // starting at 1, as displayed
    int Xp() const;
    void SetXp(int xp);     // always resets it to 0, whatever is passed
    int LevelUpXp() const;  // total required to complete this level
    float LevelUpProgress() const;
    bool LevelUpAvailable() const;
    double LevelUpReward() const;

    // Both return the reward, but only the second has already paid it. Throws when no level-up is available.
    Reward LevelUp(double levelUpReward);
    void LevelUp(Action completionAction);
    Reward LevelUpSkipped();
    Reward LevelUpMultiplied(double multiplier);
    void LevelUpAdvert(std::function<void(bool success, Reward reward)> onComplete);
    void LevelUpHardCurrency(std::function<void(Reward reward)> onComplete);

    Event<int> PlayerHasLevelledUp;
    Event<int, int> PlayerHasGainedXp;
    Event<int> WorldHasBecomeAvailable;

    // ---- OfflineEarnings: payment for the time away. Durations are in seconds, times in epoch seconds.

    int OfflineTime() const;  // when the game was last left
    void SetOfflineTime(int time);
    int OnlineTime() const { return m_onlineTime; }  // when the player returned; 0 until the game is set up
    void Online();                                   // pays for the last absence, once
    double GetOfflineReward(int duration) const;
    int MaximumOfflineTime() const;
    int MaximumManagedOfflineTime() const;
    double MaximumOfflineReward() const;
    double MaximumManagedOfflineReward() const;
    bool GetManagedOfflineReward(double& reward) const;  // false when there was no absence
    float CycleTime() const;

    // Replaces the reward in the dialog with a bonus. Releasing the bonus pays both.
    void OfflineRewardAdvert(Reward reward, std::function<void(bool success, Reward reward)> onComplete);
    void OfflineRewardHardCurrency(Reward reward, std::function<void(Reward reward)> onSuccess);

    Event<int, Reward> OfflineHasEnded;  // duration and reward; the listener must release the reward

    // ---- Bank: optional; products are paid into it until the player collects the money

    bool BankCollectAvailable() const;
    Reward BankCollect(double multiplier = 1.0);
    void BankCollect(std::function<void(Reward reward)> completionAction);
    void BankCollectAdvert(std::function<void(bool success, Reward reward)> onComplete);

    // ---- RewardAdverts: videos that multiply one of three rewards, and videos for opportunities

    static constexpr const char* BankCollectPlacement = "bank_collect";
    static constexpr const char* LevelUpPlacement = "level_up";
    static constexpr const char* OfflineEarningsPlacement = "offline_earnings";

    double OfflineAdvertMultiplier() const;
    double OfflineHardCurrencyMultiplier() const;
    double OfflineHardCurrencyCost() const;
    double LevelUpAdvertMultiplier() const;
    double LevelUpHardCurrencyMultiplier() const;
    double LevelUpHardCurrencyCost() const;
    double BankCollectAdvertMultiplier() const;

    bool BankCollectAdvertAvailable();
    bool LevelUpAdvertAvailable();
    bool OfflineEarningsAdvertAvailable();
    Event<bool> BankCollectAvailabilityHasChanged;
    Event<bool> LevelUpAvailabilityHasChanged;
    Event<bool> OfflineEarningsAvailabilityHasChanged;

    bool ShowOpportunityAdvert(Action completeAction, Action cancelledAction = {},
                               FailedAction failedAction = {}, const std::string& placement = "");
    double OpportunityShownTime() const { return m_opportunityShownTime; }

    // ---- Opportunities

    using BoostType = MetaDataStorageIdleBoostOpportunity::Type;
    using RewardType = MetaDataStorageIdleRewardOpportunity::Type;

    IdleTemplateOpportunityManager* OpportunityManager() const;
    double SpeedBoostMultiplier() const;

    Event<BoostType> BoostHasStarted;
    Event<BoostType> BoostHasEnded;
    Event<double> SpeedBoostHasStarted;
    Event<> SpeedBoostHasEnded;
    Event<> MultiplierHasStarted;
    Event<> MultiplierHasEnded;
    Event<RewardType, Reward> RewardHasTriggered;

    // ---- Worlds

    int WorldCount() const;
    int World() const;  // the current one
    const MetaDataStorageIdleWorld& GetWorld(int world) const;
    std::string GetWorldId(int world) const;  // names its keys and texts; empty: they have its number
    int GetWorldUnlockLevel(int world) const;
    std::string GetWorldCurrencyPrefix(int world) const;
    bool GetWorldUnlocked(int world) const;
    bool GetWorldActivated(int world) const;  // whether it has been played
    int UnusedWorldCount() const;
    Event<int, int> WorldHasChanged;  // old and new world

    // ---- Zones

    int ZoneCount() const;
    bool HasZones() const { return ZoneCount() > 1; }
    int Zone() const { return m_zone; }  // the displayed one; always the first after a start
    const MetaDataStorageIdleZone& GetZone(int zone) const;
    double GetZoneUnlockCost(int zone) const;
    int GetZoneUnlockLevel(int zone) const;
    bool GetZoneUnlocked(int zone) const;  // in the current world
    bool GetZoneActivated(int zone) const;
    int UnusedZoneCount() const;
    bool CanUnlockZone(int zone, bool ignoreCost = false, bool ignoreOrder = false) const;
    void SelectZone(int zone);  // does nothing if it is locked
    Event<int> ZoneHasUnlocked;
    Event<int, int> ZoneHasChanged;

    // ---- Ornaments

    std::vector<OrnamentTuple> OrnamentList() const;
    const MetaDataStorageIdleOrnament& GetOrnament(const std::string& id, int world) const;
    int GetOrnamentLevel(const std::string& id, int world) const;
    int GetMaximumOrnamentUpgradeLevel(const std::string& id, int world) const;
    double GetOrnamentUpgradeCost(const std::string& id, int world) const;
    int GetOrnamentUnlockLevel(const std::string& id, int world) const;
    bool GetOrnamentUnlocked(const std::string& id, int world) const;
    bool CanUpgradeOrnament(const std::string& id, int world) const;
    double GetOrnamentMultiplier(IdleUpgrade upgrade, int world) const;
    Event<const OrnamentTuple&, int> OrnamentLevelHasChanged;

    // ---- Unlocks: suggestions for the next world or ornament, shown from time to time

    int UnlocksUnblockTime() const;
    void SetUnlocksUnblockTime(int time);
    int GetUnlocksLockoutEndTime(const MetaDataStorageIdleUnlocks& unlocks) const;
    void SetUnlocksLockoutEndTime(const MetaDataStorageIdleUnlocks& unlocks);
    bool GetUnlocksAvailable(const MetaDataStorageIdleUnlocks& unlocks) const;
    const MetaDataStorageIdleUnlocks* GetUnlocks();  // null: no suggestion at the moment

    // ---- Menus: requests from the game to the panels, which do nothing without a panel

    MenuState CurrentMenuState() const;
    bool OpenMenu(MenuState menuState);  // false when another one is open
    void CloseGenericMenu();
    void ShowToasterNextCar(const Ref<Texture>& iconTexture, float fill, bool warning = false,
                            int badges = 0);
    void ShowToasterOrder(const Ref<Texture>& iconTexture, const Colour& bgColor, int qty, int badges = 0);
    void HideToasterNextCar();
    void HideToasterOrder();
    void HideToaster();
    virtual void ToasterNextCarClicked() {}
    virtual void ToasterOrderClicked() {}

    virtual bool CanShowTab(const MetaDataStorageIdleTab& tab) const { return (void)tab, true; }
    virtual std::vector<std::string> GameButtonList() const { return {}; }
    std::vector<IdleUpgrade> BottomButtonList() const;
    std::vector<IdleUpgrade> UpgradeButton1List() const;
    std::vector<IdleUpgrade> UpgradeButton2List() const;
    virtual bool CanShowUpgradeButton1() const { return !UpgradeButton1List().empty(); }
    virtual bool CanShowUpgradeButton2() const { return !UpgradeButton2List().empty(); }
    virtual bool CanShowOrnamentButton() const { return !OrnamentList().empty(); }

    // The world counts as hidden while any such handle exists.
    std::shared_ptr<ScreenCoveredHandle> SetScreenCovered();

    Event<MenuState> CurrentMenuStateHasChanged;
    Event<const MetaDataStorageIdleTab&> TabHasChanged;
    Event<bool> UiHasCoveredScreen;

    // ---- Purchases with real money: hard currency, and the idle manager, who extends the paid absence

    void ShowIapStorePanel();
    bool IapVisible() const;
    void ShowManagerIapError(Action buttonAction = {});
    void ShowIapError(const std::string& title, const std::string& body, const std::string& buttonText,
                      Action buttonAction = {});
    void ShowIapRetry(Action buttonAction, Action closeAction);

    bool HasManager() const;
    bool ManagerAvailable() const;
    std::string ManagerPrice() const;
    void PurchaseManager(Action completionAction = {}, Action failureAction = {});
    void RestorePurchases();
    Event<> ManagerHasBeenPurchased;

    // ---- Days: requests to the player, at most one per day and none on the first day. Days are local
    // calendar days since 1970.

    int CurrentDay() const;
    int FirstLaunchDay() const;
    int ReviewLastSeenDay() const;
    int NotificationsRequestLastSeenDay() const;
    bool ReviewSeenToday() const { return ReviewLastSeenDay() == CurrentDay(); }
    bool NotificationsRequestSeenToday() const { return NotificationsRequestLastSeenDay() == CurrentDay(); }
    bool AllowReview();  // returning true counts as a request
    bool AllowNotificationsRequest(bool ignoreTimeConstraint = false);

    // ---- Notifications that the device shows while the player is away

    bool NotificationsAccepted() const;
    void SetNotificationsAccepted(bool accepted);
    bool LocalNotificationsEnabled() const;
    LocalNotificationManager* GetLocalNotificationManager() const;
    void RegisterNotifications();
    void UnregisterNotifications();

    // ---- Settings

    bool SoundEnabled() const override;
    void SetSoundEnabled(bool enabled) override;
    virtual bool HapticEnabled() const;
    virtual void SetHapticEnabled(bool enabled);

    // ---- For a debug menu

    static constexpr DebugManager::OptionAttribute DebugMoneyOption{"Idle Template/Add Money",
                                                                    DebugManager::HideValue};
    void SetDebugMoney(double amount) { SetCurrency(Currency() + amount); }
    static constexpr DebugManager::OptionAttribute DebugGemsOption{"Idle Template/Add Gems",
                                                                   DebugManager::HideValue};
    void SetDebugGems(double amount) { SetHardCurrency(HardCurrency() + amount); }
    static constexpr DebugManager::OptionAttribute DebugIapStoreOption{
        "Idle Template/IAP Store", DebugManager::HideValue | DebugManager::CloseWhenPressed};
    void SetDebugIapStore(bool) { ShowIapStorePanel(); }

    // ---- Features of the template that the game uses. Override what differs.

    virtual bool SupportsManager() const { return true; }
    virtual bool SupportsCrossPromotion() const { return true; }
    virtual bool SupportsBanners() const { return false; }
    virtual bool SupportsUnlocks() const { return false; }
    virtual bool SupportsGenericMenu1() const { return false; }
    virtual bool SupportsGenericMenu2() const { return false; }
    virtual bool SupportsEarnEffect() const { return true; }
    virtual bool SupportsEarnHardCurrencyEffect() const { return true; }
    virtual bool SupportsBank() const { return false; }
    virtual bool UseZonesMenu() const { return true; }
    virtual bool SupportsHardCurrency() const { return !IapList().empty(); }
    virtual bool SupportsRequestDialog() const { return false; }
    virtual bool SupportsNotifications() const { return false; }
    virtual bool CanShowRewardOpportunity(RewardType type) const { return (void)type, true; }
    virtual bool SupportsSound() const { return false; }

    // ---- Stages of production, in the current world and zone

    int InputRateMultiplierLevel() const { return LevelOf(IdleUpgrade::InputRate); }
    double InputRateMultiplier() const { return RateOf(IdleUpgrade::InputRate); }
    double GetZonedInputRateMultiplier(int zone) const {
        return GetRate(IdleUpgrade::InputRate, World(), zone);
    }
    int InputCapacity1Level() const { return LevelOf(IdleUpgrade::InputCapacity1); }
    int InputCapacity1() const { return CapacityOf(IdleUpgrade::InputCapacity1); }
    int InputCapacity2Level() const { return LevelOf(IdleUpgrade::InputCapacity2); }
    int InputCapacity2() const { return CapacityOf(IdleUpgrade::InputCapacity2); }
    int ProcessingRateMultiplierLevel() const { return LevelOf(IdleUpgrade::ProcessingRate); }
    double ProcessingRateMultiplier() const { return RateOf(IdleUpgrade::ProcessingRate); }
    int ProcessingCapacity1Level() const { return LevelOf(IdleUpgrade::ProcessingCapacity1); }
    int ProcessingCapacity1() const { return CapacityOf(IdleUpgrade::ProcessingCapacity1); }
    int ProcessingCapacity2Level() const { return LevelOf(IdleUpgrade::ProcessingCapacity2); }
    int ProcessingCapacity2() const { return CapacityOf(IdleUpgrade::ProcessingCapacity2); }
    int OutputRateMultiplierLevel() const { return LevelOf(IdleUpgrade::OutputRate); }
    double OutputRateMultiplier() const { return RateOf(IdleUpgrade::OutputRate); }
    int OutputCapacity1Level() const { return LevelOf(IdleUpgrade::OutputCapacity1); }
    int OutputCapacity1() const { return CapacityOf(IdleUpgrade::OutputCapacity1); }
    int OutputCapacity2Level() const { return LevelOf(IdleUpgrade::OutputCapacity2); }
    int OutputCapacity2() const { return CapacityOf(IdleUpgrade::OutputCapacity2); }
    int DeliveryRateMultiplierLevel() const { return LevelOf(IdleUpgrade::DeliveryRate); }
    double DeliveryRateMultiplier() const { return RateOf(IdleUpgrade::DeliveryRate); }
    double GetZonedDeliveryRateMultiplier(int zone) const {
        return GetRate(IdleUpgrade::DeliveryRate, World(), zone);
    }
    int DeliveryCapacity1Level() const { return LevelOf(IdleUpgrade::DeliveryCapacity1); }
    int DeliveryCapacity1() const { return CapacityOf(IdleUpgrade::DeliveryCapacity1); }
    int DeliveryCapacity2Level() const { return LevelOf(IdleUpgrade::DeliveryCapacity2); }
    int DeliveryCapacity2() const { return CapacityOf(IdleUpgrade::DeliveryCapacity2); }
    int StorageCapacity1Level() const { return LevelOf(IdleUpgrade::CarParkCapacity); }
    int StorageCapacity1() const { return CapacityOf(IdleUpgrade::CarParkCapacity); }
    int StorageCapacity2Level() const { return LevelOf(IdleUpgrade::WarehouseCapacity1); }
    int StorageCapacity2() const { return CapacityOf(IdleUpgrade::WarehouseCapacity1); }
    int StorageCapacity3Level() const { return LevelOf(IdleUpgrade::WarehouseCapacity2); }
    int StorageCapacity3() const { return CapacityOf(IdleUpgrade::WarehouseCapacity2); }
    int ExtractionRate1Level() const { return LevelOf(IdleUpgrade::ExtractionRate1); }
    double ExtractionRate1Multiplier() const { return RateOf(IdleUpgrade::ExtractionRate1); }
    int OrdersRateLevel() const { return LevelOf(IdleUpgrade::OrdersRate); }
    double OrdersRateMultiplier() const { return RateOf(IdleUpgrade::OrdersRate); }
    int OffersRateLevel() const { return LevelOf(IdleUpgrade::OffersRate); }
    double OffersRateMultiplier() const { return RateOf(IdleUpgrade::OffersRate); }

    // ---- IdleTemplateGameManager: lifecycle

    CorvaneIoManager* GetIoManager() const override;

    void OnInitialise() override;
    void OnRegister() override;
    void OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) override;
    void OnPause(bool paused) override;
    void OnShutdown() override;
    UpdateState OnUpdate() override;

protected:
    // ---- For the game and its panels

    // Each throws without changing anything when the balance is too low or nothing is left to buy.
    void Upgrade(IdleUpgrade upgrade, int world, int zone);
    void UpgradeOrnament(const std::string& id, int world);
    void UnlockZone(int zone);
    void SelectWorld(int world);

    // Lets the game adjust the economy. Raise GameModifierChanged when a result changes, so that the menus
    // are updated.
    virtual double GetGameCostMuliplier(IdleUpgrade, int world, int zone) const {
        return (void)world, (void)zone, 1.0;
    }
    virtual double GetGameRateMuliplier(IdleUpgrade, int world, int zone) const {
        return (void)world, (void)zone, 1.0;
    }
    virtual double GetGameValueMuliplier(IdleUpgrade, int world, int zone) const {
        return (void)world, (void)zone, 1.0;
    }
    virtual int GetGameCapacityModifier(IdleUpgrade, int world, int zone) const {
        return (void)world, (void)zone, 0;
    }
    void GameModifierChanged() { GameModifierHasChanged(); }

    virtual PatchMode PreferencesPatchMode() const = 0;
    virtual Reward UpdateOfflineEarnings(int duration);
    virtual bool CanShowRandomRewardOpportunity() const {
        return CanShowRewardOpportunity(RewardType::Random);
    }

    // Clears the store when it is from a version whose data cannot be read. Values that this start has
    // already written are kept.
    void WipePreferences();

    std::string GameManagerKey() const override { return "IdleGameManager"; }
    float MaximumAdvertWaitTime() const override { return 1.0f; }
    bool AllowRequestAdvert(AdType type) const override;
    std::string DebugInfoText() const override;
    void SetupScene(IScene& scene) override;

private:
    FIELDS(BasicTemplateGameManager)

    template <class TRow>
    const RowList<TRow>& Rows() const;  // of a class that `BalancingData` names
    int LevelOf(IdleUpgrade upgrade) const { return GetUpgradeLevel(upgrade, World(), Zone()); }
    double RateOf(IdleUpgrade upgrade) const { return GetRate(upgrade, World(), Zone()); }
    int CapacityOf(IdleUpgrade upgrade) const { return GetCapacity(upgrade, World(), Zone()); }

    void SetupData();
    void PatchPreferences();

    void RequireCurrency(const std::string& purchase, double price) const;

    int PaidOfflineSeconds() const;
    void StoreLastSeenTime();
    Reward OfflineBonus(const Reward& reward, double multiplier, const std::string& source);

    void AfterInterstitial(AdvertServedReason reason, const Action& action);
    void WatchVideo(AdvertServedReason reason, const std::string& placement,
                    const std::function<void(bool success)>& action);
    void OnVideoRewardAvailabilityChange(bool available);
    void CheckPlacement(const std::string& placement, bool available, const Event<bool>& hasChanged);
    void LoadMainMenu(const std::shared_ptr<IAssetHandle>& parentHandle);
    void LoadIap(const std::shared_ptr<IAssetHandle>& parentHandle);
    std::shared_ptr<MainMenuPanel> MainMenu() const;  // null while its panel is not loaded
    std::shared_ptr<IapPanel> HardCurrencyShop() const;
    void OnOpportunityOfferActivated(const MetaDataStorageIdleOpportunity& opportunity);
    void OnOpportunityOfferComplete(const MetaDataStorageIdleOpportunity& opportunity);
    void OnConsumablePurchased(const std::string& id);
    void StoreFirstLaunchDay();
    void InitialiseRateApp();

    Ref<MetaDataStorage> m_balancing;  // found once, since rows are read many times per frame
    Ref<MetaDataStorageIdleGlobals> m_globals;
    std::unique_ptr<UpgradeTable> m_upgrades;
    std::unique_ptr<StoredProgress> m_progress;

    int m_zone = 0;
    int m_onlineTime = 0;
    int m_lastSeenTime = 0;
    double m_opportunityShownTime = 0.0;
    int m_accumulatedProduct = 0;  // since the last report
    double m_accumulatedCurrency = 0.0;
    int m_screenCovers = 0;
    std::shared_ptr<SoundMute> m_soundEnabledMute;  // exists while the player has sound turned off
    BackRef<IdleTemplateOpportunityManager> m_opportunityManager;
    std::weak_ptr<MainMenuPanel> m_mainMenuPanel;
    std::weak_ptr<IapPanel> m_iapPanel;
};

// A reward that was granted but not yet paid. It is part of the deferred balance until it is released. A
// bonus is linked to the reward that it increases.
class IdleTemplateGameManager::DeferredCurrencyChange {
public:
    DeferredCurrencyChange(IdleTemplateGameManager& manager, double amount);
    DeferredCurrencyChange(Reward link, double amount);

    double Amount() const { return m_amount; }
    double LinkedAmount() const;  // the amount that Release will pay
    void Release();               // pays this and all linked rewards, once

private:
    BackRef<IdleTemplateGameManager> m_manager;
    int m_world;
    double m_amount;
    Reward m_link;
};

class IdleTemplateGameManager::ScreenCoveredHandle {
public:
    explicit ScreenCoveredHandle(IdleTemplateGameManager& parent);
    ~ScreenCoveredHandle() { Dispose(); }
    ScreenCoveredHandle(const ScreenCoveredHandle&) = delete;
    ScreenCoveredHandle& operator=(const ScreenCoveredHandle&) = delete;

    void Dispose();  // can be called repeatedly

private:
    BackRef<IdleTemplateGameManager> m_parent;
};

}  // namespace Template

/*
 * Builds the menu's row of tabs and fills the list below it with the buttons of the selected tab.
 * SetupTabs subscribes to the tab view; a change reported there reaches OnTabChanged, which
 * rebuilds the shared button list from scratch. Badges are counted separately for upgrade and
 * ornament tabs. A tab's position in TabList is its key throughout: for its name, its badge and
 * the selection.
 */
#include "idle/balancing/MenuRows.h"
#include "idle/menus/main/MainMenuPanel.h"

#include <algorithm>

namespace Template {

using TabType = MetaDataStorageIdleTab::TabType;

void IdleTemplateGameManager::MainMenuPanel::SetupTabs() {
    const auto& tabs = gameManager->TabList();
    // Without tabs nothing is subscribed or selected, so OnTabChanged is not reached from here.
    if (tabs.empty())
        return;
    UiDataStorageNodeTabView& view = *PanelData->menuTabView;
    view.count.SetValue(static_cast<std::int32_t>(tabs.size()));
    m_always.Add(view, view.InstanceCurrentHasChanged, [this](const std::string&) { OnTabChanged(); });
    // The panel needs at least as many entries in tabList as the game has tabs, since each is
    // fetched by position with at().
    for (std::size_t tab = 0; tab < tabs.size(); ++tab)
        PanelData->tabList.at(tab).text->text.SetValue(tabs[tab]->NameKey());
    UpdateUpgradeBadges();
    UpdateOrnamentBadges();
    // Selecting the first tab comes last, when the handler, the names and the badges are already
    // in place.
    view.current.SetValue(0);
}

void IdleTemplateGameManager::MainMenuPanel::OnTabChanged() {
    const int index = PanelData->menuTabView->FirstInstanceCurrent();
    // A widget that has just registered with the view stands at -1 until its first value is
    // stored; there is no tab to show then.
    if (index < 0)
        return;
    const MetaDataStorageIdleTab& tab = *gameManager->TabList().at(static_cast<std::size_t>(index));
    PanelData->menuTabSelector->SetCurrentState(tab.type);
    // The list is emptied even if the new tab may not be shown; otherwise the previous tab's
    // buttons would remain in it.
    ClearTabButtons(*PanelData->menuTabList);
    const bool show = gameManager->CanShowTab(tab);
    PanelData->menuTabView->minimised.SetValue(!show);
    if (show && tab.type == TabType::Upgrade)
        PopulateUpgrade(tab);
    if (show && tab.type == TabType::Ornament)
        PopulateOrnament(tab);
    // The manager is told about hidden tabs too, and only after the buttons have been built.
    gameManager->TabHasChanged(tab);
}

void IdleTemplateGameManager::MainMenuPanel::PopulateUpgrade(const MetaDataStorageIdleTab& tab) {
    for (const MetaDataStorageIdleTab::Item& item : tab.itemList)
        SetupIdleUpgradeButton(*PanelData->menuTabList, item.upgrade);
}

// In the order of the table of ornaments.
void IdleTemplateGameManager::MainMenuPanel::PopulateOrnament(const MetaDataStorageIdleTab& tab) {
    for (const OrnamentTuple& ornament : gameManager->OrnamentList()) {
        if (tab.Lists(ornament.id))
            SetupOrnamentButton(*PanelData->menuTabList, ornament, true);
    }
}

void IdleTemplateGameManager::MainMenuPanel::UpdateUpgradeBadges() {
    const auto& tabs = gameManager->TabList();
    for (std::size_t tab = 0; tab < tabs.size(); ++tab) {
        // Other tabs are skipped rather than filtered out beforehand, so that the index stays the
        // position in the full list. With the types Upgrade, Ornament, Upgrade this writes badges
        // 0 and 2 and leaves 1 to UpdateOrnamentBadges.
        if (tabs[tab]->type != TabType::Upgrade)
            continue;
        const auto count = std::ranges::count_if(tabs[tab]->itemList, [&](const auto& item) {
            return gameManager->CanUpgrade(item.upgrade, ActiveWorld(), ActiveZone());
        });
        // A count of 0 is written as well, which clears a badge left from an earlier update.
        PanelData->menuTabView->SetBadgeCount(static_cast<int>(tab), static_cast<int>(count));
    }
}

// An ornament may be missing in some worlds.
void IdleTemplateGameManager::MainMenuPanel::UpdateOrnamentBadges() {
    const auto& tabs = gameManager->TabList();
    for (std::size_t tab = 0; tab < tabs.size(); ++tab) {
        if (tabs[tab]->type != TabType::Ornament)
            continue;
        const auto count = std::ranges::count_if(gameManager->OrnamentList(), [&](const auto& ornament) {
            // The table has rows for several worlds, so the world is compared first and the
            // manager is asked only about rows of the active one. If three rows match the world,
            // two of them are listed and unlocked, and one of those can be upgraded, the badge is
            // 1.
            return ornament.world == ActiveWorld() && tabs[tab]->Lists(ornament.id) &&
                   gameManager->GetOrnamentUnlocked(ornament.id, ornament.world) &&
                   gameManager->CanUpgradeOrnament(ornament.id, ornament.world);
        });
        PanelData->menuTabView->SetBadgeCount(static_cast<int>(tab), static_cast<int>(count));
    }
}

}  // namespace Template

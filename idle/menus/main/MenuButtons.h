#pragma once

#include "idle/menus/main/MainMenuPanel.h"

#include <string>

namespace Template {

// A row of a menu that can be bought or selected. It has its own copy of the template's nodes, and is updated
// when the economy changes.
class IdleTemplateGameManager::MainMenuPanel::Button {
public:
    Button(MainMenuPanel& panel, UiDataStorageNodeList& list, const UiDataStorageNodeCell& cell);

    const UiDataStorageNodeList* List() const { return m_list.Get(); }
    UiDataStorageNodeButton& UiButton() const { return *m_uiButton; }
    void SetTitle(const std::string& key) { m_title->text.SetValue(key); }
    void SetEnabled(bool enabled) { m_uiButton->pressEnabled.SetValue(enabled); }

protected:
    using State = IdleUnlockState;

    IdleTemplateGameManager& Game() const { return *m_panel.gameManager; }
    void SetLevelState(std::initializer_list<IdleLevelState> flags);
    void SetLevel(double shown, int baseLevel);
    void SetLevelName(const std::string& name);
    void SetPrice(bool isMaximum, double price);  // the price is ignored at the maximum level
    void SetLocked(int unlockLevel);              // starts at 0
    void SetState(State state) { m_selector->SetCurrentState(state); }

    MainMenuPanel& m_panel;
    Ref<UiDataStorageNodeList> m_list;
    Ref<UiDataStorageNodeButton> m_uiButton;
    Ref<UiDataStorageNodeText> m_title, m_subtitle, m_levelName;
    Ref<UiDataStorageNodeNumberText> m_level, m_baseLevel, m_cost, m_unlockLevel;
    Ref<UiDataStorageNodeSelectorIdleUnlock> m_selector;
    Ref<UiDataStorageNodeEnable> m_enable;
    Ref<UiDataStorageNodeSelectorIdleLevel> m_levelSelector;
};

class IdleTemplateGameManager::MainMenuPanel::IdleUpgradeButton : public Button {
public:
    IdleUpgradeButton(MainMenuPanel& panel, IdleUpgrade upgrade, UiDataStorageNodeList& list,
                      const UiDataStorageNodeCell& cell);
    void Update();

private:
    IdleUpgrade m_upgrade;
};

// Update returns whether the button that opens this menu should be highlighted.
class IdleTemplateGameManager::MainMenuPanel::OrnamentButton : public Button {
public:
    OrnamentButton(MainMenuPanel& panel, OrnamentTuple ornament, UiDataStorageNodeList& list,
                   const UiDataStorageNodeCell& cell);
    bool Update();

private:
    OrnamentTuple m_ornament;
};

class IdleTemplateGameManager::MainMenuPanel::WorldButton : public Button {
public:
    WorldButton(MainMenuPanel& panel, int world, UiDataStorageNodeList& list,
                const UiDataStorageNodeCell& cell);
    bool Update();

private:
    int m_world;
};

class IdleTemplateGameManager::MainMenuPanel::ZoneButton : public Button {
public:
    ZoneButton(MainMenuPanel& panel, int zone, UiDataStorageNodeList& list,
               const UiDataStorageNodeCell& cell);
    bool Update();

private:
    int m_zone;
};

}  // namespace Template

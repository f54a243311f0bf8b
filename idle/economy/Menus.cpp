/*
 * Collects the upgrade types behind the menu buttons, loads the main menu panel and passes menu
 * and toaster requests to it, and counts who is covering the world. Loading stores the panel
 * without owning it, so the forwarding methods go through MainMenu() and do nothing when it
 * returns null. The cover handles share one counter on the manager, and only its first rise and
 * its last fall are reported.
 */
#include "idle/balancing/MenuRows.h"
#include "idle/menus/main/MainMenuPanel.h"

namespace Template {
namespace {

// Reads one type per button row and keeps the order and any duplicates of the storage, so the
// result lines up with the rows by index.
template <class TButton>
std::vector<IdleUpgrade> TypesOf(const MetaDataStorage& data) {
    std::vector<IdleUpgrade> types;
    for (const Ref<TButton>& button : data.GetDataStorage<TButton>())
        types.push_back(button->type);
    return types;
}

}  // namespace

std::vector<IdleUpgrade> IdleTemplateGameManager::BottomButtonList() const {
    return TypesOf<MetaDataStorageIdleBottomButton>(*GetMetaDataStorage());
}

std::vector<IdleUpgrade> IdleTemplateGameManager::UpgradeButton1List() const {
    return TypesOf<MetaDataStorageIdleSideButton1>(*GetMetaDataStorage());
}

std::vector<IdleUpgrade> IdleTemplateGameManager::UpgradeButton2List() const {
    return TypesOf<MetaDataStorageIdleSideButton2>(*GetMetaDataStorage());
}

// ---- The main menu

void IdleTemplateGameManager::OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) {
    BasicTemplateGameManager::OnLoadSceneAssets(parentHandle);
    LoadMainMenu(parentHandle);
    if (SupportsHardCurrency())
        LoadIap(parentHandle);
}

void IdleTemplateGameManager::LoadMainMenu(const std::shared_ptr<IAssetHandle>& parentHandle) {
    // Runs when the panel is handed over by the UI manager. Until then MainMenu() returns null.
    const auto setup = [this](const std::shared_ptr<MainMenuPanel>& panel) {
        m_mainMenuPanel = panel;
        panel->Setup(*this);
    };
    GetUiManager()->Load<MainMenuPanel>("uiscene_idle", UiManager::Operation<MainMenuPanel>(setup),
                                        parentHandle);
}

std::shared_ptr<IdleTemplateGameManager::MainMenuPanel> IdleTemplateGameManager::MainMenu() const {
    // A panel may still exist while it has no manager. It counts as absent then, which lets
    // OpenMenu() use GetManager() without a check of its own.
    const std::shared_ptr<MainMenuPanel> panel = m_mainMenuPanel.lock();
    return panel && panel->GetManager() ? panel : nullptr;
}

IdleTemplateGameManager::MenuState IdleTemplateGameManager::CurrentMenuState() const {
    const auto menu = MainMenu();
    return menu ? menu->CurrentMenuState() : MenuState::None;
}

// Returns false when there is no menu or its input is blocked; otherwise the panel decides.
bool IdleTemplateGameManager::OpenMenu(MenuState menuState) {
    const auto menu = MainMenu();
    return menu && !menu->GetManager()->InputBlocked() && menu->OpenMenu(menuState);
}

void IdleTemplateGameManager::CloseGenericMenu() {
    if (const auto menu = MainMenu())
        menu->CloseGeneric();
}

void IdleTemplateGameManager::ShowToasterNextCar(const Ref<Texture>& iconTexture, float fill, bool warning,
                                                 int badges) {
    if (const auto menu = MainMenu())
        menu->ShowToasterNextCar(iconTexture, fill, warning, badges);
}

void IdleTemplateGameManager::ShowToasterOrder(const Ref<Texture>& iconTexture, const Colour& bgColor,
                                               int qty, int badges) {
    if (const auto menu = MainMenu())
        menu->ShowToasterOrder(iconTexture, bgColor, qty, badges);
}

void IdleTemplateGameManager::HideToasterNextCar() {
    if (const auto menu = MainMenu())
        menu->HideToasterNextCar();
}

void IdleTemplateGameManager::HideToasterOrder() {
    if (const auto menu = MainMenu())
        menu->HideToasterOrder();
}

void IdleTemplateGameManager::HideToaster() {
    if (const auto menu = MainMenu())
        menu->HideToaster();
}

// ---- Hiding the world

std::shared_ptr<IdleTemplateGameManager::ScreenCoveredHandle> IdleTemplateGameManager::SetScreenCovered() {
    return std::make_shared<ScreenCoveredHandle>(*this);
}

// Handles may overlap. With two of them the count goes 0, 1, 2 and only the first step reports
// true; disposing both goes 2, 1, 0 and only the last step reports false.
IdleTemplateGameManager::ScreenCoveredHandle::ScreenCoveredHandle(IdleTemplateGameManager& parent)
    : m_parent(parent) {
    if (parent.m_screenCovers++ == 0)
        parent.UiHasCoveredScreen(true);
}

void IdleTemplateGameManager::ScreenCoveredHandle::Dispose() {
    // Clearing the reference first makes a second Dispose() do nothing, so one handle can't lower
    // the count twice.
    const BackRef<IdleTemplateGameManager> parent = std::exchange(m_parent, nullptr);
    if (parent && --parent->m_screenCovers == 0)
        parent->UiHasCoveredScreen(false);
}

}  // namespace Template

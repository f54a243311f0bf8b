#include "idle/balancing/MenuRows.h"
#include "idle/economy/IdleTemplateGameManager.h"

namespace Template {
namespace {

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

// ---- The main menu. There is none yet.

IdleTemplateGameManager::MenuState IdleTemplateGameManager::CurrentMenuState() const {
    return MenuState::None;
}

bool IdleTemplateGameManager::OpenMenu(MenuState) {
    return false;
}

void IdleTemplateGameManager::CloseGenericMenu() {}

void IdleTemplateGameManager::ShowToasterNextCar(const Ref<Texture>&, float, bool, int) {}

void IdleTemplateGameManager::ShowToasterOrder(const Ref<Texture>&, const Colour&, int, int) {}

void IdleTemplateGameManager::HideToasterNextCar() {}

void IdleTemplateGameManager::HideToasterOrder() {}

void IdleTemplateGameManager::HideToaster() {}

// ---- What hides the world

std::shared_ptr<IdleTemplateGameManager::ScreenCoveredHandle> IdleTemplateGameManager::SetScreenCovered() {
    return std::make_shared<ScreenCoveredHandle>(*this);
}

IdleTemplateGameManager::ScreenCoveredHandle::ScreenCoveredHandle(IdleTemplateGameManager& parent)
    : m_parent(parent) {
    if (parent.m_screenCovers++ == 0)
        parent.UiHasCoveredScreen(true);
}

void IdleTemplateGameManager::ScreenCoveredHandle::Dispose() {
    const BackRef<IdleTemplateGameManager> parent = std::exchange(m_parent, nullptr);
    if (parent && --parent->m_screenCovers == 0)
        parent->UiHasCoveredScreen(false);
}

}  // namespace Template

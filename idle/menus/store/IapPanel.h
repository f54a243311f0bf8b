#pragma once

#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/menus/main/Bindings.h"
#include "idle/menus/main/EarnEffects.h"
#include "idle/menus/store/UiDataPanelIdleIap.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Template {

// Sells packs of hard currency for real money, and reports failed purchases. The store and a dialog can be
// open at the same time. Its scene is "uiscene_iap", which games without packs do not load.
class IdleTemplateGameManager::IapPanel : public UiManager::Panel {
public:
    using Action = std::function<void()>;

    IapPanel(IScene& scene, UiDataStorage& storage, std::vector<Ref<UiDataStorage>> secondaryDataList);

    void Setup(IdleTemplateGameManager& idleGameManager);  // called once, after loading

    bool Visible() const { return screenCoveredHandle != nullptr; }  // the store, not just a dialog
    void SetVisible(bool visible);
    void SetMode(IapPanelMode mode);
    void ClearMode();

    void ShowFailed(Action completionAction = {});
    void ShowRetry(Action retryAction, Action cancelAction = {});
    void ShowManagerFailed(Action buttonAction);
    void ShowError(const UiDataPanelIdleIap::DialogText& text, Action buttonAction);
    void TriggerEarnEffect(const Vector3& position) { m_gems.Trigger(position); }

protected:
    void OnShutdown() override;

private:
    void SetupPack(const MetaDataStorageIdleIap& row, const UiDataPanelIdleIap::Iap& cell);
    void Purchase(const std::string& id, const UiDataPanelIdleIap::Iap& cell);
    void ShowGems(const UiDataPanelIdleIap::Iap& cell);
    void OpenDialog(const UiDataPanelIdleIap::DialogText& text, Action buttonAction, Action closeAction);
    void CloseDialog();

    Ref<UiDataPanelIdleIap> PanelData;
    BackRef<IdleTemplateGameManager> gameManager;
    std::shared_ptr<ScreenCoveredHandle> screenCoveredHandle;
    EarnEffects m_gems;
    Bindings m_always, m_purchase, m_dialog;
};

}  // namespace Template

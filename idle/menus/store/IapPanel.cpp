/*
 * Runs the shop for hard currency packs and the dialogs that report on purchases. Setup fills one
 * cell per pack, and a press leads to Purchase, which blocks input, listens for the store's answer
 * and ends in flying gems or a dialog. The mode selector decides what is shown, and Store and
 * Dialog can be set together. Handlers live in three groups by lifetime: m_always until shutdown,
 * m_purchase for one purchase and m_dialog for one dialog. The store mode has to be set before
 * SetVisible(true), or the screen does not count as covered.
 */
#include "idle/menus/store/IapPanel.h"

#include "idle/balancing/ProgressionRows.h"
#include "idle/monetisation/TemplateIapManager.h"

namespace Template {

void UiDataPanelIdleIap::DialogText::Apply(const UiDataPanelIdleIap& panel) const {
    panel.dialogTitle->text.SetValue(title);
    panel.dialogBody->text.SetValue(body);
    panel.dialogButtonText->text.SetValue(button);
}

IdleTemplateGameManager::IapPanel::IapPanel(IScene& scene, UiDataStorage& storage,
                                            std::vector<Ref<UiDataStorage>> secondaryDataList)
    : Panel(scene, storage, std::move(secondaryDataList)), PanelData(GetPanelData<UiDataPanelIdleIap>()) {}

void IdleTemplateGameManager::IapPanel::Setup(IdleTemplateGameManager& idleGameManager) {
    gameManager = idleGameManager;
    SetVisible(false);
    const auto& packs = gameManager->IapList();
    // Packs and cells are matched by index, so a difference in number would leave a pack without a
    // cell or a cell without content.
    if (packs.size() != PanelData->iapList.size())
        throw InvalidOperation("Incorrect number of IAPs");
    m_gems.Setup(*this, PanelData->earnList, PanelData->currencyBounce);
    // Each press handler keeps a reference to its cell, so iapList must not be resized after this.
    for (std::size_t pack = 0; pack < packs.size(); ++pack)
        SetupPack(*packs[pack], PanelData->iapList[pack]);
    // Set once by hand, since the handler below only reacts to later changes.
    PanelData->hardCurrencyText->SetNumber(gameManager->HardCurrency());
    PanelData->modeSelector->ClearState();
    m_always.Add(*gameManager, gameManager->HardCurrencyHasChanged,
                 [this](double, double current) { PanelData->hardCurrencyText->SetNumber(current); });
    m_always.Add(*PanelData->closeButton, PanelData->closeButton->pressedAction,
                 [this] { SetVisible(false); });
}

void IdleTemplateGameManager::IapPanel::OnShutdown() {
    m_always.Clear();
    m_purchase.Clear();
    m_dialog.Clear();
    m_gems.Stop();
    screenCoveredHandle = nullptr;
    Panel::OnShutdown();
}

// The canvas follows the flag in every mode, but the handle is taken and released only in store
// mode. The handle doubles as the record of being open, so repeating a call changes nothing.
void IdleTemplateGameManager::IapPanel::SetVisible(bool visible) {
    PanelData->rootCanvas->disabled.SetValue(!visible);
    if (!PanelData->modeSelector->HasState(IapPanelMode::Store))
        return;
    if (!visible && screenCoveredHandle) {
        screenCoveredHandle = nullptr;
        ClearMode();
    } else if (visible && !screenCoveredHandle) {
        screenCoveredHandle = gameManager->SetScreenCovered();
    }
}

// Replaces all modes, whereas SetState alone adds one to those already set.
void IdleTemplateGameManager::IapPanel::SetMode(IapPanelMode mode) {
    PanelData->modeSelector->ClearState();
    PanelData->modeSelector->SetState(mode);
}

void IdleTemplateGameManager::IapPanel::ClearMode() {
    m_dialog.Clear();
    PanelData->modeSelector->ClearState();
}

// ---- Packs

void IdleTemplateGameManager::IapPanel::SetupPack(const MetaDataStorageIdleIap& row,
                                                  const UiDataPanelIdleIap::Iap& cell) {
    cell.bannerEnable->enabledSelf.SetValue(!row.banner.empty());
    cell.bannerText->text.SetValue(row.banner);
    cell.bannerBackground->colour.SetValue(row.bannerColour1);
    cell.bannerForeground->colour.SetValue(row.bannerColour2);
    cell.priceText->text.SetValue(gameManager->GetIapManager()->GetLocalisedPrice(row.id));
    cell.valueText->SetNumber(row.value);
    // Do not copy the cell into the closure: it owns the button that owns the closure, so neither would be
    // freed.
    m_always.Add(*cell.button, cell.button->pressedAction,
                 [this, id = row.id, &cell] { Purchase(id, cell); });
}

// Blocks input until the store responds in a later frame.
void IdleTemplateGameManager::IapPanel::Purchase(const std::string& id, const UiDataPanelIdleIap::Iap& cell) {
    // A shared slot for the blocker: the closures below all hold the slot, so any of them can
    // release or replace the blocker for the others.
    const auto busy = std::make_shared<std::shared_ptr<BusyBlocker>>();
    // Failure is assumed until a purchase is reported, so finishing without such a report opens
    // the failure dialog.
    const auto failed = std::make_shared<bool>(true);
    const auto finished = [this, busy, failed] {
        m_purchase.Clear();
        busy->reset();
        if (*failed)
            ShowFailed();
    };
    // The blocker has to go while the dialog waits for a press, and a new one is taken before the
    // retry starts.
    const auto retryAvailable = [this, busy](Action retry) {
        busy->reset();
        const auto again = [this, busy, retry] {
            *busy = gameManager->SetBusy();
            retry();
        };
        ShowRetry(again, [this] { ShowFailed(); });
    };
    TemplateIapManager& store = *gameManager->GetIapManager();
    // On false no blocker or listener is set up. Both come after the request, which relies on the
    // late response: an immediate one would find the slot empty, and the blocker set afterwards
    // would stay.
    if (!store.PurchaseConsumable(id, finished, retryAvailable))
        return;
    m_purchase.Clear();
    m_purchase.Add(store, store.OnConsumablePurchased, [this, id, cell, failed](const std::string& bought) {
        m_purchase.Clear();
        *failed = bought != id;
        ShowGems(cell);
    });
    *busy = gameManager->SetBusy();
}

void IdleTemplateGameManager::IapPanel::ShowGems(const UiDataPanelIdleIap::Iap& cell) {
    constexpr int Gems = 8;
    constexpr float Interval = 0.2f;
    cell.gemParticles->Trigger();
    // The delays run from 0.2 for the first gem to 1.6 for the eighth.
    for (int gem = 1; gem <= Gems; ++gem) {
        // The position is read when the gem starts, so it is right even if the cell has moved
        // since.
        DelayedAction(static_cast<float>(gem) * Interval, [this, place = cell.gemTransform] {
            TriggerEarnEffect(place->FirstInstancePosition());
        });
    }
}

// ---- Dialogs

// Closes the dialog before calling its action, since that may open another one.
void IdleTemplateGameManager::IapPanel::OpenDialog(const UiDataPanelIdleIap::DialogText& text,
                                                   Action buttonAction, Action closeAction) {
    // Without this the buttons would also run the actions of the previous dialog.
    m_dialog.Clear();
    text.Apply(*PanelData);
    // Added to the current modes, so an open store stays open beneath the dialog.
    PanelData->modeSelector->SetState(IapPanelMode::Dialog);
    const auto closes = [this](UiDataStorageNodeButton& button, Action action) {
        m_dialog.Add(button, button.pressedAction, [this, action] {
            CloseDialog();
            if (action)
                action();
        });
    };
    closes(*PanelData->dialogButton, std::move(buttonAction));
    closes(*PanelData->dialogCloseButton, std::move(closeAction));
}

void IdleTemplateGameManager::IapPanel::CloseDialog() {
    m_dialog.Clear();
    PanelData->modeSelector->UnsetState(IapPanelMode::Dialog);
    // With the store still open the state is not empty and the panel stays visible.
    if (PanelData->modeSelector->StateEmpty())
        SetVisible(false);
}

void IdleTemplateGameManager::IapPanel::ShowFailed(Action completionAction) {
    // Both buttons get the same action, so closing the dialog continues just as confirming does.
    OpenDialog(PanelData->failedText, completionAction, completionAction);
}

void IdleTemplateGameManager::IapPanel::ShowRetry(Action retryAction, Action cancelAction) {
    OpenDialog(PanelData->retryText, std::move(retryAction), std::move(cancelAction));
}

void IdleTemplateGameManager::IapPanel::ShowManagerFailed(Action buttonAction) {
    ShowError(PanelData->managerFailedText, std::move(buttonAction));
}

void IdleTemplateGameManager::IapPanel::ShowError(const UiDataPanelIdleIap::DialogText& text,
                                                  Action buttonAction) {
    // With Dialog as the only mode, SetVisible enables the canvas without taking a handle, and
    // CloseDialog later finds no mode left and hides the panel.
    SetMode(IapPanelMode::Dialog);
    SetVisible(true);
    OpenDialog(text, std::move(buttonAction), {});
}

}  // namespace Template

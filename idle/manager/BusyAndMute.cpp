/*
 * Keeps the game busy or silent for as long as at least one handle exists. SetBusy and MuteSound
 * add a handle to a set, and its Dispose detaches it and calls Release, which erases it and undoes
 * the effect after the last one. The volume is remembered apart from the listener's, so it can
 * change during a mute. ShowBusy copies the current state to the panel whenever that state changes
 * or the panel loads.
 */
#include "engine/sound/AudioListener.h"
#include "idle/manager/BasicTemplateGameManager.h"
#include "idle/manager/BusyPanel.h"
#include "idle/manager/OverlayPanel.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "idle/start/BaseTemplateInitialiser.h"
#include "ui/model/panels/UiManager.h"

namespace Template {
namespace {

constexpr const char* BusyPanelName = "uiscene_busy";
constexpr const char* OverlayPanelName = "uiscene_overlay";

}  // namespace

// ---- Busy

std::shared_ptr<BasicTemplateGameManager::BusyBlocker> BasicTemplateGameManager::SetBusy(
    bool solid, const std::string& message) {
    // Once solid, the panel stays so: SetBusy(true) followed by SetBusy(false) leaves it solid
    // until the set is empty.
    m_busySolid = m_busySolid || solid;
    if (!message.empty())
        m_busyMessage = message;
    const auto blocker = std::make_shared<BusyBlocker>(*this, GetUiManager()->BlockInput());
    // The set holds plain pointers and does not own the handles. The caller has to keep the
    // result, since dropping it ends the busy state at once.
    m_busyBlockerSet.insert(blocker.get());
    ShowBusy();
    ButtonRepeatMustAbort();
    return blocker;
}

// The panel may load after the game has become busy, and close while it still is.
void BasicTemplateGameManager::ShowBusy() {
    // A handle can end when there is no initialiser any more, and GetUiManager would then raise an
    // error.
    UiManager* const ui = TemplateInitialiser() ? GetUiManager() : nullptr;
    const auto panel = ui ? std::dynamic_pointer_cast<BusyPanel>(ui->FindPanel(BusyPanelName)) : nullptr;
    if (!panel)
        return;
    panel->SetVisible(Busy());
    panel->SetSolid(m_busySolid);
    panel->SetMessage(m_busyMessage);
}

void BasicTemplateGameManager::Release(BusyBlocker& blocker) {
    // Erased first, so that Busy() counts only the other handles.
    m_busyBlockerSet.erase(&blocker);
    if (Busy())
        return;
    m_busySolid = false;
    m_busyMessage.clear();
    ShowBusy();
}

BasicTemplateGameManager::BusyBlocker::BusyBlocker(BasicTemplateGameManager& manager,
                                                   std::shared_ptr<InputBlocker> inputBlocker)
    : m_manager(manager), m_inputBlocker(std::move(inputBlocker)) {}

void BasicTemplateGameManager::BusyBlocker::Dispose() {
    // Clearing the reference before the call makes a second Dispose, such as the one from the
    // destructor, harmless to the set.
    const auto manager = std::exchange(m_manager, nullptr);
    if (manager)
        manager->Release(*this);
    m_inputBlocker = nullptr;
}

// ---- Mute

std::shared_ptr<BasicTemplateGameManager::SoundMute> BasicTemplateGameManager::MuteSound() {
    const auto mute = std::make_shared<SoundMute>(*this);
    m_soundMuteSet.insert(mute.get());
    // Set directly, because SetSoundVolume would overwrite the remembered level.
    AudioListener::Instance().volume = 0.0f;
    return mute;
}

void BasicTemplateGameManager::Release(SoundMute& mute) {
    m_soundMuteSet.erase(&mute);
    // With volume 0.8 and two mutes, the first release leaves the listener at 0 and the second
    // returns it to 0.8.
    SetSoundVolume(m_soundVolume);
}

void BasicTemplateGameManager::SetSoundVolume(float volume) {
    m_soundVolume = volume;
    if (!SoundMuted())
        AudioListener::Instance().volume = volume;
}

void BasicTemplateGameManager::SoundMute::Dispose() {
    const auto manager = std::exchange(m_manager, nullptr);
    if (manager)
        manager->Release(*this);
}

// ---- The panels

void BasicTemplateGameManager::OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) {
    BaseTemplateGameManager::OnLoadSceneAssets(parentHandle);
    UiManager& ui = *GetUiManager();
    // The game may already be busy when the panel arrives, so the state is applied then. ShowBusy
    // finds the panel by its name, which is why the parameter is unused.
    const auto showBusy = [this](std::shared_ptr<BusyPanel>) { ShowBusy(); };
    const auto showBanner = [this](std::shared_ptr<OverlayPanel> panel) {
        panel->Setup(*this, m_debugAdverts != nullptr);
    };
    ui.Load<BusyPanel>(BusyPanelName, UiManager::Operation<BusyPanel>(showBusy), parentHandle);
    ui.Load<OverlayPanel>(OverlayPanelName, UiManager::Operation<OverlayPanel>(showBanner), parentHandle);
}

void BasicTemplateGameManager::ResetBannerBackgroundColour() {
    // Does nothing while the overlay is not loaded.
    if (const auto panel =
            std::dynamic_pointer_cast<OverlayPanel>(GetUiManager()->FindPanel(OverlayPanelName)))
        panel->ResetBannerBackgroundColour();
}

}  // namespace Template

#include "core/audio/AudioListener.h"
#include "idle/manager/BasicTemplateGameManager.h"
#include "ui/model/panels/UiManager.h"

namespace Template {

// ---- Busy

std::shared_ptr<BasicTemplateGameManager::BusyBlocker> BasicTemplateGameManager::SetBusy(
    bool solid, const std::string& message) {
    m_busySolid = m_busySolid || solid;
    if (!message.empty())
        m_busyMessage = message;
    UiManager* const ui = GetUiManager();
    const auto blocker = std::make_shared<BusyBlocker>(*this, ui ? ui->BlockInput() : nullptr);
    m_busyBlockerSet.insert(blocker.get());
    ButtonRepeatMustAbort();
    return blocker;
}

void BasicTemplateGameManager::Release(BusyBlocker& blocker) {
    m_busyBlockerSet.erase(&blocker);
    if (Busy())
        return;
    m_busySolid = false;
    m_busyMessage.clear();
}

BasicTemplateGameManager::BusyBlocker::BusyBlocker(BasicTemplateGameManager& manager,
                                                   std::shared_ptr<InputBlocker> inputBlocker)
    : m_manager(manager), m_inputBlocker(std::move(inputBlocker)) {}

void BasicTemplateGameManager::BusyBlocker::Dispose() {
    const auto manager = std::exchange(m_manager, nullptr);
    if (manager)
        manager->Release(*this);
    m_inputBlocker = nullptr;
}

// ---- Mute

std::shared_ptr<BasicTemplateGameManager::SoundMute> BasicTemplateGameManager::MuteSound() {
    const auto mute = std::make_shared<SoundMute>(*this);
    m_soundMuteSet.insert(mute.get());
    AudioListener::Instance().volume = 0.0f;
    return mute;
}

void BasicTemplateGameManager::Release(SoundMute& mute) {
    m_soundMuteSet.erase(&mute);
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

}  // namespace Template

/*
 * Shows a cross-promotion video in an expanding tile of the main menu. A promotion goes from
 * Loading to Expanding when the player reports the clip ready, and to Shown when the tile has
 * fully opened. The video player's assigned source marks the tile as taken, and ForgetPromotion
 * releases it. Subscriptions for one video live in m_video and are cleared between videos, while
 * those to the manager stay in m_always.
 */
#include "data/files/CacheUrl.h"
#include "engine/running/Runtime.h"
#include "engine/system/Links.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "idle/promotion/IdleTemplateCorvaneIoManager.h"

namespace Template {

void IdleTemplateGameManager::MainMenuPanel::FollowPromotions() {
    CorvaneIoManager* const io = gameManager->GetIoManager();
    // Without this manager there are no promotions, and the tile is never asked to open from here.
    if (!io)
        return;
    m_always.Add(*io, io->CrossPromotionIsAvailable, [this](const CorvaneIoManager::Video& video) {
        ShowCrossPromotion(video.File(), video.LinkUrl, video.ImpressionAction, video.ClickedAction);
    });
    m_always.Add(*io, io->CrossPromotionHasFinished,
                 [this](const CorvaneIoManager::Video*) { HideCrossPromotion(); });
}

void IdleTemplateGameManager::MainMenuPanel::ShowCrossPromotion(const CacheUrl& cacheUrl,
                                                                const std::string& url,
                                                                Action impressionAction, Action clickAction) {
    // A pointer to the argument is enough, because the source is handed to the player before the
    // call returns and the later callbacks do not use it.
    ShowCrossPromotion(nullptr, &cacheUrl, url, std::move(impressionAction), std::move(clickAction));
}

void IdleTemplateGameManager::MainMenuPanel::ShowCrossPromotion(const std::string& clip,
                                                                const std::string& url,
                                                                Action impressionAction, Action clickAction) {
    ShowCrossPromotion(&clip, nullptr, url, std::move(impressionAction), std::move(clickAction));
}

// Expands the tile when its video is ready, and reports an impression once it is fully visible. Further
// videos are ignored until it has closed.
void IdleTemplateGameManager::MainMenuPanel::ShowCrossPromotion(const std::string* clip,
                                                                const CacheUrl* cacheUrl,
                                                                const std::string& url,
                                                                Action impressionAction, Action clickAction) {
    // An empty source counts as none. This is checked before the busy test, so a bad call throws
    // even while another video is showing.
    if ((!clip || clip->empty()) && (!cacheUrl || cacheUrl->Empty()))
        throw ArgumentError("Clip or clipUrl must be provided");
    UiDataStorageNodeVideoPlayer& player = *PanelData->crossPromotionVideoPlayer;
    if (player.url.Assigned() || player.cacheUrl.Assigned())
        return;
    // The clip wins if both sources are given.
    if (clip && !clip->empty()) {
        player.url.SetValue(*clip);
    } else {
        player.cacheUrl.SetValue(*cacheUrl);
    }
    m_promotion = Promotion::Loading;
    // Kept in a member because OnElementResized needs it later. The click action travels inside
    // the press handler instead.
    m_impressionAction = std::move(impressionAction);
    const auto OnPressed = [url, clickAction] {
        Current().GetLinks().Open(url);
        if (clickAction)
            clickAction();
    };
    const auto OnReady = [this, OnPressed] {
        // A ready event counts once per video; a repeated one would otherwise subscribe to the
        // tile and button again.
        if (m_promotion != Promotion::Loading)
            return;
        m_promotion = Promotion::Expanding;
        UiDataStorageNodeResizableLayoutElement& tile = *PanelData->crossPromotionLayoutElement;
        // Subscribed before the tile expands, so that the resize event that reports the impression
        // cannot be missed.
        m_video.Add(tile, tile.ElementHasResized, [this](bool expanded) { OnElementResized(expanded); });
        OnPress(m_video, *PanelData->crossPromotionButton, OnPressed);
        tile.expanded.SetValue(true);
    };
    // Must come before the Add below, or it would drop the new subscription along with the old
    // ones.
    m_video.Clear();
    m_video.Add(player, player.VideoClipIsReady, OnReady);
}

void IdleTemplateGameManager::MainMenuPanel::OnElementResized(bool expanded) {
    if (!expanded) {
        ForgetPromotion();
        m_video.Clear();
    } else if (m_promotion == Promotion::Expanding) {
        // The state changes before the action runs, so a further resize event does not report a
        // second impression.
        m_promotion = Promotion::Shown;
        if (m_impressionAction)
            m_impressionAction();
    }
}

void IdleTemplateGameManager::MainMenuPanel::HideCrossPromotion() {
    // A loading video has not opened the tile, so no resize event will clean up after it. In the
    // Expanding state the subscriptions stay, because closing the tile clears them.
    if (m_promotion == Promotion::Loading)
        m_video.Clear();
    // Forgetting an expanding video sets its state to None, so no impression is reported if the
    // tile still finishes opening. A shown video keeps its source until the tile has closed.
    if (m_promotion == Promotion::Loading || m_promotion == Promotion::Expanding)
        ForgetPromotion();
    PanelData->crossPromotionLayoutElement->expanded.SetValue(false);
}

void IdleTemplateGameManager::MainMenuPanel::ForgetPromotion() {
    m_promotion = Promotion::None;
    // Both sources are unset, since either one alone would make ShowCrossPromotion ignore the next
    // video.
    PanelData->crossPromotionVideoPlayer->url.Unset();
    PanelData->crossPromotionVideoPlayer->cacheUrl.Unset();
}

}  // namespace Template

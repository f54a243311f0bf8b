#pragma once

#include "menus/panels/MenuNodes.h"
#include "ui/widgets/UiPopulator.h"

#include <optional>

namespace Engine {
class ClipPlayer;
}

namespace Template {

// Plays the bounce that its node chooses, at the pace of the screens: a faster yard does not hurry them.
class UiBouncePopulator : public UiPopulatorOf<UiDataStorageNodeBounce> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeBounce>)
    void Play(BounceAnimation animation);
    void Stop();

    Ref<ClipPlayer> animationBehaviour;
    std::optional<BounceAnimation> currentAnimation;
    bool startedPlaying = false;
    bool wasPlaying = false;
};

}  // namespace Template

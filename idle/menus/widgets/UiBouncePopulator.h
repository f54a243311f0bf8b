#pragma once

#include "idle/menus/panels/MenuNodes.h"
#include "ui/widgets/UiPopulator.h"

#include <optional>

namespace Engine {
class ClipPlayer;
}

namespace Template {

// Plays the bounce animation selected by its node, in unscaled time, so that a faster yard does not speed it
// up.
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

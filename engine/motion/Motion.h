#pragma once

#include "engine/running/Members.h"

#include <memory>

namespace Engine {

class Animator;
class CameraBrain;
class ClipPlayer;
class Paths;
class Runtime;
class Tweens;
class VirtualCamera;

// Updates everything that moves: agents, animators, clips, tweens and the camera rig, in this order.
class Motion {
public:
    explicit Motion(Runtime& runtime);
    ~Motion();

    void Advance();

    Paths& GetPaths() { return *m_paths; }
    Members<Animator>& Animators() { return m_animators; }
    Members<ClipPlayer>& ClipPlayers() { return m_clipPlayers; }
    Tweens& GetTweens() { return *m_tweens; }
    Members<CameraBrain>& CameraBrains() { return m_cameraBrains; }
    // In the order in which they were turned on.
    std::vector<VirtualCamera*>& VirtualCameras() { return m_virtualCameras; }

private:
    Runtime& m_runtime;
    std::unique_ptr<Paths> m_paths;
    Members<Animator> m_animators;
    Members<ClipPlayer> m_clipPlayers;
    std::unique_ptr<Tweens> m_tweens;
    Members<CameraBrain> m_cameraBrains;
    std::vector<VirtualCamera*> m_virtualCameras;
};

}  // namespace Engine

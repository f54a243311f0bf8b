#pragma once

#include "engine/objects/Component.h"

namespace Engine {

class Motion;
class VirtualCamera;

// Stands beside the real camera and puts it where the live virtual camera is, with its lens. It follows in
// unscaled time, so that a faster yard does not make a faster camera.
class CameraBrain : public Component {
public:
    VirtualCamera* Live() const;  // null: the camera stays where it is

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Motion;
    FIELDS(Component)

    void Film(float seconds);

    BackRef<VirtualCamera> m_last;  // that was live in the last frame
};

}  // namespace Engine

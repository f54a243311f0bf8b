#pragma once

#include "engine/objects/Component.h"

namespace Engine {

class Motion;
class VirtualCamera;

// Belongs on the object of the real camera. Moves it to the live virtual camera and applies its lens. It runs
// in unscaled time, so that a faster yard does not make a faster camera.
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

    BackRef<VirtualCamera> m_last;  // the live one of the last frame
};

}  // namespace Engine

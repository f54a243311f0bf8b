#pragma once

#include "core/EngineBehaviour.h"
#include "yard/orders/OrderData.h"

#include <vector>

namespace Engine {
class Renderer;
}

namespace Game {

class Tweener;

// An order's note on the board.
class DiegeticNotice : public EngineBehaviour {
public:
    int slot = -1;  // its position on the board
    Ref<OrderData> orderData;

    void PlayTweens();
    void SetNoteIconColor(const Colour& color);

private:
    FIELDS(EngineBehaviour, m_NoteIcon, m_Tweeners)

    Ref<Renderer> m_NoteIcon;
    std::vector<Ref<Tweener>> m_Tweeners;
};

}  // namespace Game

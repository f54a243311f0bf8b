/*
 * Plays a note's animations and colours its icon; empty tweener entries and a missing icon are
 * skipped.
 */
#include "yard/orders/DiegeticNotice.h"

#include "engine/drawing/Renderer.h"
#include "yard/tweens/Tweener.h"

namespace Game {

void DiegeticNotice::PlayTweens() {
    for (const Ref<Tweener>& tweener : m_Tweeners) {
        if (tweener)
            tweener->Play();
    }
}

void DiegeticNotice::SetNoteIconColor(const Colour& color) {
    if (m_NoteIcon)
        m_NoteIcon->SetColour(color);
}

}  // namespace Game

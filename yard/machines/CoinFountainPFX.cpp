/*
 * Shows an amount in the label, if there is one, using the configured format.
 */
#include "yard/machines/CoinFountainPFX.h"

#include "engine/canvas/Label.h"

#include <fmt/format.h>

namespace Game {

void CoinFountainPFX::SetValue(double amount) {
    if (m_RichTextLabel)
        m_RichTextLabel->SetText(fmt::format(fmt::runtime(m_Format), amount));
}

}  // namespace Game

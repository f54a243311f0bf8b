#pragma once

#include "core/EngineBehaviour.h"

#include <string>

namespace Engine {
class Label;
}

namespace Game {

// The coins and the amount that appear when money is earned.
class CoinFountainPFX : public EngineBehaviour {
public:
    void SetValue(double amount);

private:
    FIELDS(EngineBehaviour, m_RichTextLabel, m_Format)

    Ref<Label> m_RichTextLabel;
    std::string m_Format = "+${0}";
};

}  // namespace Game

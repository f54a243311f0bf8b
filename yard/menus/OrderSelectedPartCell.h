#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Template {
class PartData;
}

namespace Game {

class DataManager;

// A required item, with the required and the stored quantity.
class OrderSelectedPartCell : public EngineBehaviour {
public:
    void Show(const DataManager& yard, const PartData& part, int need);

private:
    FIELDS(EngineBehaviour, infoText, partIcon)
    NEEDS(infoText, partIcon)

    Ref<Label> infoText;
    Ref<Image> partIcon;
};

}  // namespace Game

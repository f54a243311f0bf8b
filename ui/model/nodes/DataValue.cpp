/*
 * Connects localised slots to their converter and holds the single instantiation of each common
 * slot type.
 */
#include "ui/model/nodes/DataValue.h"

#include "engine/drawing/Material.h"
#include "engine/drawing/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Font.h"
#include "ui/model/texts/FontStyle.h"

namespace Corvane {

void LocalisationValue::Initialise(ILocalisationConverter* localisationConverter) {
    converter = localisationConverter;
    // Covers the authored and the assigned text; a text from a referenced node is not touched
    // here.
    for (std::optional<LocalisationString>* text : {&constantValue, &currentValue}) {
        if (*text)
            (*text)->Initialise(localisationConverter);
    }
}

void LocalisationValue::Refresh() {
    for (std::optional<LocalisationString>* text : {&constantValue, &currentValue}) {
        if (*text)
            (*text)->Refresh();
    }
}

void LocalisationValue::SetValue(const LocalisationString& text) {
    // Only the key is taken over, so the text is translated by this slot's converter, whichever
    // one the argument had.
    DataValue::SetValue(LocalisationString(converter.Get(), text.Key()));
}

// Each line matches an extern declaration in the header; without its definition here, users of
// that type could fail to link.
template class DataValue<bool>;
template class DataValue<std::int32_t>;
template class DataValue<float>;
template class DataValue<std::string>;
template class DataValue<Colour>;
template class DataValue<Vector3>;
template class DataValue<Rect>;
template class DataValue<FontStyle>;
template class DataValue<LocalisationString>;
template class DataValue<Ref<Font>>;
template class DataValue<Ref<Material>>;
template class DataValue<Ref<SceneObject>>;
template class DataValue<Ref<Sprite>>;
template class DataValue<Ref<Texture>>;

}  // namespace Corvane

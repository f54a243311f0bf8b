#include "ui/model/nodes/DataValue.h"

namespace Corvane {

void LocalisationValue::Initialise(ILocalisationConverter* localisationConverter) {
    converter = localisationConverter;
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
    DataValue::SetValue(LocalisationString(converter.Get(), text.Key()));
}

}  // namespace Corvane

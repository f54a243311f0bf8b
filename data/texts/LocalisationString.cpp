/*
 * Changes the key of a text and translates it on demand, keeping the result until the next
 * Refresh.
 */
#include "data/texts/LocalisationString.h"

namespace Corvane {

void LocalisationString::SetKey(std::string key) {
    localisationKey = std::move(key);
    Refresh();
}

std::string LocalisationString::Value() const {
    // Without a converter nothing is kept, so one that is set later still takes effect at the next
    // read.
    if (!localisationValue && converter)
        localisationValue = converter->ConvertLocalisationText(localisationKey);
    return localisationValue.value_or("*" + localisationKey);
}

}  // namespace Corvane

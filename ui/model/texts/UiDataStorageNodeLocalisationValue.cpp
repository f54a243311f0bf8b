/*
 * Resolves texts and colours that follow the player's language. After loading, the colour node
 * indexes its entries by language; Assigned and Value then both look up the current language
 * through EntryOfLanguage and fall back to the general colour when no entry applies.
 */
#include "ui/model/texts/UiDataStorageNodeLocalisationValue.h"

#include "core/text/Locale.h"
#include "data/texts/ILocalisationConverter.h"
#include "engine/base/Text.h"

namespace Corvane {

void UiDataStorageNodeLocalisationValue::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNodeValue::OnInitialise(source);
    value.Initialise(LocalisationConverter());
}

void UiDataStorageNodeLocalisedColourValue::AfterLoading() {
    UiDataStorageNodeColourValue::AfterLoading();
    // If a language is listed twice, the later entry replaces the earlier one in the index.
    for (std::size_t index = 0; index < entryList.size(); ++index)
        map[LowerAscii(entryList[index].language)] = index;
}

const UiDataStorageNodeLocalisedColourValue::Entry* UiDataStorageNodeLocalisedColourValue::EntryOfLanguage()
    const {
    const ILocalisationConverter* converter = LocalisationConverter();
    // Without a converter, the language of the locale decides.
    const auto found = map.find(converter ? converter->Language() : Locale::Language());
    return found == map.end() ? nullptr : &entryList[found->second];
}

bool UiDataStorageNodeLocalisedColourValue::Assigned() const {
    if (const Entry* entry = EntryOfLanguage())
        return entry->HasReference() || entry->used;
    return reference ? reference->Assigned() : UiDataStorageNodeColourValue::Assigned();
}

const Colour& UiDataStorageNodeLocalisedColourValue::Value() const {
    const Entry* entry = EntryOfLanguage();
    // The order is the entry's reference, the entry's own colour, the general reference, then the
    // node's own colour.
    if (entry && entry->HasReference())
        return entry->reference->AssignedValue();
    if (entry && entry->used)
        return entry->value;
    return reference && reference->Assigned() ? reference->AssignedValue()
                                              : UiDataStorageNodeColourValue::Value();
}

}  // namespace Corvane

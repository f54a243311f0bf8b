/*
 * Declares a translated text and a colour with variants by language. Both are shared nodes that
 * other nodes read through Assigned and a value. The colour looks for an entry of the current
 * language on each read, so a change of language takes effect without reloading.
 */
#pragma once

#include "data/texts/LocalisationString.h"
#include "ui/model/nodes/UiDataStorageNodeValue.h"
#include "ui/model/texts/IUiDataStorageTextSubstitution.h"

#include <map>
#include <string>
#include <vector>

namespace Corvane {

// A translated text shared by many nodes.
class UiDataStorageNodeLocalisationValue : public UiDataStorageNodeValue<LocalisationString>,
                                           public IUiDataStorageTextSubstitution {
public:
    bool Assigned() const override { return UiDataStorageNodeValue::Assigned(); }
    std::string AssignedText() const override { return AssignedValue(); }
    std::string SubstitutionIdentifier() const override { return Identifier(); }
    std::string Format(const std::string& text) const override { return text; }

    void OnInitialise(UiDataStorageNode* source) override;

private:
    FIELDS(UiDataStorageNodeValue<LocalisationString>)
};

// A colour that can depend on the language.
class UiDataStorageNodeLocalisedColourValue : public UiDataStorageNodeColourValue {
public:
    struct Entry {
        std::string language;
        Colour value;
        // Marks the entry's own colour as set. An entry with neither this nor an assigned
        // reference is passed over in favour of the general colour.
        bool used = false;
        Ref<UiDataStorageNodeColourValue> reference;
        RECORD(language, value, used, reference)

        bool HasReference() const { return reference && reference->Assigned(); }
    };

    const Colour& Value() const override;
    bool Assigned() const override;

protected:
    void AfterLoading() override;

private:
    FIELDS(UiDataStorageNodeColourValue, reference, entryList)
    const Entry* EntryOfLanguage() const;  // null when there is none

    // The general colour for languages without a usable entry; it comes before the node's own
    // value.
    Ref<UiDataStorageNodeColourValue> reference;
    std::vector<Entry> entryList;
    // Positions in entryList by lower-case language. Changing the list after loading would make
    // them point to the wrong entries.
    std::map<std::string, std::size_t> map;
};

}  // namespace Corvane

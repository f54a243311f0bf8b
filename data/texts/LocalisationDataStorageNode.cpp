/*
 * Turns the translations of one text row into a map from language code to text.
 */
#include "data/texts/LocalisationDataStorageNode.h"

namespace Corvane {

LocalisationDataStorageNode::Texts LocalisationDataStorageNode::Map() const {
    Texts texts;
    for (const Localisation& one : localisationList) {
        // If a language is listed twice, emplace keeps the first entry.
        if (!one.translation.empty() || one.language == DefaultLanguage)
            texts.emplace(one.language, one.translation);
    }
    return texts;
}

}  // namespace Corvane

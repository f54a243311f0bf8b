/*
 * Loads two tables of texts at startup, works out which languages can be offered, and then answers
 * requests for the text of a key. OnInitialise has to run first: it fills the tables, the language
 * names and the supported set on which UpdateLanguage relies. UpdateLanguage may be called again
 * later and tells both tables which language code to use.
 */
#include "data/texts/TemplateDataManager.h"

#include "core/logging/DebugLogging.h"
#include "core/text/Locale.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

Ref<LocalisationDataStorage> LoadTable(const std::string& path) {
    const auto table = Current().GetResources().Load<LocalisationDataStorage>(path);
    if (!table)
        throw InvalidOperation(fmt::format("The texts {} are missing", path));
    return table;
}

}  // namespace

void TemplateDataManager::OnInitialise() {
    BaseDataManager::OnInitialise();
    DebugLogging::Log<TemplateDataManager>(fmt::format("Locale.LanguageCode: {}", Locale::LanguageCode()));
    templateLocalisationData = LoadTable("data_template_localisation");
    gameLocalisationData = LoadTable("data_game_localisation");

    for (const auto& row : templateLocalisationData->GetDataStorage<LocalisationDataStorageLanguage>()) {
        // A code that is already in the map makes emplace report false, so a repeated language
        // stops startup instead of silently keeping its first name.
        if (!m_languageNameMap.emplace(row->code, row->languageName).second)
            throw ArgumentError(fmt::format("The language {} is listed twice", row->code));
    }
    const std::set<std::string> shared = templateLocalisationData->Localisations();
    for (const std::string& code : gameLocalisationData->Localisations()) {
        // With en, fr and de in the template and en and fr in the game, de is left out. A code
        // without a row in the language sheet is left out too.
        if (shared.contains(code) && m_languageNameMap.contains(code))
            m_supportedLanguages.insert(code);
    }
    // Comes last because it reads the supported set and passes the language to both tables.
    UpdateLanguage();
}

void TemplateDataManager::UpdateLanguage() {
    const bool isSupported = m_supportedLanguages.contains(Locale::Language());
    // Language and code fall back together, so a default is not paired with a value from the
    // device.
    activeLanguage = isSupported ? Locale::Language() : std::string(Locale::DefaultLanguage);
    activeLanguageCode = isSupported ? Locale::LanguageCode() : std::string(Locale::DefaultLanguageCode);
    DebugLogging::Log<TemplateDataManager>(
        fmt::format("UpdateLanguage: LanguageCode: {}", activeLanguageCode));
    for (const auto& table : {templateLocalisationData, gameLocalisationData}) {
        if (table)
            table->SetLanguage(activeLanguageCode);
    }
}

std::string TemplateDataManager::ConvertLocalisationText(const std::string& key) const {
    if (gameLocalisationData) {
        // Getting the key itself back counts as "not found", so a game text that equals its key
        // also falls through to the template.
        if (const std::string text = gameLocalisationData->Translate(key); text != key)
            return text;
    }
    return templateLocalisationData ? templateLocalisationData->Translate(key) : key;
}

void TemplateDataManager::LoadRemoteData(std::function<void()>) {
    throw NotImplemented("Texts cannot be loaded from elsewhere");
}

}  // namespace Corvane

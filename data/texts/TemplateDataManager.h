#pragma once

#include "data/tables/BaseDataManager.h"
#include "data/texts/ILocalisationConverter.h"

#include <map>
#include <set>
#include <string>

namespace Corvane {

// Translates all text for the player, using the game's own table first and then the one shared by all games
// of the template. The language is chosen at startup, from those that both tables have.
class TemplateDataManager : public BaseDataManager, public ILocalisationConverter {
public:
    std::string Language() const override { return activeLanguage; }
    std::string LanguageCode() const override { return activeLanguageCode; }
    std::string ConvertLocalisationText(const std::string& key) const override;

    const std::set<std::string>& SupportedLanguages() const { return m_supportedLanguages; }
    const std::map<std::string, std::string>& LanguageNameMap() const { return m_languageNameMap; }

    void UpdateLanguage();
    void LanguageChanged() { UpdateLanguage(); }

    void LoadRemoteData(std::function<void()> onCompleteCallback) override;
    void OnInitialise() override;

private:
    FIELDS(BaseDataManager)

    Ref<LocalisationDataStorage> templateLocalisationData;
    Ref<LocalisationDataStorage> gameLocalisationData;
    std::string activeLanguage;
    std::string activeLanguageCode;
    std::set<std::string> m_supportedLanguages;
    std::map<std::string, std::string> m_languageNameMap;
};

}  // namespace Corvane

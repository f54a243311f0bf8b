/*
 * Gathers the settings of one build into a single asset: links, service identifiers, banner
 * behaviour, and nested blocks for adverts, experiments, the game and notifications. GetInstance
 * loads it by RuntimeConfigurationName, and callers then read the public members directly. The
 * advert block is private and is read through a const accessor. Every data member is also named in
 * the FIELDS list, so a new setting has to be added in both places.
 */
#pragma once

#include "core/EngineAssetObject.h"
#include "idle/configuration/AdvertConfiguration.h"
#include "idle/configuration/GameSettingsConfiguration.h"
#include "idle/configuration/NotificationInfoDefaults.h"
#include "idle/configuration/TemplateExperimentDefaults.h"

#include <string>
#include <string_view>
#include <vector>

namespace Template {

// Settings that differ between builds: addresses, service keys, and the initial values of experiment
// variables. Keys and secrets are supplied at deployment, never built in.
class RuntimeConfiguration : public EngineAssetObject {
public:
    // GetInstance loads the asset by this name, so renaming the asset means changing this too.
    static constexpr std::string_view RuntimeConfigurationName = "configuration/runtimeconfiguration";

    enum class BannerPosition { Bottom, Top, Deprecated };
    // The macro repeats the enumerators by hand. Add, remove or rename them in both lines
    // together; the same holds for the enumerations below.
    NESTED_ENUMERATION(BannerPosition, Bottom, Top, Deprecated)
    enum class BannerVisibility { Always, OnlyInMenu, Never, Deprecated };
    NESTED_ENUMERATION(BannerVisibility, Always, OnlyInMenu, Never, Deprecated)
    enum class Orientation { Portrait, Landscape };
    NESTED_ENUMERATION(Orientation, Portrait, Landscape)
    enum class BannerSetting { Default, Bottom, Top, Disabled };
    NESTED_ENUMERATION(BannerSetting, Default, Bottom, Top, Disabled)

    struct ApplicationIdConfiguration {
        enum class AndroidMode { Disabled, Enabled, CustomIdentfier };
        NESTED_ENUMERATION(AndroidMode, Disabled, Enabled, CustomIdentfier)

        std::string iosAppId;
        // Starts as Disabled, so an Android id takes a deliberate choice of mode as well as a
        // value.
        AndroidMode androidMode = AndroidMode::Disabled;
        std::string androidAppId;
        RECORD(iosAppId, androidMode, androidAppId)
    };
    // Inherits the per-platform ids and adds its own credentials. RECORD_OF names the base, so
    // that the inherited fields need not be listed again.
    struct SingularConfiguration : ApplicationIdConfiguration {
        std::string apiKey;
        std::string apiSecret;
        RECORD_OF(ApplicationIdConfiguration, apiKey, apiSecret)
    };
    struct AppsFlyerConfiguration : ApplicationIdConfiguration {
        std::string developerKey;
        RECORD_OF(ApplicationIdConfiguration, developerKey)
    };

    std::string discordUrl, facebookUrl, instagramUrl, twitterUrl;
    std::string supportEmail;
    std::string supportUrl;
    std::string mixpanelToken;
    std::string deepLinkIdentifier;
    std::string makerServerUrl;  // empty: no server
    std::vector<std::string> deepLinkIdentifierWhitelist;
    std::string googleAppId, googleLeaderboardId;
    BannerPosition bannerPosition = BannerPosition::Bottom;
    BannerVisibility bannerVisibility = BannerVisibility::Always;
    bool continueBannerSettingSet = false;
    bool launchBannerSettingSet = false;
    Orientation orientation = Orientation::Portrait;
    // The four banner settings below all start as Default, which is a value of its own and
    // distinct from Disabled.
    BannerSetting launchBannerSetting = BannerSetting::Default;
    BannerSetting menuBannerSetting = BannerSetting::Default;
    BannerSetting gameBannerSetting = BannerSetting::Default;
    BannerSetting continueBannerSetting = BannerSetting::Default;
    // The one string here with a built-in value; the others start empty.
    std::string logoSplashPrefab = "LogoSplash/prefab_logosplash";
    std::string tenjinApiKey;
    SingularConfiguration singular;
    TemplateExperimentDefaults experimentDefaults;
    GameSettingsConfiguration gameSettings;
    NotificationInfoDefaults notificationInfoDefaults;

    // Null when the build has no such file. It is loaded on every call, so keep the result if you need it
    // often.
    static Ref<RuntimeConfiguration> GetInstance();

    // Puts the fixed prefix before the identifier: "12" becomes "cv12". An empty identifier still
    // gives "cv", so the result is not a test for whether one is configured.
    std::string DeepLinkScheme() const { return "cv" + deepLinkIdentifier; }
    const AdvertConfiguration& GetAdvertConfiguration() const { return advertConfiguration; }

private:
    FIELDS(EngineAssetObject, discordUrl, facebookUrl, instagramUrl, twitterUrl, supportEmail, supportUrl,
           mixpanelToken, deepLinkIdentifier, makerServerUrl, deepLinkIdentifierWhitelist, googleAppId,
           googleLeaderboardId, bannerPosition, bannerVisibility, continueBannerSettingSet,
           launchBannerSettingSet, orientation, launchBannerSetting, menuBannerSetting, gameBannerSetting,
           continueBannerSetting, logoSplashPrefab, tenjinApiKey, advertConfiguration, singular,
           experimentDefaults, gameSettings, notificationInfoDefaults)

    AdvertConfiguration advertConfiguration;
};

}  // namespace Template

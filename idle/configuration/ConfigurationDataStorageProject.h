/*
 * Holds the project's title, its ids and keys for stores, adverts and analytics, and its contact
 * links, with separate Android and iOS fields where the two differ. Texts start empty and switches
 * start off.
 */
#pragma once

#include "data/tables/ConfigurationDataStorage.h"

#include <string>

namespace Template {

// The project's ids for external services.
class ConfigurationDataStorageProject : public ConfigurationDataStorageNode {
public:
    std::string title, identifier;
    bool androidExtension = false;
    std::string iosAppId, facebookAppId, engineProjectId;
    std::string androidVendorAdsId, iosVendorAdsId, androidAdMobId, iosAdMobId;
    std::string androidIronSourceAppKey, iosIronSourceAppKey;
    // One switch covers both platforms while the keys are separate. Singular is the other way
    // round, with shared keys and a switch for each platform.
    bool gameAnalytics = false;
    std::string androidGameAnalyticsKey, androidGameAnalyticsSecret, iosGameAnalyticsKey,
        iosGameAnalyticsSecret;
    std::string singularApiKey, singularApiSecret;
    bool androidSingular = false;
    std::string androidSingularCustomIdentifier;
    bool iosSingular = false;
    std::string discordUrl, facebookUrl, twitterUrl, instagramUrl, supportEmail, supportUrl;

    std::string GetDisplayName(int, const DataStorageNodeList&) const override { return title; }

private:
    // Repeats the members declared above, so a new field has to be added in both places to be
    // known to FIELDS.
    FIELDS(ConfigurationDataStorageNode, title, identifier, androidExtension, iosAppId, facebookAppId,
           engineProjectId, androidVendorAdsId, iosVendorAdsId, androidAdMobId, iosAdMobId,
           androidIronSourceAppKey, iosIronSourceAppKey, gameAnalytics, androidGameAnalyticsKey,
           androidGameAnalyticsSecret, iosGameAnalyticsKey, iosGameAnalyticsSecret, singularApiKey,
           singularApiSecret, androidSingular, androidSingularCustomIdentifier, iosSingular, discordUrl,
           facebookUrl, twitterUrl, instagramUrl, supportEmail, supportUrl)
};

}  // namespace Template

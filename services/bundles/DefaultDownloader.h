/*
 * Declares a downloader that takes a bundle request with either a hash or a CRC. Begin expresses
 * such a condition as one BundleFile::Check, and shared entries are kept per address.
 */
#pragma once

#include "services/bundles/AssetBundleManager.h"
#include "services/bundles/BundleFile.h"

namespace Corvane {

// Gets bundles from the cache or, if they are missing, from the web.
class AssetBundleManager::DefaultDownloader : public IDownloader {
public:
    // Reports readiness at once, so no preparation has to be awaited before Download.
    bool Ready() const override { return true; }
    std::shared_ptr<IHandle> Download(const std::string& baseUrl, const std::string& assetBundleName,
                                      const std::string& hash, BundleOperation operation) override;
    std::shared_ptr<IHandle> Download(const std::string& baseUrl, const std::string& assetBundleName,
                                      std::uint32_t crc, BundleOperation operation) override;
    void Update() override;

private:
    class Entry;

    std::shared_ptr<IHandle> Begin(const std::string& baseUrl, const std::string& assetBundleName,
                                   BundleFile::Check check, BundleOperation operation);

    // One address can have at most one entry at a time.
    std::map<std::string, std::shared_ptr<Entry>> downloadMap;  // by address
};

}  // namespace Corvane

#pragma once

#include "data/files/SystemPath.h"
#include "engine/classes/Fields.h"

#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

// Where one download lies on the disk: in a folder per category, under an id. Its download is written beside
// it, with ".dl" at the end, until it is complete. An empty address makes an empty record.
class CacheUrl {
public:
    CacheUrl() = default;
    explicit CacheUrl(const std::string& url) : CacheUrl(url, "Internal", GetId(url)) {}
    // Category and id have letters and digits only; an ArgumentError otherwise, as for what is no address.
    CacheUrl(const std::string& url, std::string category, std::string id);

    bool Empty() const { return uri.empty(); }
    static bool Valid(const std::optional<CacheUrl>& cacheUrl) { return cacheUrl && !cacheUrl->Empty(); }
    const std::string& Url() const { return uri; }
    const std::string& Category() const { return m_category; }
    const std::string& Id() const { return m_id; }

    std::string Extension() const { return m_extension; }  // with its dot; empty when there is none
    SystemPath Path() const;                               // an error for an empty record
    SystemPath DownloadPath() const;
    std::string FileUrl() const;

    bool Complete() const;
    bool Incomplete() const;
    bool MarkComplete() const;     // false when the disk refuses
    bool ClearIncomplete() const;  // the same

    static std::string GetId(std::string_view url);
    // What comes from outside may only be letters and digits, eight at most; anything else is refused.
    static std::string SafeExtension(std::string_view extension);

private:
    RECORD(uri, m_category, m_id, m_extension)

    std::string uri, m_category, m_id, m_extension;
};

}  // namespace Corvane

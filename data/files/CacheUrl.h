#pragma once

#include "data/files/SystemPath.h"
#include "engine/classes/Fields.h"

#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

// The location of a download on disk: a folder per category, and a file named after its id. While it is being
// downloaded, the name ends in ".dl". An empty URL creates an empty record.
class CacheUrl {
public:
    CacheUrl() = default;
    explicit CacheUrl(const std::string& url) : CacheUrl(url, "Internal", GetId(url)) {}
    // Throws an ArgumentError when the category or id contains anything but letters and digits, or when the
    // URL is invalid.
    CacheUrl(const std::string& url, std::string category, std::string id);

    bool Empty() const { return uri.empty(); }
    static bool Valid(const std::optional<CacheUrl>& cacheUrl) { return cacheUrl && !cacheUrl->Empty(); }
    const std::string& Url() const { return uri; }
    const std::string& Category() const { return m_category; }
    const std::string& Id() const { return m_id; }

    std::string Extension() const { return m_extension; }  // with the dot; empty when there is none
    SystemPath Path() const;                               // an error for an empty record
    SystemPath DownloadPath() const;
    std::string FileUrl() const;

    bool Complete() const;
    bool Incomplete() const;
    bool MarkComplete() const;     // false on a disk error
    bool ClearIncomplete() const;  // false on a disk error

    static std::string GetId(std::string_view url);
    // Accepts up to eight letters and digits; anything else is rejected, since it comes from outside.
    static std::string SafeExtension(std::string_view extension);

private:
    RECORD(uri, m_category, m_id, m_extension)

    std::string uri, m_category, m_id, m_extension;
};

}  // namespace Corvane

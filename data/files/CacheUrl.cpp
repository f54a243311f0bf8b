/*
 * Maps a download address to a file below the persistent data folder and tells the state of the
 * download purely from which files exist. The constructor checks and stores the parts, Path joins
 * them, and the methods that touch the disk all start from Path, so they throw on an empty record.
 * A download belongs at DownloadPath until MarkComplete renames it to Path, after which Complete
 * returns true. Nothing is cached, so each query asks the disk again.
 */
#include "data/files/CacheUrl.h"

#include "data/device/FilenameHelper.h"
#include "data/files/CacheManager.h"
#include "data/files/File.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>
#include <memory>

namespace Corvane {
namespace {

// Plain ASCII ranges keep the result independent of the locale. Empty text fails, as do accented
// letters.
bool IsAlphanumeric(std::string_view text) {
    return !text.empty() && std::ranges::all_of(text, [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9');
    });
}

std::string PathOf(const std::string& url) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> address(curl_url(), curl_url_cleanup);
    char* path = nullptr;
    // The flag admits schemes that curl itself cannot transfer. Decoding turns "/my%20file.png"
    // into "/my file.png".
    if (curl_url_set(address.get(), CURLUPART_URL, url.c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK ||
        curl_url_get(address.get(), CURLUPART_PATH, &path, CURLU_URLDECODE) != CURLUE_OK)
        throw ArgumentError(fmt::format("\"{}\" is not a valid address", url));
    // curl allocated the text, so curl_free must release it; the return value is copied first.
    const std::unique_ptr<char, decltype(&curl_free)> held(path, curl_free);
    return path;
}

}  // namespace

CacheUrl::CacheUrl(const std::string& url, std::string category, std::string id) {
    if (url.empty())
        return;
    // Both end up in a path, so separators and dots must stay out: "../x" is refused.
    if (!IsAlphanumeric(category) || !IsAlphanumeric(id))
        throw ArgumentError("Parameters 'category' and 'id' must be alpha-numeric strings");
    // Only the path part counts, so a query such as "?v=1.2" cannot supply an extension. A refused
    // extension is dropped and the record is still created.
    const std::string extension = SafeExtension(RelativePath(PathOf(url)).GetExtension());
    m_extension = extension.empty() ? "" : "." + extension;
    uri = url;
    m_category = std::move(category);
    m_id = std::move(id);
}

SystemPath CacheUrl::Path() const {
    if (Empty())
        throw InvalidOperation("An empty address has no place in the cache");
    return SystemPath::GetPersistentDataPath("Corvane").AppendRelativePath("CacheUrl/" + m_category + "/" +
                                                                           m_id + m_extension);
}

SystemPath CacheUrl::DownloadPath() const {
    return SystemPath(Path().GetAsString() + ".dl");
}

std::string CacheUrl::FileUrl() const {
    return FilenameHelper::GetFileUrl(Path());
}

bool CacheUrl::Complete() const {
    return File::Exists(Path());
}

bool CacheUrl::Incomplete() const {
    return File::Exists(DownloadPath());
}

// True does not prove that the file exists, since without a ".dl" file there is nothing to move.
// File::Move never overwrites, so an existing complete file gives false and the ".dl" file stays.
bool CacheUrl::MarkComplete() const {
    if (!Incomplete())
        return true;
    try {
        File::Move(DownloadPath(), Path());
        return true;
    } catch (const Error&) {
        return false;
    }
}

bool CacheUrl::ClearIncomplete() const {
    if (!Incomplete())
        return true;
    try {
        File::Delete(DownloadPath());
        return true;
    } catch (const Error&) {
        return false;
    }
}

std::string CacheUrl::GetId(std::string_view url) {
    return CacheManager::GetFilename(url);
}

std::string CacheUrl::SafeExtension(std::string_view extension) {
    return IsAlphanumeric(extension) && extension.size() <= 8 ? std::string(extension) : "";
}

}  // namespace Corvane

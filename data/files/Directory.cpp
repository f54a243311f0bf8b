/*
 * Wraps std::filesystem for folders and lists their entries by wildcard. Both searches go through
 * the two Find overloads: the one with an option checks that the folder exists and picks a flat or
 * a recursive iterator, the other walks it and filters by kind and name. Results come in the
 * iterator's order, which is unspecified, so callers that need an order must sort.
 */
#include "data/files/Directory.h"

#include "engine/base/Text.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include <filesystem>

namespace Corvane {
namespace {

namespace files = std::filesystem;

// Matches the last name of an entry only, even in a recursive search, so a pattern cannot select
// by parent folder. Whatever is not a folder counts as a file; a link to a folder counts as a
// folder.
template <class TIterator>
std::vector<SystemPath> Find(const SystemPath& path, const std::string& searchPattern, bool directories) {
    // "a[1]*" becomes "a[[]1]*", which matches "a[1].txt" literally.
    const std::string pattern = Replaced(searchPattern, "[", "[[]");  // escapes the bracket
    std::vector<SystemPath> found;
    for (const files::directory_entry& entry : TIterator(path.GetAsString())) {
        const std::string name = entry.path().filename().string();
        // The flag makes a backslash match itself. "*" also matches names that begin with a dot.
        if (entry.is_directory() == directories && fnmatch(pattern.c_str(), name.c_str(), FNM_NOESCAPE) == 0)
            found.emplace_back(entry.path().string());
    }
    return found;
}

std::vector<SystemPath> Find(const SystemPath& path, const std::string& pattern, bool directories,
                             Directory::SearchOption option) {
    if (!Directory::Exists(path))
        throw FileNotFoundException(fmt::format("{}: there is no such folder", path.GetAsString()));
    return option == Directory::SearchOption::AllDirectories
               ? Find<files::recursive_directory_iterator>(path, pattern, directories)
               : Find<files::directory_iterator>(path, pattern, directories);
}

}  // namespace

// The error code suppresses exceptions, so a folder that cannot be examined counts as missing.
bool Directory::Exists(const SystemPath& path) {
    std::error_code none;
    return files::is_directory(path.GetAsString(), none);
}

void Directory::CreateDirectory(const SystemPath& path) {
    files::create_directories(path.GetAsString());
}

void Directory::EnsureExists(const SystemPath& path) {
    if (!Exists(path))
        CreateDirectory(path);
}

// Without recursive, a folder that still has content makes the removal throw.
void Directory::Delete(const SystemPath& path, bool recursive) {
    if (!Exists(path))
        throw FileNotFoundException(fmt::format("{}: there is no such folder", path.GetAsString()));
    if (recursive)
        files::remove_all(path.GetAsString());
    else
        files::remove(path.GetAsString());
}

std::vector<SystemPath> Directory::GetDirectories(const SystemPath& path, const std::string& searchPattern,
                                                  SearchOption searchOption) {
    return Find(path, searchPattern, true, searchOption);
}

std::vector<SystemPath> Directory::GetFiles(const SystemPath& path, const std::string& searchPattern,
                                            SearchOption searchOption) {
    return Find(path, searchPattern, false, searchOption);
}

}  // namespace Corvane

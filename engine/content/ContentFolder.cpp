/*
 * Indexes the content files on disk by name, so that later searches need not read the folders
 * again. The constructor walks the main folder and then the added ones, and LookInto enters what a
 * reader claims into m_files, under its path in lower case. Named, Below and Nearest search only
 * this index. Named and Below return pointers into it, which must not outlive it.
 */
#include "engine/content/ContentFolder.h"

#include "engine/base/Nearest.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <filesystem>

namespace Engine {

namespace files = std::filesystem;

ContentFolder::ContentFolder(const std::string& folder, const Readers& readers, const AddedFolders& added)
    : m_readers(readers) {
    // The empty path keeps the folder's own name out of the entries: icons/coin.png inside it is
    // entered as "icons/coin".
    LookInto(folder, "");
    for (const auto& [path, source] : added.sources) {
        if (files::is_directory(source))  // a cache may be deleted at any time
            LookInto(source, path);
    }
}

void ContentFolder::LookInto(const std::string& folder, const std::string& path) {
    std::vector<files::path> all;
    for (const files::directory_entry& entry : files::directory_iterator(folder))
        all.push_back(entry.path());
    std::sort(all.begin(), all.end());  // directory order differs between machines

    const auto enter = [&](const std::string& name, const std::string& source, const AssetReader& read) {
        // Only the reader's address is stored, so the reader has to outlive the entry.
        m_files.emplace(LowerAscii(name), ContentFile{name, source, &read});
    };
    // A reader may be registered for a whole file name. Such a file turns its folder into a single
    // entry with the folder as source, and returning leaves out everything else in it, so this
    // search must finish before the next loop enters anything.
    for (const files::path& file : all) {
        const auto reader = m_readers.find(file.filename().string());
        if (reader != m_readers.end())
            return enter(path, folder, reader->second);
    }
    for (const files::path& file : all) {
        const std::string above = path.empty() ? "" : path + "/";
        const auto reader = m_readers.find(file.extension().string());
        // Folders are tested first, so one with a reader's ending in its name is still walked, and
        // its full name stays in the path.
        if (files::is_directory(file)) {
            LookInto(file.string(), above + file.filename().string());
        } else if (reader != m_readers.end()) {
            enter(above + file.stem().string(), file.string(), reader->second);
        }
    }
}

std::string ContentFolder::KeyOf(std::string_view path) const {
    const std::size_t dot = path.rfind('.');
    // Only an ending with a reader is cut off. Given one for ".png", "Icons/Coin.png" becomes
    // "icons/coin", while "maps/v1.2" keeps its ".2" if no reader has that ending.
    const bool hasEnding = dot != std::string_view::npos && m_readers.contains(LowerAscii(path.substr(dot)));
    return LowerAscii(hasEnding ? path.substr(0, dot) : path);
}

std::vector<const ContentFile*> ContentFolder::Named(std::string_view path) const {
    std::vector<const ContentFile*> named;
    const auto [first, last] = m_files.equal_range(KeyOf(path));
    for (auto file = first; file != last; ++file)
        named.push_back(&file->second);
    return named;
}

std::vector<const ContentFile*> ContentFolder::Below(std::string_view folder) const {
    std::string start = LowerAscii(folder);
    // Without the slash, "icon" would also match "icons/coin". An empty folder stays empty and
    // matches every entry.
    if (!start.empty() && start.back() != '/')
        start += '/';
    std::vector<const ContentFile*> below;
    // The keys are sorted, so those with the same beginning are neighbours and the first mismatch
    // ends the search.
    for (auto file = m_files.lower_bound(start); file != m_files.end() && file->first.starts_with(start);
         ++file)
        below.push_back(&file->second);
    return below;
}

std::string ContentFolder::Nearest(std::string_view path) const {
    std::vector<std::string_view> known;
    // Suggestions use the path as spelled on disk, not the lower-case key.
    for (const auto& [_, file] : m_files)
        known.push_back(file.path);
    return DidYouMean(path, known);
}

}  // namespace Engine

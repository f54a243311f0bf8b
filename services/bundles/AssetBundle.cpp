/*
 * Packs files into one byte string, unpacks such a string into a folder, and adds or removes that
 * folder as a source of the game's content. Unpack must have filled the folder before an
 * AssetBundle is created for it, as the constructor just registers it.
 */
#include "services/bundles/AssetBundle.h"

#include "engine/base/Error.h"
#include "engine/content/ContentFolder.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <utility>
#include <vector>

namespace Corvane {

namespace files = std::filesystem;

namespace {

// Refuses an empty path and cars/, which name no file, absolute paths, and .. as a whole part,
// even in cars/../coupe.json. A name such as a..b passes.
bool StaysBelow(const files::path& path) {
    return path.has_filename() && path.is_relative() &&
           std::find(path.begin(), path.end(), "..") == path.end();
}

}  // namespace

std::string AssetBundle::Pack(const Files& contents) {
    std::vector<std::pair<std::string, std::size_t>> list;
    std::string all;
    for (const auto& [path, bytes] : contents) {
        list.emplace_back(path, bytes.size());
        all += bytes;
    }
    // JSON escapes line breaks within paths, so the first one in the bundle ends the list.
    return Json(list).dump() + "\n" + all;
}

void AssetBundle::Unpack(std::string_view bytes, const std::string& folder) {
    // Without a line break, find returns npos and the whole input is taken as the list.
    const std::size_t lineEnd = std::min(bytes.find('\n'), bytes.size());
    std::vector<std::pair<std::string, std::size_t>> list;
    try {
        ParseJson(bytes.substr(0, lineEnd)).get_to(list);
    } catch (const std::exception& error) {
        throw ContentError(fmt::format("The bundle's list of files is damaged: {}", error.what()));
    }
    bytes.remove_prefix(std::min(lineEnd + 1, bytes.size()));
    for (const auto& [path, size] : list) {
        if (!StaysBelow(path))
            throw ContentError(fmt::format("The bundle has a file outside of its folder: {}", path));
        if (size > bytes.size())
            throw ContentError(fmt::format("The bundle ends within {}", path));
        const files::path target = files::path(folder) / path;
        files::create_directories(target.parent_path());
        std::ofstream file(target, std::ios::binary);
        file.write(bytes.data(), static_cast<std::streamsize>(size));
        // Closing flushes the file, so the check below also sees errors in late writes.
        file.close();
        if (!file)
            throw Error(fmt::format("Cannot write {}", target.string()));
        bytes.remove_prefix(size);
    }
}

AssetBundle::AssetBundle(std::string name, const std::string& folder) : m_name(std::move(name)) {
    // A second bundle with the same name takes over this entry.
    Current().Keep<AddedFolders>().sources["bundles/" + m_name] = folder;
    Current().GetResources().LookAgain();
}

void AssetBundle::Unload() {
    Current().Keep<AddedFolders>().sources.erase("bundles/" + m_name);
    Current().GetResources().LookAgain();
}

}  // namespace Corvane

#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AssetFile;

// Reads one kind of file below `content/` (see AssetFile.h).
using AssetReader = std::function<void(AssetFile& file)>;

struct ContentFile {
    std::string path;    // the name used in content: "icons/coin"
    std::string source;  // on the disk
    const AssetReader* read;
};

// Folders outside of `content/`, such as downloads, whose files are found as if they were in it. The runtime
// keeps this list; call Resources::LookAgain after a change.
struct AddedFolders {
    std::map<std::string, std::string> sources;  // by path in content
};

// Finds files below `content/` by their path without extension, ignoring case.
class ContentFolder {
public:
    using Readers = std::map<std::string, AssetReader, std::less<>>;  // by extension or full file name

    ContentFolder(const std::string& folder, const Readers& readers, const AddedFolders& added);

    // Several files may share a path, such as a picture and its JSON file.
    std::vector<const ContentFile*> Named(std::string_view path) const;
    std::vector<const ContentFile*> Below(std::string_view folder) const;  // sorted by path
    std::string Nearest(std::string_view path) const;                      // for messages

private:
    void LookInto(const std::string& folder, const std::string& path);
    std::string KeyOf(std::string_view path) const;

    const Readers& m_readers;
    std::multimap<std::string, ContentFile, std::less<>> m_files;
};

}  // namespace Engine

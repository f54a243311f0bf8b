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
    std::string path;    // how others name it: "icons/coin"
    std::string source;  // on the disk
    const AssetReader* read;
};

// Folders elsewhere whose files stand among the content, each below a path of its own: what the game has
// downloaded. The runtime keeps them; Resources::LookAgain makes a change known.
struct AddedFolders {
    std::map<std::string, std::string> sources;  // by path
};

// Which files lie below `content/`, by their paths without ending. Letter case does not matter.
class ContentFolder {
public:
    using Readers = std::map<std::string, AssetReader, std::less<>>;  // by ending, or by a file's whole name

    ContentFolder(const std::string& folder, const Readers& readers, const AddedFolders& added);

    // Several may share a path: a picture, and a text beside it.
    std::vector<const ContentFile*> Named(std::string_view path) const;
    std::vector<const ContentFile*> Below(std::string_view folder) const;  // in the order of their paths
    std::string Nearest(std::string_view path) const;                      // for messages

private:
    void LookInto(const std::string& folder, const std::string& path);
    std::string KeyOf(std::string_view path) const;

    const Readers& m_readers;
    std::multimap<std::string, ContentFile, std::less<>> m_files;
};

}  // namespace Engine

#pragma once

#include "core/Namespaces.h"

#include <map>
#include <string>
#include <string_view>

namespace Corvane {

// Content files that were downloaded together. While it is open they stand among the game's content, below
// "bundles/" and its name; there they name one another too. What was loaded stays when it is unloaded.
//
// In its file the first line lists the files, [["cars/coupe.json", 512], ["cars/coupe.png", 2048]], and their
// bytes follow in that order.
class AssetBundle {
public:
    using Files = std::map<std::string, std::string>;  // the bytes by path

    static std::string Pack(const Files& files);
    // An error when it is damaged, or when a file would not lie below the folder.
    static void Unpack(std::string_view bytes, const std::string& folder);

    AssetBundle(std::string name, const std::string& folder);
    void Unload();

    const std::string& Name() const { return m_name; }
    std::string PathOf(const std::string& file) const { return "bundles/" + m_name + "/" + file; }

private:
    std::string m_name;
};

}  // namespace Corvane

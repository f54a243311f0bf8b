#pragma once

#include "core/Namespaces.h"

#include <map>
#include <string>
#include <string_view>

namespace Corvane {

// A package of downloaded content files. While it is open, they can be loaded like the game's content, from
// "bundles/" plus its name; references between them use the same paths. Assets that were loaded from it
// survive its unloading.
//
// The first line of a bundle file lists its contents, [["cars/coupe.json", 512], ["cars/coupe.png", 2048]],
// followed by the bytes of these files in the same order.
class AssetBundle {
public:
    using Files = std::map<std::string, std::string>;  // contents by path

    static std::string Pack(const Files& files);
    // Throws when the bundle is damaged, or when a path would lead outside of the folder.
    static void Unpack(std::string_view bytes, const std::string& folder);

    AssetBundle(std::string name, const std::string& folder);
    void Unload();

    const std::string& Name() const { return m_name; }
    std::string PathOf(const std::string& file) const { return "bundles/" + m_name + "/" + file; }

private:
    std::string m_name;
};

}  // namespace Corvane

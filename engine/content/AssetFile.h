#pragma once

#include "engine/objects/Object.h"

#include <string>
#include <vector>

namespace Engine {

// What came from one file: it lives and goes as one.
class AssetFile {
public:
    explicit AssetFile(std::string path) : m_path(std::move(path)) {}

    const std::string& Path() const {
        return m_path;
    }  // below the content folder, without ending, in lower case
    // The first one is what the file's path means. Templates are here with their roots.
    const std::vector<Object*>& Assets() const { return m_assets; }
    void Add(Object& asset);

private:
    std::string m_path;
    std::vector<Object*> m_assets;
};

}  // namespace Engine

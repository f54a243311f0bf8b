#pragma once

#include "core/Namespaces.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>

namespace Corvane {

// A downloaded bundle in the cache, which keeps one version per address. Thread-safe.
class BundleFile {
public:
    using Check = std::variant<std::string, std::uint32_t>;  // a version hash or a CRC

    BundleFile(const std::string& cache, const std::string& url, Check check);

    static std::string HashOf(std::string_view bytes);
    static std::uint32_t CrcOf(std::string_view bytes);

    bool IsCached() const;
    bool Open() const;                          // false: missing or damaged
    void Keep(const std::string& bytes) const;  // stores and opens it; throws when it is damaged
    std::string Folder() const { return m_folder + "/files"; }  // the extracted files

private:
    bool IsWhole(std::string_view bytes) const;
    std::string Path() const;

    std::string m_folder;
    Check m_check;
};

}  // namespace Corvane

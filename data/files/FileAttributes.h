/*
 * Represents file attributes as single bits, so that one value can hold several, and supplies the
 * functions to combine and test them.
 */
#pragma once

#include "engine/classes/Enumeration.h"

#include <cstdint>

namespace Corvane {

enum class FileAttributes : std::int32_t {
    ReadOnly = 1,
    Hidden = 2,
    System = 4,
    Directory = 16,
    Archive = 32,
    Device = 64,
    Normal = 128,
    Temporary = 256,
    SparseFile = 512,
    ReparsePoint = 1024,
    Compressed = 2048,
    Offline = 4096,
    NotContentIndexed = 8192,
    Encrypted = 16384
};
FLAGS(FileAttributes, ReadOnly, Hidden, System, Directory, Archive, Device, Normal, Temporary, SparseFile,
      ReparsePoint, Compressed, Offline, NotContentIndexed, Encrypted)

constexpr FileAttributes operator|(FileAttributes a, FileAttributes b) {
    // A scoped enumeration does not convert to an integer by itself, hence the casts. ReadOnly
    // with Directory gives 1 | 16 = 17.
    return static_cast<FileAttributes>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}
// One shared bit is enough: testing ReadOnly against ReadOnly | Hidden gives 1 & 3 = 1, so true.
constexpr bool Has(FileAttributes all, FileAttributes one) {
    return static_cast<std::int32_t>(all) & static_cast<std::int32_t>(one);
}

}  // namespace Corvane

#pragma once

#include "core/Namespaces.h"
#include "data/files/FileAttributes.h"
#include "data/files/SystemPath.h"
#include "engine/base/Error.h"

#include <iosfwd>
#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

using FileNotFoundException = FileNotFound;

// Operations on whole files. A missing file throws a FileNotFoundException, any other failure another Error.
class File {
public:
    static bool Exists(const SystemPath& path);
    static void Delete(const SystemPath& path);  // does nothing when it is missing
    static void Move(const SystemPath& sourcePath,
                     const SystemPath& destinationPath);  // never overwrites
    // The destination must exist; it is kept as the backup if that is given.
    static void Replace(const SystemPath& sourcePath, const SystemPath& destinationPath,
                        const std::optional<SystemPath>& destinationBackupPath = {});
    static void Copy(const SystemPath& sourcePath, const SystemPath& destinationPath, bool overwrite = false);

    static std::string ReadAllBytes(const SystemPath& path);
    static std::string ReadAllText(const SystemPath& path);  // without a byte-order mark
    static void WriteAllBytes(const SystemPath& path, std::string_view bytes);
    static void WriteAllText(const SystemPath& path, std::string_view text) { WriteAllBytes(path, text); }
    static void AppendAllText(const SystemPath& path, std::string_view text);

    static std::ifstream OpenRead(const SystemPath& path);
    static std::ofstream OpenWrite(const SystemPath& path);  // overwrites
    static std::ofstream CreateText(const SystemPath& path);
    static std::ofstream AppendText(const SystemPath& path);

    // The file system only knows read-only files; files whose names begin with a dot count as hidden.
    static FileAttributes GetAttributes(const SystemPath& path);
    static void SetAttributes(const SystemPath& path, FileAttributes attributes);
};

}  // namespace Corvane

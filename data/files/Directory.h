/*
 * Declares the folder operations as static functions on a path, so there is no object to keep and
 * no state between calls. Creation accepts a folder that already exists, whereas deletion and
 * searches throw when it is missing.
 */
#pragma once

#include "data/files/File.h"

#include <string>
#include <vector>

namespace Corvane {

// Folders. Search patterns support "*" and "?".
class Directory {
public:
    enum class SearchOption { AllDirectories, TopDirectoryOnly };

    static bool Exists(const SystemPath& path);
    static void CreateDirectory(const SystemPath& path);  // including parent folders
    static void EnsureExists(const SystemPath& path);
    // Unless recursive is set, the folder must be empty.
    static void Delete(const SystemPath& path, bool recursive = false);

    static std::vector<SystemPath> GetDirectories(const SystemPath& path,
                                                  const std::string& searchPattern = "*",
                                                  SearchOption searchOption = SearchOption::TopDirectoryOnly);
    static std::vector<SystemPath> GetFiles(const SystemPath& path, const std::string& searchPattern = "*",
                                            SearchOption searchOption = SearchOption::TopDirectoryOnly);
};

}  // namespace Corvane

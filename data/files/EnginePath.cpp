/*
 * Turns a project path into its loading form by cutting everything up to the innermost "Resources"
 * folder as well as the file's extension.
 */
#include "data/files/EnginePath.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Corvane {

std::string ResourcesPath::GetAsString() const {
    std::vector<std::string> parts = Split();
    // The condition decrements before the body runs, so the last part is never tested: with four
    // parts, the search starts at index 2.
    for (std::size_t index = parts.size() - 1; index-- > 0;) {  // search backwards for the innermost folder
        if (!EqualIgnoringCase(parts[index], "resources"))
            continue;
        parts.back() = GetFilenameMinusExtension();
        return CombineDirectories(LinuxDirectorySeparator,
                                  {parts.begin() + static_cast<std::ptrdiff_t>(index) + 1, parts.end()});
    }
    throw InvalidOperation(
        fmt::format("Specified path does not contain a 'Resources' folder - {}", pathString));
}

}  // namespace Corvane

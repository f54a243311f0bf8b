/*
 * Checks a path on construction and brings it to a single kind of separator, which the other
 * methods rely on when they split the text or look for the last part. They work on the text alone
 * and do not touch the disk. PathManipulation turns the combined, directory and temporary strings
 * into new paths of the same kind. Equality, order and hash all ignore case, so they have to be
 * changed together.
 */
#include "data/files/BasePath.h"

#include "core/TypeHelper.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <random>

namespace Corvane {
namespace {

std::string KindNameOf(const std::type_info& kind) {
    return fmt::format("Corvane.Io.Path.{}", TypeHelper::ShortName(kind));
}

}  // namespace

// The kind is passed in because typeid(*this) would still give BasePath while this constructor
// runs.
BasePath::BasePath(std::string path, const std::type_info& kind, bool mayBeEmpty, char directorySeparator)
    : pathString(std::move(path)), m_directorySeparator(directorySeparator) {
    if (pathString.empty() && !mayBeEmpty)
        throw ArgumentError(
            fmt::format("Cannot specify empty strings when using path-type {}", KindNameOf(kind)));
    // C interfaces would end the path at a null character.
    if (pathString.find('\0') != std::string::npos)
        throw ArgumentError(fmt::format("Path '{}' has invalid path-characters.", pathString));
    if (directorySeparator != LinuxDirectorySeparator && directorySeparator != WindowsDirectorySeparator)
        throw ArgumentError(fmt::format("Invalid directory separator '{}' specified for path-type {}",
                                        std::string(1, directorySeparator), KindNameOf(kind)));
    const bool isLinux = directorySeparator == LinuxDirectorySeparator;
    // With '/' as the separator, a\b/c becomes a/b/c.
    std::ranges::replace(pathString, isLinux ? WindowsDirectorySeparator : LinuxDirectorySeparator,
                         directorySeparator);
}

std::string BasePath::ToString() const {
    return fmt::format("[{}: {}]", KindNameOf(typeid(*this)), pathString);
}

std::string BasePath::GetFilename() const {
    return pathString.substr(pathString.rfind(m_directorySeparator) + 1);  // npos + 1 is 0
}

std::string BasePath::GetFilenameMinusExtension() const {
    const std::string name = GetFilename();
    // Without a dot, npos keeps the whole name. pack.tar.gz becomes pack.tar, and .config becomes
    // empty.
    return name.substr(0, name.rfind('.'));
}

std::string BasePath::GetExtension() const {
    const std::string name = GetFilename();
    const std::size_t dot = name.rfind('.');
    return dot == std::string::npos ? "" : name.substr(dot + 1);
}

bool BasePath::Hidden() const {
    const std::string name = GetFilename();
    // A path that ends with a separator has no file name.
    if (name.empty())
        throw InvalidOperation("File name is empty");
    return name.front() == '.';
}

std::vector<std::string> BasePath::Split() const {
    std::string_view text = pathString;
    // An absolute path gives the same parts as a relative one: /home/Rita becomes home and Rita.
    if (text.starts_with(m_directorySeparator))
        text.remove_prefix(1);
    const std::vector<std::string_view> parts = Engine::Split(text, m_directorySeparator);
    return {parts.begin(), parts.end()};
}

std::string BasePath::CombineDirectories(char directorySeparator,
                                         const std::vector<std::string>& directories) {
    std::string path;
    for (const std::string& directory : directories) {
        // Compares addresses, not texts, so that the list a, a still becomes a/a.
        if (&directory != &directories.front())
            path += directorySeparator;
        path += directory;
    }
    return path;
}

std::string BasePath::CombinePathStrings(const BasePath& pathToAppend) const {
    // An empty path and "." add nothing to the result: "." and a.png give a.png, not ./a.png.
    if (pathString.empty() || pathString == ".")
        return pathToAppend.pathString;
    if (pathToAppend.pathString.empty() || pathToAppend.pathString == ".")
        return pathString;
    return pathString + m_directorySeparator + pathToAppend.pathString;
}

std::string BasePath::GetDirectoryString() const {
    const std::size_t separator = pathString.rfind(m_directorySeparator);
    // Both "a" and "/a" give an empty string, which the constructor refuses for kinds that may not
    // be empty.
    return separator == std::string::npos ? "" : pathString.substr(0, separator);
}

std::string BasePath::GetTemporaryPathString() const {
    // The mask keeps 31 bits, so the number lies between 0 and 2147483647. It follows the
    // extension: a.png can become a.png.52.
    return pathString + "." + std::to_string(std::random_device()() & 0x7FFFFFFF);
}

// ---- Comparing

bool BasePath::operator==(const BasePath& other) const {
    if (typeid(*this) != typeid(other))
        throw ArgumentError("Cannot test whether paths are equal because they're of different types.");
    return EqualIgnoringCase(pathString, other.pathString);
}

std::size_t BasePath::GetHashCode() const {
    // Folds case as the comparison does, so that equal paths get equal hashes.
    return std::hash<std::string>()(LowerAscii(pathString));
}

int BasePath::CompareTo(const BasePath& other) const {
    if (typeid(*this) != typeid(other))
        throw ArgumentError(fmt::format("Cannot compare path of type: {}: with path of type: {}",
                                        KindNameOf(typeid(*this)), KindNameOf(typeid(other))));
    // A map sorted by path therefore treats A.png and a.png as the same key.
    return LowerAscii(pathString).compare(LowerAscii(other.pathString));
}

}  // namespace Corvane

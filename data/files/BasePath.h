#pragma once

#include <cstddef>
#include <string>
#include <typeinfo>
#include <vector>

namespace Corvane {

// An immutable path of a specific kind. Comparison ignores case; paths of different kinds cannot be compared.
// The constructor throws an ArgumentError for an invalid path.
class BasePath {
public:
    static constexpr char LinuxDirectorySeparator = '/';
    static constexpr char WindowsDirectorySeparator = '\\';

    virtual ~BasePath() = default;
    // In the form in which it is opened or loaded.
    virtual std::string GetAsString() const { return pathString; }
    std::string ToString() const;  // for a log

    // The other separator is converted to it.
    char DirectorySeparator() const { return m_directorySeparator; }
    std::string GetFilename() const;
    std::string GetFilenameMinusExtension() const;
    std::string GetExtension() const;  // without the dot
    bool Hidden() const;
    std::vector<std::string> Split() const;
    static std::string CombineDirectories(char directorySeparator,
                                          const std::vector<std::string>& directories);

    int CompareTo(const BasePath& other) const;
    std::size_t GetHashCode() const;
    bool operator==(const BasePath& other) const;
    bool operator<(const BasePath& other) const { return CompareTo(other) < 0; }

protected:
    BasePath(std::string path, const std::type_info& kind, bool mayBeEmpty,
             char directorySeparator = LinuxDirectorySeparator);
    BasePath(const BasePath&) = default;
    BasePath& operator=(const BasePath&) = default;

    std::string CombinePathStrings(const BasePath& pathToAppend) const;
    std::string GetDirectoryString() const;
    std::string GetTemporaryPathString() const;

    std::string pathString;

private:
    char m_directorySeparator;
};

// A path that can be appended to another one. It may be empty.
class BaseRelativePath : public BasePath {
protected:
    BaseRelativePath(std::string path, const std::type_info& kind) : BasePath(std::move(path), kind, true) {}
};

// Operations shared by all kinds of paths, which return the same kind.
template <class T, class TRelative>
class PathManipulation {
public:
    T Append(const BaseRelativePath& pathToAppend) const {
        return T(Self().CombinePathStrings(pathToAppend));
    }
    T AppendRelativePath(std::string pathToAppend) const {
        return Append(TRelative(std::move(pathToAppend)));
    }
    // In the same folder, with a new name.
    T CreateTemporary() const { return T(Self().GetTemporaryPathString()); }
    T GetDirectory() const { return T(Self().GetDirectoryString()); }

private:
    const T& Self() const { return static_cast<const T&>(*this); }
};

}  // namespace Corvane

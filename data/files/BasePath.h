#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Corvane {

// A path of a certain kind, which never changes. Paths are equal whatever their letter case; two kinds cannot
// be compared. What is no path is an ArgumentError when it is made.
class BasePath {
public:
    static constexpr char LinuxDirectorySeparator = '/';
    static constexpr char WindowsDirectorySeparator = '\\';

    virtual ~BasePath() = default;
    // As the code that opens or loads it needs it.
    virtual std::string GetAsString() const { return pathString; }
    std::string ToString() const;  // for a log

    char DirectorySeparator() const { return m_directorySeparator; }  // the other one becomes it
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

// One that can be put behind another. May be empty.
class BaseRelativePath : public BasePath {
protected:
    BaseRelativePath(std::string path, const std::type_info& kind) : BasePath(std::move(path), kind, true) {}
};

// What every kind does with its own paths.
template <class T, class TRelative>
class PathManipulation {
public:
    T Append(const BaseRelativePath& pathToAppend) const {
        return T(Self().CombinePathStrings(pathToAppend));
    }
    T AppendRelativePath(std::string pathToAppend) const {
        return Append(TRelative(std::move(pathToAppend)));
    }
    T CreateTemporary() const { return T(Self().GetTemporaryPathString()); }  // beside it, with a new name
    T GetDirectory() const { return T(Self().GetDirectoryString()); }

private:
    const T& Self() const { return static_cast<const T&>(*this); }
};

}  // namespace Corvane

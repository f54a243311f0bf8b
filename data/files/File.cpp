/*
 * Implements whole-file operations with POSIX calls, std::filesystem and streams, and turns their
 * failures into exceptions that name the path. Reasons arrive as errno or as an error code, and
 * both end in Fail, which chooses the exception type. Reading and writing build on the functions
 * that return streams; these throw when opening fails, so a returned stream is open. All streams
 * are binary, so text is stored byte for byte.
 */
#include "data/files/File.h"

#include "engine/base/Text.h"

#include <fcntl.h>
#include <stdio.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace Corvane {
namespace {

namespace files = std::filesystem;

// The reason is passed by value, so the calls that build the text cannot change it as they could
// change errno.
[[noreturn]] void Fail(const SystemPath& path, int reason) {
    const std::string text = path.GetAsString() + ": " + std::strerror(reason);
    if (reason == ENOENT)
        throw FileNotFoundException(text);
    throw Error(text);
}

// Treats the code as an errno number, which holds for the system errors of std::filesystem on
// POSIX.
void Check(const SystemPath& path, const std::error_code& error) {
    if (error)
        Fail(path, error.value());
}

template <class TStream>
TStream Open(const SystemPath& path, std::ios::openmode mode) {
    // Streams keep no reason for a failure, so errno from the underlying call is used. Clearing it
    // keeps an earlier, unrelated error out of the message.
    errno = 0;
    TStream stream(path.GetAsString(), mode | std::ios::binary);
    if (!stream)
        Fail(path, errno);
    return stream;
}

void Write(std::ofstream stream, const SystemPath& path, std::string_view bytes) {
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Buffered bytes may reach the disk only on closing, so a full disk can show up here. The test
    // must therefore follow the close.
    stream.close();
    if (!stream)
        Fail(path, errno);
}

}  // namespace

// Folders do not count, and neither does a path that cannot be examined.
bool File::Exists(const SystemPath& path) {
    std::error_code none;
    return files::exists(path.GetAsString(), none) && !files::is_directory(path.GetAsString(), none);
}

void File::Delete(const SystemPath& path) {
    if (unlink(path.GetAsString().c_str()) != 0 && errno != ENOENT)
        Fail(path, errno);
}

void File::Move(const SystemPath& sourcePath, const SystemPath& destinationPath) {
    const std::string source = sourcePath.GetAsString(), destination = destinationPath.GetAsString();
    // The kernel tests for the destination and renames in one step, so a file created in the
    // meantime is not overwritten.
    int result = renameat2(AT_FDCWD, source.c_str(), AT_FDCWD, destination.c_str(), RENAME_NOREPLACE);
    if (result != 0 && errno == EINVAL) {  // this file system can only replace
        if (Exists(destinationPath))
            Fail(destinationPath, EEXIST);
        result = std::rename(source.c_str(), destination.c_str());
    }
    if (result != 0)
        Fail(errno == EEXIST ? destinationPath : sourcePath, errno);
}

void File::Replace(const SystemPath& sourcePath, const SystemPath& destinationPath,
                   const std::optional<SystemPath>& destinationBackupPath) {
    // Both files are checked before anything is renamed, so a missing source leaves the
    // destination in place.
    for (const SystemPath& path : {sourcePath, destinationPath}) {
        if (!Exists(path))
            Fail(path, ENOENT);
    }
    std::error_code error;
    if (destinationBackupPath) {
        // An earlier backup of the same name is replaced.
        files::rename(destinationPath.GetAsString(), destinationBackupPath->GetAsString(), error);
        Check(*destinationBackupPath, error);
    }
    files::rename(sourcePath.GetAsString(), destinationPath.GetAsString(), error);
    Check(destinationPath, error);
}

void File::Copy(const SystemPath& sourcePath, const SystemPath& destinationPath, bool overwrite) {
    std::error_code error;
    files::copy_file(sourcePath.GetAsString(), destinationPath.GetAsString(),
                     overwrite ? files::copy_options::overwrite_existing : files::copy_options::none, error);
    // Without overwrite, an existing destination gives EEXIST and is named in the message; other
    // errors name the source.
    Check(error.value() == EEXIST ? destinationPath : sourcePath, error);
}

std::string File::ReadAllBytes(const SystemPath& path) {
    std::ifstream stream = OpenRead(path);
    std::string bytes{std::istreambuf_iterator<char>(stream), {}};
    if (stream.bad())
        Fail(path, EIO);
    return bytes;
}

std::string File::ReadAllText(const SystemPath& path) {
    return std::string(WithoutMark(ReadAllBytes(path)));
}

void File::WriteAllBytes(const SystemPath& path, std::string_view bytes) {
    Write(CreateText(path), path, bytes);
}

void File::AppendAllText(const SystemPath& path, std::string_view text) {
    Write(AppendText(path), path, text);
}

std::ifstream File::OpenRead(const SystemPath& path) {
    std::error_code none;
    // Linux lets a folder be opened for reading and fails only on the first read, so it is refused
    // here.
    if (files::is_directory(path.GetAsString(), none))
        Fail(path, EISDIR);
    return Open<std::ifstream>(path, std::ios::in);
}

// An existing file is not truncated: writing "ab" over "xyz" leaves "abz". Opening with "in"
// requires the file to exist, hence the separate branch for a missing one.
std::ofstream File::OpenWrite(const SystemPath& path) {
    if (!Exists(path))
        return CreateText(path);
    return Open<std::ofstream>(path, std::ios::in | std::ios::out);
}

std::ofstream File::CreateText(const SystemPath& path) {
    return Open<std::ofstream>(path, std::ios::out | std::ios::trunc);
}

std::ofstream File::AppendText(const SystemPath& path) {
    return Open<std::ofstream>(path, std::ios::app);
}

// ---- Attributes

namespace {

// A folder's path may end with a separator; the root has no name.
bool IsHidden(const files::path& path) {
    // "a/.b/" has no file name, so its parent "a/.b" is used and counts as hidden.
    const files::path named = path.has_filename() ? path : path.parent_path();
    return named.filename().string().starts_with('.');
}

}  // namespace

FileAttributes File::GetAttributes(const SystemPath& path) {
    std::error_code error;
    const files::file_status status = files::status(path.GetAsString(), error);
    // Tested before the error code, so that a path leading through a file, such as "a.txt/b", also
    // counts as not found.
    if (status.type() == files::file_type::not_found)
        Fail(path, ENOENT);
    Check(path, error);
    FileAttributes attributes{};
    if ((status.permissions() & files::perms::owner_write) == files::perms::none)
        attributes = attributes | FileAttributes::ReadOnly;
    if (IsHidden(path.GetAsString()))
        attributes = attributes | FileAttributes::Hidden;
    if (status.type() == files::file_type::directory)
        attributes = attributes | FileAttributes::Directory;
    // Normal stands alone: it is returned only when no other attribute applies.
    return attributes == FileAttributes{} ? FileAttributes::Normal : attributes;
}

// Changes only the owner's write permission and ignores the other attributes. ReadOnly turns mode
// 0644 into 0444; a call without it restores 0644.
void File::SetAttributes(const SystemPath& path, FileAttributes attributes) {
    const bool isReadOnly = Has(attributes, FileAttributes::ReadOnly);
    std::error_code error;
    files::permissions(path.GetAsString(), files::perms::owner_write,
                       isReadOnly ? files::perm_options::remove : files::perm_options::add, error);
    Check(path, error);
}

}  // namespace Corvane

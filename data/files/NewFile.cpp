#include "data/files/NewFile.h"

#include "data/files/Directory.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>

namespace Corvane {
namespace {

[[noreturn]] void Fail(const std::string& path) {
    throw Error(fmt::format("{} cannot be written: {}", path, std::strerror(errno)));
}

// The sticky bit has no meaning for files. Here it distinguishes a temporary file from others with a similar
// name until it has replaced its destination, so that it is recognised whenever the game is killed.
constexpr mode_t Temporary = S_ISVTX, Access = 0644;

}  // namespace

NewFile::NewFile(SystemPath destination, std::string_view bytes) : m_destination(std::move(destination)) {
    Directory::CreateDirectory(m_destination.GetDirectory());
    RemoveLeftovers();
    Create();
    try {
        Write(bytes);
    } catch (...) {
        unlink(m_sibling.c_str());
        close(m_file);
        throw;
    }
    m_isWaiting = true;
}

NewFile::~NewFile() {
    if (m_isWaiting)
        unlink(m_sibling.c_str());
    close(m_file);
}

// The lock marks the file as being written. If another thread removes it as a leftover before it is locked,
// another name is used.
void NewFile::Create() {
    for (;;) {
        m_sibling = m_destination.CreateTemporary().GetAsString();
        m_file = open(m_sibling.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, Temporary | Access);
        if (m_file < 0 && errno != EEXIST)
            Fail(m_sibling);
        if (m_file < 0)
            continue;
        struct stat facts {};
        flock(m_file, LOCK_EX);
        if (fstat(m_file, &facts) == 0 && facts.st_nlink > 0)
            return;
        close(m_file);
    }
}

void NewFile::Write(std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(m_file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR)
            Fail(m_sibling);
        bytes.remove_prefix(static_cast<std::size_t>(std::max<ssize_t>(written, 0)));
    }
    if (fsync(m_file) != 0)
        Fail(m_sibling);
}

void NewFile::Commit() {
    if (rename(m_sibling.c_str(), m_destination.GetAsString().c_str()) != 0)
        Fail(m_destination.GetAsString());
    m_isWaiting = false;
    fchmod(m_file, Access);
    const int folder = open(m_destination.GetDirectory().GetAsString().c_str(), O_RDONLY | O_CLOEXEC);
    if (folder < 0)
        return;
    fsync(folder);
    close(folder);
}

// Left by a game that was killed while writing.
void NewFile::RemoveLeftovers() const {
    const std::string name = m_destination.GetFilename() + ".";
    for (const SystemPath& file : Directory::GetFiles(m_destination.GetDirectory())) {
        const std::string other = file.GetFilename();
        const bool isSibling = other.size() > name.size() && other.starts_with(name) &&
                               other.find_first_not_of("0123456789", name.size()) == std::string::npos;
        struct stat facts {};
        if (!isSibling || stat(file.GetAsString().c_str(), &facts) != 0 || !(facts.st_mode & Temporary))
            continue;
        const int leftover = open(file.GetAsString().c_str(), O_WRONLY | O_CLOEXEC);
        if (leftover < 0)
            continue;
        if (flock(leftover, LOCK_EX | LOCK_NB) == 0)
            unlink(file.GetAsString().c_str());
        close(leftover);
    }
}

}  // namespace Corvane

#include "app/HeadlessTime.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

namespace Game {
namespace {

constexpr double FixedDate = 1'767'600'000.0;  // Monday, 2026-01-05, 08:00 UTC

constexpr double LongestPast = 100.0 * 365.25 * 86'400.0;

}  // namespace

HeadlessTime::HeadlessTime(const std::string& dataFolder) {
    const std::string path = dataFolder + "/headless-time";
    const int file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // A new file reads as zero, which means that no time has passed. Disk space is reserved now, because a
    // write to the mapped file on a full disk would end the program.
    int error = file < 0 ? errno : posix_fallocate(file, 0, sizeof(double));
    void* const mapped =
        error ? MAP_FAILED : mmap(nullptr, sizeof(double), PROT_READ | PROT_WRITE, MAP_SHARED, file, 0);
    if (!error)
        error = errno;
    if (file >= 0)
        close(file);
    if (mapped == MAP_FAILED)
        throw std::system_error(error, std::generic_category(), path);
    m_passed = static_cast<double*>(mapped);
    if (!(*m_passed >= 0.0 && *m_passed < LongestPast))
        *m_passed = 0.0;  // damaged: an invalid number would stop the clock
}

HeadlessTime::~HeadlessTime() {
    munmap(m_passed, sizeof(double));
}

Moment HeadlessTime::Read() {
    return {.real = *m_passed, .utc = FixedDate + *m_passed, .sinceBoot = *m_passed};
}

}  // namespace Game

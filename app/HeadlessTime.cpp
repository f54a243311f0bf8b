#include "app/HeadlessTime.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

namespace Game {
namespace {

constexpr double FixedDate = 1'767'600'000.0;  // Monday, 2026-01-05, 08:00 UTC

}  // namespace

HeadlessTime::HeadlessTime(const std::string& dataFolder) {
    const std::string path = dataFolder + "/headless-time";
    const int file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // A new file reads as zero: nothing has passed.
    void* const mapped = file < 0 || ftruncate(file, sizeof(double)) != 0
                             ? MAP_FAILED
                             : mmap(nullptr, sizeof(double), PROT_READ | PROT_WRITE, MAP_SHARED, file, 0);
    const int error = errno;
    if (file >= 0)
        close(file);
    if (mapped == MAP_FAILED)
        throw std::system_error(error, std::generic_category(), path);
    m_passed = static_cast<double*>(mapped);
}

HeadlessTime::~HeadlessTime() {
    munmap(m_passed, sizeof(double));
}

Moment HeadlessTime::Read() {
    return {.real = *m_passed, .utc = FixedDate + *m_passed, .sinceBoot = *m_passed};
}

}  // namespace Game

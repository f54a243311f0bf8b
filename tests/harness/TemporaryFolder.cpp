/*
 * Makes a uniquely named folder under the system's temporary directory and removes it on
 * destruction.
 */
#include "tests/harness/TemporaryFolder.h"

#include <cerrno>
#include <cstdlib>
#include <string>
#include <system_error>

namespace Harness {

TemporaryFolder::TemporaryFolder() {
    std::string path = std::filesystem::temp_directory_path() / "yard-XXXXXX";
    if (!mkdtemp(path.data()))
        throw std::system_error(errno, std::generic_category(), path);
    m_path = path;
}

TemporaryFolder::~TemporaryFolder() {
    // The overload with an error code, as an exception here would end the program.
    std::error_code ignored;
    std::filesystem::remove_all(m_path, ignored);
}

}  // namespace Harness

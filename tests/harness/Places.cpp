/*
 * Returns two paths that the build sets through macros at compile time.
 */
#include "tests/harness/Places.h"

namespace Harness {

std::filesystem::path SourceFolder() {
    return YARD_SOURCE_FOLDER;
}

std::filesystem::path Program() {
    return YARD_PROGRAM;
}

}  // namespace Harness

/*
 * Reads the source files of each folder in the table line by line and checks that quoted includes
 * lead to the same folder or to a lower floor.
 */
#include "tests/harness/Places.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <string>

namespace {

// Every folder stands on those with a smaller number. Two with the same number do not know each other.
const std::map<std::string, int> Floors{{"engine", 0},   {"core", 1}, {"data", 2},
                                        {"services", 3}, {"ui", 4},   {"monetisation", 4},
                                        {"idle", 5},     {"yard", 6}, {"app", 7}};

TEST(FloorsTest, IncludesPointDown) {
    // The first group is the whole path and the second its first folder: "ui/model/Row.h" and
    // "ui". Includes in angle brackets or without a folder do not match and are skipped.
    const std::regex include(R"re(#include "((\w+)/.*)")re");
    int includes = 0;
    for (const auto& [folder, floor] : Floors) {
        for (const auto& entry :
             std::filesystem::recursive_directory_iterator(Harness::SourceFolder() / folder)) {
            if (!entry.is_regular_file())
                continue;
            const std::string file = entry.path().lexically_relative(Harness::SourceFolder()).string();
            std::ifstream text(entry.path());
            std::smatch found;
            for (std::string line; std::getline(text, line);) {
                if (!std::regex_search(line, found, include))
                    continue;
                ++includes;
                const auto other = Floors.find(found[2]);
                // So "idle" (5) may include "ui" (4), while "ui" and "monetisation", both 4, may
                // not include each other. A folder that is not in the table fails too.
                EXPECT_TRUE(other != Floors.end() && (other->first == folder || other->second < floor))
                    << file << " includes " << found[1] << ", which does not stand below it";
                EXPECT_FALSE(file.starts_with("ui/model/") && found[1].str().starts_with("ui/widgets/"))
                    << file << " includes " << found[1] << ", but the model needs no widget";
            }
        }
    }
    // Guards against a test that passes because the pattern or the folder matched nothing.
    EXPECT_GT(includes, 1000);
}

}  // namespace

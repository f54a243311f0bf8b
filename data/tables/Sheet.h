#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// One sheet of a table: a line of headings, then a row a line, with commas between the cells. A cell with a
// comma, a quote or a line break stands in quotes. Lines that begin with "#" are remarks.
struct Sheet {
    struct Row {
        int line;  // in the file
        std::vector<std::string> cells;
    };

    static Sheet Read(std::string name, std::string_view text);  // a ContentError names the line

    std::optional<std::size_t> ColumnOf(std::string_view heading) const;

    std::string name;
    Row headings{1, {}};
    std::vector<Row> rows;
};

}  // namespace Corvane

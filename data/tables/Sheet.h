#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// One sheet of a table in CSV format with a header row. Cells with a comma, quote or line break are quoted.
// A row that begins with "#" and no letter or digit behind it is a remark, also in quotes. In a row that ends
// early, the cells that are missing are empty. Empty rows, and empty columns behind the last heading, mean
// nothing. In a sheet that may have notes, all columns without a heading hold them, and are left out.
struct Sheet {
    struct Row {
        int line;  // in the file
        std::vector<std::string> cells;
    };

    // A ContentError names the line.
    static Sheet Read(std::string name, std::string_view text, bool mayHaveNotes = false);

    std::optional<std::size_t> ColumnOf(std::string_view heading) const;

    std::string name;
    Row headings{1, {}};
    std::vector<Row> rows;
};

}  // namespace Corvane

/*
 * Turns CSV text into a Sheet and refuses malformed input with a ContentError that names the line.
 * Reading walks through the text once and hands out rows without remarks and empty lines.
 * Sheet::Read takes the first such row as the headings and brings the later ones to the same
 * width, so that a column index found in the headings fits each stored row.
 */
#include "data/tables/Sheet.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <utility>

namespace Corvane {
namespace {

bool IsDigit(char character) {
    return character >= '0' && character <= '9';
}

// Whatever is not ASCII counts as a letter.
bool IsLetter(char character) {
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') ||
           static_cast<unsigned char>(character) > 127;
}

// "#" and "# draft" are remarks, but "#REF!" and "#5" are not, so a failed formula in the first
// column still reaches RefuseFailedFormulas.
bool IsRemark(std::string_view row) {
    return row.starts_with('#') && (row.size() == 1 || !(IsLetter(row[1]) || IsDigit(row[1])));
}

class Reading {
public:
    explicit Reading(std::string_view text) : m_rest(WithoutMark(text)) {}

    std::optional<Sheet::Row> Next() {
        while (!m_rest.empty()) {
            if (IsRemark(m_rest) || AtLineEnd()) {
                SkipLine();
                continue;
            }
            // A row of nothing but commas loses all its cells in ReadRow and is passed over like
            // an empty line.
            Sheet::Row row = ReadRow();
            // Spreadsheets put remarks with a quote in quotes.
            if (!row.cells.empty() && !IsRemark(row.cells.front()))
                return row;
        }
        return std::nullopt;
    }
    std::size_t Width() const { return m_width; }  // of the last row, with its empty cells

private:
    void SkipLine() {
        // Without a line break, find gives npos and the minimum picks the last character, so the
        // whole rest goes. The text must not be empty here, or size() - 1 would wrap around; the
        // loop in Next sees to that.
        m_rest.remove_prefix(std::min(m_rest.find('\n'), m_rest.size() - 1) + 1);
        ++m_line;
    }
    // Spreadsheets fill each row with empty cells, up to the last column that was ever used.
    Sheet::Row ReadRow() {
        // Braced values are evaluated from left to right, so the row gets the line it starts in,
        // before a quoted cell with line breaks moves m_line on.
        Sheet::Row row{m_line, {Cell()}};
        while (Takes(','))
            row.cells.push_back(Cell());
        // Taken before the empty cells at the end are dropped: "ID,Cost,," has a width of 4 but
        // keeps 2 cells.
        m_width = row.cells.size();
        while (!row.cells.empty() && row.cells.back().empty())
            row.cells.pop_back();
        Takes('\r');
        if (Takes('\n'))
            ++m_line;
        return row;
    }

    bool AtLineEnd() const { return m_rest.empty() || m_rest.front() == '\n' || m_rest.starts_with("\r\n"); }
    bool Takes(char wanted) {
        if (!m_rest.starts_with(wanted))
            return false;
        m_rest.remove_prefix(1);
        return true;
    }

    std::string Cell() {
        std::string cell;
        if (!Takes('"')) {
            while (!AtLineEnd() && m_rest.front() != ',')
                Move(cell);
            return cell;
        }
        // Kept for the error, because a quote without an end runs to the end of the text and
        // m_line with it.
        const int start = m_line;
        // The first test consumes a quote; if another follows, the loop goes on and Move adds that
        // second one. So "a""b" in quotes is read as a"b, and a single quote ends the cell.
        while (!Takes('"') || m_rest.starts_with('"')) {  // two quotes stand for one
            if (m_rest.empty())
                throw ContentError(fmt::format("line {}: a quote has no end", start));
            Move(cell);
        }
        if (!AtLineEnd() && m_rest.front() != ',')
            throw ContentError(fmt::format("line {}: text behind a quote", m_line));
        return cell;
    }
    void Move(std::string& cell) {
        m_line += m_rest.front() == '\n';
        cell += m_rest.front();
        m_rest.remove_prefix(1);
    }

    std::string_view m_rest;
    int m_line = 1;
    std::size_t m_width = 0;
};

// Such as "#REF!", "#NAME?" and "Err:502". The names depend on the spreadsheet's language.
bool IsFailedFormula(std::string_view cell) {
    // A space rules a formula error out, so "#Best offer!" remains ordinary text.
    if (cell.size() > 2 && cell.front() == '#' && IsLetter(cell[1]) && cell.find(' ') == cell.npos)
        return cell.ends_with('!') || cell.ends_with('?') || cell == "#N/A" || cell == "#NV";
    return cell.size() == 7 && cell.starts_with("Err:") && std::ranges::all_of(cell.substr(4), IsDigit);
}

// The headings must have at least as many cells as the row, as they are indexed with its columns.
void RefuseFailedFormulas(const Sheet::Row& row, const Sheet::Row& headings) {
    for (std::size_t column = 0; column < row.cells.size(); ++column) {
        if (IsFailedFormula(row.cells[column]))
            throw ContentError(fmt::format("line {}, column {}: {} is a formula that failed", row.line,
                                           Quoted(headings.cells[column]), Quoted(row.cells[column])));
    }
}

void DropNotes(Sheet::Row& row, const std::vector<std::string>& headings) {
    // Goes from right to left, so that erasing a cell does not shift the columns still to come.
    // With the headings "ID", "", "Cost", the cells "a", "note", "5" become "a", "5".
    for (std::size_t column = headings.size(); column-- > 0;) {
        if (headings[column].empty())
            row.cells.erase(row.cells.begin() + static_cast<std::ptrdiff_t>(column));
    }
}

}  // namespace

Sheet Sheet::Read(std::string name, std::string_view text, bool mayHaveNotes) {
    Sheet sheet{std::move(name)};
    Reading reading(text);
    std::optional<Row> row = reading.Next();
    if (!row)
        throw ContentError("line 1: there are no headings");
    // The headings as written, including the empty ones, are needed for finding the notes in each
    // later row, after sheet.headings has lost them.
    const std::vector<std::string> line = row->cells;
    // Notes may also stand behind the last heading, as far as the heading row has commas. Below
    // "ID,Cost,," a row may have 4 cells if notes are allowed, otherwise 2.
    const std::size_t longest = mayHaveNotes ? reading.Width() : line.size();
    sheet.headings = std::move(*row);
    if (mayHaveNotes)
        DropNotes(sheet.headings, line);
    RefuseFailedFormulas(sheet.headings, sheet.headings);
    std::set<std::string_view> known;
    for (const std::string& heading : sheet.headings.cells) {
        if (!known.insert(heading).second)
            throw ContentError(
                fmt::format("line {}: two columns are headed \"{}\"", sheet.headings.line, heading));
    }
    while ((row = reading.Next())) {
        if (row->cells.size() > longest)
            throw ContentError(fmt::format("line {}: {} cells below {} headings in line {}", row->line,
                                           row->cells.size(), line.size(), sheet.headings.line));
        // Fills up short rows and cuts off notes behind the last heading. DropNotes needs this
        // width, and it must come after the check above, which would otherwise never see a surplus
        // cell.
        row->cells.resize(line.size());
        if (mayHaveNotes)
            DropNotes(*row, line);
        RefuseFailedFormulas(*row, sheet.headings);
        sheet.rows.push_back(std::move(*row));
    }
    return sheet;
}

std::optional<std::size_t> Sheet::ColumnOf(std::string_view heading) const {
    const auto found = std::ranges::find(headings.cells, heading);
    if (found == headings.cells.end())
        return std::nullopt;
    return static_cast<std::size_t>(found - headings.cells.begin());
}

}  // namespace Corvane

/*
 * Builds a table from a folder of CSV sheets. ReadList creates the table and notes the order of
 * its sheets; each sheet is then opened, matched with a row class and turned into nodes. For each
 * sheet, Look first checks the headings against the marks of the fields and records which of them
 * are used, then Fill copies the cells of each row. Lists inside rows can draw on other sheets, so
 * Open keeps what it has read, and TellUnread has to wait until all sheets are done. Mistakes in a
 * sheet go to the AssetFile, and reading continues.
 */
#include "data/tables/TableReader.h"

#include "data/tables/DataStorageAsset.h"
#include "data/tables/Sheet.h"
#include "data/tables/SheetCondition.h"
#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/content/AssetFile.h"
#include "engine/content/JsonFields.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <fstream>
#include <iterator>
#include <map>
#include <set>

namespace Corvane {
namespace {

using Fields = std::vector<DescribedField>;

// For a list of records with their own columns or sheet.
const ClassMarks* MarksOfElements(const DescribedField& field) {
    if (field.type->kind != FieldKind::List || field.type->element()->kind != FieldKind::Record)
        return nullptr;
    const ClassMarks& marks = field.type->element()->marks().OfClass();
    // A list of records with neither mark gives null, and Look and Fill then treat it like a plain
    // field with a column of its own.
    return marks.columnRange || !marks.sheetCondition.empty() ? &marks : nullptr;
}

// Holds the state of reading one folder. JsonFields converts the values and calls back through
// ReadReference and Mistake, which learn the current row and cell from m_node and m_cell.
class TableReading : private JsonFields {
public:
    explicit TableReading(AssetFile& folder)
        : m_folder(folder), m_classes(folder.GetRuntime().GetClasses()) {}

    void Read() {
        DataStorageAsset* table = ReadList();
        if (!table)
            return;
        // Must be set before the first Open, since each sheet is parsed once, with this setting,
        // and then kept.
        m_mayHaveNotes = table->MayHaveNotes();
        for (const std::string& name : m_order) {
            OpenSheet* sheet = Open(name);
            const ClassInfo* rowClass = sheet ? RowClassOf(name, *table) : nullptr;
            if (rowClass)
                ReadRows(*sheet, *rowClass, *table);
        }
        // Comes last, because a column may be used only by a list in the rows of a later sheet.
        TellUnread();
    }

private:
    struct OpenSheet {
        Sheet sheet;
        std::set<std::string, std::less<>> read;  // all headings that are used by a field
    };
    // Points into a sheet without owning it. The column must exist in both the row and the
    // headings. With the heading row as the row, Text gives the heading itself, which
    // FillFromColumns makes use of.
    struct Cell {
        const Sheet* sheet;
        const Sheet::Row* row;
        std::size_t column;

        const std::string& Text() const { return row->cells[column]; }
        const std::string& Heading() const { return sheet->headings.cells[column]; }
    };

    DataStorageAsset* ReadList();
    std::string TextOf(const std::string& name) const;
    OpenSheet* Open(const std::string& name);
    const ClassInfo* RowClassOf(const std::string& sheet, const DataStorageAsset& table);
    void ReadRows(OpenSheet& from, const ClassInfo& rowClass, DataStorageAsset& table);
    void TellUnread();

    void Look(const Fields& fields, OpenSheet& from);
    bool LookFor(const std::string& heading, OpenSheet& from);
    void LookAtElements(const DescribedField& field, const ClassMarks& marks, OpenSheet& from);
    void LookForDoubles(const std::string& heading, const Sheet& sheet);

    void Fill(const Fields& fields, void* start, const Sheet& sheet, const Sheet::Row& row);
    void FillFromColumns(const DescribedField& list, void* start, const ClassMarks& marks, const Sheet& sheet,
                         const Sheet::Row& row);
    void FillFromRows(const DescribedField& list, void* start, const ClassMarks& marks, const Sheet& sheet,
                      const Sheet::Row& row);
    void FillField(const Fields& fields, const DescribedField& field, void* start, const Cell& cell);
    void FillEnumeration(const Fields& fields, const DescribedField& field, void* start);

    void ReadReference(const FieldType& type, void* reference, const Json& json) override {
        // Dereferences m_node, so references can only be read while ReadRows is filling a row.
        m_folder.Refer(type, reference, json.get<std::string>(), *m_node, PlaceOf(m_cell));
    }
    void Mistake(const std::string& text) override { m_folder.Mistake(m_node, PlaceOf(m_cell), text); }
    // For mistakes in a sheet as a whole, which belong to no single node.
    void MistakeAt(const Sheet& sheet, int line, const std::string& text) {
        m_folder.Mistake(nullptr, fmt::format("{}.csv, line {}", sheet.name, line), text);
    }
    static std::string PlaceOf(const Cell& cell) {
        return fmt::format("{}.csv, line {}, column {}", cell.sheet->name, cell.row->line,
                           Quoted(cell.Heading()));
    }

    AssetFile& m_folder;
    const Classes& m_classes;
    bool m_mayHaveNotes = false;
    std::vector<std::string> m_order;
    std::map<std::string, std::unique_ptr<OpenSheet>> m_sheets;  // null: invalid
    const DataStorageNode* m_node = nullptr;                     // the row that is being filled
    Cell m_cell{};                                               // the cell that is being read
};

// ---- The folder

std::string TableReading::TextOf(const std::string& name) const {
    std::ifstream file(m_folder.Source() + "/" + name, std::ios::binary);
    // Open catches this for a sheet and adds the file name. For sheets.txt nothing in this class
    // catches it.
    if (!file)
        throw ContentError("cannot be read");
    return {std::istreambuf_iterator<char>(file), {}};
}

DataStorageAsset* TableReading::ReadList() {
    const ClassInfo* tableClass = nullptr;
    const std::string list = TextOf("sheets.txt");
    for (std::string_view line : Split(WithoutMark(list), '\n')) {
        line = Trimmed(line);
        if (line.empty() || line.starts_with('#'))
            continue;
        // Once the class is known, each further line is the name of a sheet.
        if (tableClass) {
            if (std::ranges::find(m_order, line) != m_order.end())
                m_folder.Mistake(fmt::format("sheets.txt: {} appears twice", Quoted(line)));
            m_order.emplace_back(line);
            continue;
        }
        // "MetaDataStorageIdleAsset:" is looked up without its colon. A first line with no colon
        // leaves the class null and is reported below, as is a class that is not a table.
        if (line.ends_with(':'))
            tableClass = m_classes.Find(line.substr(0, line.size() - 1));
        if (!tableClass || !tableClass->Is<DataStorageAsset>()) {
            m_folder.Mistake(fmt::format(
                "sheets.txt: it begins with the table's class and a colon, not with {}", Quoted(line)));
            return nullptr;
        }
    }
    // The loop has checked the class, so the cast holds. If there was no line with a class, the
    // result is null and Read stops.
    return tableClass ? &static_cast<DataStorageAsset&>(m_folder.Add(*tableClass, "")) : nullptr;
}

TableReading::OpenSheet* TableReading::Open(const std::string& name) {
    // The entry is made before reading, so a sheet that fails stays in the map as null. Later
    // calls return that null without reading the file or reporting the mistake again. The returned
    // pointer stays valid while the map grows.
    const auto [entry, isNew] = m_sheets.try_emplace(name);
    if (isNew) {
        try {
            entry->second = std::make_unique<OpenSheet>(
                OpenSheet{Sheet::Read(name, TextOf(name + ".csv"), m_mayHaveNotes), {}});
        } catch (const ContentError& error) {
            m_folder.Mistake(nullptr, fmt::format("{}.csv", name), error.what());
        }
    }
    return entry->second.get();
}

// Different kinds of tables can have sheets with the same name. Returns null for a sheet that only fills
// lists in other rows.
const ClassInfo* TableReading::RowClassOf(const std::string& sheet, const DataStorageAsset& table) {
    for (const auto& type : m_classes.All()) {
        // The name alone is not enough: the class must also derive from the table's base class for
        // rows. The first match is taken.
        if (type->GetMarks().sheet == sheet && type->Is(table.BaseNodeType()))
            return type.get();
    }
    return nullptr;
}

void TableReading::ReadRows(OpenSheet& from, const ClassInfo& rowClass, DataStorageAsset& table) {
    const Sheet& sheet = from.sheet;
    const Fields fields(rowClass.GetFields().begin(), rowClass.GetFields().end());
    Look(fields, from);
    if (rowClass.GetMarks().singleRow && sheet.rows.size() != 1) {
        // The count is not 1 here, so a sheet that has rows has at least two, and rows[1] is the
        // first one too many. An empty sheet is reported at its headings.
        const Sheet::Row& at = sheet.rows.empty() ? sheet.headings : sheet.rows[1];
        MistakeAt(sheet, at.line, fmt::format("this sheet has exactly one row, not {}", sheet.rows.size()));
    }
    for (const Sheet::Row& row : sheet.rows) {
        // Counts from 1 over the rows that were kept, so the first one in "Zones" is "Zones 1",
        // whatever its line in the file.
        const std::string name = sheet.name + " " + std::to_string(&row - sheet.rows.data() + 1);
        auto& node = static_cast<DataStorageNode&>(m_folder.Add(rowClass, name));
        m_node = &node;
        // The cast to Object* has to come before the conversion to void*, which forgets the type
        // and so cannot adjust the address any more.
        Fill(fields, static_cast<Object*>(&node), sheet, row);
        table.Add(node);
    }
    m_node = nullptr;
}

void TableReading::TellUnread() {
    for (const auto& [name, open] : m_sheets) {
        // Open has already reported an invalid sheet.
        if (!open)
            continue;
        const Sheet& sheet = open->sheet;
        // One message for the whole sheet replaces one for each of its columns.
        if (open->read.empty()) {
            MistakeAt(sheet, sheet.headings.line, "no class of the table's rows reads this sheet");
            continue;
        }
        for (const std::string& heading : sheet.headings.cells) {
            if (!open->read.contains(heading))
                MistakeAt(sheet, sheet.headings.line,
                          fmt::format("nothing reads a column {}", Quoted(heading)));
        }
    }
}

// ---- The columns

void TableReading::Look(const Fields& fields, OpenSheet& from) {
    for (const DescribedField& field : fields) {
        // Lists with their own columns or sheet are handled first, so a column mark on such a
        // field is not looked at.
        if (const ClassMarks* marks = MarksOfElements(field)) {
            LookAtElements(field, *marks, from);
        } else if (const std::string& heading = field.marks->column; !heading.empty()) {
            // An optional column may be absent; Fill then leaves the field alone.
            if (field.marks->optional && !from.sheet.ColumnOf(heading))
                continue;
            // The order matters: LookForDoubles dereferences the column's index, which exists only
            // if LookFor has found the heading.
            if (LookFor(heading, from) && field.marks->uniqueColumn)
                LookForDoubles(heading, from.sheet);
        }
    }
}

bool TableReading::LookFor(const std::string& heading, OpenSheet& from) {
    if (from.sheet.ColumnOf(heading)) {
        // Records the use for TellUnread, which reports the headings that are left.
        from.read.insert(heading);
        return true;
    }
    const std::vector<std::string>& headings = from.sheet.headings.cells;
    MistakeAt(from.sheet, from.sheet.headings.line,
              fmt::format("there is no column {}{}", Quoted(heading),
                          DidYouMean(heading, {headings.begin(), headings.end()})));
    return false;
}

void TableReading::LookForDoubles(const std::string& heading, const Sheet& sheet) {
    // Holds the texts in lower case, so "Oak" and "oak" count as doubles. Empty cells are reported
    // by themselves and never as doubles of each other.
    std::set<std::string> known;
    for (const Sheet::Row& row : sheet.rows) {
        const Cell cell{&sheet, &row, *sheet.ColumnOf(heading)};
        if (cell.Text().empty())
            m_folder.Mistake(nullptr, PlaceOf(cell), "is empty");
        else if (!known.insert(LowerAscii(cell.Text())).second)
            m_folder.Mistake(nullptr, PlaceOf(cell), fmt::format("{} appears twice", Quoted(cell.Text())));
    }
}

void TableReading::LookAtElements(const DescribedField& field, const ClassMarks& marks, OpenSheet& from) {
    if (marks.columnRange) {
        const std::vector<std::string>& headings = from.sheet.headings.cells;
        if (!LookFor(marks.firstColumn, from) ||
            (!marks.lastColumn.empty() && !LookFor(marks.lastColumn, from)))
            return;
        // All columns of the range count as read. With the headings ID, L1, L2, L3, Cost and a
        // range from L1 to L3, ID and Cost still need fields of their own. Without a last column,
        // the range runs to the end of the sheet.
        for (std::size_t column = *from.sheet.ColumnOf(marks.firstColumn); column < headings.size();
             ++column) {
            from.read.insert(headings[column]);
            if (headings[column] == marks.lastColumn)
                return;
        }
        return;
    }
    OpenSheet* other = Open(marks.sheet);
    if (!other)
        return;
    // The elements can contain such lists themselves, so this may go on to further sheets.
    Look(field.type->element()->fields(), *other);
    const SheetCondition condition(marks.sheetCondition);
    // The condition uses columns in both sheets. Recording them keeps TellUnread from reporting an
    // ID that serves only to join the rows.
    for (const SheetCondition::Comparison& one : condition.Comparisons()) {
        LookFor(one.column, *other);
        LookFor(one.ownColumn, from);
    }
}

// ---- The rows

void TableReading::Fill(const Fields& fields, void* start, const Sheet& sheet, const Sheet::Row& row) {
    for (const DescribedField& field : fields) {
        if (const ClassMarks* marks = MarksOfElements(field)) {
            if (marks->columnRange)
                FillFromColumns(field, field.At(start), *marks, sheet, row);
            else
                FillFromRows(field, field.At(start), *marks, sheet, row);
        } else if (!field.marks->column.empty()) {
            // If the column is missing, the field keeps its value; Look has reported it unless it
            // was optional.
            if (const auto column = sheet.ColumnOf(field.marks->column))
                FillField(fields, field, start, {&sheet, &row, *column});
        }
    }
}

void TableReading::FillFromColumns(const DescribedField& list, void* start, const ClassMarks& marks,
                                   const Sheet& sheet, const Sheet::Row& row) {
    const auto first = sheet.ColumnOf(marks.firstColumn);
    // Rows are as wide as the headings, so without a last column the range ends at the last
    // heading.
    const auto last = marks.lastColumn.empty() ? row.cells.size() - 1 : sheet.ColumnOf(marks.lastColumn);
    // Look has reported missing columns. A last column before the first would make the count below
    // wrap around.
    if (!first || !last || *last < *first)
        return;
    const Fields& fields = list.type->element()->fields();
    // Both ends count: columns 1 to 3 give 3 elements, and column 1 fills element 0.
    list.type->resize(start, *last - *first + 1);
    for (std::size_t column = *first; column <= *last; ++column) {
        void* element = list.type->at(start, column - *first);
        for (const DescribedField& field : fields) {
            // Passing the heading row as the row makes the column's heading the value of this
            // field, while the other kind of field gets the cell below it.
            if (field.marks->columnName)
                FillField(fields, field, element, {&sheet, &sheet.headings, column});
            else if (field.marks->columnValue)
                FillField(fields, field, element, {&sheet, &row, column});
        }
    }
}

void TableReading::FillFromRows(const DescribedField& list, void* start, const ClassMarks& marks,
                                const Sheet& sheet, const Sheet::Row& row) {
    const OpenSheet* other = Open(marks.sheet);
    if (!other)
        return;
    const SheetCondition condition(marks.sheetCondition);
    // The rows are collected first, so that the list gets its final size before the address of an
    // element is taken. If none belong, the list becomes empty.
    std::vector<const Sheet::Row*> belonging;
    for (const Sheet::Row& one : other->sheet.rows) {
        if (condition.Holds(other->sheet, one, sheet, row))
            belonging.push_back(&one);
    }
    list.type->resize(start, belonging.size());
    // m_node remains the outer row, so mistakes and references in these cells are assigned to it,
    // while their place names the other sheet.
    for (std::size_t index = 0; index < belonging.size(); ++index)
        Fill(list.type->element()->fields(), list.type->at(start, index), other->sheet, *belonging[index]);
}

void TableReading::FillField(const Fields& fields, const DescribedField& field, void* start,
                             const Cell& cell) {
    // Must come first, since Mistake, ReadReference and FillEnumeration take the cell from here.
    m_cell = cell;
    const FieldKind kind = field.type->kind;
    const bool isText = kind == FieldKind::Text || kind == FieldKind::Reference;
    std::string text = cell.Text();
    // An empty cell goes on only for a text that is not optional, which becomes an empty text. An
    // optional field keeps its default, and for other kinds the empty cell is a mistake.
    if (text.empty() && (kind != FieldKind::Text || field.marks->optional)) {
        if (!field.marks->optional)
            Mistake("is empty");
        return;
    }
    // With the prefix "{Sheet}." the cell "Oak" in the sheet "Zones" becomes "Zones.Oak". An empty
    // text gets no prefix.
    if (isText && !text.empty())
        text = Replaced(field.marks->prefix, "{Sheet}", cell.sheet->name) + text;
    // Follows the prefix, so that is converted too: "zones.oak". It also turns a spreadsheet's
    // TRUE into true, which JSON requires. Enumerations are left out, as they are read from the
    // cell itself.
    if (!field.marks->keepsCase && kind != FieldKind::Enumeration)
        text = LowerAscii(text);
    if (kind == FieldKind::Enumeration)
        return FillEnumeration(fields, field, start);
    const Json written = isText ? Json() : Json::parse(text, nullptr, false);  // parses 5, true or [1, 2]
    // Texts and references skip the parsing, so the text 5 stays a string. For other kinds,
    // whatever is not JSON, and also a bare null, is passed on as a string.
    JsonFields::Read(*field.type, field.At(start),
                     written.is_null() || written.is_discarded() ? Json(text) : written);
}

void TableReading::FillEnumeration(const Fields& fields, const DescribedField& field, void* start) {
    const std::string& text = m_cell.Text();
    const auto value = field.type->names().Value(text, true);
    // Looks among the fields of the same record: for a field "rarity" the switch is
    // "rarityHasValue". It is set in both cases, and must be a bool because of the cast.
    const auto hasValue = std::ranges::find(fields, field.name + "HasValue", &DescribedField::name);
    if (hasValue != fields.end())
        *static_cast<bool*>(hasValue->At(start)) = value.has_value();
    // An unknown value leaves the field as it was if there is a switch; without one it is a
    // mistake.
    if (value)
        field.type->setNumber(field.At(start), *value);
    else if (hasValue == fields.end())
        JsonFields::Read(*field.type, field.At(start), text);  // reports the known names
}

}  // namespace

void TableReader::AddTo(Runtime& runtime) {
    // The name under which Read is registered is that of the file ReadList opens first.
    runtime.GetResources().AddReader("sheets.txt", Read);
}

void TableReader::Read(AssetFile& folder) {
    // Each folder gets its own object, so no sheets or positions carry over to the next.
    TableReading(folder).Read();
}

}  // namespace Corvane

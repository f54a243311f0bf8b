#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Engine {

// Additional information about one field.
struct FieldMarks {
    std::string column;    // the sheet column that fills it; empty: no column
    std::string prefix;    // prepended to the text; "{Sheet}" is replaced by the sheet's name
    std::string jsonName;  // empty: the field's own name
    bool uniqueColumn = false;
    bool optional = false;     // authors may leave it out
    bool needed = false;       // of a reference: its class cannot do without
    bool keepsCase = false;    // texts from sheets are otherwise converted to lower case
    bool columnName = false;   // of an element: receives the column's heading
    bool columnValue = false;  // of an element: receives the cell
    bool isPrivate = false;    // in JSON only when private members are requested
    bool included = false;     // always in JSON
    bool ignored = false;      // never in JSON, unless also included
    bool asText = false;       // an enumeration that is written by its name
    bool asLowerCase = false;
};

// Additional information about a class or record.
struct ClassMarks {
    std::string sheet;  // the sheet whose rows become objects of the class
    // Of an element: selects the rows of `sheet` that belong to the enclosing row.
    std::string sheetCondition;
    // Of an element: one per column in this range; an empty end means the last column.
    std::string firstColumn, lastColumn;
    bool columnRange = false;
    bool singleRow = false;   // the sheet has exactly one row
    bool optIn = false;       // JSON contains only the included fields that this class itself declares
    bool baseOptsIn = false;  // one of its bases has that mark
};

// Collects the marks of a class, base classes first. Calls after on("field") describe that field, calls
// before the first one describe the class. Marks of fields are inherited, those of classes are not.
class Marks {
public:
    Marks& operator()(std::string_view field);

    Marks& Column(std::string_view heading);
    Marks& UniqueColumn(std::string_view heading);
    Marks& Prefix(std::string_view prefix);
    Marks& Optional();
    Marks& KeepCase();
    Marks& ColumnName();
    Marks& ColumnValue();
    Marks& Private();
    Marks& Include();
    Marks& Ignore();
    Marks& JsonName(std::string_view name);
    Marks& AsText(std::string_view jsonName = "", bool lowerCase = false);

    // The references of the class that must not be empty: "m_Crane, m_Lots". See NEEDS.
    Marks& Need(std::string_view fields);
    // All references, also those of derived classes, except for the optional ones.
    Marks& NeedAll();
    bool NeedsAll() const { return m_needsAll; }

    Marks& Sheet(std::string_view name);
    Marks& SheetRows(std::string_view sheet, std::string_view condition);
    Marks& ColumnRange(std::string_view first, std::string_view last = "");
    Marks& SingleRow();
    Marks& OptIn();

    const ClassMarks& OfClass() const { return m_class; }
    const std::map<std::string, FieldMarks, std::less<>>& OfFields() const { return m_fields; }

    // The marks of a record or class and of all its bases.
    template <class T>
    static Marks Of() {
        Marks marks;
        marks.Collect<T>();
        return marks;
    }

private:
    template <class T>
    void Collect() {
        if constexpr (requires { typename T::DescribedBase; }) {
            if constexpr (!std::is_same_v<typename T::DescribedBase, T>)
                Collect<typename T::DescribedBase>();
        }
        const bool baseOptsIn = m_class.optIn || m_class.baseOptsIn;
        m_class = {};
        m_class.baseOptsIn = baseOptsIn;
        m_current = nullptr;
        if constexpr (requires(Marks & on) { T::marks(on); }) {
            // In a class without marks of its own, this name refers to its base's, which are already
            // collected.
            if (std::exchange(m_last, &T::marks) != &T::marks)
                T::marks(*this);
        }
    }
    FieldMarks& Current();

    ClassMarks m_class;
    std::map<std::string, FieldMarks, std::less<>> m_fields;
    FieldMarks* m_current = nullptr;
    bool m_needsAll = false;
    void (*m_last)(Marks&) = nullptr;
};

template <class T>
const Marks& MarksOf() {
    static const Marks marks = Marks::Of<T>();
    return marks;
}

}  // namespace Engine

#pragma once

#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Engine {

// What stands beside one field.
struct FieldMarks {
    std::string column;    // the sheet's column that fills it; empty: none
    std::string prefix;    // put in front of the text; "{Sheet}" is the sheet's name
    std::string jsonName;  // empty: the field's own
    bool uniqueColumn = false;
    bool optional = false;     // the column may be absent
    bool keepsCase = false;    // other texts of a sheet are stored in lower case
    bool columnName = false;   // of an element: takes the column's heading
    bool columnValue = false;  // of an element: takes the cell
    bool isPrivate = false;    // takes part in JSON only where private members are asked for
    bool included = false;     // takes part in JSON always
    bool ignored = false;      // never, unless it is also included
    bool asText = false;       // an enumeration that is written by its name
    bool asLowerCase = false;
};

// What stands beside a class or record.
struct ClassMarks {
    std::string sheet;           // the sheet whose rows become objects of the class
    std::string sheetCondition;  // of an element: the rows of `sheet` that belong to the enclosing row
    std::string firstColumn, lastColumn;  // of an element: one per column; an empty end means the last one
    bool columnRange = false;
    bool singleRow = false;  // the sheet holds exactly one row
    bool optIn = false;      // in JSON only the included fields that this class itself declares
};

// Collects the marks of a class, base classes first. What is said after on("field") is said of that field,
// what is said before the first one, of the class. Marks of a class are not handed down, those of its
// fields are.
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

    Marks& Sheet(std::string_view name);
    Marks& SheetRows(std::string_view sheet, std::string_view condition);
    Marks& ColumnRange(std::string_view first, std::string_view last = "");
    Marks& SingleRow();
    Marks& OptIn();

    const ClassMarks& OfClass() const { return m_class; }
    const std::map<std::string, FieldMarks, std::less<>>& OfFields() const { return m_fields; }

    // The marks of a record or class and all its bases.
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
        m_class = {};
        m_current = nullptr;
        if constexpr (requires(Marks & on) { T::marks(on); }) {
            // A class without marks of its own finds its base's under the same name: they are here already.
            if (std::exchange(m_last, &T::marks) != &T::marks)
                T::marks(*this);
        }
    }
    FieldMarks& Current();

    ClassMarks m_class;
    std::map<std::string, FieldMarks, std::less<>> m_fields;
    FieldMarks* m_current = nullptr;
    void (*m_last)(Marks&) = nullptr;
};

template <class T>
const Marks& MarksOf() {
    static const Marks marks = Marks::Of<T>();
    return marks;
}

}  // namespace Engine

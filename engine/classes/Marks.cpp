/*
 * Records how a class and its fields are to be treated, through calls that return the same object
 * so that they can be chained. Naming a field points m_current at its entry in m_fields, and the
 * field marks that follow write there through Current(). Sheet, SheetRows, ColumnRange, SingleRow
 * and OptIn write to m_class instead, whichever field is current.
 */
#include "engine/classes/Marks.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace Engine {

Marks& Marks::operator()(std::string_view field) {
    // Naming a field again, for instance in a derived class, finds the same entry and adds to its
    // marks. The pointer survives later insertions because a std::map does not move its elements.
    m_current = &m_fields[std::string(field)];
    return *this;
}

FieldMarks& Marks::Current() {
    // Collect resets the pointer before each class, so a derived class cannot go on describing the
    // last field of its base.
    if (!m_current)
        throw InvalidOperation("A mark of a field must follow the field's name");
    return *m_current;
}

Marks& Marks::Column(std::string_view heading) {
    Current().column = heading;
    return *this;
}

Marks& Marks::UniqueColumn(std::string_view heading) {
    Current().uniqueColumn = true;
    return Column(heading);
}

Marks& Marks::Prefix(std::string_view prefix) {
    Current().prefix = prefix;
    return *this;
}

Marks& Marks::Optional() {
    Current().optional = true;
    return *this;
}

Marks& Marks::KeepCase() {
    Current().keepsCase = true;
    return *this;
}

Marks& Marks::ColumnName() {
    Current().columnName = true;
    return *this;
}

Marks& Marks::ColumnValue() {
    Current().columnValue = true;
    return *this;
}

Marks& Marks::Private() {
    Current().isPrivate = true;
    return *this;
}

Marks& Marks::Include() {
    Current().included = true;
    return *this;
}

Marks& Marks::Ignore() {
    Current().ignored = true;
    return *this;
}

Marks& Marks::JsonName(std::string_view name) {
    Current().jsonName = name;
    return Include();
}

Marks& Marks::AsText(std::string_view jsonName, bool lowerCase) {
    Current().asText = true;
    Current().asLowerCase = lowerCase;
    return JsonName(jsonName);
}

Marks& Marks::Need(std::string_view fields) {
    // "m_Crane, m_Lots" has a blank after the comma; untrimmed, the second name would get an entry
    // of its own that matches no field. m_current stays as it was.
    for (const std::string_view field : Split(fields, ','))
        m_fields[std::string(Trimmed(field))].needed = true;
    return *this;
}

Marks& Marks::NeedAll() {
    m_needsAll = true;
    return *this;
}

Marks& Marks::Sheet(std::string_view name) {
    m_class.sheet = name;
    return *this;
}

Marks& Marks::SheetRows(std::string_view sheet, std::string_view condition) {
    m_class.sheet = sheet;
    m_class.sheetCondition = condition;
    return *this;
}

Marks& Marks::ColumnRange(std::string_view first, std::string_view last) {
    m_class.columnRange = true;
    m_class.firstColumn = first;
    m_class.lastColumn = last;
    return *this;
}

Marks& Marks::SingleRow() {
    m_class.singleRow = true;
    return *this;
}

Marks& Marks::OptIn() {
    m_class.optIn = true;
    return *this;
}

}  // namespace Engine

/*
 * Builds lists of pointers to the fields of a class that pass a test. The three public selections
 * share one loop, which keeps the order of GetFields; the serialisable selection then moves
 * private fields to the end.
 */
#include "core/types/TypeExtensions.h"

#include <algorithm>

namespace Corvane {
namespace {

template <class Chosen>
TypeExtensions::Fields Choose(const ClassInfo& type, Chosen chosen) {
    TypeExtensions::Fields fields;
    for (const ClassInfo::Field& field : type.GetFields()) {
        if (chosen(field))
            fields.push_back(&field);
    }
    return fields;
}

}  // namespace

TypeExtensions::Fields TypeExtensions::GetFieldsWithAttribute(const ClassInfo& objectType,
                                                              Attribute attribute) {
    return Choose(objectType, [&](const auto& field) { return field.marks->*attribute; });
}

TypeExtensions::Fields TypeExtensions::GetFieldsWithoutAttribute(const ClassInfo& objectType,
                                                                 Attribute attribute) {
    return Choose(objectType, [&](const auto& field) { return !(field.marks->*attribute); });
}

TypeExtensions::Fields TypeExtensions::GetSerialisableFields(const ClassInfo& objectType) {
    const ClassMarks& marks = objectType.GetMarks();
    const bool optsIn = marks.optIn || marks.baseOptsIn;
    Fields fields = Choose(objectType, [&](const auto& field) {
        // An included field is always taken, even if it is private or ignored. Without that mark,
        // a field is left out when the class or a base opts in, or when the field is ignored or
        // private.
        return field.marks->included || !(optsIn || field.marks->ignored || field.marks->isPrivate);
    });
    // Stable, so both groups keep their order: private a, public b, private c, public d becomes b,
    // d, a, c.
    std::stable_partition(fields.begin(), fields.end(),
                          [](const auto* field) { return !field->marks->isPrivate; });
    return fields;
}

}  // namespace Corvane

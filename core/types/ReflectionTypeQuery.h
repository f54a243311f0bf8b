/*
 * Pairs a class with a list of its fields that is chosen once, at construction. The derived
 * queries differ only in the TypeExtensions selection they hand to the protected constructor, and
 * ForeachField walks the stored list in that order.
 */
#pragma once

#include "core/types/TypeExtensions.h"

#include <utility>

namespace Corvane {

// The fields of a class, looked up once for repeated use on many objects.
class ReflectionTypeQuery {
public:
    // Held by reference, so the class description must outlive the query.
    const ClassInfo& objectType;
    const TypeExtensions::Fields fields;

    template <class Action>
    void ForeachField(Action action) const {
        for (const ClassInfo::Field* field : fields)
            action(*field);
    }

protected:
    ReflectionTypeQuery(const ClassInfo& type, TypeExtensions::Fields found)
        : objectType(type), fields(std::move(found)) {}
};

struct AttributeBindingTypeQuery : ReflectionTypeQuery {
    AttributeBindingTypeQuery(const ClassInfo& type, TypeExtensions::Attribute attribute)
        : ReflectionTypeQuery(type, TypeExtensions::GetFieldsWithAttribute(type, attribute)) {}
};

struct SerialisableTypeQuery : ReflectionTypeQuery {
    explicit SerialisableTypeQuery(const ClassInfo& type)
        : ReflectionTypeQuery(type, TypeExtensions::GetSerialisableFields(type)) {}
};

}  // namespace Corvane

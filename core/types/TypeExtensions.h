#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Classes.h"

#include <vector>

namespace Corvane {

// Selects fields of a class.
struct TypeExtensions {
    using Fields = std::vector<const ClassInfo::Field*>;
    using Attribute = bool FieldMarks::*;

    static Fields GetFieldsWithAttribute(const ClassInfo& objectType, Attribute attribute);
    static Fields GetFieldsWithoutAttribute(const ClassInfo& objectType, Attribute attribute);
    // Those that the marks of the class and its bases leave in, private ones last.
    static Fields GetSerialisableFields(const ClassInfo& objectType);

    static bool IsConcreteImplementation(const ClassInfo& objectType, const ClassInfo& baseType) {
        return !objectType.IsAbstract() && objectType.Is(baseType.Key());
    }
};

}  // namespace Corvane

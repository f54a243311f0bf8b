#pragma once

#include "engine/classes/Classes.h"

#include <vector>

namespace Corvane {

// Chooses among the fields of a class.
struct TypeExtensions {
    using Fields = std::vector<const Engine::ClassInfo::Field*>;
    using Attribute = bool Engine::FieldMarks::*;

    static Fields GetFieldsWithAttribute(const Engine::ClassInfo& objectType, Attribute attribute);
    static Fields GetFieldsWithoutAttribute(const Engine::ClassInfo& objectType, Attribute attribute);
    static Fields GetSerialisableFields(
        const Engine::ClassInfo& objectType);  // those in JSON, private ones last

    static bool IsConcreteImplementation(const Engine::ClassInfo& objectType,
                                         const Engine::ClassInfo& baseType) {
        return !objectType.IsAbstract() && objectType.Is(baseType.Key());
    }
};

}  // namespace Corvane

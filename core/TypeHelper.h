#pragma once

#include "core/types/TypeImplementationHandler.h"
#include "engine/classes/Classes.h"
#include "engine/objects/AssetObject.h"

#include <fmt/format.h>

#include <string>
#include <string_view>
#include <typeinfo>

namespace Corvane {

// Converts between objects, classes and their names.
class TypeHelper {
public:
    // The name without and with its namespace and enclosing class: "Scene" and "Corvane.SceneManager+Scene".
    static std::string ShortName(const std::type_info& type);
    static std::string FullName(const std::type_info& type);

    template <class T>
    static std::string GetDebugString(const T& value) {
        return fmt::format("[{}]", ShortName(typeid(value)));
    }
    // Lists the values of its fields for a log: "[Timer: duration=5, name='Crane']".
    static std::string GetStringForSerialisableData(const Object& value);

    // Creates an asset object of the class with that full name; an error when there is no such class.
    static Ref<AssetObject> InvokeConstructor(std::string_view classNameWithNamespace);
    // Calls one of the operations that the target's class lists in CALLS.
    static void InvokeMethod(Object& target, std::string_view methodName, const Value& argument = {});
    static const TypeImplementationHandler& AcquireConcreteClassHandler(const ClassInfo& typeToImplement);
};

}  // namespace Corvane

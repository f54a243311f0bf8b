#pragma once

#include "core/types/TypeImplementationHandler.h"
#include "engine/classes/Classes.h"
#include "engine/objects/AssetObject.h"

#include <string>
#include <string_view>
#include <typeinfo>

namespace Corvane {

// Texts and objects by class.
class TypeHelper {
public:
    // The class's name without what it lies in, and with it: "Scene" and "Corvane.SceneManager+Scene".
    static std::string ShortName(const std::type_info& type);
    static std::string FullName(const std::type_info& type);

    template <class T>
    static std::string GetDebugString(const T& value) {
        return "[" + ShortName(typeid(value)) + "]";
    }
    // With the values of its fields, for a log: "[Timer: duration=5, name='Crane']".
    static std::string GetStringForSerialisableData(const Object& value);

    // An asset object of the class with that full name; an error when there is none.
    static Ref<AssetObject> InvokeConstructor(std::string_view classNameWithNamespace);
    // One of the operations that the target's class names for others.
    static void InvokeMethod(Object& target, std::string_view methodName, const Value& argument = {});
    static const TypeImplementationHandler& AcquireConcreteClassHandler(const ClassInfo& typeToImplement);
};

}  // namespace Corvane

#pragma once

#include "data/storage/JsonTypeHandling.h"
#include "engine/base/Error.h"
#include "engine/classes/FieldType.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace Engine {
class Object;
}

namespace Corvane {

// A text that is no JSON, or not what was expected there.
class JsonError : public Engine::Error {
public:
    using Error::Error;
};

// The one form of everything that is stored or sent as JSON. What takes part is told by the fields of a class
// or record and their marks. Unknown members are skipped, missing ones keep their value. Keeps nothing
// between calls: plain values may be written and read on any thread, asset objects on the main thread.
class JsonHelper {
public:
    template <class T>
    static std::string SerialiseObject(const T& jsonObject, bool includePrivateVariables = false,
                                       JsonTypeHandling typeHandling = JsonTypeHandling::Auto,
                                       bool indented = false) {
        if constexpr (std::is_base_of_v<Engine::Object, T>) {
            const Engine::BackRef<T> reference(const_cast<T&>(jsonObject));
            return SerialiseObject(reference, includePrivateVariables, typeHandling, indented);
        } else {
            return Write(*Engine::TypeOf<T>(), &jsonObject, includePrivateVariables, typeHandling, indented);
        }
    }

    template <class T>
    static T DeserialiseObject(std::string_view json, bool includePrivateVariables = false,
                               JsonTypeHandling typeHandling = JsonTypeHandling::Auto) {
        T value{};
        Read(*Engine::TypeOf<T>(), &value, json, includePrivateVariables, typeHandling);
        return value;
    }

private:
    static std::string Write(const Engine::FieldType& type, const void* at, bool withPrivate,
                             JsonTypeHandling typeHandling, bool indented);
    static void Read(const Engine::FieldType& type, void* at, std::string_view json, bool withPrivate,
                     JsonTypeHandling typeHandling);
};

}  // namespace Corvane

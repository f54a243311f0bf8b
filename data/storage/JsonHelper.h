#pragma once

#include "core/Namespaces.h"
#include "data/storage/JsonTypeHandling.h"
#include "engine/base/Error.h"
#include "engine/classes/Fields.h"
#include "engine/classes/Value.h"
#include "engine/content/Json.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace Corvane {

// The text is not valid JSON or not of the expected type.
class JsonError : public Error {
public:
    using Error::Error;
};

// The JSON format for everything that is stored or sent. The fields of a class or record and their marks
// define what is included. Unknown members are skipped; missing ones keep their value. It has no state: plain
// values can be used on any thread, asset objects only on the main thread.
class JsonHelper {
public:
    // Decides from a field's marks whether it is included.
    class CustomContractResolver {
    public:
        virtual ~CustomContractResolver() = default;
        virtual bool ForceIncludeProperty(const DescribedField&) const { return false; }
        virtual bool ForceIgnoreProperty(const DescribedField&) const { return false; }
    };
    // Omits the name that every asset object has.
    class AssetObjectContractResolver : public CustomContractResolver {
    public:
        bool ForceIgnoreProperty(const DescribedField& property) const override {
            return property.name == "name";
        }
    };
    class JsonHelperObject;

    // Parses untrusted text. Throws a JsonError when it is invalid or nested too deeply.
    static Json Parse(std::string_view text);

    template <class TContractResolver = CustomContractResolver, class T>
    static std::string SerialiseObject(const T& jsonObject, bool includePrivateVariables = false,
                                       JsonTypeHandling typeHandling = JsonTypeHandling::Auto,
                                       bool indented = false) {
        return SerialiseObject(jsonObject, TContractResolver(), includePrivateVariables, typeHandling,
                               indented);
    }
    template <class T>
    static std::string SerialiseObject(const T& jsonObject, const CustomContractResolver& contractResolver,
                                       bool includePrivateVariables, JsonTypeHandling typeHandling,
                                       bool indented) {
        if constexpr (std::is_base_of_v<Object, T>) {
            const BackRef<T> reference(const_cast<T&>(jsonObject));
            return SerialiseObject(reference, contractResolver, includePrivateVariables, typeHandling,
                                   indented);
        } else {
            return Write(*TypeOf<T>(), &jsonObject, contractResolver, includePrivateVariables, typeHandling,
                         indented);
        }
    }

    template <class TObject, class TContractResolver = CustomContractResolver>
    static TObject DeserialiseObject(std::string_view json, bool includePrivateVariables = false,
                                     JsonTypeHandling typeHandling = JsonTypeHandling::Auto) {
        return DeserialiseObject<TObject>(json, TContractResolver(), includePrivateVariables, typeHandling);
    }
    template <class TObject>
    static TObject DeserialiseObject(std::string_view json, const CustomContractResolver& contractResolver,
                                     bool includePrivateVariables, JsonTypeHandling typeHandling) {
        TObject value{};
        Read(*TypeOf<TObject>(), &value, json, contractResolver, includePrivateVariables, typeHandling);
        return value;
    }

    // The same for types that are only known at run time.
    static std::string Write(const FieldType& type, const void* at,
                             const CustomContractResolver& contractResolver, bool withPrivate,
                             JsonTypeHandling typeHandling, bool indented);
    static void Read(const FieldType& type, void* at, std::string_view json,
                     const CustomContractResolver& contractResolver, bool withPrivate,
                     JsonTypeHandling typeHandling);
};

}  // namespace Corvane

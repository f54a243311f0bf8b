/*
 * Lets code receive its JSON format as an object instead of calling JsonHelper directly. Templates
 * cannot be virtual, so the public ones turn the static type into a FieldType and an untyped
 * pointer and pass both to the private virtual methods. Another format only has to override Write
 * and Read.
 */
#pragma once

#include "data/storage/JsonHelper.h"

namespace Corvane {

// An exchangeable JSON format, for code that receives it as a parameter. Engine objects are passed by Ref.
class IJsonHelperObject {
public:
    virtual ~IJsonHelperObject() = default;

    template <class T>
    std::string SerialiseObject(const T& jsonObject, bool includePrivateVariables = false,
                                JsonTypeHandling typeHandling = JsonTypeHandling::Auto,
                                bool indented = false) const {
        return Write(*TypeOf<T>(), &jsonObject, includePrivateVariables, typeHandling, indented);
    }
    template <class TObject>
    TObject DeserialiseObject(std::string_view json, bool includePrivateVariables = false,
                              JsonTypeHandling typeHandling = JsonTypeHandling::Auto) const {
        // Starts from a value-initialised object, so members that Read does not set keep their
        // defaults.
        TObject value{};
        Read(*TypeOf<TObject>(), &value, json, includePrivateVariables, typeHandling);
        return value;
    }

private:
    // The pointer must refer to a value of exactly the described type, since the compiler can no
    // longer check this.
    virtual std::string Write(const FieldType& type, const void* at, bool withPrivate,
                              JsonTypeHandling typeHandling, bool indented) const = 0;
    virtual void Read(const FieldType& type, void* at, std::string_view json, bool withPrivate,
                      JsonTypeHandling typeHandling) const = 0;
};

// The default format.
class JsonHelper::JsonHelperObject : public IJsonHelperObject {
private:
    std::string Write(const FieldType& type, const void* at, bool withPrivate, JsonTypeHandling typeHandling,
                      bool indented) const override {
        // The temporary resolver lives until the call returns, which is as long as JsonHelper
        // refers to it.
        return JsonHelper::Write(type, at, CustomContractResolver(), withPrivate, typeHandling, indented);
    }
    void Read(const FieldType& type, void* at, std::string_view json, bool withPrivate,
              JsonTypeHandling typeHandling) const override {
        JsonHelper::Read(type, at, json, CustomContractResolver(), withPrivate, typeHandling);
    }
};

}  // namespace Corvane

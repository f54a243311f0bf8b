#pragma once

#include "engine/classes/Classes.h"

#include <nlohmann/json_fwd.hpp>

#include <string>
#include <string_view>
#include <vector>

// Between JSON and the fields that classes name.
namespace Engine {

using Json = nlohmann::ordered_json;

// Whoever reads JSON into fields hears here what is wrong, and finds what references mean. After a problem
// the reading goes on, so that an author learns of all of them at once.
class FieldReader {
public:
    virtual ~FieldReader() = default;

    void Read(const Json& json, const FieldType& type, void* at);
    // All members of an object; `skipped` are read by somebody else.
    void ReadFields(const Json& json, Object& object, const std::vector<std::string_view>& skipped = {});

protected:
    virtual void Problem(const std::string& text) = 0;
    virtual void ReadReference(const Json& json, const FieldType& type, void* at) = 0;
    virtual void Enter(std::string_view name) { (void)name; }  // the member whose problems follow
    virtual void Leave() {}

private:
    void Expected(std::string_view what, const Json& json);
    bool ReadNumbers(const Json& json, float* numbers, std::size_t count, std::string_view what);
    template <class T>
    void ReadWhole(const Json& json, void* at);
    void ReadElements(const Json& json, const FieldType& type, void* at);
    void ReadMap(const Json& json, const FieldType& type, void* at);
    void ReadRecord(const Json& json, const FieldType& type, void* at);
    void ReadEnumeration(const Json& json, const FieldType& type, void* at);
};

Value ReadValue(const Json& json);  // whole numbers become int64, others double
// What an author would write for it. References are written as the name of their object.
Json WriteField(const FieldType& type, const void* at);

// A text that may have comments; a ContentError names the line and column of a mistake.
Json ParseJson(std::string_view text, const std::string& file);

}  // namespace Engine

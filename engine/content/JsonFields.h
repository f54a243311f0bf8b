#pragma once

#include "engine/classes/FieldType.h"
#include "engine/content/Json.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Converts described fields to JSON and back:
//
//     Curve jump;
//     JsonFields().Read(jump, json);  // [[0, 0], [0.5, 1], [1, 0]]
//
// Vectors are lists of numbers, a single number sets all components, and a rotation has three Euler degrees
// or the four parts of a quaternion. Colours are "#D64541" or lists, enumerations are written by name, layer
// masks are lists of layers. A record is an object of its fields, a list of their values in order, or only
// the first value; a record with one field may be written as that field's value.
//
// Derived classes define how references are written, which fields of a record are included, and whether a
// mistake throws a ContentError, as it does here, or is only noted.
class JsonFields {
public:
    virtual ~JsonFields() = default;

    void Read(const FieldType& type, void* at, const Json& json);
    virtual Json Write(const FieldType& type, const void* at);
    template <class T>
    void Read(T& value, const Json& json) {
        Read(*TypeOf<T>(), &value, json);
    }

protected:
    virtual void ReadReference(const FieldType& type, void* reference, const Json& json);
    virtual Json WriteReference(const FieldType& type, const void* reference);
    virtual void ReadElements(const FieldType& type, void* list, const Json& json);
    virtual void ReadMap(const FieldType& type, void* map, const Json& json);
    virtual void ReadRecord(const FieldType& type, void* record, const Json& json);
    virtual Json WriteRecord(const FieldType& type, const void* record);
    virtual Json WriteEnumeration(const FieldType& type, const void* value);
    virtual void Mistake(const std::string& text);

    // Reads a nested value, so that errors in it include its path.
    void ReadPart(std::string_view name, const FieldType& type, void* at, const Json& json);
    void ReadPart(std::size_t index, const FieldType& type, void* at, const Json& json);
    std::optional<int> ReadLayer(const Json& json);
    static bool IsSecond(std::vector<const void*>& seen, const void* field);
    std::string Place() const;  // "m_Tracks[2].keys"; empty for the outermost value

    struct Part {
        std::string_view name;  // empty for an element of a list
        std::size_t index;
    };
    std::vector<Part> m_place;

private:
    void ReadEnumeration(const FieldType& type, void* at, const Json& json);
    void ReadColour(void* at, const Json& json);
    void ReadLayers(void* at, const Json& json);
    void ReadBounds(void* at, const Json& json);
    bool ReadKey(const FieldType& type, void* key, const std::string& text);
    bool ReadNumbers(float* numbers, std::size_t count, const Json& json);
    template <class Number>
    void ReadWhole(void* at, const Json& json);
    template <class Number>
    void ReadReal(void* at, const Json& json);
    void Expected(std::string_view wanted, const Json& json);
};

// The value in its authored form; objects are written by name.
Json WriteField(const FieldType& type, const void* at);

}  // namespace Engine

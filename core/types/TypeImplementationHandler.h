#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Classes.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace Corvane {

// Numbers the registered classes of one kind from 0, in order of registration.
class TypeImplementationHandler {
public:
    using Types = std::vector<const ClassInfo*>;

    static TypeImplementationHandler CreateForConcreteImplementations(const ClassInfo& typeToImplement);
    static TypeImplementationHandler CreateForCustomAttribute(bool ClassMarks::*attribute);

    const Types& allTypes() const { return typesById; }
    Types allTypesSortedByName() const;
    Types FilterTypes(const std::function<bool(const ClassInfo&)>& predicate) const;

    // Throws for an unknown number.
    const ClassInfo& GetType(std::uint32_t id) const;
    std::uint32_t GetId(const ClassInfo& type) const;

private:
    explicit TypeImplementationHandler(Types types) : typesById(std::move(types)) {}
    Types typesById;
};

}  // namespace Corvane

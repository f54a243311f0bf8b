#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Classes.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace Corvane {

// Numbers the registered classes of one kind: 0, 1, 2 and so on in the order of their registration.
class TypeImplementationHandler {
public:
    using Types = std::vector<const ClassInfo*>;

    static TypeImplementationHandler CreateForConcreteImplementations(const ClassInfo& typeToImplement);
    static TypeImplementationHandler CreateForCustomAttribute(bool ClassMarks::*attribute);

    const Types& allTypes() const { return typesById; }
    Types allTypesSortedByName() const;
    Types FilterTypes(const std::function<bool(const ClassInfo&)>& predicate) const;

    // An error for what is not among them.
    const ClassInfo& GetType(std::uint32_t id) const;
    std::uint32_t GetId(const ClassInfo& type) const;

private:
    explicit TypeImplementationHandler(Types types) : typesById(std::move(types)) {}
    Types typesById;
};

}  // namespace Corvane

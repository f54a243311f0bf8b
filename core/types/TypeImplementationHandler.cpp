/*
 * Collects the registered classes that pass a test and uses each one's position in the list as its
 * id. Both factories scan the runtime's classes once, so a handler doesn't pick up classes
 * registered later. GetType and GetId translate between position and class, while the sorted and
 * filtered lists are copies that leave the ids alone.
 */
#include "core/types/TypeImplementationHandler.h"

#include "core/types/TypeExtensions.h"
#include "engine/base/Error.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

namespace Corvane {
namespace {

template <class Chosen>
TypeImplementationHandler::Types Choose(Chosen chosen) {
    TypeImplementationHandler::Types types;
    // The order of this loop fixes the ids, so a change in the order of registration changes them
    // too.
    for (const auto& type : Current().GetClasses().All()) {
        if (chosen(*type))
            types.push_back(type.get());
    }
    return types;
}

}  // namespace

TypeImplementationHandler TypeImplementationHandler::CreateForConcreteImplementations(
    const ClassInfo& typeToImplement) {
    return TypeImplementationHandler(Choose([&](const ClassInfo& type) {
        return TypeExtensions::IsConcreteImplementation(type, typeToImplement);
    }));
}

TypeImplementationHandler TypeImplementationHandler::CreateForCustomAttribute(bool ClassMarks::*attribute) {
    return TypeImplementationHandler(
        Choose([&](const ClassInfo& type) { return type.GetMarks().*attribute; }));
}

TypeImplementationHandler::Types TypeImplementationHandler::allTypesSortedByName() const {
    // Sorts a copy, because sorting typesById would renumber the classes. A position in the result
    // is not an id.
    Types sorted = typesById;
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const auto* a, const auto* b) { return a->Name() < b->Name(); });
    return sorted;
}

TypeImplementationHandler::Types TypeImplementationHandler::FilterTypes(
    const std::function<bool(const ClassInfo&)>& predicate) const {
    Types filtered;
    // Keeps the order of the ids but closes the gaps, so use GetId rather than a position in this
    // result.
    std::copy_if(typesById.begin(), typesById.end(), std::back_inserter(filtered),
                 [&](const auto* type) { return predicate(*type); });
    return filtered;
}

const ClassInfo& TypeImplementationHandler::GetType(std::uint32_t id) const {
    // With three classes the ids are 0 to 2, and 3 throws. An empty handler throws for every id.
    if (id >= typesById.size())
        throw KeyNotFound(fmt::format("There is no class with the id {}", id));
    return *typesById[id];
}

std::uint32_t TypeImplementationHandler::GetId(const ClassInfo& type) const {
    // Compares addresses, not names, and searches linearly, so the cost grows with the number of
    // classes.
    const auto found = std::find(typesById.begin(), typesById.end(), &type);
    if (found == typesById.end())
        throw KeyNotFound(fmt::format("The class {} has no number", type.FullName()));
    return static_cast<std::uint32_t>(found - typesById.begin());
}

}  // namespace Corvane

/*
 * Turns the fields that a walk over one sample object has found into descriptions that fit every
 * object of the class. Add collects names, types and addresses during the walk. Describe then
 * converts the addresses into offsets, joins each field with its marks, and throws where marks and
 * fields disagree.
 */
#include "engine/classes/Fields.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/classes/Classes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

// Looks one level deep: a list, optional or map of references qualifies, a list of such lists does
// not.
bool IsMadeOfReferences(const FieldType& type) {
    return type.kind == FieldKind::Reference ||
           (type.element && type.element()->kind == FieldKind::Reference);
}

}  // namespace

void Fields::Add(std::string_view names, const Place* places, std::size_t count) {
    for (std::size_t index = 0; index < count; ++index) {
        const std::size_t end = names.find(',');
        // The names arrive as one text, such as "m_CubePoint, m_Speed", in the same order as the
        // places. They are kept as views, so that text must outlive the walk.
        m_found.push_back({Trimmed(names.substr(0, end)), places[index].type, places[index].at, m_declaring});
        names.remove_prefix(end == std::string_view::npos ? names.size() : end + 1);
    }
}

std::vector<DescribedField> Fields::Describe(const void* start, const Marks& marks, TypeKey ownClass,
                                             const std::type_info& type) const {
    // Static because the descriptions keep a pointer to it. For the same reason the marks passed
    // in must outlive the result.
    static const FieldMarks unmarked;
    std::vector<DescribedField> fields;
    for (const Found& found : m_found) {
        const auto marked = marks.OfFields().find(found.name);
        const FieldMarks& own = marked == marks.OfFields().end() ? unmarked : marked->second;
        if (own.needed && !IsMadeOfReferences(*found.type)) {
            throw InvalidOperation(fmt::format("{} NEEDS {}, which is neither a reference nor a list of them",
                                               FullNameOf(type), found.name));
        }
        // A field without a declaring base belongs to the class itself. When a class needs all its
        // references, this covers single ones not marked optional; a list has to be marked itself.
        fields.push_back(
            {std::string(found.name), found.type,
             static_cast<std::size_t>(static_cast<const char*>(found.at) - static_cast<const char*>(start)),
             &own, found.declaredBy ? found.declaredBy : ownClass,
             own.needed || (marks.NeedsAll() && found.type->kind == FieldKind::Reference && !own.optional)});
    }
    // The opposite check: a mark whose name matches no field, perhaps through a misspelling, would
    // otherwise be ignored silently.
    for (const auto& [name, _] : marks.OfFields()) {
        const bool isNamed = std::any_of(
            m_found.begin(), m_found.end(),
            [&, marked = std::string_view(name)](const Found& found) { return found.name == marked; });
        if (!isNamed)
            throw InvalidOperation(
                fmt::format("{} has marks for {}, which its FIELDS do not list", FullNameOf(type), name));
    }
    return fields;
}

}  // namespace Engine

/*
 * Copies and searches objects through their type descriptions, without knowing their C++ types.
 * Each function handles one level and calls the description of the element or field for the next,
 * so nested lists and records are followed to any depth. HoldsReferences lets EachReference skip
 * branches in which no reference can occur.
 */
#include "engine/classes/FieldType.h"

#include "engine/classes/Fields.h"
#include "engine/classes/Value.h"

namespace Engine {

void FieldTypes::AssignFields(const std::vector<DescribedField>& fields, void* to, const void* from) {
    for (const DescribedField& field : fields)
        field.type->assign(field.At(to), field.At(from));
}

void FieldTypes::AssignElements(const FieldType& type, void* to, const void* from) {
    const std::size_t count = type.count(from);
    // Emptying first makes every element a new one, so members that are not described start from
    // their defaults. An array has no resize, and its elements are overwritten in place.
    if (type.resize) {
        type.resize(to, 0);
        type.resize(to, count);
    }
    // The cast is needed because at takes a mutable container; the source is only read.
    for (std::size_t index = 0; index < count; ++index)
        type.element()->assign(type.at(to, index), type.at(const_cast<void*>(from), index));
}

bool FieldType::HoldsReferences() const {
    switch (kind) {
        case FieldKind::Reference:
        case FieldKind::Any:
            return true;
        case FieldKind::List:
        case FieldKind::Maybe:
        case FieldKind::Map:
            return element()->HoldsReferences();
        case FieldKind::Record:
            return true;  // nearly always right, and cheaper than inspecting an object of the type
        default:
            return false;
    }
}

void FieldType::EachReference(void* at,
                              const std::function<void(const FieldType&, void* reference)>& visit) const {
    switch (kind) {
        case FieldKind::Reference:
            visit(*this, at);
            return;
        case FieldKind::Any:
            // A boxed value counts only if it holds a Ref<Object>, and the visitor then gets the
            // description of that type.
            if (auto* reference = const_cast<Ref<Object>*>(static_cast<Value*>(at)->Find<Ref<Object>>())) {
                visit(*TypeOf<Ref<Object>>(), reference);
            }
            return;
        case FieldKind::List:
        case FieldKind::Maybe:
        case FieldKind::Map:
            // Saves walking a long list of, say, numbers.
            if (!element()->HoldsReferences())
                return;
            // The parameter named at hides the member function, hence this->at.
            for (std::size_t index = 0, all = count(at); index < all; ++index) {
                element()->EachReference(this->at(at, index), visit);
            }
            return;
        case FieldKind::Record:
            for (const DescribedField& field : fields()) {
                if (field.type->HoldsReferences())
                    field.type->EachReference(field.At(at), visit);
            }
            return;
        default:
            return;
    }
}

}  // namespace Engine

/*
 * Looks up operations by name for callers that hold only an object and a text, and reports
 * failures as an ArgumentError.
 */
#include "engine/classes/Calls.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/classes/Classes.h"
#include "engine/objects/Object.h"

#include <fmt/format.h>

namespace Engine {

void Calls::RefuseArgument(const Value& argument) {
    throw ArgumentError(fmt::format("takes no value, but is given \"{}\"", argument.Text()));
}

const Calls::Call& FindCall(const Object& object, std::string_view operation) {
    if (const Calls::Call* call = object.GetClass().FindCall(operation))
        return *call;
    // The list of names is built only on failure, so a successful lookup does not pay for it.
    std::vector<std::string_view> known;
    for (const Calls::Call& call : object.GetClass().GetCalls())
        known.push_back(call.name);
    throw ArgumentError(fmt::format("\"{}\": {} has no operation \"{}\"{}", object.ObjectName(),
                                    object.GetClass().Name(), operation, DidYouMean(operation, known)));
}

}  // namespace Engine

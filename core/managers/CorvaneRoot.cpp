/*
 * Keeps at most one live root for the running game, in a record held by Current() rather than in a
 * static variable.
 */
#include "core/managers/CorvaneRoot.h"

#include "engine/base/Error.h"
#include "engine/running/Runtime.h"

namespace Corvane {
namespace {

struct LiveRoot {
    BackRef<CorvaneRoot> root;
};

}  // namespace

CorvaneRoot* CorvaneRoot::Instance() {
    return Current().Keep<LiveRoot>().root.Get();
}

void CorvaneRoot::Created() {
    EngineBehaviour::Created();
    BackRef<CorvaneRoot>& live = Current().Keep<LiveRoot>().root;
    // A second root fails here, before it creates an exception handler or replaces the reference.
    if (live)
        throw InvalidOperation("You can only ever instantiate one CorvaneRoot.");
    exceptionHandler.emplace();
    live = *this;
}

void CorvaneRoot::Destroyed() {
    exceptionHandler.reset();
    EngineBehaviour::Destroyed();
}

}  // namespace Corvane

#include "core/managers/CorvaneRoot.h"

#include "engine/base/Error.h"
#include "engine/running/Runtime.h"

namespace Corvane {
namespace {

struct LiveRoot {
    Engine::BackRef<CorvaneRoot> root;
};

}  // namespace

CorvaneRoot* CorvaneRoot::Instance() {
    return Engine::Current().Keep<LiveRoot>().root.Get();
}

void CorvaneRoot::Created() {
    EngineBehaviour::Created();
    Engine::BackRef<CorvaneRoot>& live = Engine::Current().Keep<LiveRoot>().root;
    if (live)
        throw Engine::InvalidOperation("You can only ever instantiate one CorvaneRoot.");
    exceptionHandler.emplace();
    live = *this;
}

void CorvaneRoot::Destroyed() {
    exceptionHandler.reset();
    EngineBehaviour::Destroyed();
}

}  // namespace Corvane

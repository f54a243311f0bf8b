#pragma once

namespace Engine {

class Object;

// Logs the exception that was just caught, with the object whose hook threw it.
void ReportCaught(const Object* object);

// Runs a hook, routine step or handler of an object. Exceptions are logged, so that the caller can continue.
template <class Act>
void Guard(const Object* object, Act&& act) {
    try {
        act();
    } catch (...) {
        ReportCaught(object);
    }
}

}  // namespace Engine

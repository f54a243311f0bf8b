#pragma once

namespace Engine {

class Object;

// Logs the exception that has just been caught, with the object whose hook threw it.
void ReportCaught(const Object* object);

// Runs a hook, a step or a handler of an object. What it throws is logged, and the caller goes on with the next.
template <class Act>
void Guard(const Object* object, Act&& act) {
    try {
        act();
    } catch (...) {
        ReportCaught(object);
    }
}

}  // namespace Engine

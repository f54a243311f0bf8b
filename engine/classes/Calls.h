#pragma once

#include "engine/classes/Value.h"

#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

class Object;

// The operations that animation events, authored handlers and delayed calls can call by name. A class lists
// them after its fields: CALLS(SwapCube, CoinFountain). Each takes one argument or none.
class Calls {
public:
    struct Call {
        std::string_view name;
        void (*make)(Object& object, const Value& argument);
        void (*check)(const Value& argument);  // throws when the operation cannot take this argument
    };

    template <auto Operation, class Self>
    void Add(std::string_view name) {
        m_calls.push_back({name, Make<Operation, Self>, Check<decltype(Parameter(Operation))>});
    }
    template <class Base, class Self>
    void base(Self& self) {
        self.Base::calls(*this);
    }

    const std::vector<Call>& All() const { return m_calls; }

private:
    template <class Result, class Class>
    static void Parameter(Result (Class::*)());
    template <class Result, class Class>
    static void Parameter(Result (Class::*)() const);
    template <class Result, class Class, class P>
    static std::remove_cvref_t<P> Parameter(Result (Class::*)(P));

    template <auto Operation, class Self>
    static void Make(Object& object, const Value& argument) {
        using P = decltype(Parameter(Operation));
        if constexpr (std::is_void_v<P>) {
            (static_cast<Self&>(object).*Operation)();
        } else {
            (static_cast<Self&>(object).*Operation)(argument.To<P>());
        }
    }

    template <class P>
    static void Check(const Value& argument) {
        if constexpr (!std::is_void_v<P>) {
            (void)argument.To<P>();
        } else if (!argument.IsNone()) {
            RefuseArgument(argument);
        }
    }
    [[noreturn]] static void RefuseArgument(const Value& argument);

    std::vector<Call> m_calls;
};

// Finds the operation in the object's class. If missing, the error names the object and the nearest known
// name.
const Calls::Call& FindCall(const Object& object, std::string_view operation);

}  // namespace Engine

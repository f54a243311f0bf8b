#pragma once

#include "engine/classes/Calls.h"
#include "engine/classes/Fields.h"

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <typeinfo>
#include <unordered_map>
#include <vector>

namespace Engine {

class Component;
class Object;

// The C++ name, for messages about an unregistered class.
std::string ReadableName(const std::type_info& type);

// "Game.Compactor", or "Game.Compactor+Cube" for a nested class.
std::string FullNameOf(const std::type_info& type);

// The per-frame hooks that a component class overrides. Classes without one are never called.
struct FrameHooks {
    bool firstFrame = false, frame = false, lateFrame = false, physicsStep = false;
};

// The run-time description of one class.
class ClassInfo {
public:
    struct Field : DescribedField {
        void* In(Object& object) const { return At(&object); }
        const void* In(const Object& object) const { return At(&object); }
    };

    const std::string& Name() const { return m_name; }          // "Initialiser"
    const std::string& FullName() const { return m_fullName; }  // "Corvane.Hierarchy.Initialiser"
    TypeKey Key() const { return m_key; }
    const ClassInfo* Base() const { return m_base; }
    bool IsAbstract() const { return !m_make; }
    FrameHooks Hooks() const { return m_hooks; }
    const ClassMarks& GetMarks() const { return m_marks->OfClass(); }

    // Whether this is the class itself, derives from it, or implements it.
    bool Is(TypeKey key) const;
    template <class T>
    bool Is() const {
        return Is(KeyOf<T>());
    }

    // All fields and operations, base classes first, in the order of declaration.
    const std::vector<Field>& GetFields() const;
    // "Speed" also finds the member "m_Speed". If two have the same name, the derived class wins.
    const Field* FindField(std::string_view name) const;
    const std::vector<Calls::Call>& GetCalls() const;
    const Calls::Call* FindCall(std::string_view name) const;

    // Declares an interface of the class, so that Is and Classes::Implementers find it.
    template <class Interface>
    ClassInfo& Implements() {
        m_interfaces.push_back(KeyOf<Interface>());
        return *this;
    }

    // For components that others rely on in their first hooks: among those that arrive together, these and
    // their derived classes get their hooks first.
    ClassInfo& ComesFirst() {
        m_comesFirst = true;
        return *this;
    }
    bool IsFirst() const;

private:
    friend class Classes;
    friend class Life;
    void Look() const;  // inspects an object of the class, once

    std::string m_name, m_fullName;
    TypeKey m_key = nullptr;
    const std::type_info* m_type = nullptr;
    const ClassInfo* m_base = nullptr;
    std::vector<TypeKey> m_interfaces;
    Object* (*m_make)() = nullptr;
    void (*m_describe)(Object& object, Fields& fields, Calls& calls) = nullptr;
    FrameHooks m_hooks;
    bool m_comesFirst = false;
    const Marks* m_marks = nullptr;

    mutable bool m_looked = false;
    mutable std::vector<Field> m_fields;
    mutable std::unordered_map<std::string_view, const Field*> m_fieldsByName;
    mutable std::vector<Calls::Call> m_calls;
};

struct ClassFacts {
    template <class T>
    static const std::type_info& BaseOf() {
        return typeid(typename T::DescribedBase);
    }

    template <class T>
    static void Describe(Object& object, Fields& fields, Calls& calls) {
        auto& self = static_cast<T&>(object);
        self.fields(fields);
        self.calls(calls);
    }

    template <class T>
    static FrameHooks HooksOf() {
        if constexpr (std::is_base_of_v<Component, T>) {
            return {!Declares<decltype(&T::FirstFrame)>::byComponent,
                    !Declares<decltype(&T::Frame)>::byComponent,
                    !Declares<decltype(&T::LateFrame)>::byComponent,
                    !Declares<decltype(&T::PhysicsStep)>::byComponent};
        } else {
            return {};
        }
    }

private:
    // A pointer to an inherited member function has the type of the class that declares it. This shows
    // whether any class below `Component` overrides the hook.
    template <class Hook>
    struct Declares;
    template <class Result, class Class>
    struct Declares<Result (Class::*)()> {
        static constexpr bool byComponent = std::is_same_v<Class, Component>;
    };
};

// Every class that content, tables, clips or messages can name. It is filled by explicit calls, one function
// per top folder, before anything else runs. Unregistered classes cannot be created. The order does not
// matter.
class Classes {
public:
    Classes();
    ~Classes();

    // The full name is dotted, as used in logs and settings: "Game.Compactor" for Game::Compactor, unless
    // another one is given. Throws an InvalidOperation when FIELDS names a class that is not its base.
    template <class T>
    ClassInfo& Add(std::string_view fullName = {}) {
        return Enter(typeid(T), ClassFacts::BaseOf<T>(), fullName, KeyOf<T>(), Factory<T>(),
                     ClassFacts::Describe<T>, ClassFacts::HooksOf<T>(), MarksOf<T>());
    }

    // By short or full name, case-sensitive; null when unknown.
    const ClassInfo* Find(std::string_view name) const;
    const ClassInfo* Find(const std::type_info& type) const;
    const ClassInfo* FindKey(TypeKey key) const;
    template <class T>
    const ClassInfo& Of() const {
        return Of(typeid(T));
    }
    const ClassInfo& Of(const std::type_info& type) const;  // an error when it is not registered

    // In order of registration.
    const std::vector<std::unique_ptr<ClassInfo>>& All() const;
    std::vector<const ClassInfo*> Implementers(TypeKey key) const;  // also abstract classes

    // Adds a log category that is not a class.
    void AddLogCategory(std::string_view name) { m_logCategories.emplace_back(name); }
    // Adds a log category named after a class that is not registered.
    template <class T>
    void AddLogCategory() {
        m_logCategories.push_back(FullNameOf(typeid(T)));
    }
    const std::vector<std::string>& LogCategories() const { return m_logCategories; }

private:
    using Make = Object* (*)();
    using Describe = void (*)(Object& object, Fields& fields, Calls& calls);

    template <class T>
    static Make Factory() {
        if constexpr (std::is_abstract_v<T>) {
            return nullptr;
        } else {
            return [] { return static_cast<Object*>(new T()); };
        }
    }
    ClassInfo& Enter(const std::type_info& type, const std::type_info& statedBase, std::string_view fullName,
                     TypeKey key, Make make, Describe describe, FrameHooks hooks, const Marks& marks);
    void FindBases() const;

    std::vector<std::unique_ptr<ClassInfo>> m_classes;
    std::unordered_map<std::type_index, const ClassInfo*> m_byType;
    std::unordered_map<TypeKey, const ClassInfo*> m_byKey;
    std::unordered_map<std::string_view, const ClassInfo*> m_byName;
    std::vector<std::string> m_logCategories;
    mutable std::size_t m_hasBases = 0;  // the number of classes whose bases are resolved
};

}  // namespace Engine

#pragma once

#include "engine/classes/FieldType.h"
#include "engine/classes/Marks.h"

#include <cstddef>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

namespace Engine {

class Calls;
class Object;
struct ClassFacts;

// One field of a class or record, independent of any object.
struct DescribedField {
    std::string name;
    const FieldType* type;
    std::size_t offset;  // from the start of the object
    const FieldMarks* marks;
    TypeKey declaredBy;
    bool needed;  // a reference, or a list of some, that must not be empty

    // The name in content: "Speed" for a member "m_Speed".
    std::string_view PlainName() const {
        return std::string_view(name).substr(name.starts_with("m_") ? 2 : 0);
    }
    void* At(void* start) const { return static_cast<char*>(start) + offset; }
    const void* At(const void* start) const { return static_cast<const char*>(start) + offset; }
};

// Visits the fields of a class. A class lists its authored fields once, in one line:
//
//     class Compactor : public EngineBehaviour {
//         Ref<Transform> m_CubePoint;
//         float m_Speed = 4.5f;
//         FIELDS(EngineBehaviour, m_CubePoint, m_Speed)
//         CALLS(SwapCube)
//     };
//
// Loading, copying, JSON, sheets and the release of unused assets all use that line. Members that are not
// listed are not copied: a copy starts with their default values. A plain struct uses RECORD(first, second),
// a derived one RECORD_OF(Base, third). Every class that derives from Object needs FIELDS, even without
// fields.
//
// Further details for sheets, JSON and authoring tools are given next to it:
//
//     static void marks(Engine::Marks& on) { on("cost").Column("Cost"); }
//
// A class names the references that it cannot do without, NEEDS(m_CubePoint), unless the game fills them
// itself. If an author leaves one out, the scene does not open, or the template cannot be copied, and the
// error tells where it is missing. Code may then use them without a test. Only a component that is authored
// as turned off, and that no other one needs, may lack them, since scenery has no work to do: what is called
// all the same, such as `Created`, tests them.
class Fields {
public:
    struct Found {
        std::string_view name;
        const FieldType* type;
        void* at;
        TypeKey declaredBy;  // null: the object's own class
    };

    template <class... F>
    void all(std::string_view names, F&... fields) {
        const Place places[] = {{TypeOf<F>(), &fields}...};
        Add(names, places, sizeof...(F));
    }

    template <class Base, class Self>
    void base(Self& self) {
        const TypeKey outer = std::exchange(m_declaring, KeyOf<Base>());
        self.Base::fields(*this);
        m_declaring = outer;
    }

    const std::vector<Found>& All() const { return m_found; }
    // Describes the fields that were visited in the object at this address. Throws an InvalidOperation when
    // the marks do not fit them.
    std::vector<DescribedField> Describe(const void* start, const Marks& marks, TypeKey ownClass,
                                         const std::type_info& type) const;

private:
    template <class T>
    friend void WalkRecord(T& record, Fields& walk);
    friend class Calls;
    friend class Classes;
    friend class Marks;
    friend struct ClassFacts;

    struct Place {
        const FieldType* type;
        void* at;
    };
    void Add(std::string_view names, const Place* places, std::size_t count);

    std::vector<Found> m_found;
    TypeKey m_declaring = nullptr;
};

template <class T>
void WalkRecord(T& record, Fields& walk) {
    record.fields(walk);
}

template <class T>
const std::vector<DescribedField>& FieldsOf() {
    static const std::vector<DescribedField> fields = [] {
        T sample{};
        Fields walk;
        WalkRecord(sample, walk);
        return walk.Describe(&sample, MarksOf<T>(), KeyOf<T>(), typeid(T));
    }();
    return fields;
}

}  // namespace Engine

// This is a template so that only the file that registers the class compiles it, not every file that includes
// its header. That saves most of the build time.
#define FIELDS(Base, ...)                                \
    friend class ::Engine::Fields;                       \
    friend class ::Engine::Calls;                        \
    friend class ::Engine::Marks;                        \
    friend struct ::Engine::ClassFacts;                  \
    using DescribedBase = Base;                          \
    template <class Walk>                                \
    void fields(Walk& walk) {                            \
        walk.template base<DescribedBase>(*this);        \
        __VA_OPT__(walk.all(#__VA_ARGS__, __VA_ARGS__);) \
    }

#define NEEDS(...)                           \
    static void marks(::Engine::Marks& on) { \
        on.Need(#__VA_ARGS__);               \
    }

#define RECORD(...)                                                   \
    friend class ::Engine::Fields;                                    \
    friend class ::Engine::Marks;                                     \
    template <class RecordType>                                       \
    friend void ::Engine::WalkRecord(RecordType&, ::Engine::Fields&); \
    template <class Walk>                                             \
    void fields([[maybe_unused]] Walk& walk) {                        \
        __VA_OPT__(walk.all(#__VA_ARGS__, __VA_ARGS__);)              \
    }

#define RECORD_OF(Base, ...)                                          \
    friend class ::Engine::Fields;                                    \
    friend class ::Engine::Marks;                                     \
    template <class RecordType>                                       \
    friend void ::Engine::WalkRecord(RecordType&, ::Engine::Fields&); \
    using DescribedBase = Base;                                       \
    template <class Walk>                                             \
    void fields(Walk& walk) {                                         \
        walk.template base<Base>(*this);                              \
        __VA_OPT__(walk.all(#__VA_ARGS__, __VA_ARGS__);)              \
    }

#define CALLS_PARENTHESES ()
#define CALLS_EXPAND(...) CALLS_EXPAND_4(CALLS_EXPAND_4(CALLS_EXPAND_4(CALLS_EXPAND_4(__VA_ARGS__))))
#define CALLS_EXPAND_4(...) CALLS_EXPAND_16(CALLS_EXPAND_16(CALLS_EXPAND_16(CALLS_EXPAND_16(__VA_ARGS__))))
#define CALLS_EXPAND_16(...) __VA_ARGS__
#define CALLS_EACH(name, ...)                    \
    list.template Add<&Self::name, Self>(#name); \
    __VA_OPT__(CALLS_AGAIN CALLS_PARENTHESES(__VA_ARGS__))
#define CALLS_AGAIN() CALLS_EACH

#define CALLS(...)                                             \
    template <class List>                                      \
    void calls(List& list) {                                   \
        using Self = std::remove_reference_t<decltype(*this)>; \
        list.template base<DescribedBase>(*this);              \
        CALLS_EXPAND(CALLS_EACH(__VA_ARGS__))                  \
    }

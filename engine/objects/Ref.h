#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace Engine {

class Object;

// What remains of an object after its destruction: its identity. Every reference points to this record, which
// lives as long as the object or the last reference to it.
class Identity {
public:
    explicit Identity(Object& object, std::uint32_t id) : m_object(&object), m_id(id) {}

    // The object while it can be accessed: a scene object until it is destroyed, an asset object until its
    // memory is freed.
    Object* Reach() const { return m_object; }
    std::uint32_t Id() const { return m_id; }
    bool IsAlive() const { return m_alive; }

    void Hold() { ++m_records; }
    void Drop() {
        if (--m_records == 0)
            delete this;
    }
    void Keep() {
        ++m_keepers;
        ++m_records;
    }
    void Release() {
        if (--m_keepers == 0 && m_object)
            NobodyKeeps(*m_object);
        Drop();
    }

private:
    friend class Object;
    friend class Life;
    static void NobodyKeeps(Object& object);

    Object* m_object;
    std::uint32_t m_id;
    std::uint32_t m_records = 1;  // one for the object and one per reference
    std::uint32_t m_keepers = 0;  // references that keep an asset object alive
    bool m_alive = true;
};

namespace References {

Identity* Of(const Object* object);
[[noreturn]] void ReportNone(const Identity* identity, const std::type_info& type);

template <class T>
Identity* OfAny(const T* object) {
    if (!object)
        return nullptr;
    if constexpr (std::is_base_of_v<Object, T>) {
        return Of(object);
    } else {
        return Of(dynamic_cast<const Object*>(object));
    }
}

template <class T>
T* Cast(Object* object) {
    if constexpr (std::is_base_of_v<Object, T>) {
        return static_cast<T*>(object);
    } else {
        return dynamic_cast<T*>(object);
    }
}

}  // namespace References

// The two kinds of reference: `Ref` keeps an asset object alive, `BackRef` does not. Use `BackRef` to point
// back to an owner; otherwise neither would ever be freed.
template <class T, bool Keeps>
class Reference {
public:
    Reference() = default;
    Reference(std::nullptr_t) {}
    Reference(T* object) : m_identity(References::OfAny(object)) { Take(); }
    Reference(T& object) : Reference(&object) {}
    Reference(const Reference& other) : m_identity(other.m_identity) { Take(); }
    Reference(Reference&& other) noexcept : m_identity(std::exchange(other.m_identity, nullptr)) {}
    template <class U, bool K>
    requires std::is_convertible_v<U*, T*> Reference(const Reference<U, K>& other)
        : m_identity(other.GetIdentity()) {
        Take();
    }
    ~Reference() { Give(); }

    Reference& operator=(Reference other) noexcept {
        std::swap(m_identity, other.m_identity);
        return *this;
    }

    // Whether there is an object that has not been destroyed.
    explicit operator bool() const { return m_identity && m_identity->IsAlive(); }

    // Null if there is no object or it has been destroyed.
    T* Get() const { return *this ? References::Cast<T>(m_identity->Reach()) : nullptr; }

    // A destroyed asset object may still be read and called through existing references. Accessing a
    // destroyed scene object throws an error.
    T* operator->() const {
        Object* object = m_identity ? m_identity->Reach() : nullptr;
        if (!object)
            References::ReportNone(m_identity, typeid(T));
        return References::Cast<T>(object);
    }
    T& operator*() const { return *operator->(); }

    // Unique, never reused, and 0 only for null. It stays the same after the object is destroyed.
    std::uint32_t Id() const { return m_identity ? m_identity->Id() : 0; }
    Identity* GetIdentity() const { return m_identity; }
    static Reference To(Identity* identity) {
        Reference reference;
        reference.m_identity = identity;
        reference.Take();
        return reference;
    }

    // A reference to a destroyed object equals null, and every other reference to a destroyed object.
    template <class U, bool K>
    bool operator==(const Reference<U, K>& other) const {
        return Alive() == other.Alive();
    }
    bool operator==(const T* other) const { return Alive() == Living(References::OfAny(other)); }
    bool operator==(std::nullptr_t) const { return !*this; }

    const Identity* Alive() const { return Living(m_identity); }

private:
    static const Identity* Living(const Identity* identity) {
        return identity && identity->IsAlive() ? identity : nullptr;
    }
    void Take() {
        if (!m_identity)
            return;
        if constexpr (Keeps) {
            m_identity->Keep();
        } else {
            m_identity->Hold();
        }
    }
    void Give() {
        if (!m_identity)
            return;
        if constexpr (Keeps) {
            m_identity->Release();
        } else {
            m_identity->Drop();
        }
    }

    Identity* m_identity = nullptr;
};

template <class T>
using Ref = Reference<T, true>;
template <class T>
using BackRef = Reference<T, false>;

}  // namespace Engine

// Containers compare identities, so that the key of a destroyed object can still be found.
template <class T, bool Keeps>
struct std::hash<Engine::Reference<T, Keeps>> {
    std::size_t operator()(const Engine::Reference<T, Keeps>& reference) const { return reference.Id(); }
};
template <class T, bool Keeps>
struct std::equal_to<Engine::Reference<T, Keeps>> {
    bool operator()(const Engine::Reference<T, Keeps>& a, const Engine::Reference<T, Keeps>& b) const {
        return a.GetIdentity() == b.GetIdentity();
    }
};
template <class T, bool Keeps>
struct std::less<Engine::Reference<T, Keeps>> {
    bool operator()(const Engine::Reference<T, Keeps>& a, const Engine::Reference<T, Keeps>& b) const {
        return a.Id() < b.Id();
    }
};

#pragma once

#include "engine/classes/Fields.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <string>

namespace Engine {

class ClassInfo;

// What a `Ref` can name: a scene object, a component or an asset object. Objects are made by Create, Copy,
// AddComponent or by loading, never by `new`, and end by Destroy. A constructor only sets values: whatever
// the object belongs to, its authored values and the running engine are there from its first hook on.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    const ClassInfo& GetClass() const { return *m_class; }
    std::uint32_t InstanceId() const { return m_identity->Id(); }
    bool IsAlive() const { return m_identity->IsAlive(); }

    // Whether it belongs to an asset: a table, a sprite, a template. The template's copy in a scene does not.
    bool IsAsset() const { return m_isAsset; }

    // For people: the name of the scene object, or of the asset.
    virtual const std::string& ObjectName() const = 0;

protected:
    Object();

    template <class Walk>
    void fields(Walk&) {}
    template <class List>
    void calls(List&) {}

private:
    friend class Calls;
    friend struct ClassFacts;
    friend class ClassInfo;
    friend class Fields;
    friend class Identity;
    friend class Life;
    friend Identity* References::Of(const Object* object);

    Identity* m_identity;
    const ClassInfo* m_class = nullptr;
    bool m_isAsset = false;
    bool m_dying = false;  // Destroy was asked for
};

}  // namespace Engine

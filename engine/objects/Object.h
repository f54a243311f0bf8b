#pragma once

#include "engine/classes/Fields.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <string>

namespace Engine {

class ClassInfo;

// The base of everything a `Ref` can refer to: scene objects, components and asset objects. Objects are
// created by Create, Copy, AddComponent or by loading, never by `new`, and destroyed by Destroy. Constructors
// should only initialise values: authored values, the owner and the running engine are available from the
// first hook on.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    const ClassInfo& GetClass() const { return *m_class; }
    std::uint32_t InstanceId() const { return m_identity->Id(); }
    bool IsAlive() const { return m_identity->IsAlive(); }

    // Whether it is or belongs to an asset: a table, a sprite, a template. The copy of a template in a scene
    // does not.
    bool IsAsset() const { return m_isAsset; }

    // For messages: the name of the scene object or asset.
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
    bool m_dying = false;  // Destroy was called
};

}  // namespace Engine

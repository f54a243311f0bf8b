/*
 * Connects each object with its Identity, a separate record through which references can tell that
 * the object has gone. The constructor creates the record, and the destructor marks it dead before
 * dropping it.
 */
#include "engine/objects/Object.h"

#include "engine/base/Error.h"
#include "engine/classes/Classes.h"
#include "engine/objects/AssetObject.h"
#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"

namespace Engine {

Object::Object() : m_identity(new Identity(*this, IsRunning() ? Current().GetLife().NextId() : 0)) {}

Object::~Object() {
    m_identity->m_alive = false;
    m_identity->m_object = nullptr;
    m_identity->Drop();
}

AssetObject::AssetObject() = default;
AssetObject::~AssetObject() = default;

void Identity::NobodyKeeps(Object& object) {
    auto* asset = object.m_isAsset ? dynamic_cast<AssetObject*>(&object) : nullptr;
    if (!asset)
        return;
    // With a Life, freeing waits for EndOfFrame, as a hook of the asset may be running.
    // Life::EndAll clears m_life, after which the last reference deletes the asset directly.
    if (asset->m_life) {
        asset->m_life->Unkept(*asset);
    } else {
        delete asset;
    }
}

namespace References {

Identity* Of(const Object* object) {
    return object ? object->m_identity : nullptr;
}

void ReportNone(const Identity* identity, const std::type_info& type) {
    const std::string wanted = ReadableName(type);
    throw InvalidOperation(identity ? "The " + wanted + " has been destroyed" : "There is no " + wanted);
}

}  // namespace References

}  // namespace Engine

#pragma once

#include "engine/objects/Object.h"

#include <string>

namespace Engine {

class AssetFile;
class Life;

// An object outside of any scene: a table row, a data node, a configuration, a sprite. A loaded one lives as
// long as its file, one created in code until its last reference is dropped.
class AssetObject : public Object {
public:
    ~AssetObject() override;

    const std::string& ObjectName() const final { return m_assetName; }
    void SetObjectName(std::string name) { m_assetName = std::move(name); }

protected:
    AssetObject();

    // Hooks. Authored values are set before the first one.
    virtual void AfterLoading() {}  // also after copying
    virtual void BeforeStoring() {}
    virtual void TurnedOn() {}   // created, loaded or copied
    virtual void TurnedOff() {}  // destroyed or unloaded
    // Called before unused assets are searched for: drop references that are not in FIELDS, or they keep
    // their targets alive.
    virtual void ForgetLookups() {}

private:
    friend class ClassInfo;
    friend class Classes;
    friend class Identity;
    friend class Life;
    friend class Resources;
    FIELDS(Object)

    std::string m_assetName;
    Life* m_life = nullptr;       // of its game; null: the game has ended
    AssetFile* m_file = nullptr;  // null: created in code
    std::int32_t m_place = -1;    // index in the list of loose assets
    bool m_isOn = false;
};

}  // namespace Engine

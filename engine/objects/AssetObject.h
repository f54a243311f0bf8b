#pragma once

#include "engine/objects/Object.h"

#include <string>

namespace Engine {

class AssetFile;

// An object that stands in no scene: a table row, a data node, a configuration, a sprite. One that was
// loaded lives as long as its file, one that code creates until its last reference is dropped.
class AssetObject : public Object {
public:
    ~AssetObject() override;

    const std::string& ObjectName() const final { return m_assetName; }
    void SetObjectName(std::string name) { m_assetName = std::move(name); }

protected:
    AssetObject();

    // Hooks. Authored values are in place before the first.
    virtual void AfterLoading() {}  // also after copying
    virtual void BeforeStoring() {}
    virtual void TurnedOn() {}   // created, loaded or copied
    virtual void TurnedOff() {}  // destroyed or unloaded
    virtual void WasReset() {}   // by Life::Reset
    // Unused assets are about to be sought: a reference outside the fields would keep what it refers to.
    virtual void ForgetLookups() {}

private:
    friend class ClassInfo;
    friend class Classes;
    friend class Life;
    friend class Resources;
    FIELDS(Object)

    std::string m_assetName;
    AssetFile* m_file = nullptr;  // null: made by code
    std::int32_t m_place = -1;    // among the loose assets
    bool m_isOn = false;
};

}  // namespace Engine

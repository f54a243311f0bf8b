#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

#include <memory>
#include <set>
#include <string>

namespace Corvane {

// Keeps its object switched off for as long as anybody holds a handle.
class GameObjectDisabler : public Component {
public:
    // Ends with its disposal, or with the last that holds it.
    class Handle {
    public:
        explicit Handle(GameObjectDisabler& disabler);
        ~Handle();
        void Dispose();  // once

    private:
        BackRef<GameObjectDisabler> m_disabler;
        bool m_isDisposed = false;
    };

    const std::string& Id() const { return id; }
    bool Disabled() const { return !handleSet.empty(); }
    std::shared_ptr<Handle> Disable() { return std::make_shared<Handle>(*this); }

private:
    FIELDS(Component, id)

    std::string id;
    std::set<const Handle*> handleSet;
};

}  // namespace Corvane

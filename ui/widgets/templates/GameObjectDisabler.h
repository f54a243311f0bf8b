#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Component.h"

#include <memory>
#include <set>
#include <string>

namespace Corvane {

// Keeps its object inactive while any handle exists.
class GameObjectDisabler : public Component {
public:
    // Ends when it is disposed, or with its last reference.
    class Handle {
    public:
        explicit Handle(GameObjectDisabler& disabler);
        ~Handle();
        void Dispose();  // call once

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

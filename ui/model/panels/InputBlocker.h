#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Ref.h"

namespace Corvane {

class UiManager;

// Keeps the player from pressing anything on any panel, until it is disposed or goes.
class InputBlocker {
public:
    explicit InputBlocker(UiManager& manager);
    ~InputBlocker();
    InputBlocker(const InputBlocker&) = delete;
    InputBlocker& operator=(const InputBlocker&) = delete;

    void Dispose();  // once

private:
    void Release();

    BackRef<UiManager> m_manager;
    bool disposed = false;
};

}  // namespace Corvane

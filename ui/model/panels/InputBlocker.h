#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Ref.h"

namespace Corvane {

class UiManager;

// Blocks input on all panels until it is disposed or destroyed.
class InputBlocker {
public:
    explicit InputBlocker(UiManager& manager);
    ~InputBlocker();
    InputBlocker(const InputBlocker&) = delete;
    InputBlocker& operator=(const InputBlocker&) = delete;

    void Dispose();  // call once
    bool IsDisposed() const { return disposed; }

private:
    void Release();

    BackRef<UiManager> m_manager;
    bool disposed = false;
};

}  // namespace Corvane

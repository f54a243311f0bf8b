#pragma once

namespace Engine {

// Something that ends in a later frame, such as a load. A routine waits for it by co_await on the shared
// pointer, and goes on in the very moment in which it ends. Code without a routine asks each frame.
class Operation {
public:
    virtual ~Operation() = default;
    bool IsDone() const { return m_done; }

protected:
    friend class Resources;
    friend class Scenes;
    // Marks the operation as done and lets everybody go on who waits for it.
    void End();

private:
    bool m_done = false;
};

}  // namespace Engine

#pragma once

namespace Engine {

// Something that completes in a later frame, such as a load. A routine can wait for it with co_await on the
// shared pointer, and continues immediately when it ends. Other code polls IsDone.
class Operation {
public:
    virtual ~Operation() = default;
    bool IsDone() const { return m_done; }

protected:
    friend class Resources;
    friend class Scenes;
    // Marks the operation as done and resumes the routines that wait for it.
    void End();

private:
    bool m_done = false;
};

}  // namespace Engine

#pragma once

#include <cstddef>
#include <vector>

namespace Engine {

class Component;
class Runtime;

// The components that run, by the frame hooks that their classes have. Each pass goes in the order of
// creation; who joins during a pass is called from the next one on, who leaves before its turn is not called.
class Hooks {
public:
    explicit Hooks(Runtime& runtime) : m_runtime(runtime) {}

    void Join(Component& component);   // began to run
    void Leave(Component& component);  // ceased to run

    void FirstFrames();  // until none is left
    void PhysicsSteps();
    void Frames();
    void LateFrames();

private:
    class List {
    public:
        void Add(Component& component, int place);
        void Remove(Component& component, int place);
        // Calls the hook of everybody who was there at the beginning.
        template <class Hook>
        void Pass(Runtime& runtime, int place, Hook hook);

    private:
        void Settle(int place);
        std::vector<Component*> m_members;  // in the order of creation, with gaps where somebody left
        std::vector<Component*> m_new;
        std::size_t m_gaps = 0;
    };

    void JoinFrames(Component& component);

    Runtime& m_runtime;
    std::vector<Component*> m_starting;
    List m_frames, m_lateFrames, m_physicsSteps;
};

}  // namespace Engine

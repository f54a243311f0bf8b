#pragma once

#include "engine/running/Runtime.h"

#include <functional>
#include <memory>

namespace Harness {

// The engine without a game and without a window. Its time is that of its steps.
class BareEngine {
public:
    explicit BareEngine(std::function<void(Engine::Classes&)> registerClasses = {}) {
        Engine::Surroundings given;
        auto time = std::make_unique<Engine::SteppedTime>(1.8e9);
        m_time = time.get();
        given.time = std::move(time);
        given.headless = true;
        given.registerClasses = std::move(registerClasses);
        m_runtime = std::make_unique<Engine::Runtime>(std::move(given));
    }

    void Step(double seconds = 0.05) {
        m_time->Advance(seconds);
        m_runtime->Step();
    }
    void Run(double seconds) {
        for (double passed = 0.0; passed < seconds - 1e-6; passed += 0.05)
            Step();
    }
    Engine::Runtime* operator->() const { return m_runtime.get(); }

private:
    Engine::SteppedTime* m_time;
    std::unique_ptr<Engine::Runtime> m_runtime;
};

}  // namespace Harness

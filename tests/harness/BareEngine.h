#pragma once

#include "engine/running/Runtime.h"
#include "tests/harness/TemporaryFolder.h"

#include <cstdlib>
#include <functional>
#include <memory>

namespace Harness {

// Settings for an engine without a window, in the United States wherever the test runs. Time only advances
// when the test says so.
inline Engine::Surroundings Headless(Engine::SteppedTime*& time,
                                     std::function<void(Engine::Classes&)> registerClasses = {}) {
    setenv("LC_ALL", "en_US.UTF-8", 1);
    Engine::Surroundings given;
    auto source = std::make_unique<Engine::SteppedTime>(1.8e9);
    time = source.get();
    given.time = std::move(source);
    given.headless = true;
    given.registerClasses = std::move(registerClasses);
    return given;
}

// An engine without a game and without a window. Time advances with each step.
class BareEngine {
public:
    explicit BareEngine(std::function<void(Engine::Classes&)> registerClasses = {})
        : m_runtime(Given(std::move(registerClasses))) {}

    void Step(double seconds = 0.05) {
        m_time->Advance(seconds);
        m_runtime.Step();
    }
    void Run(double seconds) {
        for (double passed = 0.0; passed < seconds - 1e-6; passed += 0.05)
            Step();
    }
    Engine::Runtime* operator->() { return &m_runtime; }

private:
    Engine::Surroundings Given(std::function<void(Engine::Classes&)> registerClasses) {
        Engine::Surroundings given = Headless(m_time, std::move(registerClasses));
        given.dataFolder = m_data.Path();
        return given;
    }

    TemporaryFolder m_data;
    Engine::SteppedTime* m_time = nullptr;
    Engine::Runtime m_runtime;
};

}  // namespace Harness

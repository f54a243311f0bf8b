#pragma once

#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <gtest/gtest.h>

#include <functional>
#include <utility>

namespace Engine {

// A headless game whose time is advanced by the test.
class SteppedGame : public testing::Test {
protected:
    explicit SteppedGame(std::function<void(Classes&)> registerClasses = {})
        : game(Given(std::move(registerClasses))) {}

    void Step(double seconds = 0.02) {
        time->Advance(seconds);
        game.Step();
    }
    void Run(double seconds, double frame = 0.02) {
        for (double passed = 0.0; passed < seconds - frame / 2.0; passed += frame)
            Step(frame);
    }

    // Creates an object with one component, whose fields are set before its first hook.
    template <class T>
    T& Make(const std::string& name, const Vector3& position = Vector3{0.0f},
            const std::function<void(T&)>& author = {}) {
        SceneObject& object = CreateObject(name);
        object.SetActive(false);
        object.GetTransform().SetPosition(position);
        T& component = object.Add<T>();
        if (author)
            author(component);
        object.SetActive(true);
        return component;
    }

    // Sets a field that only an author can set.
    template <class T>
    static void Author(Object& object, std::string_view field, std::type_identity_t<T> value) {
        *static_cast<T*>(object.GetClass().FindField(field)->In(object)) = std::move(value);
    }

    SteppedTime* time = nullptr;

private:
    Surroundings Given(std::function<void(Classes&)> registerClasses) {
        Surroundings given = Harness::Headless(time, std::move(registerClasses));
        given.dataFolder = m_data.Path();
        return given;
    }

    Harness::TemporaryFolder m_data;

protected:
    Runtime game;
};

}  // namespace Engine

/*
 * Checks state machines and groups of initialising controllers by the messages they cause. Phase
 * and Lamp report what is done to them, and the tests compare the order of those reports after
 * calls to Update for the machines or Step for the controllers. A controller reports in a later
 * frame than the switch that caused it, and a group later still, so the number of steps between
 * two checks matters.
 */
#include "core/states/BaseNotificationState.h"
#include "core/states/ControllerGroup.h"
#include "core/states/StateMachine.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;

namespace {

class Phase : public BaseState {
public:
    explicit Phase(std::string name, bool stubborn = false) : m_name(std::move(name)), m_stubborn(stubborn) {}
    // Shows when the machine lets go of a state it owns: a refused one at once, a left one after
    // the change has been announced.
    ~Phase() override { Tell(m_name + " ends"); }

    bool canBeInterruptedExternally() const override { return !m_stubborn; }
    void Enter() override {
        BaseState::Enter();
        Tell(m_name + " enter");
    }
    std::unique_ptr<IState> Update() override {
        Tell(m_name + " update");
        // Moving out leaves next empty, so a successor is handed over once. A null result means
        // that the phase goes on.
        return std::move(next);
    }
    void RenderGui() override {}
    void Exit() override { Tell(m_name + " exit"); }
    std::string ToString() const override { return m_name; }

    std::unique_ptr<IState> next;

private:
    std::string m_name;
    bool m_stubborn;
};

class Lamp : public BaseNotificationController {
public:
    void Switch(bool on) { SetInitialised(on); }
    void OnInitialisationComplete() override { Tell(GetClass().Name() + " initialised"); }

private:
    FIELDS(BaseNotificationController)
};
class Siren : public Lamp {
    FIELDS(Lamp)
};

class PlainInitialiser : public Initialiser {
    FIELDS(Initialiser)
};

class StatesTest : public FrameworkGame {
protected:
    void SetUp() override {
        WriteScene("Start", R"({"name": "Start", "components": [{"type": "PlainInitialiser"}]})");
        Start("Start", [](Engine::Classes& classes) {
            classes.Add<PlainInitialiser>("Test.PlainInitialiser");
            classes.Add<Lamp>("Test.Lamp");
            classes.Add<Siren>("Test.Siren");
        });
        Step();
    }
};

enum class Light { Red, Green };
ENUMERATION(Light, Red, Green)

}  // namespace

TEST_F(StatesTest, AMachineEntersWhatWasRequested) {
    ClassStateMachine machine({}, std::make_unique<Phase>("drive"));
    machine.onStateChanged.Add([&](const auto& from, const auto& to) {
        Tell(from->ToString() + " to " + to->ToString());
        EXPECT_EQ(machine.currentState(), from);
    });
    // Lift and press queue up. Wait would follow the stubborn press, so it is refused and
    // destroyed at once, although press has not been entered yet. One Update then carries out both
    // changes and updates only press.
    machine.RequestState(std::make_unique<Phase>("lift"));
    machine.RequestState(std::make_unique<Phase>("press", true));
    machine.RequestState(std::make_unique<Phase>("wait"));  // refused by the press
    machine.Update();
    EXPECT_EQ(Told(),
              (Heard{"drive enter", "wait ends", "drive exit", "lift enter", "drive to lift", "drive ends",
                     "lift exit", "press enter", "lift to press", "lift ends", "press update"}));
    EXPECT_EQ(machine.numFramesInState(), 0);

    machine.RequestState(std::make_unique<Phase>("wait"));
    // Press refuses the request from outside but may name its own successor. The first Update
    // returns drop, and the change itself happens in the second, hence one frame in the state in
    // between.
    static_cast<Phase&>(*machine.currentState()).next = std::make_unique<Phase>("drop");
    machine.Update();
    EXPECT_EQ(machine.numFramesInState(), 1);
    machine.Update();
    EXPECT_EQ(Told(), (Heard{"wait ends", "press update", "press exit", "drop enter", "press to drop",
                             "press ends", "drop update"}));
}

TEST_F(StatesTest, AMachineOfValuesLeavesTheWorkToOthers) {
    EnumStateMachine<Light> machine({}, Light::Red);
    std::vector<Light> seen;
    machine.onUpdate.Add([&](Light light) { seen.push_back(light); });
    machine.Update();
    machine.RequestState(Light::Green);
    EXPECT_TRUE(machine.hasPendingState());
    EXPECT_EQ(machine.Update(), Light::Green);
    EXPECT_EQ(seen, (std::vector<Light>{Light::Red, Light::Green}));
}

TEST_F(StatesTest, AStateIsEnteredOnceWhateverItsListenersDo) {
    EnumStateMachine<Light> machine({}, Light::Red);
    std::vector<Light> seen;
    // The nested Update must not enter another state. After the throw the machine stands at Green
    // with Red still waiting, and the next Update enters Red, so seen holds Green and Red, once
    // each.
    machine.onStateChanged.Add([&](Light, Light to) {
        seen.push_back(to);
        machine.Update();
        if (to == Light::Green)
            throw Engine::InvalidOperation("The lamp is broken, on purpose");
    });
    machine.RequestState(Light::Green);
    machine.RequestState(Light::Red);
    EXPECT_THROW(machine.Update(), Engine::InvalidOperation);
    EXPECT_EQ(machine.currentState(), Light::Green);
    EXPECT_EQ(machine.Update(), Light::Red);
    EXPECT_FALSE(machine.hasPendingState());
    EXPECT_EQ(seen, (std::vector{Light::Green, Light::Red}));
}

TEST_F(StatesTest, AControllerMayBeResetWhileItInitialises) {
    auto& initialiser = *Engine::FindComponent<PlainInitialiser>();
    const auto lamp = Lamp::Create<Lamp>(initialiser);
    lamp->Switch(true);
    // The reset comes before a frame has passed, so the pending report is withdrawn and the log
    // stays empty.
    lamp->Reset();
    Step(2);
    EXPECT_TRUE(Told().empty());
    lamp->Switch(true);
    Step(2);
    EXPECT_EQ(Told(), Heard{"Lamp initialised"});
    lamp->Switch(false);
    lamp->Switch(true);
    lamp->Reset();
    lamp->Dispose();
}

TEST_F(StatesTest, AGroupForgetsAControllerThatLeaves) {
    auto& initialiser = *Engine::FindComponent<PlainInitialiser>();
    const auto lamp = Lamp::Create<Lamp>(initialiser);
    const auto siren = Siren::Create<Siren>(initialiser);
    const auto group = ControllerGroup::Create([] { Tell("all initialised"); });
    group->RegisterController(*lamp);
    lamp->Switch(true);
    Step();
    group->RegisterController(*siren);  // in the frame before the report
    Step();
    // The siren was never switched on, so the group could not complete if it still counted as a
    // member.
    group->UnregisterController(*siren);
    lamp->Switch(false);
    lamp->Switch(true);
    Told();
    Step(2);
    EXPECT_EQ(Told(), (Heard{"Lamp initialised", "all initialised"}));
}

TEST_F(StatesTest, AGroupWaitsForAllItsControllers) {
    auto& initialiser = *Engine::FindComponent<PlainInitialiser>();
    const auto lamp = Lamp::Create<Lamp>(initialiser);
    const auto siren = Siren::Create<Siren>(initialiser);
    const auto group = ControllerGroup::Create([] { Tell("all initialised"); });
    group->RegisterController(*lamp);
    group->RegisterController(*siren);
    EXPECT_THROW(group->RegisterController(*lamp), Engine::ArgumentError);
    EXPECT_THROW(group->UnregisterController(*lamp), Engine::InvalidOperation);

    lamp->Switch(true);
    siren->Switch(true);
    // On and off within one frame leaves no report from the siren, and the group goes on waiting.
    siren->Switch(false);
    Step(3);
    EXPECT_EQ(Told(), (Heard{"Lamp initialised"}));
    siren->Switch(true);
    siren->Switch(true);
    Step();
    EXPECT_EQ(Told(), (Heard{"Siren initialised"}));
    // The last controller has reported, but the group needs one more frame for its own report.
    EXPECT_FALSE(group->allControllersInitialised());
    Step();
    EXPECT_EQ(Told(), (Heard{"all initialised"}));
    EXPECT_THROW(group->RegisterController(*lamp), Engine::InvalidOperation);
    int lamps = 0;
    group->ForeachController<Lamp>([&](Lamp&) { ++lamps; });
    // A Siren is a Lamp too, so both are counted; the plain Lamp is no Siren, so the next call
    // throws.
    EXPECT_EQ(lamps, 2);
    EXPECT_THROW(group->ForeachController<Siren>([](Siren&) {}), Engine::InvalidCast);
    group->Dispose();
}

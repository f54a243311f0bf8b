/*
 * Checks when objects and components attached to a manager end, and that their end is not told
 * twice. The fixture starts a game whose scene makes an initialiser acquire two managers; a test
 * then attaches things to the garage and changes the scene, steps frames or releases them. What
 * they do goes through Tell into a record that Told returns and empties, so a comparison covers
 * what happened since the previous one.
 */
#include "core/managers/ManagedObject.h"
#include "core/notifications/NotificationManager.h"
#include "core/updates/AsyncExecutorCollection.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;

namespace {

struct Bell : BaseNotification {};

class Garage : public Manager {
    FIELDS(Manager)
};
class Office : public Manager {
    FIELDS(Manager)
};

class Van : public ManagedObject<Garage> {
public:
    explicit Van(std::string name, std::function<void()> atTheEnd = {})
        : m_name(std::move(name)), m_atTheEnd(std::move(atTheEnd)) {}
    UpdateState OnUpdate() override {
        Tell(m_name + " drives");
        return UpdateState::Updating;
    }

protected:
    void OnInitialise(Garage& garage) override {
        ManagedObject::OnInitialise(garage);
        RegisterForUpdate(UpdateType::Update);
        Listen<Bell>(this, [this](const Bell&) { Tell(m_name + " hears"); });
    }
    // Tells before it runs the callback, so the end is on record even if the callback throws. In
    // that case the base shutdown is not reached.
    void OnShutdown() override {
        Tell(m_name + " ends");
        if (m_atTheEnd)
            m_atTheEnd();
        ManagedObject::OnShutdown();
    }

private:
    std::string m_name;
    std::function<void()> m_atTheEnd;
};

class Ramp : public ManagedBehaviour<Garage> {
    FIELDS(ManagedBehaviour<Garage>)
    void OnShutdown() override {
        Tell("ramp ends");
        ManagedBehaviour::OnShutdown();
    }
};

class GarageInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<Garage>();
        AcquireManager<Office>();
    }

private:
    FIELDS(Initialiser)
};

class ManagedObjectsTest : public FrameworkGame {
protected:
    void SetUp() override {
        // Both scenes hold the same initialiser, so loading "Next" acquires the garage again and
        // the pointer kept by the fixture stays usable.
        for (const char* name : {"Start", "Next"})
            WriteScene(name, R"({"name": "Start", "components": [{"type": "GarageInitialiser"}]})");
        Start("Start", [](Engine::Classes& classes) {
            classes.Add<Garage>("Test.Garage");
            classes.Add<Office>("Test.Office");
            classes.Add<Ramp>("Test.Ramp");
            classes.Add<GarageInitialiser>("Test.GarageInitialiser");
        });
        Step();
        garage = Engine::FindComponent<Garage>();
    }
    Garage* garage = nullptr;
};

}  // namespace

TEST_F(ManagedObjectsTest, LiveAsLongAsTheirSceneOrTheirManager) {
    garage->CreateManagedObject<Van>("red");
    const auto blue = garage->CreateManagedObject<Van>("blue");
    // Persisting twice must count once: one release further down is enough to end the van.
    garage->PersistManagedObject(*blue);
    garage->PersistManagedObject(*blue);
    game->GetScenes().Load("Next");
    Step();
    EXPECT_EQ(Told(), (Heard{"red ends", "blue drives"}));
    EXPECT_EQ(garage->ManagedCount(), 1);
    garage->Trigger(Bell());
    EXPECT_EQ(Told(), (Heard{"blue hears"}));

    // The test's own pointer keeps the van usable after the release. Neither the second way of
    // ending it nor the bell nor the step may add to the single "blue ends".
    garage->ReleaseManagedObject(*blue);
    blue->Dispose();
    garage->Trigger(Bell());
    Step();
    EXPECT_EQ(Told(), (Heard{"blue ends"}));
}

TEST_F(ManagedObjectsTest, WhatAManagerMakesAfterItsDeactivationEndsWithIt) {
    garage->OnDeactivate();
    // Made between the two hooks, so the deactivation cannot have ended it and the shutdown has
    // to.
    garage->CreateManagedObject<Van>("late");
    garage->OnShutdown();
    EXPECT_EQ(Told(), Heard{"late ends"});
    EXPECT_EQ(garage->ManagedCount(), 0);
}

TEST_F(ManagedObjectsTest, BelongToOneManager) {
    const auto van = garage->CreateManagedObject<Van>("red");
    Garage& other = Engine::CreateObject("Other garage").Add<Garage>();
    // Even the van's own manager refuses a second registration. The refused calls must leave no
    // trace: the van keeps its manager and does not end.
    EXPECT_THROW(garage->RegisterManagedObject(van), Engine::InvalidOperation);
    EXPECT_THROW(other.RegisterManagedObject(van), Engine::InvalidOperation);
    EXPECT_THROW(other.PersistManagedObject(*van), Engine::InvalidOperation);
    EXPECT_THROW(other.ReleaseManagedObject(*van), Engine::InvalidOperation);
    EXPECT_EQ(other.ManagedCount(), 0);
    EXPECT_EQ(van->GetManager(), garage);
    EXPECT_TRUE(Told().empty());
}

TEST_F(ManagedObjectsTest, OneThatFailsAtItsEndStopsNobody) {
    std::shared_ptr<Van> last;
    garage->CreateManagedObject<Van>("first",
                                     [] { throw Engine::InvalidOperation("The gate is stuck, on purpose"); });
    // Releases a van that is still waiting for its end in the same scene change. It must end once,
    // neither skipped nor repeated. The callback reads the pointer late, so it may be filled
    // afterwards.
    garage->CreateManagedObject<Van>("second", [&] { garage->ReleaseManagedObject(*last); });
    last = garage->CreateManagedObject<Van>("last");
    game->GetScenes().Load("Next");
    Step();
    EXPECT_EQ(Told(), (Heard{"first ends", "second ends", "last ends"}));
    EXPECT_EQ(garage->ManagedCount(), 0);
}

TEST_F(ManagedObjectsTest, AComponentLeavesItsManagerWithItsObject) {
    Ramp& lost = Engine::CreateObject("Lost ramp").Add<Ramp>();
    Ramp& kept = Engine::CreateObject("Kept ramp").Add<Ramp>();
    garage->RegisterManagedBehaviour(&lost);
    garage->RegisterManagedBehaviour(&kept);
    Engine::Destroy(&lost.GetSceneObject());
    Step();
    EXPECT_EQ(Told(), (Heard{"ramp ends"}));
    EXPECT_EQ(garage->GetManagedObjects<Ramp>(), (std::vector<Ramp*>{&kept}));

    Engine::SceneObject& object = kept.GetSceneObject();
    // Releasing a component removes it from its object but leaves the object alive, which is why
    // the object can still be asked for it.
    garage->ReleaseManagedObject(kept);
    Step();
    EXPECT_EQ(Told(), (Heard{"ramp ends"}));
    EXPECT_EQ(object.Get<Ramp>(), nullptr);

    Engine::SceneObject& hidden = Engine::CreateObject("Hidden ramp");
    hidden.SetActive(false);
    garage->RegisterManagedBehaviour(&hidden.Add<Ramp>());
    Engine::Destroy(&hidden);
    Step();
    EXPECT_EQ(garage->ManagedCount(), 0);
}

TEST_F(ManagedObjectsTest, OneMayGoWhileItsWorkIsCancelled) {
    Van& van = *garage->CreateManagedObject<Van>("red");
    const auto whenCancelled = [&](std::function<void()> act) {
        van.GetAsynchronousExecutors()
            .DeferExecution([] {}, UpdateType::Update)
            ->callbacks.onCancel.Add([act](BaseExecutor&) { act(); });
    };
    // The first callback ends the van in the middle of its own Reset. The second still reads the
    // van through a plain reference, so the van must stay alive and keep its manager until the
    // cancelling is over.
    whenCancelled([&] { garage->ReleaseManagedObject(van); });
    whenCancelled([&] { Tell(van.GetManager() == garage ? "still managed" : "gone"); });
    van.Reset();
    EXPECT_EQ(Told(), (Heard{"red ends", "still managed"}));
}

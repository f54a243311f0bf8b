/*
 * Checks what the marks on fields let an object show as text, and how the concrete classes below a
 * base are numbered. The fixture starts an empty scene and registers an abstract class with two
 * concrete ones. The tests then create objects by class name or ask for the handler of the base,
 * so they depend on that start.
 */
#include "core/TypeHelper.h"
#include "core/types/ReflectionTypeQuery.h"
#include "engine/base/Error.h"
#include "engine/objects/Objects.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;

namespace {

class Machine : public EngineAssetObject {
public:
    virtual void Work() = 0;
    int speed = 3;

private:
    FIELDS(EngineAssetObject, speed)
};

class Press : public Machine {
public:
    void Work() override { ++speed; }

    // Private takes secret out of the text, while Include brings owner back, placed after the
    // unmarked fields.
    static void marks(Engine::Marks& on) {
        on("secret").Private();
        on("owner").Private().Include();
        on("cache").Ignore();
    }
    std::string name = "old", secret = "safe", owner = "Ada", cache = "full";
    std::vector<std::string> cars{"van", "taxi"};

private:
    FIELDS(Machine, name, secret, owner, cache, cars)
    CALLS(Work)
};

class Shredder : public Machine {  // includes only selected fields
public:
    void Work() override {}

    // OptIn turns the default round: rust and even the inherited speed are left out, which gives
    // "[Shredder: teeth=12]".
    static void marks(Engine::Marks& on) {
        on.OptIn();
        on("teeth").Include();
    }
    int teeth = 12, rust = 5;

private:
    FIELDS(Machine, teeth, rust)
};

class TypesTest : public FrameworkGame {
protected:
    void SetUp() override {
        WriteScene("Empty");
        Start("Empty", [](Engine::Classes& classes) {
            classes.Add<Machine>("Test.Machine");
            // The tests expect Shredder as number 0 and Press as 1, which is the order here and
            // not that of the names.
            classes.Add<Shredder>("Test.Shredder");
            classes.Add<Press>("Test.Press");
        });
    }
    // Takes the name without "Test." and dereferences the result unchecked, so the class must be
    // registered.
    const Engine::ClassInfo& ClassOf(const char* name) { return *game->GetClasses().Find(name); }
};

}  // namespace

TEST_F(TypesTest, AnObjectShowsWhatItsClassLetsOut) {
    const auto press = TypeHelper::InvokeConstructor("Test.Press");
    TypeHelper::InvokeMethod(*press, "Work");
    EXPECT_EQ(TypeHelper::GetStringForSerialisableData(*press),
              "[Press: speed=4, name='old', cars=[van, taxi], owner='Ada']");
    EXPECT_EQ(TypeHelper::GetStringForSerialisableData(*TypeHelper::InvokeConstructor("Test.Shredder")),
              "[Shredder: teeth=12]");
    EXPECT_EQ(AttributeBindingTypeQuery(ClassOf("Press"), &Engine::FieldMarks::ignored).fields.size(), 1u);
}

TEST_F(TypesTest, MachinesAreNumbered) {
    const TypeImplementationHandler& machines = TypeHelper::AcquireConcreteClassHandler(ClassOf("Machine"));
    EXPECT_EQ(&machines, &TypeHelper::AcquireConcreteClassHandler(ClassOf("Machine")));
    // The abstract base does not count itself: the numbers are 0 and 1, and asking for its own
    // throws.
    EXPECT_EQ(machines.allTypes().size(), 2u);
    EXPECT_EQ(machines.GetId(ClassOf("Press")), 1u);
    EXPECT_EQ(machines.GetType(0).Name(), "Shredder");
    EXPECT_EQ(machines.allTypesSortedByName().front()->Name(), "Press");
    EXPECT_THROW(machines.GetId(ClassOf("Machine")), Engine::KeyNotFound);
    EXPECT_THROW(machines.GetType(2), Engine::KeyNotFound);
}

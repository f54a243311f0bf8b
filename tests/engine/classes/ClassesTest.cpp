/*
 * Checks the description of classes that the macros FIELDS, RECORD, CALLS, NEEDS and ENUMERATION
 * produce, using small classes made for the purpose. Everything has a field of each supported
 * kind; its values go from JSON through the field description into the object, then back out
 * through Written, both directly and after a copy. Machine and HotPress show how fields and
 * operations are inherited and hidden. The remaining classes are declared wrongly on purpose, to
 * test what the registry says about them.
 */
#include "engine/base/Error.h"
#include "engine/content/JsonFields.h"
#include "engine/objects/AuthoredEvent.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <deque>

using namespace Engine;

namespace {

// The values are separate bits, as FLAGS lets them be combined: 5 is Rubber|Glass.
enum class Matter { Rubber = 1, Metal = 2, Glass = 4 };
FLAGS(Matter, Rubber, Metal, Glass)

enum class Small : signed char { Low = -3, One = 1, Two = 2, High = 100 };
// A signed type with a negative value and gaps, whose values cannot be combined, unlike those of
// Matter.
ENUMERATION(Small, Low, One, Two, High)

struct Point {
    int x = 0, y = 0;
    RECORD(x, y)
};
// The fields of the base come first, so the list [1,2,"left"] fills x, y and name in that order.
struct Corner : Point {
    std::string name;
    RECORD_OF(Point, name)
};
struct Tag {
    std::string text;
    // Since the description does not know it, a copy gets the initial 0 instead of the value of
    // the original.
    int timesRead = 0;  // not listed in FIELDS
    RECORD(text)
};

// Holds one field for each kind of value that can be read, copied and written. A new kind needs a
// member here, its name in FIELDS and a row in the tables of the tests.
class Everything : public AssetObject {
public:
    bool isOn = false;
    std::int32_t whole = 0;
    std::uint32_t natural = 0;
    std::int64_t large = 0;
    float real = 0.0f;
    double exact = 0.0;
    std::string text;
    Vector2 two{0.0f};
    Vector3 three{0.0f};
    Vector4 four{0.0f};
    Quaternion turn = NoTurn;
    Colour colour;
    Rect rect;
    Bounds box;
    LayerMask layers;
    Value any;
    Matter material = Matter::Rubber;
    Small small = Small::Low;
    std::vector<float> numbers;
    std::deque<bool> switches;
    std::array<int, 2> pair{};
    std::optional<int> maybe;
    std::map<std::string, int> prices;
    std::unordered_map<Matter, Corner> corners;
    std::map<int, std::string> byNumber;
    Corner corner;
    std::unique_ptr<Tag> owned;
    std::shared_ptr<Tag> shared;
    std::vector<std::shared_ptr<Tag>> many;

    // References to other assets, plain and inside containers, which CopyTogether has to redirect.
    Ref<Everything> other;
    BackRef<Everything> owner;
    std::vector<Ref<Everything>> others;
    std::map<std::string, std::optional<Ref<Everything>>> named;
    AuthoredEvent event;

    // Adds information to fields by name, beside the list in FIELDS. A field that is not mentioned
    // keeps the default marks.
    static void marks(Marks& on) {
        on.Sheet("Things");
        on("whole").Column("Whole");
        on("text").Column("Name").KeepCase().JsonName("n");
    }

private:
    FIELDS(AssetObject, isOn, whole, natural, large, real, exact, text, two, three, four, turn, colour, rect,
           box, layers, any, material, small, numbers, switches, pair, maybe, prices, corners, byNumber,
           corner, owned, shared, many, other, owner, others, named, event)
};

// Each operation leaves a trace in heard, by which a test sees which one ran and what value
// reached it.
class Machine : public Component {
public:
    std::string heard;
    void Stop() { heard = "stop"; }
    void SetName(const std::string& name) { heard = name; }
    // Written in tenths to keep the text free of decimals: 1.5 is heard as "15".
    void SetSpeed(float speed) { heard = std::to_string(static_cast<int>(speed * 10.0f)); }
    void SetMaterial(Matter material) { heard = NameOf(material); }
    void SetOther(Ref<Machine> other) { heard = other ? other->GetSceneObject().Name() : "none"; }

protected:
    float m_Speed = 1.0f;

private:
    FIELDS(Component, m_Speed)
    CALLS(Stop, SetName, SetSpeed, SetMaterial, SetOther)
};

// Hides both an operation and a field of its base. Stop is not virtual, so a call through Machine&
// would run the one of Machine; FindCall goes by the class of the object instead.
class HotPress : public Machine {
public:
    void Stop() { heard = "press stops"; }

private:
    FIELDS(Machine, m_Speed, m_Force)
    CALLS(Stop)

    float m_Speed = 2.0f;  // hides that of the base class
    // The line of FIELDS above can name members declared after it.
    float m_Force = 3.0f;
};

// Kept out of the fixture's registration, because adding it throws.
class Wagon : public Machine {  // its FIELDS name a class that is not its base
    FIELDS(Component)
};

// A number cannot be missing, so NEEDS refuses it.
class NeedsSpeed : public Component {
    FIELDS(Component, m_speed)
    NEEDS(m_speed)

    float m_speed = 1.0f;
};
// A list of plain records is no reference either.
class NeedsTags : public Component {
    FIELDS(Component, m_tags)
    NEEDS(m_tags)

    std::vector<Tag> m_tags;
};
// The name under NEEDS matches no field, and the expected message repeats it as it stands.
class NeedsNothingKnown : public Component {
    FIELDS(Component, m_motor)
    NEEDS(m_mtoor)

    Ref<Component> m_motor;
};

class ClassesTest : public testing::Test {
protected:
    // The classes are registered while the game starts, before a test creates objects of them.
    Harness::BareEngine game{[](Classes& classes) {
        classes.Add<Everything>("Test.Everything");
        classes.Add<Machine>("Test.Machine");
        classes.Add<HotPress>("Test.HotPress");
    }};

    // Writes one field of the object as JSON. The name must belong to a field, as the result of
    // FindField is used unchecked.
    static Json Written(const Everything& thing, std::string_view name) {
        const ClassInfo::Field& field = *thing.GetClass().FindField(name);
        return WriteField(*field.type, field.In(thing));
    }
};

}  // namespace

TEST_F(ClassesTest, EveryKindOfFieldIsReadCopiedAndWritten) {
    // Several rows sit at the limits of a type: the smallest 32-bit integer, the largest unsigned
    // one, and 2^53 + 1, which a double cannot hold and which would change if large integers
    // passed through one. Infinity is a string because JSON has no number for it. Other rows use
    // short forms: a single number fills all three components, a colour without alpha is opaque,
    // and a single value fills the first field of a record. Ground and Tap are bits 8 and 9, so
    // the mask is 256 + 512 = 768.
    const struct {
        const char* field;
        const char* read;
        const char* written;  // null: the same text
    } cases[] = {
        {"isOn", "true"},
        {"whole", "-2147483648"},
        {"natural", "4294967295"},
        {"large", "9007199254740993"},
        {"real", "0.1"},
        {"real", "\"-Infinity\""},
        {"exact", "0.1"},
        {"text", "\"Öl\""},
        {"two", "[1.5,2.0]"},
        {"three", "2", "[2.0,2.0,2.0]"},
        {"four", "[1.0,2.0,3.0,4.0]"},
        {"turn", "[0.0,1.0,0.0,0.0]"},
        {"colour", "\"#FF0000\"", "[1.0,0.0,0.0,1.0]"},
        {"colour", "[0.5,0,0]", "[0.5,0.0,0.0,1.0]"},
        {"rect", "[1.0,2.0,3.0,4.0]"},
        {"box", "{\"centre\":[1.0,2.0,3.0],\"size\":[4.0,4.0,4.0]}"},
        {"layers", "[\"Ground\",\"Tap\"]", "768"},
        {"layers", "\"All\"", "4294967295"},
        {"any", "{\"a\":[1,2.5,\"x\",true,null]}"},
        {"material", "\"Metal\""},
        {"material", "\"Rubber|Glass\""},
        {"small", "\"Low\""},
        {"small", "100", "\"High\""},
        {"numbers", "[1.0,0.3]"},
        {"switches", "[true,false]"},
        {"pair", "[1,2]"},
        {"maybe", "3"},
        {"maybe", "null"},
        {"prices", "{\"car\":100}"},
        {"corners", "{\"Glass\":[1,2,\"left\"]}", "{\"Glass\":{\"x\":1,\"y\":2,\"name\":\"left\"}}"},
        {"byNumber", "{\"-7\":\"a\"}"},
        {"corner", "{\"name\":\"left\"}", "{\"x\":0,\"y\":0,\"name\":\"left\"}"},
        {"corner", "5", "{\"x\":5,\"y\":0,\"name\":\"\"}"},
        {"owned", "\"a\"", "{\"text\":\"a\"}"},
        {"shared", "{\"text\":\"a\"}"},
        {"many", "[\"a\",null]", "[{\"text\":\"a\"},null]"},
        {"other", "null"},
    };
    for (const auto& one : cases) {
        // A fresh object for each row, so that fields left out of the JSON, such as x and y of a
        // corner, show their initial values.
        const Ref<Everything> thing = CreateAsset<Everything>();
        const ClassInfo::Field& field = *thing->GetClass().FindField(one.field);
        JsonFields().Read(*field.type, field.In(*thing), ParseJson(one.read));
        // Parsing the expected text compares values rather than spacing or the spelling of
        // numbers.
        const Json written = Json::parse(one.written ? one.written : one.read);
        EXPECT_EQ(Written(*thing, one.field), written) << one.field << ": " << Written(*thing, one.field);
        // Copying uses the same description of fields, so each kind has to survive that as well.
        EXPECT_EQ(Written(*Copy(*thing), one.field), written) << "copied " << one.field;
    }
}

TEST_F(ClassesTest, WhatDoesNotFitIsRefused) {
    // The numbers lie just outside their types: 2147483648 is one more than 32 bits with a sign
    // can hold, and 1e300 is too large for a float. Mistakes inside a container or record begin
    // with the place, such as "[1]: " or "x: ". The keys "7" and "07" are the same number, so the
    // second counts as a duplicate.
    const struct {
        const char* field;
        const char* json;
        const char* mistake;
    } cases[] = {
        {"isOn", "1", "expected true or false, not 1"},
        {"whole", "2147483648", "expected a whole number, not 2147483648"},
        {"whole", "1.5", "expected a whole number, not 1.5"},
        {"natural", "-1", "expected a whole number, not -1"},
        {"large", "18446744073709551615", "expected a whole number, not 18446744073709551615"},
        {"real", "1e300", "expected a number, not 1e+300"},
        {"three", "[1,2]", "expected a list of 3 numbers, not [1,2]"},
        {"colour", "\"red\"", "expected a colour such as \"#D64541\", not \"red\""},
        {"layers", "[\"Grund\"]", "there is no layer \"Grund\" (did you mean \"Ground\"?)"},
        {"material", "\"Metall\"", "there is no Matter \"Metall\" (did you mean \"Metal\"?)"},
        {"numbers", "[1,\"2\"]", "[1]: expected a number, not \"2\""},
        {"pair", "[1]", "expected a list of 2, not [1]"},
        {"corners", "{\"Wood\":{}}", "there is no Matter \"Wood\""},
        {"byNumber", "{\"x\":\"\"}", "\"x\" is not a valid key here"},
        {"byNumber", "{\"7\":\"\",\"07\":\"\"}", "\"07\" appears twice"},
        {"corner", "{\"nam\":\"\"}", "there is no field \"nam\" (did you mean \"name\"?)"},
        {"corner", "{\"x\":\"\"}", "x: expected a whole number, not \"\""},
    };
    const Ref<Everything> thing = CreateAsset<Everything>();
    for (const auto& one : cases) {
        const ClassInfo::Field& field = *thing->GetClass().FindField(one.field);
        try {
            JsonFields().Read(*field.type, field.In(*thing), Json::parse(one.json));
            // Reached when nothing was thrown. It records the failure and lets the other rows run.
            ADD_FAILURE() << one.field << " takes " << one.json;
        } catch (const ContentError& error) {
            // The whole message is compared, since it is what the writer of content gets to read.
            EXPECT_STREQ(error.what(), one.mistake);
        }
    }
}

TEST_F(ClassesTest, ACopySharesNoValueAndStartsFreshWhereNothingIsNamed) {
    const Ref<Everything> thing = CreateAsset<Everything>();
    thing->owned = std::make_unique<Tag>(Tag{"mine", 7});
    thing->shared = std::make_shared<Tag>(Tag{"ours", 7});
    // Both entries share one Tag. The copy gives each entry a Tag of its own, so changing the
    // first leaves the second at "ours".
    thing->many = {thing->shared, thing->shared};
    int raised = 0;
    // A listener added by code belongs to this object; the event of the copy must not call it.
    thing->event.Add([&] { ++raised; });
    const Ref<Everything> copy = Copy(*thing);
    copy->shared->text = "changed";
    copy->many[0]->text = "changed";
    EXPECT_EQ(thing->shared->text, "ours");
    EXPECT_EQ(copy->many[1]->text, "ours");
    // The 7 is not carried over, as timesRead is not a listed field.
    EXPECT_EQ(copy->owned->timesRead, 0);
    copy->event();
    EXPECT_EQ(raised, 0);
}

TEST_F(ClassesTest, ReferencesAmongCopiesPointToCopies) {
    // Two assets are copied together and refer to each other, while a third stays out of the
    // copying.
    const Ref<Everything> a = CreateAsset<Everything>(), b = CreateAsset<Everything>();
    const Ref<Everything> outside = CreateAsset<Everything>();
    a->other = a->owner = b;
    // Covers the three outcomes in a list: a copied asset is replaced by its copy, one from
    // outside is kept, and null stays null.
    a->others = {a, outside, nullptr};
    a->named = {{"b", b}, {"none", std::nullopt}};
    // A reference hidden in a Value has to be found and redirected too.
    a->any = Value(Ref<Object>(b));
    const std::vector<Ref<AssetObject>> copies = CopyTogether({a, b});
    // The copies come in the order of the originals, so the first belongs to a and the second to
    // b.
    const auto& copy = static_cast<const Everything&>(*copies[0]);
    EXPECT_EQ(copy.other, copies[1]);
    EXPECT_EQ(copy.owner, copies[1]);
    EXPECT_EQ(copy.others[0], copies[0]);
    EXPECT_EQ(copy.others[1], outside);
    EXPECT_FALSE(copy.others[2]);
    EXPECT_EQ(*copy.named.at("b"), copies[1]);
    EXPECT_EQ(*copy.any.Find<Ref<Object>>(), copies[1]);
    // The originals still point to each other.
    EXPECT_EQ(a->other, b);
}

TEST_F(ClassesTest, MarksStandBesideTheFields) {
    const ClassInfo& type = game->GetClasses().Of<Everything>();
    EXPECT_EQ(type.GetMarks().sheet, "Things");
    EXPECT_EQ(type.FindField("whole")->marks->column, "Whole");
    const FieldMarks& text = *type.FindField("text")->marks;
    // Included is true although marks does not mention it, so that is the default.
    EXPECT_TRUE(text.keepsCase && text.included);
    EXPECT_EQ(text.jsonName, "n");
    // A field without marks still has an entry with empty names, so callers need no check for
    // null.
    EXPECT_EQ(type.FindField("real")->marks->column, "");
}

TEST_F(ClassesTest, OperationsTakeNothingOrOneValue) {
    // Held as a Machine, though the object is a HotPress, to show that the operations of the
    // actual class are found first.
    Machine& machine = CreateObject("press").Add<HotPress>();
    // Arguments are converted where that is sensible: the whole number 2 serves as a speed, a name
    // serves as an enumeration value, and an empty value means no reference. A Transform is an
    // Object but no Machine, so SetOther refuses it.
    const struct {
        const char* operation;
        Value argument;
        const char* heard;  // null: an exception is expected
    } cases[] = {
        {"Stop", {}, "press stops"},
        {"SetName", "fast", "fast"},
        {"SetName", 5, nullptr},
        {"SetSpeed", 1.5f, "15"},
        {"SetSpeed", 2, "20"},
        {"SetSpeed", "fast", nullptr},
        {"SetMaterial", "Metal", "Metal"},
        {"SetMaterial", Matter::Glass, "Glass"},
        {"SetMaterial", "Wood", nullptr},
        {"SetOther", Ref<Object>(machine), "press"},
        {"SetOther", {}, "none"},
        {"SetOther", Ref<Object>(machine.GetTransform()), nullptr},
        {"Stop", "now", "press stops"},
    };
    for (const auto& one : cases) {
        const Calls::Call& call = FindCall(machine, one.operation);
        if (one.heard) {
            call.make(machine, one.argument);
            EXPECT_EQ(machine.heard, one.heard) << one.operation;
        } else {
            // Checking alone must refuse what making the call would refuse, so that a mistake can
            // be told before anything runs.
            EXPECT_THROW(call.check(one.argument), InvalidCast) << one.operation;
            EXPECT_THROW(call.make(machine, one.argument), InvalidCast) << one.operation;
        }
    }
    // Making the call ignores a superfluous argument, as the last row shows, but checking it
    // reports the argument as a mistake.
    EXPECT_THROW(FindCall(machine, "Stop").check("now"), ArgumentError);
    EXPECT_THROW(FindCall(machine, "Start"), ArgumentError);
}

TEST_F(ClassesTest, ADerivedClassHasItsBasesFieldsAndItsOwn) {
    const ClassInfo& press = game->GetClasses().Of<HotPress>();
    EXPECT_TRUE(press.Is<Machine>() && press.Is<Component>() && press.Is<Object>());
    EXPECT_FALSE(press.Is<AssetObject>());
    // The prefix m_ may be left out. Of the two speeds, the one of the derived class is found.
    EXPECT_EQ(press.FindField("Speed")->declaredBy, press.Key());
    // The press lists two more of its own, a hidden speed and its force; hiding does not remove
    // the inherited entry.
    EXPECT_EQ(press.GetFields().size(), 4u);  // including the component's switch and the machine's speed
    EXPECT_EQ(game->GetClasses().Of<Machine>().FindField("m_Speed")->declaredBy, KeyOf<Machine>());
}

TEST_F(ClassesTest, ALineOfFieldsThatNamesAnotherBaseIsToldAtOnce) {
    try {
        // Adding the class is enough to raise the error; nobody has to ask for its fields first.
        game->GetClasses().Add<Wagon>();
        FAIL();
    } catch (const InvalidOperation& error) {
        EXPECT_STREQ(error.what(),
                     "Wagon derives from (anonymous namespace)::Machine, which its line of FIELDS has "
                     "to begin with");
    }
}

TEST(NeededFields, AreReferences) {
    Classes classes;
    // The first entry spells out std::pair, from which the type of the others follows. The classes
    // are added outside the try block, so an error at that point would fail the test.
    for (const auto& [type, told] :
         {std::pair(&classes.Add<NeedsSpeed>(), "NeedsSpeed NEEDS m_speed"),
          {&classes.Add<NeedsTags>(), "NeedsTags NEEDS m_tags"},
          {&classes.Add<NeedsNothingKnown>(), "NeedsNothingKnown has marks for m_mtoor"}}) {
        try {
            // NEEDS is examined when the fields are first asked for, not when the class is added.
            type->GetFields();
            ADD_FAILURE() << "Nothing tells that " << told;
        } catch (const InvalidOperation& error) {
            EXPECT_TRUE(std::string_view(error.what()).starts_with(told)) << error.what();
        }
    }
}

TEST(ClassOrder, MayBeRegisteredBeforeTheirBases) {
    Harness::BareEngine game([](Classes& classes) {
        // The derived class comes first on purpose; its base must be linked by the time the game
        // runs. Without a given name, a class goes by its own.
        classes.Add<HotPress>();
        classes.Add<Machine>();
    });
    const ClassInfo& press = game->GetClasses().Of<HotPress>();
    EXPECT_TRUE(press.Is<Machine>() && press.Is<Component>());
    EXPECT_EQ(press.Name(), "HotPress");
}

TEST(EnumerationTest, NamesAndFlags) {
    EXPECT_EQ(NameOf(Matter::Metal), "Metal");
    EXPECT_EQ(NameOf(static_cast<Matter>(5)), "Rubber|Glass");
    // No flag has the value 8, so the number itself is the name.
    EXPECT_EQ(NameOf(static_cast<Matter>(8)), "8");
    // Case matters unless the second argument says otherwise.
    EXPECT_EQ(ValueOf<Matter>("glass"), std::nullopt);
    EXPECT_EQ(ValueOf<Matter>("glass", true), Matter::Glass);
    // Spaces around the bar are allowed, and the bits add up: 1 | 2 = 3.
    EXPECT_EQ(ValueOf<Matter>("Rubber | Metal"), static_cast<Matter>(3));
    EXPECT_EQ(ValueOf<Matter>("4"), Matter::Glass);
    EXPECT_EQ(ValueOf<Matter>(""), std::nullopt);
    EXPECT_EQ(ValueOf<Small>("Low"), Small::Low);
    EXPECT_EQ(NameOf(static_cast<Small>(3)), "3") << "these cannot be combined";
    EXPECT_EQ(CountOf<Matter>(), 3u);
}

/*
 * Builds scenes, templates and assets from JSON that each test writes, and compares the objects or
 * the text of the mistakes with what is expected. The tests make the steps of loading visible:
 * objects and values are read and templates copied, then references by name or path are looked up,
 * and after that come the hooks and the checks for missing parts. LoadScene serves where a scene
 * should open, MistakesIn where its complaints matter.
 */
#include "engine/base/Error.h"
#include "engine/content/Resources.h"
#include "engine/objects/AuthoredEvent.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scenes.h"
#include "tests/engine/content/ContentGame.h"

#include <fmt/format.h>

using namespace Engine;

namespace {

// Holds references, a number, a list and an event for the files to fill. A file may write a field
// with or without "m_": "Hook" and "m_Hook" mean the same.
class Crane : public Component {
public:
    Ref<Transform> m_BoomPivot;
    Ref<SceneObject> m_Hook;
    Ref<Crane> m_Neighbour;
    float m_Range = 5.0f;
    std::vector<std::string> m_Cars;
    AuthoredEvent m_OnTap;
    int unloads = 0;
    std::string load;
    bool wasReady = false;

    // Listed in CALLS, so an event in a file can run these by name; Load gets its text from the
    // third entry, as in ["#Crane", "Load", "van"].
    void Unload() { ++unloads; }
    void Load(std::string what) { load = std::move(what); }

protected:
    // Runs after the file's values are in. The default range is 5, so wasReady becomes true only
    // if both the hook and a greater range, such as 21, were set before.
    void Created() override { wasReady = m_Hook && m_Range > 5.0f; }

private:
    FIELDS(Component, m_BoomPivot, m_Hook, m_Neighbour, m_Range, m_Cars, m_OnTap)
    CALLS(Unload, Load)
};

class Truck : public Component {
public:
    // A rule that NEEDS does not cover: the seats must be above zero. The text returned here ends
    // the reported mistake.
    std::string AuthorsMistake() const override { return m_Seats > 0 ? "" : "nobody can sit in it"; }

private:
    // A Truck that is turned on must have a crane and at least one wheel, with no empty place in
    // the list. m_Seats is not among the needs, as AuthorsMistake judges it.
    FIELDS(Component, m_Crane, m_Wheels, m_Seats)
    NEEDS(m_Crane, m_Wheels)

    Ref<Crane> m_Crane;
    std::vector<Ref<SceneObject>> m_Wheels;
    int m_Seats = 1;
};

class Lacquer : public AssetObject {
public:
    Colour colour;
    std::string shop;
    Ref<Lacquer> under;
    Ref<Crane> crane;

private:
    FIELDS(AssetObject, colour, shop, under, crane)
};

class Sign : public Component {
public:
    Ref<Lacquer> lacquer;

private:
    FIELDS(Component, lacquer)
};

class SceneFileTest : public ContentGame {
protected:
    SceneFileTest()
        : ContentGame([](Classes& classes) {
              // Files write just the part after the dot: "Crane" is enough for "Test.Crane".
              classes.Add<Crane>("Test.Crane");
              classes.Add<Lacquer>("Test.Lacquer");
              classes.Add<Sign>("Test.Sign");
              classes.Add<Truck>("Test.Truck");
          }) {}
};

}  // namespace

TEST_F(SceneFileTest, ASceneIsBuiltAsWritten) {
    // The parser has to skip the comment inside the file. A single scale stands for all three
    // axes, and "#self" and "#Crane" both mean the crane's own object.
    Write("scenes/yard.json", R"({
        // The objects stand in this order.
        "objects": [
            {"name": "Crane", "position": [1, 0, 2], "rotation": [0, 90, 0], "scale": 2, "layer": "Tap",
             "tag": "Machine",
             "components": [{"type": "Crane", "BoomPivot": "#Boom", "m_Hook": "#Boom/Hook", "m_Range": 21,
                             "m_Cars": ["hatch", "van"],
                             "m_OnTap": [["#self", "Unload"], ["#Crane", "Load", "van"]]}],
             "children": [{"name": "Boom", "children": [{"name": "Hook"}]}]},
            {"name": "Lamp", "active": false, "components": ["Light"]}
        ]
    })");
    SceneObject& crane = LoadScene("yard");
    EXPECT_EQ(crane.Path(), "Crane");
    EXPECT_EQ(crane.GetTransform().LocalPosition(), Vector3(1, 0, 2));
    EXPECT_NEAR(crane.GetTransform().Euler().y, 90.0f, 0.01f);
    EXPECT_EQ(crane.GetTransform().LocalScale(), Vector3(2));
    EXPECT_EQ(crane.Layer(), 9);
    EXPECT_EQ(crane.Tag(), "Machine");

    Crane& component = *crane.Get<Crane>();
    EXPECT_EQ(component.m_BoomPivot->GetSceneObject().Path(), "Crane/Boom");
    EXPECT_EQ(component.m_Hook->Path(), "Crane/Boom/Hook");
    EXPECT_EQ(component.m_Range, 21.0f);
    EXPECT_TRUE(component.wasReady);
    EXPECT_EQ(component.m_Cars, (std::vector<std::string>{"hatch", "van"}));
    component.m_OnTap();
    EXPECT_EQ(component.unloads, 1);
    EXPECT_EQ(component.load, "van");

    const auto& roots = game.GetScenes().Find("yard")->Roots();
    ASSERT_EQ(roots.size(), 2u);
    EXPECT_FALSE(roots[1]->IsActive());
}

TEST_F(SceneFileTest, TheOnlySceneTakesNewObjects) {
    // The second round shows that new objects go to the scene loaded now, not to the first one
    // ever opened. Unload and Step come before the next round so that it has a single scene again.
    for (const char* name : {"start", "yard"}) {
        Write("scenes/" + std::string(name) + ".json", R"({"object": {}})");
        Scene* scene = LoadScene(name).GetScene();
        EXPECT_EQ(CreateObject("Made").GetScene(), scene);
        game.GetScenes().Unload(game.GetScenes().Find(name));
        Step();
    }
}

TEST_F(SceneFileTest, ATemplateIsCopiedAndChangedInPlace) {
    Write("machines/crane.json", R"({"object": {
        "components": [{"type": "Crane", "Hook": "#Hook", "Range": 7, "Cars": ["van"]}],
        "children": [{"name": "Hook", "position": [0, 3, 0]}, {"name": "Lamp"}]
    }})");
    // What the scene writes is laid over the template: a component of the same type and a child of
    // the same name are changed, not added, while a child with a new name, Flag, is appended.
    Write("scenes/yard.json", R"({"objects": [
        {"name": "Left", "template": "machines/crane", "position": [5, 0, 0],
         "components": [{"type": "Crane", "Range": 9, "Neighbour": "#Right"}],
         "children": [{"name": "Hook", "scale": 2}, {"name": "Flag"}]},
        {"name": "Right", "template": "Machines/Crane", "components": [{"type": "Crane", "Neighbour": "#Left"}]},
        {"name": "Hook"}
    ]})");
    SceneObject& left = LoadScene("yard");
    Crane& crane = *left.Get<Crane>();
    EXPECT_EQ(left.Name(), "Left");
    EXPECT_EQ(left.All<Crane>().size(), 1u);
    // Range 9 comes from the scene; Cars, which the scene does not mention, stays as in the
    // template.
    EXPECT_EQ(crane.m_Range, 9.0f);
    EXPECT_EQ(crane.m_Cars, std::vector<std::string>{"van"});
    // The template's "#Hook" means the Hook in the same copy, not the scene's root of that name.
    // It keeps the template's position and takes the scene's scale.
    EXPECT_EQ(crane.m_Hook->Path(), "Left/Hook");
    EXPECT_EQ(crane.m_Hook->GetTransform().LocalPosition(), Vector3(0, 3, 0));
    EXPECT_EQ(crane.m_Hook->GetTransform().LocalScale(), Vector3(2));
    ASSERT_EQ(left.Children().size(), 3u);
    EXPECT_EQ(left.Children()[2]->Name(), "Flag");
    EXPECT_FALSE(left.IsAsset());

    // The two name each other, so Left's reference can be filled only once Right exists. Right
    // still has range 7: the change to Left did not reach the template.
    EXPECT_EQ(crane.m_Neighbour->GetSceneObject().Path(), "Right");
    EXPECT_EQ(crane.m_Neighbour->m_Range, 7.0f);
    EXPECT_EQ(crane.m_Neighbour->m_Neighbour, &crane);
}

TEST_F(SceneFileTest, AssetsNameOneAnother) {
    Write("paints/red.json", R"({"type": "Lacquer", "colour": "#FF0000", "under": "paints/all#primer"})");
    // An asset written inside a field needs no type, as the field gives it, and it takes the
    // field's name, here "under".
    Write("paints/all.json", R"({"assets": {
        "blue": {"type": "Lacquer", "under": "#primer", "shop": "Blue & Co"},
        "primer": {"type": "Lacquer", "under": {"colour": [0, 0, 0.5]}, "crane": "machines/crane"}
    }})");
    Write("machines/crane.json", R"({"object": {"components": ["Crane"]}})");
    Resources& resources = game.GetResources();
    const Ref<Lacquer> red = resources.Load<Lacquer>("Paints/Red.json");
    ASSERT_TRUE(red);
    EXPECT_EQ(red->ObjectName(), "red");
    EXPECT_EQ(red->colour, (Colour{1, 0, 0, 1}));
    EXPECT_EQ(red->under, resources.Load<Lacquer>("paints/all#primer"));
    // "paints/all" alone means "blue", the first asset, whose under is the primer. Both ways must
    // end at the same object, not at two copies.
    EXPECT_EQ(red->under, resources.Load<Lacquer>("paints/all")->under);
    EXPECT_EQ(red->under->under->ObjectName(), "under");
    EXPECT_EQ(red->under->under->colour, (Colour{0, 0, 0.5f, 1}));
    // A reference to a component may be written as the path of a template; it then gets the
    // component of that type on it.
    EXPECT_EQ(red->under->crane, resources.Load<Crane>("machines/crane"));
    EXPECT_TRUE(red->under->crane->GetSceneObject().IsAsset());
}

TEST_F(SceneFileTest, EveryMistakeIsTold) {
    Write("paints/red.json", R"({"type": "Lacquer", "color": "#FF0000"})");
    Write("scenes/yard.json", R"({"objects": [
        {"name": "Crane", "layer": "Tab", "postion": [1, 2, 3],
         "components": [{"type": "Crane", "m_Rang": 2, "m_Range": "far", "m_Hook": "#Crane/Hok",
                         "m_OnTap": [["#self", "Unlod"]]},
                        {"type": "Cran"}, {"type": "Crane", "m_Neighbour": "#Hook"}],
         "children": [{"name": "Hook"}, {"template": "machines/crane"}]},
        {"name": "Lamp", "rotation": [1, 2], "components": [{"type": "Crane", "m_Hook": "paints/red"}]}
    ]})");
    // The order shows the passes. Names, values and templates are judged while objects are read,
    // so the Lamp's rotation comes before the crane's references, which are looked up once the
    // objects exist. An object that is there but lacks a Crane is told apart from a name not
    // found. The paint comes last, with its own mistake alone, though a Lacquer would not fit
    // m_Hook either.
    EXPECT_EQ(MistakesIn("yard"),
              R"(scenes/yard.json: Crane: there is no layer "Tab" (did you mean "Tap"?)
scenes/yard.json: Crane: an object has no "postion" (did you mean "position"?)
scenes/yard.json: Crane, component Crane: there is no field "m_Rang" (did you mean "Range"?)
scenes/yard.json: Crane, component Crane, field m_Range: expected a number, not "far"
scenes/yard.json: Crane: there is no Component "Cran" (did you mean "Crane"?)
scenes/yard.json: Crane: there is no file "machines/crane"
scenes/yard.json: Lamp, field rotation: expected a rotation: a list of three Euler degrees, not [1,2]
scenes/yard.json: Crane, component Crane, field m_Hook: there is no "#Crane/Hok" (did you mean "Crane/Hook"?)
scenes/yard.json: Crane, component Crane, field m_Neighbour: "#Hook" has no Crane
scenes/yard.json: Crane, component Crane, field m_OnTap[0]: "Crane" has no operation "Unlod" (did you mean "Unload"?)
paints/red.json: Lacquer red: there is no field "color" (did you mean "colour"?))");
}

TEST_F(SceneFileTest, TheNearestOfOneNameIsMeant) {
    Write("scenes/yard.json", R"({"objects": [
        {"name": "Hook"},
        {"name": "Left", "components": [{"type": "Crane", "Hook": "#Hook"}],
         "children": [{"name": "Boom", "children": [{"name": "Hook"}]}]},
        {"name": "Right", "components": [{"type": "Crane", "Hook": "#Boom/Hook"}],
         "children": [{"name": "Boom", "children": [{"name": "Hook"}]}]},
        {"name": "Far", "components": [{"type": "Crane", "Hook": "#Hook"}, {"type": "Crane", "Hook": "#Left/Boom/Hook"}]}
    ]})");
    LoadScene("yard");
    const auto& roots = game.GetScenes().Find("yard")->Roots();
    // Left looks below itself first, so its own Hook, two levels down, wins over the root called
    // Hook.
    EXPECT_EQ(roots[1]->Get<Crane>()->m_Hook->Path(), "Left/Boom/Hook");
    EXPECT_EQ(roots[2]->Get<Crane>()->m_Hook->Path(), "Right/Boom/Hook");
    // Far has no Hook below it. Of the three elsewhere the root wins over the two that lie deeper;
    // a longer path picks one of those.
    EXPECT_EQ(roots[3]->All<Crane>()[0]->m_Hook->Path(), "Hook");
    EXPECT_EQ(roots[3]->All<Crane>()[1]->m_Hook->Path(), "Left/Boom/Hook");

    Write("scenes/unclear.json", R"({"objects": [
        {"name": "Far", "components": [{"type": "Crane", "Hook": "#Boom"}]},
        {"name": "Left", "children": [{"name": "Boom"}]}, {"name": "Right", "children": [{"name": "Boom"}]}
    ]})");
    // Left/Boom and Right/Boom are equally deep and neither belongs to Far, so the name is refused
    // instead of taking the first.
    EXPECT_NE(
        MistakesIn("unclear").find("there are several \"#Boom\", such as \"Left/Boom\" and \"Right/Boom\""),
        std::string::npos);
}

TEST_F(SceneFileTest, FilesMayNameOneAnotherInCircles) {
    // Works in either order: the van's crane is copied from a template that refers to the van.
    Write("crane.json", R"({"object": {"components": [{"type": "Crane", "Neighbour": "van#Roof"}]}})");
    Write("van.json", R"({"object": {"children": [{"name": "Roof", "components": ["Crane"]},
                                                  {"name": "Rack", "template": "rack"}]}})");
    Write("rack.json", R"({"object": {"components": [{"type": "Crane", "Neighbour": "crane"}]}})");
    // Each round enters the circle at another file, and UnloadAll makes the next round read them
    // again.
    for (const char* first : {"crane", "van", "rack"}) {
        Resources& resources = game.GetResources();
        ASSERT_TRUE(resources.Load<SceneObject>(first));
        const Ref<SceneObject> van = resources.Load<SceneObject>("van");
        // The Rack is a copy of rack.json. Had it been copied before that file's reference was
        // filled, and not filled later, its neighbour would be empty.
        EXPECT_EQ(van->Find("Rack")->Get<Crane>()->m_Neighbour, resources.Load<Crane>("crane")) << first;
        EXPECT_EQ(resources.Load<Crane>("crane")->m_Neighbour, van->Find("Roof")->Get<Crane>()) << first;
        resources.UnloadAll();
    }

    // References may go round in circles, templates may not: an egg is made from a hen, which has
    // an egg as a child, and so on without end.
    Write("scenes/yard.json", R"({"objects": [{"template": "egg"}]})");
    Write("egg.json", R"({"object": {"template": "hen"}})");
    Write("hen.json", R"({"object": {"children": [{"template": "egg"}]}})");
    EXPECT_NE(MistakesIn("yard").find("need each other"), std::string::npos);
}

TEST_F(SceneFileTest, ABrokenFileIsToldWithItsPlace) {
    const struct {
        const char* text;
        const char* mistake;
    } cases[] = {
        {"{\"objects\": [\n  {\"name\": \"A\"},]}", "line 2, column 17: "},
        {R"({"objects": [{"name": "A", "scale": 1, "scale": 2}]})", "\"scale\" appears twice"},
        {R"({"objects": [{"components": [{"type": "Crane", "m_Range": 1, "Range": 2}]}]})",
         "\"Range\" appears twice"},
        {R"({"objects": [{"components": [{"type": "Crane", "Hook": ""}]}]})", "\"\" names nothing"},
        {"7", "a file holds one object"},
        {R"({"object": []})", "an object is written in braces, not as []"},
        {R"({"objects": {}})", "\"objects\" is a list"},
        {R"({"objets": []})", "a file has no \"objets\" (did you mean \"objects\"?)"},
        {R"({"objects": [{"children": {}}]})", "broken: \"children\" is a list"},
        {R"({"objects": [{"template": 3}]})", "a template must be a separate file"},
        {R"({"objects": [{"components": [{"range": 3}]}]})", "the \"type\" is missing"},
        {R"({"objects": [{"components": ["Transform"]}]})",
         "the place of an object is written beside its name"},
    };
    for (const auto& one : cases) {
        Write("scenes/broken.json", one.text);
        const std::string mistakes = MistakesIn("broken");
        EXPECT_NE(mistakes.find(one.mistake), std::string::npos)
            << mistakes << "\n   instead of " << one.mistake;
        EXPECT_EQ(mistakes.find("scenes/broken.json: "), 0u);
    }
}

// Also in parts that sleep, where it would be missed only hours later.
TEST_F(SceneFileTest, ASceneThatLacksWhatItNeedsDoesNotOpen) {
    // The fields go into a Truck below an inactive object. Places in a list are counted from one,
    // so ["#Boom", null] lacks place 2. Turning the Truck off excuses empty needs, but not what
    // AuthorsMistake tells once the needs are filled.
    const struct {
        const char* fields;
        const char* mistake;
    } cases[] = {
        {R"("Crane": "#Boom", "Wheels": ["#Boom"])", ""},
        {R"("Wheels": ["#Boom"])",
         R"(field Crane: is empty, but a Truck needs it, unless it only stands there ("turnedOn": false))"},
        {R"("Crane": "#Boom", "Wheels": [])",
         R"(field Wheels: is an empty list, but a Truck needs it, unless it only stands there ("turnedOn": false))"},
        {R"("Crane": "#Boom", "Wheels": ["#Boom", null])",
         R"(field Wheels: has nothing at place 2, but a Truck needs it, unless it only stands there ("turnedOn": false))"},
        {R"("Crane": "#Boom", "Wheels": ["#Boom"], "Seats": 0)", "nobody can sit in it"},
        {R"("Crane": "#Boom", "Wheels": ["#Boom"], "Seats": 0, "turnedOn": false)", "nobody can sit in it"},
        {R"("Seats": 0, "turnedOn": false)", ""},
    };
    for (const auto& one : cases) {
        // fmt turns each doubled brace into one; the single {} takes the fields of the case.
        Write("scenes/yard.json", fmt::format(R"({{"objects": [
            {{"name": "Garage", "active": false,
              "children": [{{"name": "Van", "components": [{{"type": "Truck", {}}}]}}]}},
            {{"name": "Boom", "components": ["Crane"]}}]}})",
                                              one.fields));
        const std::string mistake = MistakesIn("yard");
        // Looks at the first character: an empty text means that the scene must open without a
        // mistake.
        if (*one.mistake) {
            EXPECT_TRUE(mistake.starts_with("scenes/yard.json: Garage/Van, component Truck")) << mistake;
            EXPECT_TRUE(mistake.ends_with(one.mistake)) << mistake;
        } else {
            EXPECT_EQ(mistake, "");
        }
    }
}

TEST_F(SceneFileTest, ATemplateIsLookedThroughWhenItIsCopied) {
    // The car lacks what its Truck needs, yet it may be loaded; only copying it is refused. The
    // van is built on it and fills those fields, so it can be copied.
    Write("car.json", R"({"object": {"name": "Car", "components": ["Truck"]}})");
    Write("van.json",
          R"({"object": {"template": "car", "children": [{"name": "Boom", "components": ["Crane"]}],
                          "components": [{"type": "Truck", "Crane": "#Boom", "Wheels": ["#Boom"]}]}})");
    Write("scenes/yard.json", R"({"object": {"components": ["Crane"]}})");
    LoadScene("yard");
    EXPECT_NO_THROW(Copy(*game.GetResources().Load<SceneObject>("van")));
    const Ref<SceneObject> car = game.GetResources().Load<SceneObject>("car");
    // A failed look at a template must not count as done: the second copy has to be refused just
    // like the first.
    for (int times = 0; times < 2; ++times) {
        try {
            Copy(*car);
            ADD_FAILURE() << "it lacks a crane";
        } catch (const ContentError& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with("car.json: Car, component Truck, field Crane"))
                << error.what();
        }
    }

    // A part of it may be copied alone, though it refers to the rest.
    Write("train.json", R"({"object": {"name": "Train", "components": ["Crane", "Truck"], "children": [
        {"name": "Waggon", "components": [{"type": "Truck", "Crane": "#Train", "Wheels": ["#Train"]}]}]}})");
    // The Waggon alone is judged. That its references lead out of the copied part, and that the
    // Train's own Truck lacks a crane, does not stop the copy.
    EXPECT_NO_THROW(Copy(*game.GetResources().Load<SceneObject>("train")->Find("Waggon")));

    // Check leaves the lacking car alone while no scene uses it. A reference from a scene, even in
    // a field such as Hook, makes it a mistake of car.json.
    EXPECT_EQ(game.GetResources().Check(), "");
    Write("scenes/garage.json", R"({"object": {"components": [{"type": "Crane", "Hook": "car"}]}})");
    EXPECT_TRUE(game.GetResources().Check().starts_with("car.json: Car, component Truck"));
}

TEST_F(SceneFileTest, ATemplateGetsItsAssetsBackAlsoAfterALoadThatFailed) {
    Write("paints.json", R"({"assets": {"red": {"type": "Lacquer"}}})");
    Write("sign.json", R"({"object": {"components": [{"type": "Sign", "lacquer": "paints#red"}]}})");
    Write(
        "scenes/yard.json",
        R"({"object": {"components": [{"type": "Sign", "lacquer": "paints#red"}, {"type": "Crane", "Hook": "none"}]}})");
    Resources& resources = game.GetResources();
    const Ref<SceneObject> sign = resources.Load<SceneObject>("sign");
    resources.Unload(*resources.Load<Lacquer>("paints"));
    // This load needs paints again for its own Sign and then fails on the missing file "none". The
    // sign loaded earlier must still end up with the same red that a later load gives, or it would
    // keep an empty lacquer.
    EXPECT_NE(MistakesIn("yard"), "");
    const Ref<Lacquer> red = resources.Load<Lacquer>("paints");
    ASSERT_TRUE(red);
    EXPECT_EQ(sign->Get<Sign>()->lacquer, red);
}

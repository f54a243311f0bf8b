/*
 * Writes content files into a temporary folder, starts a runtime on it and checks what becomes of
 * them: scenes with templates and references, the messages for mistakes, and the life of shared
 * assets. Files are written before Start, which builds a new runtime each time it is called.
 * Loading a scene or an asset for later is merely requested at first; the next Step completes it,
 * and the results are examined after that.
 */
#include "engine/base/Error.h"
#include "engine/content/Resources.h"
#include "engine/objects/AuthoredEvent.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

using namespace Engine;

namespace {

enum class Kind { Rubber, Metal };
ENUMERATION(Kind, Rubber, Metal)

class Paint : public AssetObject {
public:
    Colour colour;
    Ref<Paint> next;
    Kind kind = Kind::Rubber;
    std::map<std::string, float> shares;

private:
    FIELDS(AssetObject, colour, next, kind, shares)
};

// Has a field for each kind of reference that content can contain: to an object, a component, an
// asset, and to a target of an event. The struct Part puts one inside a list of records.
class Crane : public Component {
public:
    struct Part {
        std::string name;
        Ref<SceneObject> object;
        RECORD(name, object)
    };
    Ref<Transform> m_Hook;
    Ref<Crane> m_Other;
    Ref<Paint> m_Paint;
    float m_Range = 5.0f;
    std::vector<Part> m_Parts;
    AuthoredEvent m_OnTap;
    int taps = 0;

    void Tap() { ++taps; }

protected:
    // Records whether the fields were already filled when this was called. The range must exceed
    // its initial 5, so content for this test has to give a larger one, such as 7.
    void Created() override { wasReady = m_Hook && m_Range > 5.0f; }

public:
    bool wasReady = false;

private:
    FIELDS(Component, m_Hook, m_Other, m_Paint, m_Range, m_Parts, m_OnTap)
    CALLS(Tap)
};

class ContentTest : public testing::Test {
protected:
    // Does not notify a running game, so a file has to be written before Start.
    void Write(const std::string& path, const std::string& text) {
        const std::filesystem::path file = folder.Path() / path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << text;
    }

    // Replaces the runtime of an earlier call. References to the earlier one must not be used
    // afterwards.
    Runtime& Start() {
        Surroundings given;
        given.time = std::make_unique<SteppedTime>(1.8e9);
        given.headless = true;
        given.contentFolder = folder.Path().string();
        given.registerClasses = [](Classes& classes) {
            classes.Add<Paint>("Test.Paint");
            classes.Add<Crane>("Test.Crane");
        };
        game = std::make_unique<Runtime>(std::move(given));
        return *game;
    }

    // Overwrites the same file and starts anew for each scene, so no state of an earlier mistake
    // remains. The result is empty if the scene loads.
    std::string ErrorOf(const std::string& scene) {
        Write("scenes/broken.json", scene);
        const auto load = Start().GetScenes().Load("broken");
        game->Step();
        return load->Failure();
    }

    Harness::TemporaryFolder folder;
    std::unique_ptr<Runtime> game;
};

// The hook is given relative to the crane itself, so each object made from the template finds its
// own. Range is written without its prefix, which is allowed.
constexpr const char* CraneTemplate = R"({"object": {
    "name": "Crane", "layer": "Tap",
    "components": [{"type": "Crane", "m_Hook": "#Boom/Hook", "Range": 7, "m_Paint": "Paints/red"}],
    "children": [{"name": "Boom", "position": [0, 16, 0], "children": [{"name": "Hook", "scale": 2}]}]
}})";

}  // namespace

TEST_F(ContentTest, ASceneArrivesWithItsReferencesInPlace) {
    Write("machines/crane.json", CraneTemplate);
    Write("paints/red.json",
          R"({"type": "Paint", "colour": "#FF0000", "kind": "Metal", "shares": {"a": 1}})");
    // The second crane changes the template instead of replacing it. Its component is merged with
    // the Crane of the template, so the range becomes 21 while the hook and the paint stay; the
    // child Boom is matched by name and gains a Light. Paths ignore case, and comments are allowed
    // in the file.
    Write("scenes/yard.json", R"({"objects": [
        // two cranes, the second one larger
        {"name": "First", "template": "machines/crane"},
        {"name": "Second", "template": "Machines/Crane", "rotation": [0, 90, 0],
         "components": [{"type": "Crane", "m_Range": 21, "m_Other": "#First", "m_Parts": [{"name": "boom", "object": "#Boom"}],
                         "m_OnTap": {"calls": [{"target": "#First:Crane", "operation": "Tap"}]}}],
         "children": [{"name": "Boom", "children": [{"name": "Light"}]}]}
    ]})");
    Runtime& runtime = Start();
    const auto load = runtime.GetScenes().Load("yard");
    // Even a small scene is not ready before the next step.
    EXPECT_FALSE(load->IsDone());
    runtime.Step();
    ASSERT_TRUE(load->IsDone());
    ASSERT_EQ(load->Failure(), "");

    const auto roots = load->GetScene()->Roots();
    Crane& first = *roots[0]->Get<Crane>();
    Crane& second = *roots[1]->Get<Crane>();
    // References and values were in place by the time Created ran, also for the crane that refers
    // to another object.
    EXPECT_TRUE(first.wasReady && second.wasReady);
    EXPECT_EQ(first.m_Hook->Holder().Path(), "First/Boom/Hook");
    EXPECT_EQ(second.m_Hook->Holder().Path(), "Second/Boom/Hook");
    // The 16 comes from Boom in the template; turning the crane around its vertical axis leaves
    // the height as it was.
    EXPECT_EQ(second.m_Hook->Position().y, 16.0f);
    EXPECT_EQ(second.m_Range, 21.0f);
    EXPECT_EQ(second.m_Other, &first);
    EXPECT_EQ(second.m_Parts[0].object->Path(), "Second/Boom");
    EXPECT_NE(roots[1]->Find("Boom/Light"), nullptr);
    // The layer Tap has the number 9, and it comes from the template.
    EXPECT_EQ(roots[1]->Layer(), 9);
    // Both cranes name the same file and so share one asset.
    EXPECT_EQ(first.m_Paint, second.m_Paint);
    EXPECT_EQ(first.m_Paint->colour, (Colour{1, 0, 0, 1}));
    EXPECT_EQ(first.m_Paint->kind, Kind::Metal);
    // The target "#First:Crane" names an object and its component, so raising the event of the
    // second crane taps the first.
    second.m_OnTap();
    EXPECT_EQ(first.taps, 1);
}

TEST_F(ContentTest, SaysWhatIsWrongAndWhere) {
    // Each message names the object, component and field, and suggests a similar name where there
    // is one. The mistake in syntax is given by line and column: with the text that is put in
    // front, the bracket after the stray comma is character 28.
    const struct {
        const char* objects;
        const char* error;
    } cases[] = {
        {R"([{"name": "A", "components": [{"type": "Cran"}]}])",
         "A: there is no component \"Cran\" (did you mean \"Crane\"?)"},
        {R"([{"name": "A", "components": [{"type": "Crane", "m_Rnge": 1}]}])",
         "A, component Crane: Crane has no field \"m_Rnge\" (did you mean \"Range\"?)"},
        {R"([{"name": "A", "components": [{"type": "Crane", "m_Range": "far"}]}])",
         "A, component Crane, m_Range: expected a number, but found \"far\""},
        {R"([{"name": "A", "components": [{"type": "Crane", "m_Hook": "#B/Hook"}]}, {"name": "B"}])",
         "A, component Crane, m_Hook: there is no object \"#B/Hook\""},
        {R"([{"name": "A", "components": [{"type": "Crane", "m_Other": "#B"}]}, {"name": "B"}])",
         "A, component Crane, m_Other: \"#B\" has no Crane"},
        {R"([{"name": "A", "components": [{"type": "Crane", "m_Paint": "paints/rad"}]}])",
         "A, component Crane, m_Paint: there is no Paint \"paints/rad\" (did you mean \"paints/red\"?)"},
        {R"([{"name": "A", "template": "machines/crame"}])",
         "there is no such template (did you mean \"machines/crane\"?)"},
        {R"([{"name": "A", "postion": [1, 2, 3], "layer": "Taps"}])",
         "an object has no \"postion\" (did you mean \"position\"?)"},
        {R"([{"name": "A"},])", "broken.json:1:28: "},
        {"7", "a scene is {\"objects\": [...]}"},
    };
    Write("machines/crane.json", CraneTemplate);
    Write("paints/red.json", R"({"type": "Paint"})");
    for (const auto& one : cases) {
        const std::string error = ErrorOf("{\"objects\": " + std::string(one.objects) + "}");
        // Looks for a part of the message, as the failure may contain more than the row lists.
        EXPECT_NE(error.find(one.error), std::string::npos) << error << "\n   instead of " << one.error;
    }
    // Two mistakes in one object are both reported, so the reader need not correct them one at a
    // time.
    const std::string both = ErrorOf(R"({"objects": [{"name": "A", "scale": "big", "layer": "Taps"}]})");
    EXPECT_NE(both.find("scale"), std::string::npos) << both;
    EXPECT_NE(both.find("Taps"), std::string::npos) << both;
}

TEST_F(ContentTest, EverybodyGetsTheSameAssetUntilItsFileIsUnloaded) {
    Write("paints/red.json", R"({"type": "Paint", "colour": [1, 0, 0, 1]})");
    Runtime& runtime = Start();
    Resources& resources = runtime.GetResources();
    const Ref<Paint> paint = resources.Load<Paint>("Paints/RED");
    ASSERT_TRUE(paint);
    EXPECT_EQ(resources.Load<Paint>("paints/red"), paint);
    // A wrong type gives null, just like a missing file in the next line, and throws nothing.
    EXPECT_FALSE(resources.Load<Crane>("paints/red"));
    EXPECT_FALSE(resources.Load<Paint>("paints/blue"));

    const auto later = resources.LoadLater<Paint>("paints/red");
    const auto never = resources.LoadLater<Paint>("paints/blue");
    // Even an asset that is already loaded arrives with the next step, so callers can rely on one
    // order of events.
    EXPECT_FALSE(later->IsDone() || never->IsDone());
    runtime.Step();
    // The later request yields the same object as the direct one.
    EXPECT_EQ(later->GetAsset(), paint.Get());
    EXPECT_TRUE(never->IsDone() && !never->GetAsset());

    // The change is made in memory, not in the file, so loading again after Unload gives the red
    // of the file.
    paint->colour = {0, 0, 1, 1};
    resources.Unload(*paint);
    // An unloaded asset counts as null, although the reference still keeps its memory.
    EXPECT_FALSE(paint);
    EXPECT_EQ(paint->colour.b, 1.0f);  // whoever holds it may still read it
    EXPECT_EQ(resources.Load<Paint>("paints/red")->colour.r, 1.0f);
}

TEST_F(ContentTest, WhatOnlyRefersToItselfIsReleased) {
    Write("paints/a.json", R"({"type": "Paint", "next": "paints/b"})");
    Write("paints/b.json", R"({"type": "Paint", "next": "paints/a"})");
    // One file with two named assets. The second has a nameless one written directly into its
    // field.
    Write(
        "paints/c.json",
        R"({"assets": {"one": {"type": "Paint", "next": "#two"}, "two": {"type": "Paint", "next": {"type": "Paint"}}}})");
    Runtime& runtime = Start();
    Resources& resources = runtime.GetResources();
    const Ref<Paint> held = resources.Load<Paint>("paints/c")->next;
    // A BackRef does not keep its target alive, so it can tell whether the asset still exists.
    const BackRef<Paint> a = resources.Load<Paint>("paints/a");
    Ref<Paint> loop = CreateAsset<Paint>();
    const BackRef<Paint> made = loop;
    // The asset holds itself, so it outlives the loss of the last reference from outside.
    loop->next = loop;
    loop = nullptr;
    runtime.Step();
    // An ordinary step does not release circles; that takes ReleaseUnused, which itself completes
    // with the following step.
    EXPECT_TRUE(a && made);
    const auto release = resources.ReleaseUnused();
    runtime.Step();
    EXPECT_TRUE(release->IsDone());
    EXPECT_FALSE(a || made);
    // What the test still holds survives, together with what is reached from there.
    EXPECT_TRUE(held && held->next);
}

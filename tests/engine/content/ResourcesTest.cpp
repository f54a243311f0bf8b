/*
 * Writes small content files for each test and watches how the resource store loads, shares,
 * checks and drops what they hold. Paint can refer to other Paints and to scene objects, so files
 * can form circles, and its hook after loading shows what was filled in by then. A Ref keeps its
 * target while a BackRef merely watches it. Several effects appear only after Step has run a
 * frame.
 */
#include "engine/content/AssetFile.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Light.h"
#include "engine/objects/Objects.h"
#include "tests/engine/content/ContentGame.h"

using namespace Engine;

namespace {

class Paint : public AssetObject {
public:
    Colour colour;
    Ref<Paint> next;
    std::vector<Ref<SceneObject>> samples;
    bool sawNext = false;

protected:
    // Notes whether next already had its samples when the hook ran. A red above 1 makes the load
    // fail after the fields were read, and the error gains file, type and name: "paints/b.json:
    // Paint b: too red".
    void AfterLoading() override {
        sawNext = next && !next->samples.empty();
        if (colour.r > 1.0f)
            throw ContentError("too red");
    }

private:
    FIELDS(AssetObject, colour, next, samples)
};

class ResourcesTest : public ContentGame {
protected:
    ResourcesTest() : ContentGame([](Classes& classes) { classes.Add<Paint>("Test.Paint"); }) {}

    Resources& resources = game.GetResources();
};

}  // namespace

TEST_F(ResourcesTest, EverybodyGetsTheSameAssetUntilItsFileIsUnloaded) {
    Write("paints/red.json", R"({"type": "Paint", "colour": [1, 0, 0, 1]})");
    // Case and ending do not matter: "Paints/RED" and "paints/red.json" both lead to the asset
    // that PathOf calls "paints/red".
    const Ref<Paint> paint = resources.Load<Paint>("Paints/RED");
    ASSERT_TRUE(paint);
    EXPECT_EQ(resources.Load<Paint>("paints/red.json"), paint);
    // A wrong type and a missing file both give an empty reference here, not an exception.
    EXPECT_FALSE(resources.Load<Light>("paints/red"));
    EXPECT_FALSE(resources.Load<Paint>("paints/blue"));
    EXPECT_EQ(resources.PathOf(*paint), "paints/red");

    paint->colour = {0, 0, 1, 1};
    resources.Unload(*paint);
    EXPECT_FALSE(paint);
    EXPECT_EQ(paint->colour.b, 1.0f);  // still readable through existing references
    EXPECT_EQ(resources.Load<Paint>("paints/red")->colour.r, 1.0f);
}

TEST_F(ResourcesTest, WhatIsAskedForComesInTheNextFrame) {
    Write("paints/red.json", R"({"type": "Paint"})");
    Write("paints/broken.json", R"({"type": "Pain"})");
    const auto red = resources.Ask("paints/red", KeyOf<Paint>());
    const auto missing = resources.Ask("paints/blue", KeyOf<Paint>());
    const auto broken = resources.Ask("paints/broken", KeyOf<Paint>());
    EXPECT_FALSE(red->IsDone() || missing->IsDone() || broken->IsDone());
    // The frame finishes failures too: a missing file and the unknown type "Pain" count as done,
    // but have no asset.
    Step();
    EXPECT_TRUE(red->IsDone() && missing->IsDone() && broken->IsDone());
    EXPECT_EQ(red->GetAsset(), resources.Load<Paint>("paints/red").Get());
    EXPECT_FALSE(missing->GetAsset() || broken->GetAsset());
}

TEST_F(ResourcesTest, WhatOnlyRefersToItselfIsReleased) {
    Write("paints/a.json", R"({"type": "Paint", "next": "paints/b"})");
    Write("paints/b.json", R"({"type": "Paint", "next": "paints/a", "samples": ["can"]})");
    Write("paints/c.json", R"({"assets": {"one": {"type": "Paint", "next": "#two", "samples": ["bucket"]},
                                          "two": {"type": "Paint", "next": {}}}})");
    Write("can.json", R"({"object": {}})");
    Write("bucket.json", R"({"object": {}})");
    // A path without "#" names the first asset, "one", so held is "two". Holding it keeps the
    // whole file, and the bucket survives although just "one" refers to it.
    const Ref<Paint> held = resources.Load<Paint>("paints/c")->next;
    const BackRef<SceneObject> bucket = resources.Load<SceneObject>("bucket");
    const BackRef<SceneObject> can = resources.Load<SceneObject>("can");
    const BackRef<Paint> a = resources.Load<Paint>("paints/a");
    const BackRef<Paint> b = resources.Load<Paint>("paints/b");
    Ref<Paint> loop = CreateAsset<Paint>();
    const BackRef<Paint> made = loop;
    // The asset now refers to itself. Once the variable is dropped nobody outside holds it, yet a
    // plain Step does not remove it.
    loop->next = loop;
    loop = nullptr;
    Step();
    EXPECT_TRUE(a && b && can && made);

    // The Ref inside the closure counts as a holder from outside. It keeps b, and through b's
    // fields a and the can.
    const std::function<Ref<Paint>()> closure = [kept = Ref<Paint>(b)] { return kept; };
    resources.ReleaseUnused();
    Step();
    EXPECT_TRUE(a && b && can);
    EXPECT_FALSE(made);
    EXPECT_TRUE(held && held->next && bucket);
    (void)closure;
}

TEST_F(ResourcesTest, WhatSomebodyDestroyedIsGoneWhenItsFileGoes) {
    Write("paints/all.json",
          R"({"assets": {"one": {"type": "Paint"}, "two": {"type": "Paint", "next": "#one"}}})");
    Write("can.json", R"({"object": {"children": [{"name": "Lid"}]}})");
    const BackRef<Paint> one = resources.Load<Paint>("paints/all#one");
    const Ref<Paint> two = resources.Load<Paint>("paints/all#two");
    // While its file stays loaded, a destroyed asset is not read again: loading gives an empty
    // reference, though "two" from the same file lives on. After UnloadAll a load starts from the
    // file.
    Destroy(one);
    Destroy(resources.Load<SceneObject>("can"));
    Step();
    EXPECT_FALSE(resources.Load<Paint>("paints/all#one") || resources.Load<SceneObject>("can"));
    EXPECT_TRUE(two);
    resources.UnloadAll();
    Step();
    EXPECT_FALSE(two);
    EXPECT_TRUE(resources.Load<Paint>("paints/all#one") && resources.Load<SceneObject>("can"));
}

TEST_F(ResourcesTest, HooksFindEverythingInPlace) {
    Write("paints/a.json", R"({"type": "Paint", "next": "paints/b"})");
    Write("paints/b.json", R"({"type": "Paint", "next": "paints/a", "samples": ["can"]})");
    Write("can.json", R"({"object": {}})");
    // The two files refer to each other, so a's hook must wait until b has been filled too.
    EXPECT_TRUE(resources.Load<Paint>("paints/a")->sawNext);
}

TEST_F(ResourcesTest, WhatIsNamedByABrokenFileGoesWithIt) {
    Write("paints/a.json", R"({"type": "Paint", "next": "paints/b"})");
    Write("paints/b.json", R"({"type": "Paint", "colour": [2, 0, 0]})");
    // The second round proves that the failed load left no half-read a behind: it must fail again
    // with the same error, which names b though a was asked for.
    for (int time = 0; time < 2; ++time) {
        try {
            resources.Load<Paint>("paints/a");
            ADD_FAILURE();
        } catch (const ContentError& error) {
            EXPECT_STREQ(error.what(), "paints/b.json: Paint b: too red");
        }
    }
}

TEST_F(ResourcesTest, OthersReadTheirOwnKindsOfFiles) {
    resources.AddReader(".txt", [](AssetFile& file) {
        const std::string text = file.Bytes();
        // A thrown error ends the reading with one message; Mistake can be called several times,
        // each with its own place.
        if (text.empty())
            throw ContentError("is empty");
        const std::optional<Colour> colour = ColourOf(text);
        if (!colour) {
            file.Mistake(nullptr, "row 1", "no colour");
            file.Mistake(nullptr, "row 2", "nothing");
            return;
        }
        Paint& paint = file.Add<Paint>();
        paint.colour = *colour;
        file.Refer(*TypeOf<Ref<Paint>>(), &paint.next, "tables", paint, "row 1");
    });
    // A whole file name goes before the mere ending and makes the folder the asset:
    // "tables/sheets.txt" is loaded as "tables", and red.txt beside it is not listed.
    resources.AddReader("sheets.txt", [](AssetFile& file) { file.Add<Paint>().colour.g = 0.5f; });
    Write("red.txt", "#FF0000");
    Write("empty.txt", "");
    Write("bad.txt", "red");
    Write("tables/sheets.txt", "");
    Write("tables/red.txt", "");
    const Ref<Paint> red = resources.Load<Paint>("red");
    EXPECT_EQ(red->colour.r, 1.0f);
    EXPECT_EQ(red->next->colour.g, 0.5f);
    EXPECT_EQ(red->next->ObjectName(), "tables");
    EXPECT_EQ(resources.PathsBelow(""), (std::vector<std::string>{"bad", "empty", "red", "tables"}));

    Write("broken.png", "no picture");
    Write("scenes/yard.json", R"({"objects": [{"names": "A"}]})");
    // The mistakes come in the order of the paths, and one bad file does not stop the check of the
    // next.
    EXPECT_EQ(resources.Check(), R"(bad.txt: row 1: no colour
bad.txt: row 2: nothing
broken.png: the picture is shown as stripes: it is not a PNG, JPEG or SVG picture
empty.txt: is empty
scenes/yard.json: yard: an object has no "names" (did you mean "name"?))");
}

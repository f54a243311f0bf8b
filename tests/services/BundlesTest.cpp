/*
 * Serves asset bundles from a local web server and checks how the bundle manager fetches,
 * verifies, caches and unpacks them. The constructor packs the bundles and a manifest with their
 * hashes, then starts the server; Begin points the manager at it and steps the game until it is
 * ready. The number of requests sent shows what came from the cache and what was downloaded again.
 * Damage is introduced either on the way, by the server, or in the cached files.
 */
#include "core/assets/AssetManager.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"
#include "services/ServicesClasses.h"
#include "services/bundles/AssetBundle.h"
#include "services/bundles/AssetBundleManager.h"
#include "services/bundles/AssetBundleMapping.h"
#include "services/bundles/BundleFile.h"
#include "tests/data/DataGame.h"
#include "tests/harness/LocalServer.h"

#include <fmt/format.h>

#include <atomic>

using namespace Corvane;

namespace {

// A server with a crane in one bundle and its hook in another.
class BundlesTest : public DataGame {
protected:
    BundlesTest() : DataGame(RegisterServicesClasses) {
        Put("hooks", {{"hook.json", R"({"object": {"name": "Hook", "tag": "Untagged"}})"}});
        // The crane refers to the hook in the other bundle, so it can only be built once both
        // bundles are there.
        Put("cranes",
            {{"crane.json",
              R"({"object": {"name": "Crane", "children": [{"template": "bundles/hooks/hook"}]}})"}});
        // The two lists belong together by position: "crane" is found in cranes, "hook" in hooks.
        // "ghost" points to hooks as well, which holds no such file, and so provides a failure
        // that shows only after the bundle has been opened.
        Put("assetbundle_mapping", {{"data_assetbundle_mapping.json", R"({"type": "AssetBundleMapping",
            "keyList": ["crane", "hook", "ghost"],
            "valueList": [["cranes", "json"], ["hooks", "json"], ["hooks", "json"]]})"}});
        // Doubled braces are how fmt writes single ones. The hashes are taken from the packed
        // bytes, so the three bundles must be packed before this text is made.
        const std::string manifest = fmt::format(
            R"({{"type": "AssetBundleManifest", "bundles": {{
                "hooks": {{"hash": "{}", "dependencies": []}},
                "cranes": {{"hash": "{}", "dependencies": ["hooks"]}},
                "assetbundle_mapping": {{"hash": "{}", "dependencies": []}}}}}})",
            BundleFile::HashOf(bundles["hooks"]), BundleFile::HashOf(bundles["cranes"]),
            BundleFile::HashOf(bundles["assetbundle_mapping"]));
        // Packed last, because it contains the manifest with the hashes of the others.
        Put("Android", {{"AssetBundleManifest.json", manifest}});
        // Runs on the server's thread while the test steps the game, which is why sent and damaged
        // are atomic. The map of bundles is only read once the server has started.
        server.Get("/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
            const std::string name = request.matches[1];
            std::string bytes = bundles.at(name);
            ++sent;
            if (name == "hooks" && damaged > 0) {
                --damaged;
                // Flips one bit in the copy that is sent, so the length stays the same but the
                // hash no longer matches. The stored bundle stays intact for later requests.
                bytes.back() ^= 1;
            }
            response.set_content(bytes, "application/octet-stream");
        });
        server.Start();
    }

    void Put(const std::string& name, const AssetBundle::Files& files) {
        bundles[name] = AssetBundle::Pack(files);
    }
    void Begin() {
        Write("configuration/appconfig.json",
              R"({"type": "ApplicationConfiguration", "CurrentPlatformName": "Android"})");
        manager = &Acquire<AssetBundleManager, AssetManager>();
        // The checksum covers the bundle with the manifest, whose own hash cannot stand inside it.
        // The others are listed in the manifest.
        manager->Setup(server.Url(), BundleFile::CrcOf(bundles["Android"]));
        StepUntil([&] { return manager->Ready(); });
    }
    // Loads the crane through the asset manager; empty on failure.
    std::string LoadCrane() {
        std::string found;
        bool isDone = false;
        DefaultAsynchronousOperationOf<Ref<SceneObject>> operation;
        operation.completionAction.Add([&](Ref<SceneObject> crane) {
            const Ref<SceneObject> standing(Copy(*crane));  // a copy in the running scene
            found = crane->ObjectName() + (standing->Find("Hook") ? " with its hook" : "");
            isDone = true;
        });
        // Failure has to set isDone too, or StepUntil would wait for an end that has already come.
        operation.failedAction.Add([&](const IError&) { isDone = true; });
        FindComponent<AssetManager>()->LoadAsset<SceneObject>("crane", operation);
        StepUntil([&] { return isDone; });
        return found;
    }

    std::map<std::string, std::string> bundles;
    std::atomic<int> sent = 0;
    std::atomic<int> damaged = 0;
    Harness::LocalServer server;
    AssetBundleManager* manager = nullptr;
};

}  // namespace

TEST_F(BundlesTest, AnAssetArrivesWithAllThatItNeedsAndIsCached) {
    Begin();
    EXPECT_EQ(LoadCrane(), "Crane with its hook");
    // The four are the manifest bundle, the mapping, the cranes and the hooks that they depend on.
    EXPECT_EQ(sent, 4);

    StartAgain();
    Begin();
    EXPECT_EQ(LoadCrane(), "Crane with its hook");
    EXPECT_EQ(sent, 4) << "everything was in the cache";

    // Damaged files are downloaded again.
    for (const auto& entry :
         std::filesystem::recursive_directory_iterator(game->GetFolders().Cache() + "/bundles")) {
        // One extra byte at the end of each cached bundle is enough to make it invalid, so all
        // four are fetched anew and the count rises from 4 to 8.
        if (entry.path().extension() == ".bundle")
            std::ofstream(entry.path(), std::ios::app) << "?";
    }
    StartAgain();
    Begin();
    EXPECT_EQ(LoadCrane(), "Crane with its hook");
    EXPECT_EQ(sent, 8);
}

TEST_F(BundlesTest, ADamagedBundleIsRefusedAndFetchedAgainAfterAGrowingPause) {
    Begin();
    // Set after Begin, so only the downloads for the crane are affected. The count of 6 is two
    // from Begin, one for the cranes and three for the hooks, of which the first two arrive
    // damaged.
    damaged = 2;
    const double start = game->GetClock().UnscaledTime();
    EXPECT_EQ(LoadCrane(), "Crane with its hook");
    EXPECT_EQ(sent, 6) << "the hooks came three times";
    EXPECT_GE(game->GetClock().UnscaledTime() - start, 3.0) << "one second, then two";
}

TEST_F(BundlesTest, EachCallerHearsOfItsOwnEnd) {
    Begin();
    std::string heard;
    const auto ask = [&](const std::string& asset, TypeKey type, const std::string& who) {
        DefaultAsynchronousOperationOf<Object*> operation;
        // The name is captured by value because the callback runs after ask has returned; heard
        // outlives the callbacks and is shared by reference.
        operation.completionAction.Add([&heard, who](Object*) { heard += who + " has it, "; });
        operation.failedAction.Add([&heard, who](const IError& error) {
            heard += who + ": " + dynamic_cast<const LogError&>(error).message + ", ";
        });
        operation.cancelAction.Add([&heard, who] { heard += who + " left, "; });
        return manager->LoadAsset(asset, type, operation);
    };
    ask("hook", KeyOf<SceneObject>(), "a");
    // All three ask for the same asset at the same time. Cancelling this one must not take the
    // asset from the first, and a second Cancel reports false because there is nothing left to
    // cancel.
    const auto leaving = ask("hook", KeyOf<SceneObject>(), "b");
    // The asset itself loads, but has no component of this type, so this caller fails while the
    // first succeeds.
    ask("hook", KeyOf<AssetBundleMapping>(), "c");
    EXPECT_TRUE(leaving->Cancel());
    EXPECT_FALSE(leaving->Cancel());
    StepUntil([&] { return heard.find("c: ") != std::string::npos; });
    EXPECT_EQ(heard,
              "b left, a has it, c: Cannot find component of type: AssetBundleMapping: on GameObject, ");

    heard.clear();
    ask("ghost", KeyOf<SceneObject>(), "d");
    ask("nothing", KeyOf<SceneObject>(), "e");
    StepUntil([&] { return heard.find("d: ") != std::string::npos; });
    // The later request fails first: "nothing" is missing from the mapping, which is already
    // loaded, while "ghost" is only missed inside its bundle.
    EXPECT_EQ(heard,
              "e: File: nothing: not found in the asset manifest, "
              "d: File: ghost: not found in asset bundle: hooks, ");
    // Setup may not be repeated on a manager that has already been set up.
    EXPECT_THROW(manager->Setup(server.Url(), 0), InvalidOperation);
}

TEST_F(BundlesTest, ABundleWritesOnlyBelowItsFolder) {
    const std::string target = (folder.Path() / "unpacked").string();
    // Covers a path that climbs out, an absolute one, one that climbs out after entering a folder,
    // one that ends in a folder, and an empty one.
    for (const char* path : {"../outside.json", "/tmp/outside.json", "a/../../outside.json", "a/", ""})
        EXPECT_THROW(AssetBundle::Unpack(AssetBundle::Pack({{path, "x"}}), target), ContentError) << path;
    // One of these announces 5 bytes but carries only the 4 of "four", and another gives a
    // negative size. All must be refused with a ContentError.
    for (const char* damaged : {"", "[", "{}\n", "[[\"a\", 5]]\nfour", "[[\"a\", -1]]\n"})
        EXPECT_THROW(AssetBundle::Unpack(damaged, target), ContentError) << damaged;
}

/*
 * Checks that a cached file is lent to one holder at a time while further requests wait in line,
 * and how cached files are named and marked on disk. Ask requests the same address each time. Its
 * callback notes the name and keeps the lent file in a shared member, and LetGo gives the file
 * back, which serves the next in line. The order of the noted names is therefore the order of the
 * grants.
 */
#include "data/files/CacheManager.h"
#include "data/files/CacheUrl.h"
#include "data/files/Directory.h"
#include "data/files/FilePathAsynchronousOperation.h"
#include "engine/objects/Objects.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

using Told = std::vector<std::string>;
using Held = std::shared_ptr<CacheManager::IFilePath>;
constexpr const char* Address = "https://yard.example/car.png";

class Cache : public DataGame {
protected:
    // Requests the file, and keeps it in `held` until the test releases it.
    std::shared_ptr<IHandle> Ask(CacheManager& cache, const std::string& name,
                                 Engine::Object* waiting = nullptr) {
        // Returns null if the file is granted within the call, otherwise a handle that can cancel
        // the waiting.
        return cache.GetPath(
            "Images", Address,
            [this, name](const Held& file) {
                told.push_back(name);
                held = file;
            },
            "png", waiting);
    }
    void LetGo() {
        // Empties the member first, because Dispose calls the next holder's callback, which stores
        // the file there again. Clearing it afterwards would drop that new holder's file.
        const Held file = std::exchange(held, nullptr);
        file->Dispose();
    }

    Told told;
    Held held;
};

TEST_F(Cache, ServesOneAfterTheOther) {
    auto& cache = Acquire<CacheManager>();
    EXPECT_EQ(Ask(cache, "A"), nullptr) << "granted at once";
    const auto waitOfB = Ask(cache, "B");
    const auto waitOfC = Ask(cache, "C");
    Engine::SceneObject& panel = Engine::CreateObject("Panel");
    // Waits on behalf of the panel. Once that is destroyed, this request is passed over.
    Ask(cache, "D", &panel);
    Ask(cache, "E");
    Ask(cache, "F");
    EXPECT_EQ(told, Told{"A"});

    EXPECT_TRUE(waitOfB->Cancel());
    EXPECT_FALSE(waitOfB->Cancel());
    Engine::DestroyNow(&panel);
    // B has been cancelled, so C is next.
    LetGo();
    EXPECT_FALSE(waitOfC->Cancel()) << "it has the file";
    held.reset();  // dropped without Dispose
    EXPECT_EQ(told, (Told{"A", "C", "E"}));
    // A second reference, to show that a file given back cannot be given back again.
    const Held last = held;
    LetGo();
    EXPECT_THROW(last->Dispose(), Engine::InvalidOperation);
    EXPECT_EQ(told.back(), "F");
    LetGo();
    EXPECT_EQ(Ask(cache, "G"), nullptr) << "free again";
}

TEST_F(Cache, AnOperationLetsTheFileGoBeforeItIsTold) {
    auto& cache = Acquire<CacheManager>();
    Ask(cache, "A");
    Ask(cache, "B");
    Ask(cache, "C");
    const auto tell = [&](const std::string& what) { return [&, what] { told.push_back(what); }; };
    // Completing gives the file back first, so B is served before "read" is noted. Cancelling does
    // the same and then tells the failure.
    FilePathAsynchronousOperation<>(held, tell("read"), tell("failed")).OnComplete();
    FilePathAsynchronousOperation<>(held, tell("read"), tell("failed")).OnCancel();
    // With false the operation leaves the file with its holder, so the test must let it go itself.
    FilePathAsynchronousOperation<>(held, tell("kept"), tell("failed"), false).OnComplete();
    EXPECT_EQ(told, (Told{"A", "B", "read", "C", "failed", "kept"}));
    LetGo();
}

TEST_F(Cache, AWriteLetsTheFileGoBeforeItIsTold) {
    auto& cache = Acquire<CacheManager>();
    Ask(cache, "A");
    Ask(cache, "B");
    Ask(cache, "C");
    // Taken out of the member before the write, because the grant to B will fill it again.
    const Held first = std::exchange(held, nullptr);
    first->WriteAndDispose(
        "picture", std::make_shared<DefaultAsynchronousOperation>([&] { told.push_back("written"); }));
    // The first call has already given up the file, even if its write is still running.
    EXPECT_THROW(first->WriteAndDispose("again"), Engine::InvalidOperation);
    StepUntil([&] { return told.size() == 3; });
    EXPECT_EQ(told, (Told{"A", "B", "written"}));
    // B gets the file after the write has finished, so it finds the file there.
    EXPECT_TRUE(held->Exists());

    // With a folder in its place, the write fails, but the next request still gets the file.
    File::Delete(held->Path());
    Directory::CreateDirectory(held->Path().AppendRelativePath("in the way"));
    auto failing = std::make_shared<DefaultAsynchronousOperation>();
    failing->exceptionAction.Add([&](const std::exception_ptr&) { told.push_back("failed"); });
    // C is served before the failure is told, just as after a write that succeeds.
    std::exchange(held, nullptr)->WriteAndDispose("picture", failing);
    StepUntil([&] { return told.size() == 5; });
    EXPECT_EQ(told, (Told{"A", "B", "written", "C", "failed"}));
}

TEST_F(Cache, TheEndGrantsNothing) {
    auto& cache = Acquire<CacheManager>();
    Ask(cache, "A");
    Ask(cache, "B");
    // A megabyte keeps the write busy for a while, so the shutdown can come before it ends. B must
    // not be served then.
    std::exchange(held, nullptr)->WriteAndDispose(std::string(1 << 20, 'x'));
    Acquire<FileManager>();  // the cache is not acquired, so it is shut down
    EXPECT_EQ(told, Told{"A"});
}

TEST_F(Cache, AHolderThatThrowsKeepsNothing) {
    auto& cache = Acquire<CacheManager>();
    const auto fail = [](const Held&) { throw Engine::Error("no"); };
    // The exception reaches the caller, and the file counts as free again: the next request is
    // granted at once.
    EXPECT_THROW(cache.GetPath("Images", Address, fail, "png"), Engine::Error);
    EXPECT_EQ(Ask(cache, "A"), nullptr);
}

TEST_F(Cache, FilesAreNamedAfterTheirAddresses) {
    // The name is the MD5 of the address in upper-case hexadecimal digits.
    EXPECT_EQ(CacheManager::GetFilename("abc"), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(CacheManager::GetFilename("abc", "png"), "900150983CD24FB0D6963F7D28E17F72.png");
    // An extension with path characters is dropped, so the name cannot lead out of its folder.
    EXPECT_EQ(CacheManager::GetFilename("abc", "/../x"), "900150983CD24FB0D6963F7D28E17F72");
    // A letter outside ASCII counts as one question mark, so addresses that differ only in such
    // letters share a file.
    EXPECT_EQ(CacheManager::GetFilename("ä"), CacheManager::GetFilename("?"));

    Write("pictures/van.json", R"({"object": {"name": "Van"}})");
    Acquire<CacheManager>().ExtractAssets("Extracted", "pictures");
    // The copy loses the extension: pictures/van.json becomes Extracted/van.
    const SystemPath extracted = SystemPath::PersistentDataPath().AppendRelativePath("Extracted/van");
    StepUntil([&] { return File::Exists(extracted); });
    EXPECT_EQ(File::ReadAllText(extracted), R"({"object": {"name": "Van"}})");
}

TEST_F(Cache, ADownloadIsCompleteOnlyWhenItIsMarked) {
    const CacheUrl clip("https://yard.example/a/My%20clip.mp4?size=2", "CrossPromotion", "17");
    // The extension comes from the path of the address, without the query.
    EXPECT_EQ(clip.Path(), SystemPath::GetPersistentDataPath("Corvane/CacheUrl/CrossPromotion/17.mp4"));
    EXPECT_TRUE(clip.FileUrl().starts_with("file:///"));
    // Marking succeeds even with nothing downloaded, so the answer alone does not mean that there
    // is a file.
    EXPECT_TRUE(clip.MarkComplete());
    EXPECT_FALSE(clip.Complete());
    Directory::CreateDirectory(clip.Path().GetDirectory());
    File::WriteAllText(clip.DownloadPath(), "film");
    EXPECT_TRUE(clip.Incomplete());
    EXPECT_TRUE(clip.MarkComplete());
    EXPECT_TRUE(clip.Complete());
    File::WriteAllText(clip.DownloadPath(), "another");
    // A complete file is already there, so the second download is not accepted and stays
    // incomplete until it is cleared.
    EXPECT_FALSE(clip.MarkComplete());
    EXPECT_TRUE(clip.ClearIncomplete());
    EXPECT_FALSE(clip.Incomplete());

    // Decoded, this extension would be "../etc", so it is dropped.
    EXPECT_EQ(CacheUrl("https://yard.example/x.%2e%2e%2fetc").Extension(), "");
    // Without a given id, one of 32 characters is made.
    EXPECT_EQ(CacheUrl("https://yard.example/clip.mp4").Id().size(), 32u);
    EXPECT_THROW(CacheUrl(Address, "Cross-Promotion", "1"), Engine::ArgumentError);
    EXPECT_THROW(CacheUrl(Address, "a", "1\n"), Engine::ArgumentError);
    EXPECT_THROW(CacheUrl("no address"), Engine::ArgumentError);
    // An empty address does not throw, even with a folder name that is otherwise refused. Valid
    // tells the difference.
    EXPECT_FALSE(CacheUrl::Valid(CacheUrl("", "any-thing", "")));
}

}  // namespace

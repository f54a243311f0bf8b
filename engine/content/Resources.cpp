/*
 * Finds content files by path, loads them on request, and keeps them until they are unloaded or
 * found unused. Find, Resolve and ReadScene lead to Read, where the first file opened starts a
 * group and the files that it requires join it; Arrive then completes, checks and wakes the whole
 * group, and drops it if there is any mistake. State holds the loaded files, the short forms, the
 * queued requests and the notes taken during a check. Ask and ReleaseUnused only queue a request;
 * the Arrive without arguments carries the queue out, so nothing happens until that is called.
 */
#include "engine/content/Resources.h"

#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/content/AssetFile.h"
#include "engine/content/ContentFolder.h"
#include "engine/content/Needs.h"
#include "engine/content/ObjectReader.h"
#include "engine/objects/Life.h"
#include "engine/objects/Objects.h"
#include "engine/objects/UnusedAssets.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"
#include "engine/system/Logger.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <unordered_map>
#include <unordered_set>
#include <utility>

namespace Engine {
namespace {

// A parsed reference: "panels/idle#Top/Title:Label"
struct Target {
    // These are views into the text given to the constructor, which must outlive the Target.
    std::string_view path, name, className;

    explicit Target(std::string_view text) {
        // The class is cut off first, at the last colon, and the rest is split at the first '#'.
        // The example above gives the class "Label", the path "panels/idle" and the name
        // "Top/Title". "#Top" has an empty path, which Resolve takes as the referring file, and
        // "panels/idle" has an empty name.
        const std::size_t colon = text.rfind(':');
        if (colon != std::string_view::npos) {
            className = text.substr(colon + 1);
            text = text.substr(0, colon);
        }
        const std::size_t hash = text.find('#');
        path = text.substr(0, hash);
        if (hash != std::string_view::npos)
            name = text.substr(hash + 1);
    }
};

// The returned function keeps a reference to the file, so it must not be used after the file is
// gone.
TellMistake TellIn(AssetFile& file) {
    return [&](const Object& owner, const std::string& place, const std::string& text) {
        file.Mistake(&owner, place, text);
    };
}

std::string Joined(const std::vector<std::string>& lines) {
    std::string text;
    for (const std::string& line : lines)
        text += (text.empty() ? "" : "\n") + line;
    return text;
}

}  // namespace

struct Resources::State {
    // A pending load, or the pending release of unused assets.
    struct Request {
        std::shared_ptr<AssetLoad> load;
        std::shared_ptr<Operation> release;
    };

    explicit State(Runtime& ofGame) : runtime(ofGame) {}

    // Built on the first request and again after LookAgain, with the readers that are registered
    // at that time.
    const ContentFolder& Folder() {
        if (!folder)
            folder = std::make_unique<ContentFolder>(runtime.GetFolders().Content(), readers,
                                                     runtime.Keep<AddedFolders>());
        return *folder;
    }

    Runtime& runtime;
    ContentFolder::Readers readers;
    std::unique_ptr<ContentFolder> folder;  // null until it is first needed
    std::map<const ClassInfo*, ShortForm> shortForms;
    std::map<std::string, std::unique_ptr<AssetFile>> loaded;  // by their path on disk
    // What was in them, in its order, until they are loaded again.
    std::map<std::string, std::vector<BackRef<AssetObject>>> unloaded;
    std::vector<Request> requests;
    bool isChecking = false;
    std::vector<BackRef<Object>> referred;    // while checking, what fields name in other files
    std::vector<AssetFile*> arriving;         // the requested file and those that it needs
    std::unordered_set<std::uint32_t> whole;  // ids of the parts of templates that lack nothing
};

Resources::Resources(Runtime& runtime) : m_runtime(runtime), m_state(std::make_unique<State>(runtime)) {
    AddReader(".json", [](AssetFile& file) { ObjectReader(file).Read(); });
}
Resources::~Resources() = default;

void Resources::AddReader(std::string_view ending, AssetReader read) {
    m_state->readers[std::string(ending)] = std::move(read);
    // The folder was given the readers when it was built, so it is built anew after one is added.
    LookAgain();
}

// Only the view of the folder is discarded. Files that are already loaded stay as they are until
// something drops them.
void Resources::LookAgain() {
    m_state->folder.reset();
}

void Resources::AddShortForm(const ClassInfo& type, ShortForm toFields) {
    m_state->shortForms[&type] = std::move(toFields);
}

const Resources::ShortForm* Resources::ShortFormOf(const ClassInfo& type) const {
    // Starts at the class itself and goes up through its bases, so the form of the nearest class
    // wins and a derived class can replace an inherited one.
    for (const ClassInfo* info = &type; info; info = info->Base()) {
        const auto found = m_state->shortForms.find(info);
        if (found != m_state->shortForms.end())
            return &found->second;
    }
    return nullptr;
}

// ---- Look-up

Ref<Object> Resources::Find(std::string_view path, TypeKey type) {
    // Null means that no file of this path holds a match. An unknown class name or a file that
    // fails to load still throws, because ClassNamed and Open are called outside the try block.
    const Target target(path);
    const ClassInfo* asClass = ClassNamed(target.className);
    for (const ContentFile* file : m_state->Folder().Named(target.path)) {
        AssetFile& content = Open(*file);
        try {
            return Ref<Object>(content.Find(target.name, type, asClass, nullptr));
        } catch (const ContentError&) {  // the path belongs to something else
        }
    }
    return nullptr;
}

// Resolves an authored reference; the error explains why it is missing.
Object& Resources::Resolve(std::string_view text, TypeKey type, AssetFile& from, const Object* owner) {
    const Target target(text);
    const ClassInfo* asClass = ClassNamed(target.className);
    if (target.path.empty() && target.name.empty())
        throw ContentError(fmt::format("{} names nothing", Quoted(text)));
    // Only within the referring file is the owner passed on, as nearness in the tree means nothing
    // for objects of another file.
    if (target.path.empty())
        return from.Find(target.name, type, asClass, owner);
    std::string why;
    for (const ContentFile* file : m_state->Folder().Named(target.path)) {
        AssetFile& content = Open(*file);
        // A file that is still being read has not made all its objects. This happens when
        // templates need each other: a copies b while being read, b asks for a copy of a, and a is
        // not finished. References in fields can form circles, since they wait until the reading
        // is over.
        if (!content.m_isRead)
            throw ContentError(
                fmt::format("{} and {} need each other", Quoted(from.Path()), Quoted(target.path)));
        try {
            Object& found = content.Find(target.name, type, asClass, nullptr);
            // Check goes through these afterwards and looks for templates among them.
            if (m_state->isChecking && owner)
                m_state->referred.emplace_back(found);
            return found;
        } catch (const ContentError& error) {
            // Several files can share a path, and a later one may still match. If none does, the
            // reason from the last one is reported.
            why = Quoted(target.path) + ": " + error.what();
        }
    }
    if (why.empty())
        why = "there is no file " + Quoted(target.path) + m_state->Folder().Nearest(target.path);
    throw ContentError(why);
}

const ClassInfo* Resources::ClassNamed(std::string_view name) const {
    if (name.empty())
        return nullptr;
    // An empty name has already returned null, which means that no class is asked for; a name that
    // is not known is an error.
    if (const ClassInfo* found = m_runtime.GetClasses().Find(name))
        return found;
    std::vector<std::string_view> known;
    for (const auto& info : m_runtime.GetClasses().All())
        known.push_back(info->Name());
    throw ContentError(fmt::format("there is no class {}{}", Quoted(name), DidYouMean(name, known)));
}

const SceneObject& Resources::Template(std::string_view path, AssetFile& user) {
    // The path part must not be empty: "#Lamp" would mean an object of the file that is just being
    // read.
    if (Target(path).path.empty())
        throw ContentError(fmt::format("a template must be a separate file, not {}", Quoted(path)));
    const Object& found = Resolve(path, KeyOf<SceneObject>(), user, nullptr);
    // A copy needs resolved references, even if the original's file is still being completed.
    HolderOf(found)->Complete();
    // The cast relies on Resolve having been asked for the SceneObject type.
    return static_cast<const SceneObject&>(found);
}

std::string Resources::FileOf(std::string_view path) const {
    const std::vector<const ContentFile*> files = m_state->Folder().Named(path);
    return files.empty() ? "" : files.front()->source;
}

std::vector<std::string> Resources::PathsBelow(std::string_view folder) const {
    std::vector<std::string> paths;
    for (const ContentFile* file : m_state->Folder().Below(folder)) {
        // Files that share a path are listed once. Only neighbours are compared, so this relies on
        // Below returning equal paths next to each other.
        if (paths.empty() || paths.back() != file->path)
            paths.push_back(file->path);
    }
    return paths;
}

// ---- Reading

AssetFile& Resources::Open(const ContentFile& file) {
    // The file is entered in the map before it is read, so that a request for it during the
    // reading finds this entry and does not start a second reading. The reference stays valid
    // while other files are added, as std::map does not move its elements.
    std::unique_ptr<AssetFile>& loaded = m_state->loaded[file.source];
    if (!loaded) {
        loaded = std::make_unique<AssetFile>(m_runtime, file.path, file.source);
        Read(*loaded, file);
    } else if (!loaded->m_mistakes.empty()) {
        // The file was read earlier in the same group and has mistakes. They are thrown again as
        // known, so that the caller does not note them a second time.
        throw KnownMistakes(Joined(loaded->m_mistakes));
    }
    return *loaded;
}

std::vector<SceneObject*> Resources::ReadScene(std::string_view name) {
    const std::string path = "scenes/" + std::string(name);
    const std::vector<const ContentFile*> files = m_state->Folder().Named(path);
    if (files.empty()) {
        std::vector<std::string_view> known;
        // Cuts the folder off the suggestions: the difference of the two sizes is the length of
        // "scenes/", so "scenes/harbor" is offered as "harbor".
        for (const ContentFile* scene : m_state->Folder().Below("scenes"))
            known.push_back(std::string_view(scene->path).substr(path.size() - name.size()));
        throw ContentError(fmt::format("There is no scene {}{}", Quoted(name), DidYouMean(name, known)));
    }
    // The file of a scene lives only in this call and is not entered among the loaded ones, so
    // each call reads it afresh. The mark must be set before Read, which would otherwise enter the
    // roots as templates.
    AssetFile file(m_runtime, files.front()->path, files.front()->source);
    file.m_isScene = true;
    Read(file, *files.front());
    // The file goes away when this returns, so from here on the scene's assets live by the
    // references to them.
    for (AssetObject* asset : file.m_assets)
        Loosen(*asset);
    return file.Roots();
}

// From now on the asset is freed with its last reference, which may already be gone.
void Resources::Loosen(AssetObject& asset) {
    m_runtime.GetLife().Loosen(asset);
    // Taking a reference and giving it up at once lets an asset that nobody refers to be freed
    // now; otherwise it would wait for a last reference that never comes.
    const Ref<AssetObject> last(asset);
}

// A file can require others, which are then read within this call. All of them load together, or none does.
// References are resolved at the end, so files can refer to each other in circles.
void Resources::Read(AssetFile& file, const ContentFile& from) {
    std::vector<AssetFile*>& arriving = m_state->arriving;
    // An empty list means that no other load is under way. This call then finishes the group,
    // while nested calls only add their file to it.
    const bool isFirst = arriving.empty();
    arriving.push_back(&file);
    try {
        (*from.read)(file);
    } catch (const KnownMistakes&) {
    } catch (const std::exception& error) {
        // Whatever else the reader throws becomes a mistake of this file, so the steps below still
        // run and the group is always brought to an end.
        file.Mistake(error.what());
    }
    for (SceneObject* root : file.Roots()) {
        if (!file.m_isScene)
            m_runtime.GetLife().EnterAsTemplate(*root);
    }
    file.m_isRead = true;
    if (isFirst) {
        Arrive(arriving);
    } else if (!file.m_mistakes.empty()) {
        // The file that asked must learn that it cannot use this one. The mistakes themselves stay
        // in the file, and Arrive collects them at the end of the group.
        throw KnownMistakes(Joined(file.m_mistakes));
    }
}

void Resources::Arrive(std::vector<AssetFile*>& arriving) {
    for (std::size_t index = 0; index < arriving.size(); ++index)  // completing one may add others
        arriving[index]->Complete();
    // The shared list is emptied before the steps below, so a file opened while assets wake starts
    // a group of its own.
    const std::vector<AssetFile*> arrived = std::exchange(arriving, {});
    ReplaceUnloaded(arrived);
    for (AssetFile* file : arrived) {
        if (!file->m_mistakes.empty())
            continue;  // what is missing may follow from them
        for (const AssetObject* asset : file->m_assets)
            LookForMistakes(*asset, TellIn(*file));
    }
    // Waking can add mistakes, so it comes before the look through the scenes, which is skipped if
    // any file of the group has one.
    Wake(arrived);
    LookThroughScenes(arrived);
    // The texts are copied out first, since dropping a loaded file destroys it along with its
    // mistakes.
    std::vector<std::string> mistakes;
    for (const AssetFile* file : arrived)
        mistakes.insert(mistakes.end(), file->m_mistakes.begin(), file->m_mistakes.end());
    if (mistakes.empty()) {
        for (const AssetFile* file : arrived)
            m_state->unloaded.erase(file->Source());
        return;
    }
    // Files without mistakes are dropped as well, because they may refer to objects of those that
    // failed.
    for (AssetFile* file : arrived)
        Drop(*file);
    throw ContentError(Joined(mistakes));
}

void Resources::LookThroughScenes(const std::vector<AssetFile*>& arrived) {
    if (!std::ranges::all_of(arrived, [](const AssetFile* file) { return file->m_mistakes.empty(); }))
        return;
    for (AssetFile* file : arrived) {
        if (!file->m_isScene)
            continue;
        for (const SceneObject* root : file->Roots())
            LookForMistakes(*root, TellIn(*file));
    }
}

void Resources::RequireWhole(const SceneObject& original) {
    std::vector<std::string> mistakes;
    LookThrough(original, mistakes);
    if (mistakes.empty())
        return;
    // LookThrough marks a template before it knows the outcome, so after a failure the marks
    // cannot be trusted. Templates that lack nothing are merely looked through once more.
    m_state->whole.clear();  // the next copy is told again
    throw ContentError(Joined(mistakes));
}

void Resources::LookThrough(const SceneObject& original, std::vector<std::string>& mistakes) {
    // Marking the template before going on to those that it needs also ends the walk when
    // templates need each other in a circle.
    if (!original.IsAsset() || !m_state->whole.insert(original.InstanceId()).second)
        return;
    const AssetFile* file = HolderOf(original);
    LookForMistakes(original, [&](const Object& owner, const std::string& place, const std::string& text) {
        mistakes.push_back((file ? file->PlaceOf(&owner, place) : original.Path()) + ": " + text);
    });
    for (const SceneObject* needed : NeededTemplates(original))
        LookThrough(*needed, mistakes);
}

// A template that shows the nodes of a panel stays loaded when the panel is closed and opened again. If this
// load fails, its objects are those that the next one replaces.
void Resources::ReplaceUnloaded(const std::vector<AssetFile*>& arrived) {
    std::unordered_map<const Identity*, const AssetObject*> successors;
    std::vector<BackRef<AssetObject>> replaced;  // keeps their identities
    for (const AssetFile* file : arrived) {
        const auto before = m_state->unloaded.find(file->Source());
        if (before == m_state->unloaded.end())
            continue;
        // Old and new assets are paired by their position in the file. With three before and two
        // now, the third old one gets no successor, and neither does one whose class has changed.
        for (std::size_t index = 0; index < std::min(before->second.size(), file->m_assets.size()); ++index) {
            BackRef<AssetObject>& old = before->second[index];
            AssetObject* const successor = file->m_assets[index];
            const bool isReferenced = old.GetIdentity()->Reach() != nullptr;
            if (!isReferenced || &old->GetClass() != &successor->GetClass())
                continue;
            successors[old.GetIdentity()] = successor;
            replaced.push_back(std::exchange(old, successor));
        }
    }
    if (successors.empty())
        return;
    // The arrived files are listed separately because a scene is not among the loaded ones. The
    // others appear twice, which does no harm: after the first pass their references already point
    // to the successors.
    std::vector<const AssetFile*> files(arrived.begin(), arrived.end());
    for (const auto& [_, file] : m_state->loaded)
        files.push_back(file.get());
    for (const AssetFile* file : files) {
        for (Object* object : file->Everything()) {
            Life::EachReference(*object, [&](const FieldType& type, void* reference) {
                const auto successor = successors.find(TargetOf(reference));
                if (successor != successors.end())
                    type.aim(reference, References::Of(successor->second));
            });
        }
    }
}

void Resources::Wake(const std::vector<AssetFile*>& arrived) {
    std::vector<AssetObject*> assets;
    for (AssetFile* file : arrived) {
        // One mistake in the group keeps all of its assets from being woken, since the group will
        // be dropped anyway.
        if (!file->m_mistakes.empty())
            return;
        assets.insert(assets.end(), file->m_assets.begin(), file->m_assets.end());
    }
    // The assets of all the files are woken in one call. An error from one of them is noted in its
    // file, where Arrive finds it afterwards.
    m_runtime.GetLife().Wake(assets, [](AssetObject& asset, std::exception_ptr wrong) {
        asset.m_file->Mistake(&asset, "", TextOf(wrong));
    });
}

// ---- Asynchronous loads

std::shared_ptr<AssetLoad> Resources::Ask(std::string_view path, TypeKey type) {
    auto load = std::make_shared<AssetLoad>();
    load->m_path = path;
    load->m_type = type;
    // A request has either a load or a release, and the other pointer is null; Arrive tells them
    // apart by that.
    m_state->requests.push_back({load, nullptr});
    return load;
}

void Resources::Arrive() {
    // The queue is taken out before it is worked through, so a request made meanwhile waits for
    // the next call and does not change the list under the loop.
    for (const State::Request& request : std::exchange(m_state->requests, {})) {
        if (request.release) {
            Release();
            request.release->End();
            continue;
        }
        try {
            // On failure the error is reported and m_asset is left unset, but End is still called,
            // so whoever waits for the load is not kept waiting.
            request.load->m_asset = Find(request.load->m_path, request.load->m_type);
        } catch (...) {
            m_runtime.Report(std::current_exception(), nullptr);
        }
        request.load->End();
    }
}

// ---- Release

AssetFile* Resources::HolderOf(const Object& asset) const {
    if (const auto* one = dynamic_cast<const AssetObject*>(&asset))
        return one->m_file;
    // An asset knows its file, but a scene object has to be traced to its root, which is then
    // sought among the roots of the loaded files. An object of a running scene is found in none of
    // them and gives null.
    const SceneObject* root = ObjectOf(&asset);
    while (root->Parent())
        root = root->Parent();
    for (const auto& [_, file] : m_state->loaded) {
        if (std::find(file->m_roots.begin(), file->m_roots.end(), root) != file->m_roots.end())
            return file.get();
    }
    return nullptr;
}

std::string Resources::PathOf(const Object& asset) const {
    const AssetFile* file = HolderOf(asset);
    return file ? file->Path() : std::string();
}

void Resources::Unload(Object& asset) {
    AssetFile* file = HolderOf(asset);
    if (!file)
        return;
    // The list must be made before Drop, which destroys the file. It keeps the file's order, by
    // which ReplaceUnloaded finds the successors.
    m_state->unloaded[file->Source()] = {file->m_assets.begin(), file->m_assets.end()};
    Drop(*file);
}

void Resources::UnloadAll() {
    // Drop takes the file out of the map, which is what ends this loop. Unlike Unload, this does
    // not remember the assets for a later replacement.
    while (!m_state->loaded.empty())
        Drop(*m_state->loaded.begin()->second);
}

void Resources::Drop(AssetFile& file) {
    // The extracted entry owns the file until the end of this function, so `file` can be used
    // below, but a caller must not touch it afterwards. For a scene there is no entry, and the
    // file stays with ReadScene.
    const auto loaded = m_state->loaded.extract(file.Source());  // the next load reads it again
    const std::vector<SceneObject*> roots = file.Roots();
    std::vector<Object*> all(roots.begin(), roots.end());
    all.insert(all.end(), file.m_assets.begin(), file.m_assets.end());
    m_runtime.GetLife().End(all);
    for (AssetObject* asset : file.m_assets)
        Loosen(*asset);
}

std::shared_ptr<Operation> Resources::ReleaseUnused() {
    auto release = std::make_shared<Operation>();
    m_state->requests.push_back({nullptr, release});
    return release;
}

void Resources::Release() {
    Life& life = m_runtime.GetLife();
    // A loaded file is added as one group, so its objects are kept or released together, while
    // each loose asset stands alone.
    UnusedAssets assets;
    for (AssetObject* loose : life.LooseAssets())
        assets.Add({loose});
    for (const auto& [_, file] : m_state->loaded)
        assets.Add(file->Everything());
    assets.Each([](Object& object) {
        if (auto* asset = dynamic_cast<AssetObject*>(&object))
            asset->ForgetLookups();
    });
    for (const UnusedAssets::Group& group : assets.Find()) {
        if (AssetFile* file = group.empty() ? nullptr : HolderOf(*group.front()))
            Drop(*file);
        life.End(group);
        for (Object* object : group) {
            if (auto* asset = dynamic_cast<AssetObject*>(object))
                life.Forget(*asset);
        }
    }
}

// ---- Checking

bool Resources::IsChecking() const {
    return m_state->isChecking;
}

std::string Resources::Check() {
    UnloadAll();  // problems that were only warnings while playing must be reported here
    m_state->isChecking = true;
    std::vector<std::string> mistakes;
    // Runs one step and gathers its mistakes line by line, so that an error does not stop the
    // check. Equal lines are kept once, because several files can fail for the same reason.
    const auto collect = [&](const auto& look) {
        try {
            look();
        } catch (const ContentError& error) {
            for (const std::string_view line : Split(error.what(), '\n')) {
                if (std::find(mistakes.begin(), mistakes.end(), line) == mistakes.end())
                    mistakes.emplace_back(line);
            }
        }
    };
    for (const ContentFile* file : m_state->Folder().Below("")) {
        collect([&] {
            if (file->path.starts_with("scenes/")) {
                // ReadScene puts the folder in front again, so its 7 characters are cut off here:
                // "scenes/harbor" is read as "harbor". The objects are ended at once, as the scene
                // is only read to be checked.
                const std::vector<SceneObject*> roots = ReadScene(file->path.substr(7));
                m_runtime.GetLife().End({roots.begin(), roots.end()});
            } else {
                Open(*file);
            }
        });
    }
    // Whoever names a template in a field will copy it.
    for (const BackRef<Object>& referred : std::exchange(m_state->referred, {})) {
        // This waits until all the files have been gone through, when the list is complete.
        // References to anything but a scene object are passed over.
        if (const SceneObject* object = ObjectOf(referred.Get()))
            collect([&] { RequireWhole(*object); });
    }
    m_state->isChecking = false;
    return Joined(mistakes);
}

}  // namespace Engine

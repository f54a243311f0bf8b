#pragma once

#include "engine/base/Error.h"
#include "engine/content/Json.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "engine/running/Operation.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AssetFile;
class AssetObject;
class ClassInfo;
class Runtime;
class SceneObject;
struct ContentFile;

// An asset being loaded. Completes in a later frame, also when the asset does not exist.
class AssetLoad : public Operation {
public:
    const Ref<Object>& GetAsset() const { return m_asset; }  // null when missing or of another class

private:
    friend class Resources;
    std::string m_path;
    TypeKey m_type = nullptr;
    Ref<Object> m_asset;
};

// Loads assets from `content/` by their path without extension, ignoring case. All callers get the same
// object for the same path. "panels/idle#title" is the object of that name in a file with several; a path
// alone returns the first one of the requested class. Requesting a component returns that component of the
// template's root. An asset of another class counts as missing. Broken content throws a ContentError that
// names the file, the position and the nearest known name.
class Resources {
public:
    explicit Resources(Runtime& runtime);
    ~Resources();

    template <class T>
    Ref<T> Load(std::string_view path) {
        return Ref<T>::To(Find(path, KeyOf<T>()).GetIdentity());
    }
    Ref<Object> Find(std::string_view path, TypeKey type);
    std::shared_ptr<AssetLoad> Ask(std::string_view path, TypeKey type);  // arrives in the next frame

    std::vector<std::string> PathsBelow(std::string_view folder) const;
    std::string PathOf(const Object& asset) const;    // empty when it was created in code
    std::string FileOf(std::string_view path) const;  // on disk; empty when missing
    void LookAgain();                                 // call after files were added or removed

    // Registers the reader for an extension (see AssetFile.h); ".json" is built in. A folder that contains a
    // file named `ending` is read as one file.
    void AddReader(std::string_view ending, std::function<void(AssetFile& file)> read);

    // Registers a shorter notation for a class, which `toFields` converts to its fields. The "rect" of an
    // object, for example, uses that of RectTransform.
    using ShortForm = std::function<Json(const Json& written)>;
    void AddShortForm(const ClassInfo& type, ShortForm toFields);
    const ShortForm* ShortFormOf(const ClassInfo& type) const;  // its own or inherited; null: it has none

    // Throws a ContentError if the authors of this part of a template have left out something that its copy
    // would need, also in other templates that it needs. Templates that others only build on may be
    // incomplete.
    void RequireWhole(const SceneObject& original);

    // Unloads the whole file that the object came from. The next load reads it again, and gives its objects
    // to the loaded files that still refer to the old ones.
    void Unload(Object& asset);
    void UnloadAll();
    // Releases all files and all objects created in code that are no longer referenced from outside.
    std::shared_ptr<Operation> ReleaseUnused();

    // For tests: unloads everything, then reads every scene, template and asset. Returns one line per
    // mistake; empty when everything is fine.
    std::string Check();
    bool IsChecking() const;

private:
    friend class AssetFile;
    friend class ObjectReader;
    friend class Runtime;
    friend class Scenes;
    struct State;
    // Thrown for a file that was read because another one needs it; its mistakes are already noted.
    class KnownMistakes : public ContentError {
    public:
        using ContentError::ContentError;
    };

    void Arrive();  // the first step of a frame
    Object& Resolve(std::string_view target, TypeKey type, AssetFile& from, const Object* owner);
    const ClassInfo* ClassNamed(std::string_view name) const;
    const SceneObject& Template(std::string_view path, AssetFile& user);
    // Reads a file from `content/scenes/`. The objects belong to no scene yet, and none of their hooks has
    // run.
    std::vector<SceneObject*> ReadScene(std::string_view name);
    AssetFile& Open(const ContentFile& file);
    void Read(AssetFile& file, const ContentFile& from);
    void Arrive(std::vector<AssetFile*>& arriving);
    void ReplaceUnloaded(const std::vector<AssetFile*>& arrived);
    void Wake(const std::vector<AssetFile*>& arrived);
    void LookThroughScenes(const std::vector<AssetFile*>& arrived);
    AssetFile* HolderOf(const Object& asset) const;
    void Loosen(AssetObject& asset);
    void LookThrough(const SceneObject& original, std::vector<std::string>& mistakes);
    void Drop(AssetFile& file);
    void Release();

    Runtime& m_runtime;
    std::unique_ptr<State> m_state;
};

}  // namespace Engine

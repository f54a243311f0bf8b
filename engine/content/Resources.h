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

// An asset that was asked for. Done in a later frame, also when there is none.
class AssetLoad : public Operation {
public:
    const Ref<Object>& GetAsset() const { return m_asset; }  // null when missing or of another class

private:
    friend class Resources;
    std::string m_path;
    TypeKey m_type = nullptr;
    Ref<Object> m_asset;
};

// Loads what lies in `content/`, by its path without ending; letter case does not matter. Everybody who
// asks for one path gets the same object. "panels/idle#title" is the object of that name in a file that holds
// several, a path alone the first one of the class. Asking for a component gets that component of the
// template's root. Something of another class counts as absent. Broken content throws a ContentError that
// names file, place and the nearest known name.
class Resources {
public:
    explicit Resources(Runtime& runtime);
    ~Resources();

    template <class T>
    Ref<T> Load(std::string_view path) {
        return Ref<T>::To(Find(path, KeyOf<T>()).GetIdentity());
    }
    template <class T>
    std::shared_ptr<AssetLoad> LoadLater(std::string_view path) {
        return Ask(path, KeyOf<T>());
    }
    // Everything of the class below a folder, in the order of the paths.
    template <class T>
    std::vector<Ref<T>> LoadAll(std::string_view folder) {
        std::vector<Ref<T>> all;
        for (const std::string& path : PathsBelow(folder)) {
            if (Ref<T> found = Load<T>(path))
                all.push_back(found);
        }
        return all;
    }

    Ref<Object> Find(std::string_view path, TypeKey type);
    std::shared_ptr<AssetLoad> Ask(std::string_view path, TypeKey type);

    std::vector<std::string> PathsBelow(std::string_view folder) const;
    bool Exists(std::string_view path) const;
    std::string PathOf(const Object& asset) const;       // empty: made by code
    std::string FileOf(std::string_view path) const;     // on the disk; empty: there is none
    std::string NearestTo(std::string_view path) const;  // for messages, as DidYouMean
    void LookAgain();                                    // files have come or gone

    // How files with this ending become assets (see AssetFile.h); ".json" is there from the start. A folder
    // that holds a file of the name `ending` counts as one file.
    void AddReader(std::string_view ending, std::function<void(AssetFile& file)> read);

    // A class may be written shorter than by its fields: `toFields` turns the short form into them. What
    // stands as the "rect" of an object goes to RectTransform.
    using ShortForm = std::function<Json(const Json& written)>;
    void AddShortForm(const ClassInfo& type, ShortForm toFields);
    const ShortForm* ShortFormOf(const ClassInfo& type) const;  // its own or a base's; null: the fields

    // Unloads the whole file that the object came from. The next load reads it anew.
    void Unload(Object& asset);
    void UnloadAll();
    // Asks for the end of every file and every object made by code that nothing outside refers to.
    std::shared_ptr<Operation> ReleaseUnused();

    // For tests: unloads everything, then reads every scene, template and asset there is. A line for each
    // mistake; empty when there is nothing wrong.
    std::string Check();
    bool IsChecking() const;

private:
    friend class AssetFile;
    friend class ObjectReader;
    friend class Runtime;
    friend class Scenes;
    struct State;
    // What a file throws that is read within the reading of another one: its mistakes are noted already.
    class KnownMistakes : public ContentError {
    public:
        using ContentError::ContentError;
    };

    void Arrive();  // the first step of a frame
    Object& Resolve(std::string_view target, TypeKey type, AssetFile& from, const Object* owner);
    const ClassInfo* ClassNamed(std::string_view name) const;
    const SceneObject& Template(std::string_view path, AssetFile& user);
    // From `content/scenes/`. The objects stand nowhere yet, and none of their hooks has run.
    std::vector<SceneObject*> ReadScene(std::string_view name);
    AssetFile& Open(const ContentFile& file);
    void Read(AssetFile& file, const ContentFile& from);
    void Arrive(std::vector<AssetFile*>& arriving);
    void Wake(const std::vector<AssetFile*>& arrived);
    AssetFile* HolderOf(const Object& asset) const;
    void Loosen(AssetObject& asset);
    void Drop(AssetFile& file);
    void Release();

    Runtime& m_runtime;
    std::unique_ptr<State> m_state;
};

}  // namespace Engine

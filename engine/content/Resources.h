#pragma once

#include "engine/content/JsonFields.h"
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
class Runtime;

// An asset that was asked for. Done in a later frame, also when there is none.
class AssetLoad : public Operation {
public:
    const Ref<Object>& GetAsset() const { return m_asset; }  // none when absent or of another class

private:
    friend class Resources;
    std::string m_path;
    TypeKey m_type = nullptr;
    Ref<Object> m_asset;
};

// Loads what lies in `content/`, by its path without ending; letter case does not matter. Everybody who
// asks for one path gets the same object. Asking for a component gets that component of the template's root.
// Something of another class counts as absent. Broken content throws a ContentError that names file, place
// and the nearest known name.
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
    // What has this name in the file: an asset, or an object below the template's root. Empty: the file
    // itself.
    Object* FindInside(std::string_view path, std::string_view name, TypeKey type);

    std::vector<std::string> PathsBelow(std::string_view folder) const;
    bool Exists(std::string_view path) const;
    std::string PathOf(const Object& asset) const;    // empty: made by code
    std::string FileOf(std::string_view path) const;  // on the disk; empty: there is none
    Json ReadJson(std::string_view path) const;
    std::string NearestTo(std::string_view path) const;  // for messages, as DidYouMean

    // How files with this ending become assets; ".json" is there from the start. The first asset is what the
    // path means. A folder with a file of the name `ending` counts as one file, which is read with the
    // folder.
    using Reader = std::function<std::vector<AssetObject*>(const std::string& file)>;
    void AddReader(std::string_view ending, Reader reader);

    // A class may be written shorter than by its fields: `expand` turns the short form into the fields.
    using ShortForm = std::function<Json(const Json& written)>;
    void AddShortForm(const ClassInfo& type, ShortForm expand);
    Json LongForm(const ClassInfo& type, const Json& written) const;

    // Unloads the whole file that the object came from. The next load reads it anew.
    void Unload(Object& asset);
    void UnloadAll();
    // Asks for the end of every file and every object made by code that nothing outside refers to.
    std::shared_ptr<Operation> ReleaseUnused();

private:
    friend class Runtime;
    struct State;
    void Arrive();  // the first step of a frame
    AssetFile* FileFor(const std::string& path);
    void Unload(AssetFile& file);
    void EndUnused();

    Runtime& m_runtime;
    std::unique_ptr<State> m_state;
};

}  // namespace Engine

#pragma once

#include "engine/classes/FieldType.h"
#include "engine/objects/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AssetObject;
class ClassInfo;
class Component;
class Names;
class Runtime;
class SceneObject;

// Everything from one file below `content/`, which is loaded and unloaded together. A reader (see
// Resources::AddReader) adds the objects that it finds in the file. Their hooks run once everything has been
// read:
//
//     void ReadPicture(AssetFile& file) {
//         Texture& texture = file.Add<Texture>();
//         texture.SetFile(std::make_shared<PictureFile>(file.Bytes()));
//         file.Add<Sprite>().SetTexture(texture);
//     }
//
// Loading the file returns its first object of the requested class. An Error thrown by the reader is reported
// as a mistake in the file; use Mistake to report several.
class AssetFile {
public:
    // `path` is the name used by other files, "icons/coin"; `source` is the location on disk.
    AssetFile(Runtime& runtime, std::string path, std::string source);
    ~AssetFile();
    AssetFile(const AssetFile&) = delete;
    AssetFile& operator=(const AssetFile&) = delete;

    Runtime& GetRuntime() const { return m_runtime; }
    const std::string& Path() const { return m_path; }
    const std::string& Source() const { return m_source; }  // for a reader of folders, the folder itself
    std::string_view Name() const;                          // "coin"
    std::string Bytes() const;

    template <class T>
    T& Add(std::string name = "") {
        return static_cast<T&>(Add(ClassOf(typeid(T)), std::move(name)));
    }
    AssetObject& Add(const ClassInfo& type, std::string name);  // an empty name means the file's name
    void Add(SceneObject& root);                                // the root of a template or scene

    // Resolves a reference by its authored name once everything has been read: "icons/coin", or "#Crane/Hook"
    // for an object in this file. The reference must keep its address until then.
    void Refer(const FieldType& type, void* reference, std::string target, const Object& owner,
               std::string place);
    // Runs a check after all references are resolved; it may call Mistake.
    void Afterwards(std::function<void()> look) { m_looks.push_back(std::move(look)); }

    // Reports a mistake, with the object, if any, and the field or row in which it is.
    void Mistake(const Object* owner, std::string_view place, std::string_view text);
    void Mistake(std::string_view text) { Mistake(nullptr, "", text); }
    // The beginning of such a message: the file, the object and the field.
    std::string PlaceOf(const Object* owner, std::string_view place) const;
    // Reports something that the game can live with: a warning while playing, a mistake when all content is
    // checked.
    void Blemish(std::string_view text);

    std::vector<SceneObject*> Roots() const;  // without destroyed ones

private:
    friend class Resources;
    struct OpenReference {
        const FieldType* type;
        void* reference;
        std::string target;
        BackRef<Object> owner;
        std::string place;
    };

    const ClassInfo& ClassOf(const std::type_info& type) const;
    // An empty name means the first match. Throws a ContentError with the reason when there is no match.
    Object& Find(std::string_view name, TypeKey type, const ClassInfo* asClass, const Object* from) const;
    std::vector<Object*> Everything() const;  // including the contents of templates
    void Complete();                          // resolves the references, then runs the checks
    void Aim(const OpenReference& open);

    Runtime& m_runtime;
    std::string m_path, m_source;
    std::vector<AssetObject*> m_assets;
    std::vector<BackRef<SceneObject>> m_roots;
    std::vector<OpenReference> m_open;
    std::vector<std::function<void()>> m_looks;
    std::vector<std::string> m_mistakes;
    bool m_isScene = false;  // otherwise its roots are templates
    bool m_isRead = false;   // all objects have been created
    int m_completing = 0;
    std::unique_ptr<Names> m_names;  // only while references are being resolved
};

}  // namespace Engine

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

// Everything that came from one file below `content/`: it is loaded and unloaded together. Whoever reads a
// kind of file (see Resources::AddReader) adds what he finds in it. Their hooks run when everything has been
// read:
//
//     void ReadPicture(AssetFile& file) {
//         Texture& texture = file.Add<Texture>();
//         texture.SetFile(std::make_shared<PictureFile>(file.Bytes()));
//         file.Add<Sprite>().SetTexture(texture);
//     }
//
// Loading the file gives its first object of the class that is asked for. An Error that leaves the reader
// is a mistake in the file; several are told at once by Mistake.
class AssetFile {
public:
    // `path` is how others name the file, "icons/coin"; `source` is where it lies on the disk.
    AssetFile(Runtime& runtime, std::string path, std::string source);
    ~AssetFile();
    AssetFile(const AssetFile&) = delete;
    AssetFile& operator=(const AssetFile&) = delete;

    Runtime& GetRuntime() const { return m_runtime; }
    const std::string& Path() const { return m_path; }
    const std::string& Source() const { return m_source; }  // the folder itself for a reader of folders
    std::string_view Name() const;                          // "coin"
    std::string Bytes() const;

    template <class T>
    T& Add(std::string name = "") {
        return static_cast<T&>(Add(ClassOf(typeid(T)), std::move(name)));
    }
    AssetObject& Add(const ClassInfo& type, std::string name);  // without a name it gets the file's
    void Add(SceneObject& root);                                // of a template, or of a scene

    // Aims a reference at what an author has named, once everything has been read: "icons/coin", or
    // "#Crane/Hook" for something in this file. The reference must stay where it is until then.
    void Refer(const FieldType& type, void* reference, std::string target, const Object& owner,
               std::string place);
    // Looks at something when all references are aimed; may call Mistake.
    void Afterwards(std::function<void()> look) { m_looks.push_back(std::move(look)); }

    // Notes what is wrong, and where: at which object, if there is one, and in which field or row of it.
    void Mistake(const Object* owner, std::string_view place, std::string_view text);
    void Mistake(std::string_view text) { Mistake(nullptr, "", text); }
    // What the game can live with is only a warning in play, and a mistake where all content is checked.
    void Blemish(std::string_view text);

    const std::vector<AssetObject*>& Assets() const { return m_assets; }
    std::vector<SceneObject*> Roots() const;  // those that nobody has destroyed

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
    // An empty name means the first one that fits. A ContentError tells why there is none.
    Object& Find(std::string_view name, TypeKey type, const ClassInfo* asClass, const Object* from) const;
    std::vector<Object*> Everything() const;  // also what is in the templates
    void Complete();                          // aims the references, then looks
    void Aim(const OpenReference& open);

    Runtime& m_runtime;
    std::string m_path, m_source;
    std::vector<AssetObject*> m_assets;
    std::vector<BackRef<SceneObject>> m_roots;
    std::vector<OpenReference> m_open;
    std::vector<std::function<void()>> m_looks;
    std::vector<std::string> m_mistakes;
    bool m_isScene = false;  // else its roots are templates
    bool m_isRead = false;   // every object is there
    int m_completing = 0;
    std::unique_ptr<Names> m_names;  // while it is being completed
};

}  // namespace Engine

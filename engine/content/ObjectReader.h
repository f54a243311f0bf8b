#pragma once

#include "engine/content/JsonFields.h"
#include "engine/objects/Objects.h"

#include <string>
#include <vector>

namespace Engine {

class AssetFile;
class Runtime;

// Makes the objects that one file of content describes. Their fields are filled and their references point to
// one another; none of their hooks has run. Whatever is wrong comes together in one ContentError, and nothing
// that was made is left.
class ObjectReader : private FieldReader {
public:
    ObjectReader(Runtime& runtime, std::string file);

    std::vector<SceneObject*> ReadScene(const Json& json);
    // Adds to the file what it holds, the most important first, so that references in a circle find it.
    void ReadAssets(const Json& json, AssetFile& file);

private:
    // What "#name" means for a reference: something in the innermost template copy first, then in the file.
    struct Scope {
        const Scope* outer;
        std::vector<SceneObject*> roots;
    };
    struct PendingReference {
        const FieldType* type;
        void* at;
        std::string path;
        const Scope* scope;
        Object* self;
        std::string place;
    };

    SceneObject& ReadObject(const Json& json, SceneObject* parent, const Scope* scope);
    void Fill(SceneObject& object, const Json& json, const Scope* scope);
    void ReadPlace(SceneObject& object, const Json& json);
    void ReadComponents(SceneObject& object, const Json& list);
    void ReadChildren(SceneObject& object, const Json& list, const Scope* scope);
    SceneObject* CopyOfTemplate(const Json& json);
    const ClassInfo* ClassOf(const Json& json, TypeKey base, std::string_view kind);
    AssetObject* ReadAsset(const Json& json, std::string name);

    void Resolve();
    Object* Find(const PendingReference& reference);
    Object* FindInside(std::string_view path, const PendingReference& reference);
    static Object* As(Object* object, TypeKey wanted, std::string_view className);

    void Problem(const std::string& text) override;
    void ReadReference(const Json& json, const FieldType& type, void* at) override;
    void Enter(std::string_view name) override { m_place.emplace_back(name); }
    void Leave() override { m_place.pop_back(); }
    std::string Place() const;
    void Finish();  // throws when there were problems

    Runtime& m_runtime;
    std::string m_file;
    std::vector<std::string> m_place;
    std::vector<std::string> m_problems;
    std::vector<std::unique_ptr<Scope>> m_scopes;
    std::vector<PendingReference> m_references;
    const Scope* m_scope = nullptr;  // of the references that are being read
    Object* m_self = nullptr;
    std::vector<Object*> m_made;  // roots and assets, for the case that something is wrong
    std::vector<AssetObject*> m_assets;
};

}  // namespace Engine

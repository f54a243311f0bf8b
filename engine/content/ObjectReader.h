#pragma once

#include "engine/content/JsonFields.h"

#include <string>

namespace Engine {

class AssetFile;
class AssetObject;
class ClassInfo;
class Component;
class Object;
class Runtime;
class SceneObject;

// Creates the scene objects, templates and assets described by a JSON file; the format is explained in
// content/README.md. A mistake is noted in the file, and reading continues after it.
class ObjectReader : private JsonFields {
public:
    explicit ObjectReader(AssetFile& file);
    void Read();

private:
    // The existing parts of a copied template, matched by class and name when the file overrides them.
    struct Standing;

    void ReadObject(const Json& written, SceneObject* parent, Standing& beside);
    SceneObject* Make(const Json& written, SceneObject* parent);
    SceneObject* CopyTemplate(const std::string& path);
    void Fill(SceneObject& object, const Json& written, Standing standing);
    bool FillOwn(SceneObject& object, const std::string& key, const Json& value);
    void ReadComponent(SceneObject& object, const Json& written, Standing& standing);
    void ReadRect(SceneObject& object, const Json& written);
    AssetObject* MakeAsset(const Json& written, const ClassInfo* declared, std::string name);
    const ClassInfo* FindClass(const Json& name, const ClassInfo& base);
    void ReadFields(Object& object, const Json& written);
    void ReadLongForm(Object& object, const Json& written);

    void ReadReference(const FieldType& type, void* reference, const Json& json) override;
    void ReadRecord(const FieldType& type, void* record, const Json& json) override;
    void Mistake(const std::string& text) override;
    std::string FieldPlace() const;
    std::string FieldName() const;

    Runtime& m_runtime;
    AssetFile& m_file;
    const Object* m_owner = nullptr;  // the owner of the fields being read
};

}  // namespace Engine

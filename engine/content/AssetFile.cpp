/*
 * Holds the objects that a reader creates from one content file, and connects their references.
 * During reading, Add and Refer only collect, since a target may not exist yet. Complete then
 * resolves the references through Resources, runs the checks registered with Afterwards and
 * empties both lists. An Error while resolving a reference becomes a line in m_mistakes and does
 * not stop the rest.
 */
#include "engine/content/AssetFile.h"

#include "engine/base/Error.h"
#include "engine/content/Names.h"
#include "engine/content/Resources.h"
#include "engine/objects/Life.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace Engine {

AssetFile::AssetFile(Runtime& runtime, std::string path, std::string source)
    : m_runtime(runtime), m_path(std::move(path)), m_source(std::move(source)) {}

// Defined here because the header only declares Names, and deleting the unique_ptr's object needs
// the complete type.
AssetFile::~AssetFile() = default;

std::string_view AssetFile::Name() const {
    return std::string_view(m_path).substr(m_path.rfind('/') + 1);  // npos + 1 is 0
}

std::string AssetFile::Bytes() const {
    // Text mode would translate line ends on Windows and so damage pictures and other binary data.
    std::ifstream file(m_source, std::ios::binary);
    if (!file)
        throw ContentError("cannot be read");
    return {std::istreambuf_iterator<char>(file), {}};
}

const ClassInfo& AssetFile::ClassOf(const std::type_info& type) const {
    return m_runtime.GetClasses().Of(type);
}

AssetObject& AssetFile::Add(const ClassInfo& type, std::string name) {
    AssetObject& asset = m_runtime.GetLife().NewAsset(type);
    m_runtime.GetLife().Bind(asset, *this);
    asset.SetObjectName(name.empty() ? std::string(Name()) : std::move(name));
    // The order of creation matters, as loading the file returns the first object of the requested
    // class.
    m_assets.push_back(&asset);
    return asset;
}

void AssetFile::Add(SceneObject& root) {
    m_roots.emplace_back(root);
}

std::vector<SceneObject*> AssetFile::Roots() const {
    std::vector<SceneObject*> roots;
    for (const BackRef<SceneObject>& root : m_roots) {
        if (root)
            roots.push_back(root.Get());
    }
    return roots;
}

void AssetFile::Refer(const FieldType& type, void* reference, std::string target, const Object& owner,
                      std::string place) {
    // Only the address of `type` is kept, so the FieldType must live until Complete has run.
    m_open.push_back({&type, reference, std::move(target), &const_cast<Object&>(owner), std::move(place)});
}

// References may be resolved more than once: if another file copies a template from this one while this one
// is being completed, it completes this one first.
void AssetFile::Complete() {
    // The outermost call builds the name index once; a nested call finds the count above zero and
    // shares it through Find.
    if (m_completing++ == 0)
        m_names = std::make_unique<Names>(m_runtime.GetClasses(), Roots(), m_assets);
    // An Error costs only this one reference: it is noted with owner and place, and the loop goes
    // on. KnownMistakes adds no line here.
    for (const OpenReference& open : m_open) {
        try {
            Aim(open);
        } catch (const Resources::KnownMistakes&) {
        } catch (const Error& error) {
            Mistake(open.owner.Get(), open.place, error.what());
        }
    }
    for (const std::function<void()>& look : m_looks)
        look();
    // A nested call must not clear anything, because the outer one is still walking these lists.
    // The count goes to 1 outside and 2 inside, back to 1, where the nested call returns, and
    // reaches 0 only at the end of the outer call.
    if (--m_completing > 0)
        return;
    m_open.clear();
    m_looks.clear();
    m_names.reset();
}

Object& AssetFile::Find(std::string_view name, TypeKey type, const ClassInfo* asClass,
                        const Object* from) const {
    if (m_names)
        return m_names->Find(name, type, asClass, from);
    // Outside Complete there is no shared index, so one is built for this single search.
    return Names(m_runtime.GetClasses(), Roots(), m_assets).Find(name, type, asClass, from);
}

std::vector<Object*> AssetFile::Everything() const {
    std::vector<Object*> all(m_assets.begin(), m_assets.end());
    // Walks the trees with a stack of its own instead of recursion. The last child is taken first:
    // a root with the children A and B yields the root, B, then A.
    std::vector<SceneObject*> open = Roots();
    while (!open.empty()) {
        SceneObject* next = open.back();
        open.pop_back();
        all.push_back(next);
        all.insert(all.end(), next->Components().begin(), next->Components().end());
        open.insert(open.end(), next->Children().begin(), next->Children().end());
    }
    return all;
}

void AssetFile::Aim(const OpenReference& open) {
    // The target is looked up by the key of the field's type, and aim then writes it to the
    // untyped address, which is why that address must still be valid.
    Object& target = m_runtime.GetResources().Resolve(open.target, open.type->key, *this, open.owner.Get());
    open.type->aim(open.reference, References::Of(&target));
}

void AssetFile::Blemish(std::string_view text) {
    if (m_runtime.GetResources().IsChecking()) {
        Mistake(text);
    } else {
        m_runtime.Warn(fmt::format("{}: {}", m_source, text));
    }
}

std::string AssetFile::PlaceOf(const Object* owner, std::string_view place) const {
    // The ending comes from the source, as paths are written without it: "icons/coin" read from a
    // .png file starts the line with "icons/coin.png". With no owner, a place "row 3" makes it
    // "icons/coin.png: row 3".
    std::string line = m_path + std::filesystem::path(m_source).extension().string();
    if (const auto* component = dynamic_cast<const Component*>(owner)) {
        line += ": " + component->GetSceneObject().Path() + ", component " + component->GetClass().Name();
    } else if (const auto* object = dynamic_cast<const SceneObject*>(owner)) {
        line += ": " + object->Path();
    } else if (owner) {
        line += ": " + owner->GetClass().Name() + " " + owner->ObjectName();
    }
    if (!place.empty())
        line += (owner ? ", " : ": ") + std::string(place);
    return line;
}

void AssetFile::Mistake(const Object* owner, std::string_view place, std::string_view text) {
    std::string line = PlaceOf(owner, place) + ": " + std::string(text);
    // Nested calls of Complete repeat references and checks, so the same line can arrive more than
    // once.
    if (std::find(m_mistakes.begin(), m_mistakes.end(), line) == m_mistakes.end())
        m_mistakes.push_back(std::move(line));
}

}  // namespace Engine

#include "engine/content/Resources.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/content/AssetFile.h"
#include "engine/content/ObjectReader.h"
#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"
#include "engine/system/Folders.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

namespace Engine {
namespace {

namespace files = std::filesystem;

std::string Normal(std::string_view path) {
    std::string normal = LowerAscii(path);
    const std::size_t dot = normal.find('.', normal.rfind('/') + 1);
    return normal.substr(0, dot);
}

}  // namespace

struct Resources::State {
    struct Entry {
        std::string file;
        std::string ending;
    };
    std::map<std::string, Entry, std::less<>> index;  // empty: not looked yet
    std::map<std::string, Reader, std::less<>> readers;
    std::map<std::string, std::unique_ptr<AssetFile>, std::less<>> loaded;
    std::map<const ClassInfo*, ShortForm> shortForms;
    std::vector<std::shared_ptr<AssetLoad>> asked;
    std::vector<std::shared_ptr<Operation>> releases;

    const Entry* Find(Runtime& runtime, std::string_view path) {
        if (index.empty())
            Look(runtime.GetFolders().Content());
        const auto found = index.find(Normal(path));
        return found == index.end() ? nullptr : &found->second;
    }

    void Look(const files::path& content) {
        for (const files::directory_entry& entry : files::recursive_directory_iterator(content)) {
            if (!entry.is_regular_file())
                continue;
            const files::path& path = entry.path();
            if (readers.contains(path.filename().string())) {  // stands for its folder
                Add(content, path.parent_path(), path.filename().string());
            } else if (path.extension() == ".json" || readers.contains(path.extension().string())) {
                Add(content, path, path.extension().string());
            }
        }
    }

    // Of two files of one name the description counts, not the picture that it describes.
    void Add(const files::path& content, const files::path& path, const std::string& ending) {
        const auto [place, isNew] =
            index.emplace(Normal(path.lexically_relative(content).string()), Entry{path.string(), ending});
        if (!isNew && ending == ".json")
            place->second = {path.string(), ending};
    }
};

Resources::Resources(Runtime& runtime) : m_runtime(runtime), m_state(std::make_unique<State>()) {}
Resources::~Resources() = default;

// ---- Files

void Resources::AddReader(std::string_view ending, Reader reader) {
    m_state->readers[std::string(ending)] = std::move(reader);
    m_state->index.clear();
}

void Resources::AddShortForm(const ClassInfo& type, ShortForm expand) {
    m_state->shortForms[&type] = std::move(expand);
}

Json Resources::LongForm(const ClassInfo& type, const Json& written) const {
    for (const ClassInfo* info = &type; info; info = info->Base()) {
        const auto found = m_state->shortForms.find(info);
        if (found != m_state->shortForms.end())
            return found->second(written);
    }
    return written;
}

bool Resources::Exists(std::string_view path) const {
    return m_state->Find(m_runtime, path) != nullptr;
}

std::string Resources::FileOf(std::string_view path) const {
    const State::Entry* entry = m_state->Find(m_runtime, path);
    return entry ? entry->file : "";
}

Json Resources::ReadJson(std::string_view path) const {
    const std::string file = FileOf(path);
    std::ifstream stream(file, std::ios::binary);
    if (!stream)
        throw ContentError((file.empty() ? std::string(path) : file) + ": the file cannot be read");
    std::ostringstream text;
    text << stream.rdbuf();
    return ParseJson(text.str(), file);
}

std::vector<std::string> Resources::PathsBelow(std::string_view folder) const {
    m_state->Find(m_runtime, "");
    const std::string start = folder.empty() ? "" : LowerAscii(folder) + "/";
    std::vector<std::string> paths;
    for (auto entry = m_state->index.lower_bound(start);
         entry != m_state->index.end() && entry->first.starts_with(start); ++entry)
        paths.push_back(entry->first);
    return paths;
}

std::string Resources::NearestTo(std::string_view path) const {
    m_state->Find(m_runtime, "");
    std::vector<std::string_view> known;
    for (const auto& [name, _] : m_state->index)
        known.push_back(name);
    return DidYouMean(path, known);
}

// ---- Loading

AssetFile* Resources::FileFor(const std::string& path) {
    const std::string name = Normal(path);
    if (const auto found = m_state->loaded.find(name); found != m_state->loaded.end())
        return found->second.get();
    const State::Entry* entry = m_state->Find(m_runtime, name);
    if (!entry || name.starts_with("scenes/"))
        return nullptr;

    // It is known before it is read: files may refer to one another.
    AssetFile& file = *(m_state->loaded[name] = std::make_unique<AssetFile>(name));
    try {
        if (entry->ending == ".json") {
            ObjectReader(m_runtime, entry->file).ReadAssets(ReadJson(name), file);
        } else {
            const std::vector<AssetObject*> assets = m_state->readers.at(entry->ending)(entry->file);
            for (AssetObject* asset : assets)
                file.Add(*asset);
            m_runtime.GetLife().Wake(assets);
        }
    } catch (...) {
        Unload(file);
        throw;
    }
    return &file;
}

Object* Resources::FindInside(std::string_view path, std::string_view name, TypeKey type) {
    const AssetFile* file = FileFor(std::string(path));
    if (!file)
        return nullptr;
    const auto fits = [&](Object* object) { return type == KeyOf<Object>() || object->GetClass().Is(type); };
    for (Object* asset : file->Assets()) {
        if (auto* root = dynamic_cast<SceneObject*>(asset)) {
            SceneObject* object = name.empty() ? root : root->Find(name);
            if (object && fits(object))
                return object;
            for (Component* component : object ? object->Components() : std::vector<Component*>()) {
                if (fits(component))
                    return component;
            }
        } else if ((name.empty() || asset->ObjectName() == name) && fits(asset)) {
            return asset;
        }
    }
    return nullptr;
}

Ref<Object> Resources::Find(std::string_view path, TypeKey type) {
    return Ref<Object>(FindInside(path, "", type));
}

std::shared_ptr<AssetLoad> Resources::Ask(std::string_view path, TypeKey type) {
    const auto load = std::make_shared<AssetLoad>();
    load->m_path = path;
    load->m_type = type;
    m_state->asked.push_back(load);
    return load;
}

void Resources::Arrive() {
    for (const std::shared_ptr<AssetLoad>& load : std::exchange(m_state->asked, {})) {
        try {
            load->m_asset = Find(load->m_path, load->m_type);
        } catch (...) {
            m_runtime.Report(std::current_exception(), nullptr);
        }
        load->End();
    }
    if (m_state->releases.empty())
        return;
    EndUnused();
    for (const std::shared_ptr<Operation>& release : std::exchange(m_state->releases, {}))
        release->End();
}

std::string Resources::PathOf(const Object& asset) const {
    const Object* root = &asset;
    if (const auto* component = dynamic_cast<const Component*>(root))
        root = &component->Holder();
    for (const auto* object = dynamic_cast<const SceneObject*>(root); object; object = object->Parent())
        root = object;
    for (const auto& [path, file] : m_state->loaded) {
        if (std::find(file->Assets().begin(), file->Assets().end(), root) != file->Assets().end())
            return path;
    }
    return "";
}

// ---- Unloading

void Resources::Unload(AssetFile& file) {
    const auto found = m_state->loaded.find(file.Path());
    const std::unique_ptr<AssetFile> held = std::move(found->second);
    m_state->loaded.erase(found);
    for (Object* asset : held->Assets()) {
        if (auto* loose = dynamic_cast<AssetObject*>(asset))
            m_runtime.GetLife().Loosen(*loose);
    }
    m_runtime.GetLife().End(held->Assets());
}

void Resources::Unload(Object& asset) {
    const auto found = m_state->loaded.find(PathOf(asset));
    if (found != m_state->loaded.end())
        Unload(*found->second);
}

void Resources::UnloadAll() {
    while (!m_state->loaded.empty())
        Unload(*m_state->loaded.begin()->second);
}

std::shared_ptr<Operation> Resources::ReleaseUnused() {
    return m_state->releases.emplace_back(std::make_shared<Operation>());
}

// What only others of the unused refer to is unused too. So the references that assets hold to one another
// are counted; where more are held than that, somebody outside holds one.
void Resources::EndUnused() {
    struct Unit {  // what goes as one
        AssetFile* file = nullptr;
        std::vector<Object*> objects;
        long long fromOutside = 0;
        std::vector<std::size_t> names;
        bool used = false;
    };
    std::vector<Unit> units;
    for (const auto& [_, file] : m_state->loaded)
        units.push_back({file.get(), file->Assets()});
    for (AssetObject* asset : m_runtime.GetLife().LooseAssets())
        units.push_back({nullptr, {asset}});

    std::map<const Identity*, std::size_t> unitOf;
    for (std::size_t index = 0; index < units.size(); ++index) {
        Unit& unit = units[index];
        for (std::size_t next = 0; next < unit.objects.size(); ++next) {
            Object* object = unit.objects[next];
            unitOf[BackRef<Object>(object).GetIdentity()] = index;
            unit.fromOutside += Life::KeepersOf(*object);
            if (auto* tree = dynamic_cast<SceneObject*>(object)) {
                unit.objects.insert(unit.objects.end(), tree->Components().begin(), tree->Components().end());
                unit.objects.insert(unit.objects.end(), tree->Children().begin(), tree->Children().end());
            }
        }
    }
    for (Unit& unit : units) {
        for (Object* object : unit.objects) {
            Life::EachReference(*object, [&](const FieldType& type, void* reference) {
                const auto target = unitOf.find(TargetOf(reference));
                if (target == unitOf.end())
                    return;
                unit.names.push_back(target->second);
                if (type.keeps)
                    --units[target->second].fromOutside;
            });
        }
    }

    std::vector<std::size_t> open;
    for (std::size_t index = 0; index < units.size(); ++index) {
        if (units[index].fromOutside > 0)
            open.push_back(index);
    }
    while (!open.empty()) {
        Unit& unit = units[open.back()];
        open.pop_back();
        if (!std::exchange(unit.used, true))
            open.insert(open.end(), unit.names.begin(), unit.names.end());
    }
    for (const Unit& unit : units) {
        if (unit.used)
            continue;
        if (unit.file)
            Unload(*unit.file);
        else
            m_runtime.GetLife().End(unit.objects);
        for (Object* object : unit.objects) {
            if (auto* asset = dynamic_cast<AssetObject*>(object))
                m_runtime.GetLife().Forget(*asset);
        }
    }
}

}  // namespace Engine

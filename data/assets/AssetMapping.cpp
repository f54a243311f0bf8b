/*
 * Finds asset names by walking a tree in which each Parameter chooses a child by value until an
 * Asset is reached. Deserialise builds the tree from JSON and Serialise writes it back. Query and
 * FindAllKeys follow a single path down, while the reverse queries search branches recursively and
 * collect the values that led to a match. Names and values are put in lower case when stored but
 * not when looked up, so queries must already use lower case.
 */
#include "data/assets/AssetMapping.h"

#include "data/storage/JsonHelper.h"
#include "engine/base/Text.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>

namespace Corvane {
namespace {

using Json = nlohmann::ordered_json;
using Entry = AssetMapping::Entry;
using Parameter = AssetMapping::Parameter;

auto FindChild(const std::vector<Parameter::Child>& children, std::string_view name) {
    return std::ranges::find(children, name, &Parameter::Child::first);
}

// The names of the entry types are part of the file format.
template <class TEntry>
std::unique_ptr<Entry> Make(std::string_view name) {
    return std::make_unique<TEntry>(name);
}
// An unknown kind makes at() throw std::out_of_range, which Deserialise turns into a JsonError.
const std::map<std::string, std::unique_ptr<Entry> (*)(std::string_view name)> Kinds = {
    {"Parameter", Make<Parameter>},
    {"Asset", Make<AssetMapping::Asset>},
    {"Alias", Make<AssetMapping::Alias>}};

Json Write(const Entry& entry, bool isRoot) {
    const auto* parameter = dynamic_cast<const Parameter*>(&entry);
    Json json = Json::object();
    const bool isAlias = dynamic_cast<const AssetMapping::Alias*>(&entry);
    // The root carries no type because Deserialise creates it as a Parameter in any case.
    if (!isRoot)
        json["$type"] = parameter ? "Parameter" : isAlias ? "Alias" : "Asset";
    json["Name"] = entry.Name();
    if (!parameter)
        return json;
    json["Values"] = Json::object();
    for (const auto& [value, child] : parameter->Children())
        json["Values"][value] = Write(*child, false);
    return json;
}

void ReadValues(Parameter& parameter, const Json& json) {
    // A parameter without "Values" is accepted and simply has no children.
    const Json values = json.value("Values", Json::object());
    for (const auto& [value, written] : values.items()) {
        std::unique_ptr<Entry> child = Kinds.at(written.at("$type").get<std::string>())(
            written.at("Name").get_ref<const std::string&>());
        if (auto* below = dynamic_cast<Parameter*>(child.get()))
            ReadValues(*below, written);
        parameter.AddChild(value, std::move(child));
    }
}

[[noreturn]] void FailToFind(const std::string& what, const std::string& name, const std::string& path) {
    throw AssetMappingNotFoundException(
        fmt::format("Cannot find {} \"{}\" ({}). There must always be an entry in every parameter (if non "
                    "are applicable, then one called \"default\" should be added",
                    what, name, path));
}

}  // namespace

void AssetMappingQuery::Add(const std::string& key, std::string value) {
    if (!parameters.emplace(key, std::move(value)).second)
        throw ArgumentError(fmt::format("The parameter {} has a value already", key));
}

// The returned pointer refers into the query, so it is valid only as long as the query and that
// entry exist.
const std::string* AssetMappingQuery::TryGetValue(std::string_view key) const {
    const auto found = parameters.find(key);
    return found == parameters.end() ? nullptr : &found->second;
}

// ---- The tree

AssetMapping::Entry::Entry(std::string_view name) : lowerCaseName(LowerAscii(name)) {}

// Changes only the entry's own name. The value under which its parent lists it is stored
// separately and stays the same.
void AssetMapping::Entry::Modify(std::string_view name) {
    lowerCaseName = LowerAscii(name);
}

void AssetMapping::Parameter::AddChild(std::string_view value, std::unique_ptr<Entry> child) {
    // Lower case comes first so that values differing only in case collide: after "HD", adding
    // "hd" throws.
    const std::string name = LowerAscii(value);
    if (FindChild(m_children, name) != m_children.end())
        throw ArgumentError(fmt::format("The parameter {} has a value {} already", Name(), name));
    // An alias finds its siblings through this pointer. Parameters in the tree are held by
    // unique_ptr, so their addresses stay the same when a vector of children grows.
    child->parent = this;
    m_children.emplace_back(name, std::move(child));
}

void AssetMapping::Parameter::RemoveChild(std::string_view value) {
    std::erase_if(m_children, [name = LowerAscii(value)](const Child& one) { return one.first == name; });
}

const AssetMapping::Entry* AssetMapping::Parameter::GetChild(std::string_view lowerCaseName,
                                                             bool includeAlias) const {
    // With "phone" as an Asset and "tablet" as an Alias named "phone", asking for "tablet" gives
    // the entry of "phone", or null when includeAlias is false.
    const auto found = FindChild(m_children, lowerCaseName);
    return found == m_children.end() ? nullptr : found->second->GetSelf(includeAlias);
}

const AssetMapping::Entry* AssetMapping::Alias::GetSelf(bool allowAlias) const {
    if (!allowAlias)
        return nullptr;
    // Takes a single step: the entry found is returned as it is, without calling its GetSelf.
    const auto found = FindChild(parent->Children(), Name());
    if (found == parent->Children().end())
        throw KeyNotFound(fmt::format("The parameter {} has no value {}", parent->Name(), Name()));
    return found->second.get();
}

void AssetMapping::Deserialise(std::string_view text) {
    try {
        const Json json = JsonHelper::Parse(text);
        auto root = std::make_unique<Parameter>(json.at("Name").get_ref<const std::string&>());
        ReadValues(*root, json);
        // Replaces the old tree only after the whole text has been read, so a failure leaves the
        // mapping unchanged.
        rootParameter = std::move(root);
    } catch (const Json::exception& error) {
        throw JsonError(error.what());
    } catch (const std::out_of_range&) {
        throw JsonError("There is an entry of an unknown kind");
    }
}

std::string AssetMapping::Serialise() const {
    return Write(*rootParameter, true).dump(2);
}

// ---- Queries

std::string AssetMapping::Query(const AssetMappingQuery& query) const {
    std::string path;
    // Suppose root has only "default", leading to a parameter size with "hd" and "default". For
    // size = "4k", root has no setting and takes "default", then size does not know "4k" and takes
    // its own "default" too.
    for (const Parameter* parameter = rootParameter.get(); parameter;) {
        const std::string* value = query.TryGetValue(parameter->Name());
        const Entry* child = value ? parameter->GetChild(*value, true) : nullptr;
        if (!child)
            child = parameter->GetChild(Default, true);
        // Serves only the error message. In the example above it becomes "/root=/size=4k".
        path += "/" + parameter->Name() + "=" + (value ? *value : "");
        if (!child)
            FailToFind("value for parameter", parameter->Name(), path);
        if (const std::string asset = child->AssetName(); !asset.empty())
            return asset;
        parameter = dynamic_cast<const Parameter*>(child);
    }
    return "";
}

std::vector<std::string> AssetMapping::FindAllKeys(const AssetMappingQuery& query,
                                                   const std::string& desiredValue) const {
    std::string path;
    for (const Parameter* parameter = rootParameter.get(); parameter;) {
        const std::string* value = query.TryGetValue(parameter->Name());
        // The walk stops at the wanted parameter only if the query has no value for it; otherwise
        // that value is followed like the others.
        if (!value && parameter->Name() == desiredValue) {
            std::vector<std::string> names;
            for (const auto& [name, _] : parameter->Children())
                names.push_back(name);
            return names;
        }
        path += "/" + parameter->Name() + "=" + (value ? *value : "");
        // Unlike in Query, a parameter without a value in the query does not fall back to
        // "default": the child stays null, the loop ends and FailToFind throws. Only a value that
        // the parameter does not know falls back.
        const Entry* child = value ? parameter->GetChild(*value, true) : nullptr;
        if (value && !child)
            child = parameter->GetChild(Default, true);
        parameter = dynamic_cast<const Parameter*>(child);
    }
    FailToFind("parameters for value", desiredValue, path);
}

// The state of one reverse search. Results are keyed by parameter name, so parameters of the same
// name in different branches share one set.
struct AssetMapping::Search {
    const std::string& text;
    const bool isGroup, includeAlias;
    const AssetMappingQuery& filter;
    Values found;

    bool LookBelow(const Parameter& parameter) {
        const std::string* only = filter.TryGetValue(parameter.Name());
        bool hasFound = false;
        for (const auto& [value, child] : parameter.Children()) {
            if (only && *only != value)
                continue;
            if (const std::string asset = child->AssetName(); !asset.empty()) {
                // A group search compares the name of the parameter that holds the asset, a plain
                // search the asset itself.
                if (!text.empty() && text != (isGroup ? parameter.Name() : asset))
                    continue;
                found[parameter.Name()].insert(value);
                return true;
            }
            // GetChild lets an alias of a parameter lead into that parameter's branch. Without
            // includeAlias it gives null for the alias, which is then passed over.
            const auto* below = dynamic_cast<const Parameter*>(parameter.GetChild(value, includeAlias));
            if (below && LookBelow(*below)) {
                // Noted only after a match below, so branches without one leave no trace. If
                // root's "default" leads to size and its "hd" to the asset, size gets "hd" first
                // and then root gets "default".
                found[parameter.Name()].insert(value);
                hasFound = true;
            }
        }
        return hasFound;
    }
};

AssetMapping::Values AssetMapping::ReverseQuery(const std::string& asset, bool includeAlias,
                                                const AssetMappingQuery& filter) const {
    Search search{asset, false, includeAlias, filter, {}};
    search.LookBelow(*rootParameter);
    return search.found;
}

AssetMapping::Values AssetMapping::ReverseQueryGroup(const std::string& assetGroup, bool includeAlias,
                                                     const AssetMappingQuery& filter) const {
    Search search{assetGroup, true, includeAlias, filter, {}};
    search.LookBelow(*rootParameter);
    return search.found;
}

}  // namespace Corvane

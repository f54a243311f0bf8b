#pragma once

#include "core/Namespaces.h"
#include "engine/base/Error.h"

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Corvane {

class AssetMappingNotFoundException : public Error {
public:
    using Error::Error;
};

// Which value was chosen for each parameter.
class AssetMappingQuery {
public:
    using Parameters = std::map<std::string, std::string, std::less<>>;

    AssetMappingQuery() = default;
    AssetMappingQuery(Parameters chosen) : parameters(std::move(chosen)) {}
    void Add(const std::string& key, std::string value);  // an error for a second value
    const std::string* TryGetValue(std::string_view key) const;

private:
    Parameters parameters;
};

// Which asset belongs to a choice of settings: a tree of parameters, each with named values, at whose ends
// are the names of assets. A value that a parameter lacks is its value "default". Names are kept in lower
// case.
class AssetMapping {
public:
    static constexpr std::string_view Default = "default";

    class Parameter;
    class Entry {
    public:
        explicit Entry(std::string_view name);
        virtual ~Entry() = default;
        const std::string& Name() const { return lowerCaseName; }
        void Modify(std::string_view name);
        virtual const Entry* GetSelf(bool allowAlias) const { return (void)allowAlias, this; }
        virtual std::string AssetName() const { return ""; }

    protected:
        friend class Parameter;
        const Parameter* parent = nullptr;

    private:
        std::string lowerCaseName;
    };

    class Parameter : public Entry {
    public:
        using Entry::Entry;
        using Child = std::pair<std::string, std::unique_ptr<Entry>>;
        void AddChild(std::string_view value, std::unique_ptr<Entry> child);  // an error for a second one
        void RemoveChild(std::string_view value);
        const Entry* GetChild(std::string_view lowerCaseName, bool includeAlias) const;
        const std::vector<Child>& Children() const { return m_children; }

    private:
        std::vector<Child> m_children;
    };

    class Asset : public Entry {
    public:
        using Entry::Entry;
        std::string AssetName() const override { return Name(); }
    };

    // Stands for the value beside it that has its name.
    class Alias : public Entry {
    public:
        using Entry::Entry;
        const Entry* GetSelf(bool allowAlias) const override;
    };

    AssetMapping() = default;
    explicit AssetMapping(std::string_view json) { Deserialise(json); }
    void Deserialise(std::string_view json);
    std::string Serialise() const;
    Parameter& Root() { return *rootParameter; }

    // The asset for these choices; empty when they end at none.
    std::string Query(const AssetMappingQuery& query) const;
    // The values that are left to choose from for a parameter, after these choices.
    std::vector<std::string> FindAllKeys(const AssetMappingQuery& query,
                                         const std::string& desiredValue) const;

    // By parameter, the values that lead to an asset, or to the parameter that holds it. An empty name is
    // any. The filter leaves a parameter only the value that it names.
    using Values = std::map<std::string, std::set<std::string>, std::less<>>;
    Values ReverseQuery(const std::string& asset = "", bool includeAlias = true,
                        const AssetMappingQuery& filter = {}) const;
    Values ReverseQueryGroup(const std::string& assetGroup, bool includeAlias = true,
                             const AssetMappingQuery& filter = {}) const;

private:
    struct Search;

    std::unique_ptr<Parameter> rootParameter = std::make_unique<Parameter>("Root");
};

}  // namespace Corvane

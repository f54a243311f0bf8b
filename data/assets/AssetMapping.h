#pragma once

#include "core/Namespaces.h"
#include "engine/base/Error.h"

#include <concepts>
#include <functional>
#include <map>
#include <memory>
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

// The chosen value for each parameter.
class AssetMappingQuery {
public:
    using Parameters = std::map<std::string, std::string, std::less<>>;

    AssetMappingQuery() = default;
    AssetMappingQuery(Parameters chosen) : parameters(std::move(chosen)) {}
    void Add(const std::string& key, std::string value);  // an error when the key already has a value
    const std::string* TryGetValue(std::string_view key) const;

private:
    Parameters parameters;
};

// Maps a combination of settings to an asset. It is a tree of parameters with named values, whose leaves are
// asset names. A value that is missing in a parameter falls back to its value "default". Names are stored in
// lower case.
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
        // An error when the value exists.
        void AddChild(std::string_view value, std::unique_ptr<Entry> child);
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

    // Refers to another value of the same parameter by name.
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

    // The asset for these settings; empty when there is none.
    std::string Query(const AssetMappingQuery& query) const;
    // The remaining values for a parameter, given the other settings.
    std::vector<std::string> FindAllKeys(const AssetMappingQuery& query,
                                         const std::string& desiredValue) const;

    // By parameter, the values that lead to the asset, or to the parameter that contains it. An empty name
    // matches any asset. The filter restricts a parameter to the given value.
    using Values = std::map<std::string, std::set<std::string>, std::less<>>;
    Values ReverseQuery(const std::string& asset = "", bool includeAlias = true,
                        const AssetMappingQuery& filter = {}) const;
    Values ReverseQueryGroup(const std::string& assetGroup, bool includeAlias = true,
                             const AssetMappingQuery& filter = {}) const;
    // The same for one parameter; empty when there are none. Templates, because C++ would rather turn a
    // second text in quotes into the boolean above.
    template <std::convertible_to<std::string> Text>
    std::set<std::string> ReverseQuery(const std::string& parameter, const Text& asset,
                                       bool includeAlias = true, const AssetMappingQuery& filter = {}) const {
        return ReverseQuery(std::string(asset), includeAlias, filter)[parameter];
    }
    template <std::convertible_to<std::string> Text>
    std::set<std::string> ReverseQueryGroup(const std::string& parameter, const Text& assetGroup,
                                            bool includeAlias = false,
                                            const AssetMappingQuery& filter = {}) const {
        return ReverseQueryGroup(std::string(assetGroup), includeAlias, filter)[parameter];
    }

private:
    struct Search;

    std::unique_ptr<Parameter> rootParameter = std::make_unique<Parameter>("Root");
};

}  // namespace Corvane

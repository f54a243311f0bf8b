#pragma once

#include "core/EngineAssetObject.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Template {

// A catalogue of what is kept in the preference store: each key with the type of its value. A family of keys
// is written as a pattern: "Level_[1-20]", "Level_["00"1-20]" with a number format, "Reward_{day,week}".
class TemplateSaveGameManagerData : public EngineAssetObject {
public:
    enum class ValueType { Int, Bool, String, Float, Double, Dictionary };
    NESTED_ENUMERATION(ValueType, Int, Bool, String, Float, Double, Dictionary)
    using Types = std::map<std::string, ValueType, std::less<>>;

    // The place of a pattern's brackets, and what stands in them.
    struct Range {
        std::size_t startIndex = 0, endIndex = 0;
        int start = 0, end = 0;
        std::string format;
    };

    void Include(const std::string& key, const Value& value);
    static ValueType ObjectValueType(std::string_view key, const Value& value);

    std::vector<std::string> Keys() const;         // all that the patterns stand for
    std::vector<std::string> NumericKeys() const;  // with digits, which a pattern could replace
    std::vector<std::string> ExpandableKeys() const;
    std::vector<std::string> OtherKeys() const;

    static bool IsRangeKey(std::string_view key);
    static bool IsSetKey(std::string_view key);
    static bool GetRange(std::string_view key, Range& range);
    static bool GetSet(std::string_view key, std::size_t& startIndex, std::size_t& endIndex);
    static std::string_view SubstringRange(std::string_view entireString, std::size_t start,
                                           std::size_t end) {
        return entireString.substr(start, end - start);  // without the character at the end
    }

    void Expand();
    static void ExpandKey(const std::string& key, ValueType valueType, Types& expandedMap);
    static bool MatchKey(const std::string& expandableKey, std::string_view key);
    void DeleteKey(std::string_view key);
    void ReplaceKey(const std::string& key, const std::string& replaceKey);

    // The stored value under a key of the catalogue, as its type has it; false when there is none.
    bool Recover(std::string_view key, Value& value) const;

    bool Valid() const { return complete; }

    bool ignore = true;             // Include records nothing
    bool complete = false;          // new keys are errors
    bool releasedComplete = false;  // and are added all the same, without an error

protected:
    void BeforeStoring() override;
    void AfterLoading() override;

private:
    FIELDS(EngineAssetObject, ignore, complete, releasedComplete, keyList, valueList)

    void Error(const std::string& message);

    std::vector<std::string> keyList;
    std::vector<ValueType> valueList;
    Types map;
    Types expandedMap;
};

}  // namespace Template

#pragma once

#include "core/EngineAssetObject.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Template {

// Lists everything that is kept in the preference store: each key with the type of its value. Similar keys
// are written as a pattern: "Level_[1-20]", "Level_["00"1-20]" with a number format, "Reward_{day,week}".
class TemplateSaveGameManagerData : public EngineAssetObject {
public:
    enum class ValueType { Int, Bool, String, Float, Double, Dictionary };
    NESTED_ENUMERATION(ValueType, Int, Bool, String, Float, Double, Dictionary)
    using Types = std::map<std::string, ValueType, std::less<>>;

    // The position of the brackets in a pattern, and their content.
    struct Range {
        std::size_t startIndex = 0, endIndex = 0;
        int start = 0, end = 0;
        std::string format;
    };

    void Include(const std::string& key, const Value& value);
    static ValueType ObjectValueType(std::string_view key, const Value& value);

    std::vector<std::string> Keys() const;         // all keys, with patterns expanded
    std::vector<std::string> NumericKeys() const;  // keys with digits, which could be replaced by a pattern
    std::vector<std::string> ExpandableKeys() const;
    std::vector<std::string> OtherKeys() const;

    static bool IsRangeKey(std::string_view key);
    static bool IsSetKey(std::string_view key);
    static bool GetRange(std::string_view key, Range& range);
    static bool GetSet(std::string_view key, std::size_t& startIndex, std::size_t& endIndex);
    static std::string_view SubstringRange(std::string_view entireString, std::size_t start,
                                           std::size_t end) {
        return entireString.substr(start, end - start);  // excludes the character at `end`
    }

    void Expand();
    static void ExpandKey(const std::string& key, ValueType valueType, Types& expandedMap);
    static bool MatchKey(const std::string& expandableKey, std::string_view key);
    void DeleteKey(std::string_view key);
    void ReplaceKey(const std::string& key, const std::string& replaceKey);

    // Reads a stored value by its listed type; false when there is none.
    bool Recover(std::string_view key, Value& value) const;

    bool Valid() const { return complete; }

    bool ignore = true;             // Include does nothing
    bool complete = false;          // unknown keys are errors
    bool releasedComplete = false;  // but are added anyway, without an error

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

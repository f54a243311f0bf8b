#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

#include <map>
#include <string>
#include <string_view>

namespace Template {

// A complete saved game: a name, by default its date, and values of any type.
class SavedGame {
public:
    using Values = std::map<std::string, Value, std::less<>>;

    SavedGame();
    // Parses JSON; invalid text is reported and leaves it empty.
    explicit SavedGame(std::string_view contents);
    SavedGame(std::string_view contents, std::string name);
    SavedGame(std::string_view contents, double epochSeconds);  // named after this date

    const std::string& Name() const { return m_name; }
    const Values& Database() const { return m_database; }
    std::string Contents() const;  // as JSON

    void Clear() { m_database.clear(); }
    void Set(std::string_view key, Value value);
    void Remove(std::string_view key);
    bool Contains(std::string_view key) const { return m_database.contains(key); }

    // Returns the default when the key is missing, the value is empty, or its type is wrong, which also logs
    // a warning. Whole numbers are not accepted as floating-point numbers.
    int Get(std::string_view key, int defaultValue) const;  // throws OutOfRange beyond 32 bits
    float Get(std::string_view key, float defaultValue) const;
    template <class T>
    T Get(std::string_view key, const T& defaultValue) const {
        const Value* value = Find(key);
        if (!value)
            return defaultValue;
        if (const T* typed = value->Find<T>())
            return *typed;
        Warn(key, "type: " + Value(defaultValue).KindName() + ": ", *value);
        return defaultValue;
    }

private:
    static std::string DateName(double localSeconds);
    const Value* Find(std::string_view key) const;
    static void Warn(std::string_view key, const std::string& wanted, const Value& found);

    std::string m_name;
    Values m_database;
};

}  // namespace Template

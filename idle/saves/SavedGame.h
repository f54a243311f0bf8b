#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Value.h"

#include <map>
#include <string>
#include <string_view>

namespace Template {

// A whole save: a name, by default the date of its making, and values of any kind.
class SavedGame {
public:
    using Values = std::map<std::string, Value, std::less<>>;

    SavedGame();
    explicit SavedGame(std::string_view contents);  // JSON; a text that is none is told and leaves no values
    SavedGame(std::string_view contents, std::string name);
    SavedGame(std::string_view contents, double epochSeconds);  // named after that moment

    const std::string& Name() const { return m_name; }
    const Values& Database() const { return m_database; }
    std::string Contents() const;  // as JSON

    void Clear() { m_database.clear(); }
    void Set(std::string_view key, Value value);
    void Remove(std::string_view key);
    bool Contains(std::string_view key) const { return m_database.contains(key); }

    // A missing key, an empty value and one of another kind give the default; the last with a warning. No
    // whole number is a real one.
    int Get(std::string_view key, int defaultValue) const;  // an OutOfRange beyond 32 bits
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

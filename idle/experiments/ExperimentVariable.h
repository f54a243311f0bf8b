#pragma once

#include "core/Namespaces.h"
#include "data/storage/SaveGameManager.h"
#include "engine/base/Event.h"

#include <glm/ext/vector_float2.hpp>

#include <string>

namespace Template {

// A setting that the remote configuration can change for this player. The changed value is stored and also
// applies at the next start.
class IVariable {
public:
    static constexpr int MaximumIdLength = 12;

    IVariable(SaveGameManager& saveGameManager, std::string id);  // throws when the id is too long
    virtual ~IVariable() = default;
    IVariable(const IVariable&) = delete;
    IVariable& operator=(const IVariable&) = delete;

    const std::string& Id() const { return m_id; }
    virtual bool Set(const std::string& text) = 0;  // false: invalid text, nothing has changed
    virtual void Clear() = 0;                       // restores the default and deletes the stored value
    virtual std::string StringValue() const = 0;

    std::string PlayerPreferencesKey() const { return "StoredExperiments" + m_id; }
    std::string StoredValueString() const;
    bool HasStoredValue() const { return !StoredValueString().empty(); }

    Event<> ValueHasChanged;  // raised by Set, not by Clear

protected:
    SaveGameManager& GetSaveGameManager() const { return *m_saveGameManager; }

private:
    BackRef<SaveGameManager> m_saveGameManager;
    std::string m_id;
};

// Supports bool, int, double, std::string and glm::vec2.
template <class T>
class Variable : public IVariable {
public:
    Variable(SaveGameManager& saveGameManager, std::string id, T defaultValue);

    const T& Value() const { return m_value; }
    virtual bool Compare(const T& value) const { return SameValue(value); }

    bool Set(const std::string& text) override;
    void Clear() override;
    std::string StringValue() const override;

private:
    bool SetValue(const std::string& text);
    bool SameValue(const T& value) const;

    const T m_default;
    T m_value;
};

// A text pattern: "*" matches any number of characters, "?" exactly one. An empty pattern matches nothing.
class WildcardVariable : public Variable<std::string> {
public:
    using Variable::Variable;
    bool Compare(const std::string& value) const override;
};

}  // namespace Template

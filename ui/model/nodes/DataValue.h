#pragma once

#include "data/texts/LocalisationString.h"
#include "engine/base/Error.h"
#include "engine/base/Event.h"
#include "engine/classes/Fields.h"
#include "ui/model/nodes/UiDataStorageNodeValue.h"

#include <cmath>
#include <concepts>
#include <optional>
#include <string>
#include <utility>

namespace Corvane {

// What a populator asks of a slot, whatever it holds.
class IDataValue {
public:
    virtual ~IDataValue() = default;
    virtual bool Assigned() const = 0;
    virtual bool AcquireChanged() = 0;
};

// Whether a write changes nothing. What cannot be compared is something else each time.
template <class T>
bool IsSameValue(const T& before, const T& after) {
    if constexpr (std::equality_comparable<T>) {
        return before == after;
    } else {
        return false;
    }
}
inline bool IsSameValue(float before, float after) {
    return before == after || (std::isnan(before) && std::isnan(after));
}
// A slot has one text, which takes over the keys that are written.
inline bool IsSameValue(const LocalisationString&, const LocalisationString&) {
    return true;
}

// One value of a node, which a widget shows. It is what code has written, else what an asset says that many
// nodes share, else what the author has written here; where none of them is there, the widget keeps its own
// look. In content a plain value is the author's:
//
//     "colour": "#3D8BD4", "prefix": {"referenceValue": "panels/shared#currencyPrefix"}
//
// A handler hears the value that code had written before, also when something else was shown.
template <class T>
class DataValue : public IDataValue {
public:
    bool Assigned() const override { return Find() != nullptr; }
    const T* Find() const {  // none when nothing is assigned
        if (currentValue)
            return &*currentValue;
        if (referenceValue && referenceValue->Assigned())
            return &referenceValue->AssignedValue();
        return constantValue ? &*constantValue : nullptr;
    }
    const T& Value() const {
        if (const T* value = Find())
            return *value;
        throw InvalidOperation(
            "Value has not been set. Either use the element's default value or check the value of "
            "'Assigned' to see is a value is set");
    }
    void SetValue(T value) { Assign(std::move(value), true); }
    void SetEmpty() { SetValue(T{}); }
    // Back to what was authored.
    void Unset() {
        if (!currentValue)
            return;
        Assign(T{}, false);
        currentValue.reset();
        onUnset();
    }

    const Ref<UiDataStorageNodeValue<T>>& Reference() const { return referenceValue; }
    bool AcquireChanged() override { return std::exchange(changed, false); }

    Event<const T&, const T&> onAssigned;  // old and new, at each write
    Event<const T&, const T&> onChanged;   // only when they differ
    Event<> onUnset;

protected:
    std::optional<T> constantValue;
    Ref<UiDataStorageNodeValue<T>> referenceValue;
    std::optional<T> currentValue;

private:
    RECORD(constantValue, referenceValue, currentValue)

    void Assign(T value, bool isThere) {
        const bool wasThere = currentValue.has_value();
        const T before = currentValue.value_or(T{});
        currentValue = std::move(value);
        if (onAssigned.HasHandlers())
            onAssigned(before, T(*currentValue));
        const T after = currentValue.value_or(T{});  // a handler may have written again
        // No text at all is something else than an empty one.
        const bool appears = std::same_as<T, std::string> && wasThere != isThere;
        if (!appears && IsSameValue(before, after))
            return;
        changed = true;
        onChanged(before, after);
    }

    bool changed = true;
};

// A text that is translated when it is read.
class LocalisationValue : public DataValue<LocalisationString> {
public:
    void Initialise(ILocalisationConverter* localisationConverter);
    ILocalisationConverter* Converter() const { return converter.Get(); }
    void Refresh();  // the language has changed
    void SetValue(const LocalisationString& text);

private:
    RECORD_OF(DataValue<LocalisationString>)

    BackRef<ILocalisationConverter> converter;
};

// A value that goes to a property of a shader.
template <class T>
class ShaderValue : public DataValue<T> {
public:
    const std::string& ShaderName() const { return shaderName; }

private:
    RECORD_OF(DataValue<T>, shaderName)

    std::string shaderName;
};

// Made once, which saves much of the build.
extern template class DataValue<bool>;
extern template class DataValue<std::int32_t>;
extern template class DataValue<float>;
extern template class DataValue<std::string>;
extern template class DataValue<Colour>;
extern template class DataValue<Vector3>;
extern template class DataValue<Rect>;
extern template class DataValue<FontStyle>;
extern template class DataValue<LocalisationString>;
extern template class DataValue<Ref<Font>>;
extern template class DataValue<Ref<Material>>;
extern template class DataValue<Ref<SceneObject>>;
extern template class DataValue<Ref<Sprite>>;
extern template class DataValue<Ref<Texture>>;

}  // namespace Corvane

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

// The interface of a slot for populators, independent of its type.
class IDataValue {
public:
    virtual ~IDataValue() = default;
    virtual bool Assigned() const = 0;
    virtual bool AcquireChanged() = 0;
};

// Whether an assignment changes nothing. Values that cannot be compared always count as different.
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
// Each slot has one LocalisationString, which takes over the assigned key.
inline bool IsSameValue(const LocalisationString&, const LocalisationString&) {
    return true;
}

// What events report for a slot to which code has assigned nothing. A colour's own default is white.
template <class T>
T NoValue() {
    if constexpr (std::same_as<T, Colour>) {
        return {0.0f, 0.0f, 0.0f, 0.0f};
    } else {
        return {};
    }
}

// A value of a node that a widget displays. The value assigned by code comes first, then that of a shared
// asset, then the authored one; without any of them, the widget keeps its own look. In content, a plain value
// is the authored one:
//
//     "colour": "#3D8BD4", "prefix": {"referenceValue": "panels/shared#currencyPrefix"}
//
// Event handlers receive the value that code had assigned before, even if a different one was displayed.
template <class T>
class DataValue : public IDataValue {
public:
    bool Assigned() const override { return Find() != nullptr; }
    const T* Find() const {  // null when nothing is assigned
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
    // Restores the authored value.
    void Unset() {
        if (!currentValue)
            return;
        Assign(NoValue<T>(), false);
        currentValue.reset();
        onUnset();
    }

    const Ref<UiDataStorageNodeValue<T>>& Reference() const { return referenceValue; }
    bool AcquireChanged() override { return std::exchange(changed, false); }

    Event<const T&, const T&> onAssigned;  // old and new value, at every assignment
    Event<const T&, const T&> onChanged;   // only if they differ
    Event<> onUnset;

protected:
    std::optional<T> constantValue;
    Ref<UiDataStorageNodeValue<T>> referenceValue;
    std::optional<T> currentValue;

private:
    RECORD(constantValue, referenceValue, currentValue)

    void Assign(T value, bool isThere) {
        const bool wasThere = currentValue.has_value();
        const T before = currentValue.value_or(NoValue<T>());
        currentValue = std::move(value);
        if (onAssigned.HasHandlers())
            onAssigned(before, T(*currentValue));
        const T after = currentValue.value_or(NoValue<T>());  // a handler may have assigned it again
        // A missing text differs from an empty one.
        const bool appears = std::same_as<T, std::string> && wasThere != isThere;
        if (!appears && IsSameValue(before, after))
            return;
        changed = true;
        onChanged(before, after);
    }

    bool changed = true;
};

// Text that is translated when read.
class LocalisationValue : public DataValue<LocalisationString> {
public:
    void Initialise(ILocalisationConverter* localisationConverter);
    ILocalisationConverter* Converter() const { return converter.Get(); }
    void Refresh();  // call this when the language has changed
    void SetValue(const LocalisationString& text);

private:
    RECORD_OF(DataValue<LocalisationString>)

    BackRef<ILocalisationConverter> converter;
};

// The value of a shader property.
template <class T>
class ShaderValue : public DataValue<T> {
public:
    const std::string& ShaderName() const { return shaderName; }

private:
    RECORD_OF(DataValue<T>, shaderName)

    std::string shaderName;
};

// Instantiated once, which saves a lot of build time.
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

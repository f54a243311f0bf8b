/*
 * Holds an authored value and an optional override that takes precedence over it at runtime.
 * Readers call Assigned to learn whether there is a value to apply and AssignedValue to get it.
 * The override is stored separately, so cancelling it brings the authored value back.
 */
#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <optional>

namespace Corvane {

// A value shared by many nodes, such as a colour, a font or the currency sign. Overriding it changes all of
// them: polling widgets update in the next frame, but no event is raised.
template <class T>
class UiDataStorageNodeValue : public UiDataStorageNode {
public:
    // Ignores the override. A derived class can supply its value here, and AssignedValue then
    // picks it up.
    virtual const T& Value() const { return value; }
    // An override counts even if the authored value is unused. With value 5 and used false this is
    // false; after Override(7) it is true and AssignedValue gives 7; after CancelOverride it is
    // false again.
    virtual bool Assigned() const { return used || overrideValue; }
    // Still returns the authored value when Assigned is false, so check that first. The reference
    // may point into the override, so do not keep it beyond CancelOverride.
    const T& AssignedValue() const { return overrideValue ? *overrideValue : Value(); }

    void Override(T v) { overrideValue = std::move(v); }
    void CancelOverride() { overrideValue.reset(); }

protected:
    T value{};

private:
    FIELDS(UiDataStorageNode, value, used)

    bool used = true;
    // Not listed in FIELDS, unlike value and used, because it is set by code and not authored.
    std::optional<T> overrideValue;
};

using UiDataStorageNodeBooleanValue = UiDataStorageNodeValue<bool>;
using UiDataStorageNodeIntegerValue = UiDataStorageNodeValue<std::int32_t>;
using UiDataStorageNodeFloatValue = UiDataStorageNodeValue<float>;
using UiDataStorageNodeColourValue = UiDataStorageNodeValue<Colour>;
using UiDataStorageNodeRectangleValue = UiDataStorageNodeValue<Rect>;
using UiDataStorageNodeVector2Value = UiDataStorageNodeValue<Vector2>;
using UiDataStorageNodeVector3Value = UiDataStorageNodeValue<Vector3>;
using UiDataStorageNodeSpriteValue = UiDataStorageNodeValue<Ref<Sprite>>;
using UiDataStorageNodeSpriteArrayValue = UiDataStorageNodeValue<std::vector<Ref<Sprite>>>;
using UiDataStorageNodeTextureValue = UiDataStorageNodeValue<Ref<Texture>>;
using UiDataStorageNodeMaterialValue = UiDataStorageNodeValue<Ref<Material>>;
using UiDataStorageNodePrefabValue = UiDataStorageNodeValue<Ref<SceneObject>>;
using UiDataStorageNodeFontValue = UiDataStorageNodeValue<Ref<Font>>;
using UiDataStorageNodeRichTextFontValue = UiDataStorageNodeFontValue;
template <class T>
using UiDataStorageNodeEnumerationValue = UiDataStorageNodeValue<T>;
using UiDataStorageNodeFontStyleValue = UiDataStorageNodeEnumerationValue<FontStyle>;
using UiDataStorageNodeRichTextFontStyleValue = UiDataStorageNodeFontStyleValue;
using UiDataStorageNodeCacheUrlValue = UiDataStorageNodeValue<CacheUrl>;
using UiDataStorageNodeVideoClipValue = UiDataStorageNodeValue<Ref<VideoClip>>;
using UiDataStorageNodeStringBoolPairValue = UiDataStorageNodeValue<StringPair<bool>>;
using UiDataStorageNodeStringIntPairValue = UiDataStorageNodeValue<StringPair<std::int32_t>>;
using UiDataStorageNodeStringFloatPairValue = UiDataStorageNodeValue<StringPair<float>>;

}  // namespace Corvane

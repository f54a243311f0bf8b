#pragma once

#include "core/components/ExtendedSerialisationBehaviour.h"
#include "data/tables/DataStorageNode.h"
#include "engine/base/Event.h"

#include <string>
#include <vector>

namespace Engine {
class Font;
class Material;
class Sprite;
class Texture;
}  // namespace Engine

namespace Corvane {

class CacheUrl;
enum class FontStyle;
class ILocalisationConverter;
class LocalisationValue;
class ReferenceMap;
class UiDataStorageAsset;
class UiDataStorageNodeAnimate;
class UiManager;
template <class T>
class DataValue;
template <class T>
class ShaderValue;

// A parameter by its name.
template <class T>
struct StringPair {
    std::string Key;
    T Value{};
    RECORD(Key, Value)
    bool operator==(const StringPair&) const = default;
};

// A part of a screen, as game code sees it: a text, a button, a list. Code writes its slots (see DataValue),
// and the populators of widgets show them. It belongs to the container of its panel, and may be used from the
// moment that the panel has been loaded until it closes.
//
//     class UiDataStorageNodeToggle : public UiDataStorageNode {
//     public:
//         BooleanValue ticked;
//         Event<bool> tickedAction;
//
//     private:
//         FIELDS(UiDataStorageNode, ticked)
//     };
class UiDataStorageNode : public DataStorageNode,
                          public ExtendedSerialisationBehaviour::ISerialisationControl {
public:
    enum class ActionState { Continue, Stop };  // whether a callback wants to be called again
    NESTED_ENUMERATION(ActionState, Continue, Stop)
    using ReferenceMap = Corvane::ReferenceMap;

    using BooleanValue = DataValue<bool>;
    using IntegerValue = DataValue<std::int32_t>;
    using FloatValue = DataValue<float>;
    using StringValue = DataValue<std::string>;
    using LocalisationValue = Corvane::LocalisationValue;
    using ColourValue = DataValue<Colour>;
    using RectangleValue = DataValue<Rect>;
    using Vector3Value = DataValue<Vector3>;
    using SpriteValue = DataValue<Ref<Sprite>>;
    using SpriteArrayValue = DataValue<std::vector<Ref<Sprite>>>;
    using TextureValue = DataValue<Ref<Texture>>;
    using MaterialValue = DataValue<Ref<Material>>;
    using PrefabValue = DataValue<Ref<SceneObject>>;
    using FontValue = DataValue<Ref<Font>>;
    using RichTextFontValue = FontValue;
    using FontStyleValue = DataValue<FontStyle>;
    using RichTextFontStyleValue = FontStyleValue;
    using CacheUrlValue = DataValue<CacheUrl>;
    using StringBoolPair = StringPair<bool>;
    using StringIntPair = StringPair<std::int32_t>;
    using StringFloatPair = StringPair<float>;
    using StringBoolPairValue = DataValue<StringBoolPair>;
    using StringIntPairValue = DataValue<StringIntPair>;
    using StringFloatPairValue = DataValue<StringFloatPair>;
    using ColourShaderValue = ShaderValue<Colour>;
    using FloatShaderValue = ShaderValue<float>;

    const std::string& Identifier() const { return identifier; }
    void SetIdentifier(std::string value) { identifier = std::move(value); }
    // A row's own name, beside that of the node from which it was cloned.
    const std::string& CustomIdentifier() const { return customIdentifier; }
    bool Matches(const UiDataStorageNode& other) const { return identifier == other.identifier; }

    std::string StorageIdentifier() const override { return identifier; }
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    bool AllowPrefabReferences() const override;

    UiDataStorageAsset* DataStorageAsset() const;  // none outside a container
    UiManager* GetManager() const;                 // none before its panel is loaded and after it is closed
    ILocalisationConverter* LocalisationConverter() const;

    // How many running animations drive this node. Its populators then apply the animation's values first.
    int AnimatorReferenceCount = 0;
    void StartAnimator() { ++AnimatorReferenceCount; }
    void StopAnimator() { --AnimatorReferenceCount; }

    // Hooks of the container. Overrides call the base.
    virtual void OnInitialise(UiDataStorageNode* source);  // the node that it is a clone of, or none
    virtual void OnShutdown();
    virtual void OnAddNode(ReferenceMap& referenceMap);  // a clone, before OnInitialise
    virtual void OnRemoveNode();                         // a clone, before OnShutdown
    // Everything that its fields name is replaced by its clone, where there is one.
    virtual void RemapReferences(const ReferenceMap& referenceMap);

    Event<> shutdownEvent;

private:
    friend class UiDataStorageAsset;
    FIELDS(DataStorageNode, identifier, animatorList)

    std::string identifier;
    std::vector<Ref<UiDataStorageNodeAnimate>> animatorList;
    std::string customIdentifier;
};

}  // namespace Corvane

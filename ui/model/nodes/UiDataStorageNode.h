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
class VideoClip;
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

// A named parameter.
template <class T>
struct StringPair {
    std::string Key;
    T Value{};
    RECORD(Key, Value)
    bool operator==(const StringPair&) const = default;
};

// The data of a screen element, such as a text, a button or a list. Game code sets its values (see
// DataValue), and populators display them in widgets. It belongs to its panel's container, and can be used
// from the loading of the panel until it is closed.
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
    enum class ActionState { Continue, Stop };  // whether the callback should be called again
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
    template <class T>
    using EnumerationValue = DataValue<T>;
    using FontStyleValue = EnumerationValue<FontStyle>;
    using RichTextFontStyleValue = FontStyleValue;
    using CacheUrlValue = DataValue<CacheUrl>;
    using VideoClipValue = DataValue<Ref<VideoClip>>;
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
    // The individual name of a row, in addition to that of the cloned node.
    const std::string& CustomIdentifier() const { return customIdentifier; }
    bool Matches(const UiDataStorageNode& other) const { return identifier == other.identifier; }

    std::string StorageIdentifier() const override { return identifier; }
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    bool AllowPrefabReferences() const override;

    UiDataStorageAsset* DataStorageAsset() const;  // null outside of a container
    UiManager* GetManager() const;                 // null while its panel is not open
    UiManager& RequireManager() const;             // throws instead
    ILocalisationConverter* LocalisationConverter() const;
    float DeltaTime() const;  // see UiManager; widgets may also show nodes of panels that are not open

    // The number of running animations that affect this node. Populators then apply the animated values
    // first.
    int AnimatorReferenceCount = 0;
    void StartAnimator() { ++AnimatorReferenceCount; }
    void StopAnimator() { --AnimatorReferenceCount; }

    // Hooks called by the container. Overrides must call the base class.
    virtual void OnInitialise(UiDataStorageNode* source);  // the node that was cloned, or null
    virtual void OnShutdown();
    virtual void OnAddNode(ReferenceMap& referenceMap);  // for a clone, before OnInitialise
    virtual void OnRemoveNode();                         // for a clone, before OnShutdown
    // Replaces all referenced nodes by their clones, if they have any.
    virtual void RemapReferences(const ReferenceMap& referenceMap);

    Event<> shutdownEvent;

private:
    friend class UiDataStorageAsset;
    FIELDS(DataStorageNode, identifier, animatorList)
    void FollowAnimations();
    void LeaveAnimations();

    std::string identifier;
    std::vector<Ref<UiDataStorageNodeAnimate>> animatorList;
    std::string customIdentifier;
};

}  // namespace Corvane

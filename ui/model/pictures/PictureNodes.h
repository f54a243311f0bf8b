#pragma once

#include "data/files/CacheUrl.h"
#include "ui/model/nodes/DataValue.h"

#include <algorithm>
#include <string>
#include <vector>

// What a widget shows. Their populators hand each value on to it.
namespace Corvane {

class UiDataStorageNodeImage : public UiDataStorageNode {
public:
    SpriteValue sprite;
    ColourValue colour;
    BooleanValue disabled;  // it is hidden
    MaterialValue material;
    FloatValue fillAmount;

private:
    FIELDS(UiDataStorageNode, sprite, colour, disabled, material, fillAmount)
};

class UiDataStorageNodeRawImage : public UiDataStorageNode {
public:
    TextureValue texture;

private:
    FIELDS(UiDataStorageNode, texture)
};

// A flip book.
class UiDataStorageNodeImageSequence : public UiDataStorageNode {
public:
    SpriteArrayValue spriteArray;
    ColourValue colour;
    BooleanValue disabled;
    FloatValue speed;    // pictures a second
    IntegerValue index;  // for a populator that shows one of them

private:
    FIELDS(UiDataStorageNode, spriteArray, colour, disabled, speed, index)
};

// Properties of a material, each by its name.
class UiDataStorageNodeMaterial : public UiDataStorageNode {
public:
    std::vector<ColourShaderValue> colourShaderValue;
    std::vector<FloatShaderValue> floatShaderValue;

    template <class TValue>
    static TValue* FindShader(std::vector<TValue>& values, const std::string& shaderName) {
        const auto found = std::ranges::find(values, shaderName, &TValue::ShaderName);
        return found == values.end() ? nullptr : &*found;
    }

private:
    FIELDS(UiDataStorageNode, colourShaderValue, floatShaderValue)
};

// The colours of a mesh that stands on a screen.
class UiDataStorageNodeMesh : public UiDataStorageNode {
public:
    struct ShaderColour {
        std::string id;  // of the material's property
        ColourValue colour;
        RECORD(id, colour)
    };
    std::vector<ShaderColour>& ShaderColours() { return shaderColourList; }

private:
    FIELDS(UiDataStorageNode, shaderColourList)

    std::vector<ShaderColour> shaderColourList;
};

class UiDataStorageNodeOutline : public UiDataStorageNode {
public:
    ColourValue colour;

private:
    FIELDS(UiDataStorageNode, colour)
};

class UiDataStorageNodeParticles : public UiDataStorageNode {
public:
    ColourValue colour;

private:
    FIELDS(UiDataStorageNode, colour)
};

class UiDataStorageNodeSortingGroup : public UiDataStorageNode {
public:
    IntegerValue sortingOrder;

private:
    FIELDS(UiDataStorageNode, sortingOrder)
};

// Names a widget for whoever explains the game to a new player.
class UiDataStorageNodeOnboarding : public UiDataStorageNode {
public:
    StringValue onboardingElementId;

private:
    FIELDS(UiDataStorageNode, onboardingElementId)
};

class UiDataStorageNodeVideoPlayer : public UiDataStorageNode {
public:
    StringValue url;
    CacheUrlValue cacheUrl;

    Event<> VideoClipIsReady;
    Event<> VideoClipHasReachedEnd;
    void OnVideoClipReady() { VideoClipIsReady(); }
    void OnVideoEndReached() { VideoClipHasReachedEnd(); }

private:
    FIELDS(UiDataStorageNode, url, cacheUrl)
};

}  // namespace Corvane

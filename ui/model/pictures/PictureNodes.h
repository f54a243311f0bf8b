#pragma once

#include "data/files/CacheUrl.h"
#include "ui/model/nodes/DataValue.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

// Nodes for images, colours and materials. Their populators apply each value to the widget.
namespace Corvane {

class UiDataStorageNodeImage : public UiDataStorageNode {
public:
    SpriteValue sprite;
    ColourValue colour;
    BooleanValue disabled;  // hides it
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

// A sequence of images played as an animation.
class UiDataStorageNodeImageSequence : public UiDataStorageNode {
public:
    SpriteArrayValue spriteArray;
    ColourValue colour;
    BooleanValue disabled;
    FloatValue speed;    // images per second
    IntegerValue index;  // for a populator that shows a single image

private:
    FIELDS(UiDataStorageNode, spriteArray, colour, disabled, speed, index)
};

// Named properties of a material.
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

// The colours of a mesh in the interface.
class UiDataStorageNodeMesh : public UiDataStorageNode {
public:
    struct ShaderColour {
        std::string id;  // the name of the material property
        ColourValue colour;
        RECORD(id, colour)
    };
    // The colours by material property. Throws an ArgumentError when two have the same name.
    const std::map<std::string, ColourValue*>& ShaderColourMap();

private:
    FIELDS(UiDataStorageNode, shaderColourList)

    std::vector<ShaderColour> shaderColourList;
    std::map<std::string, ColourValue*> cachedShaderColourMap;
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

// Identifies a widget for the tutorial.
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
    VideoClipValue videoClip;

    Event<> VideoClipIsReady;
    Event<> VideoClipHasReachedEnd;
    void OnVideoClipReady() { VideoClipIsReady(); }
    void OnVideoEndReached() { VideoClipHasReachedEnd(); }

private:
    FIELDS(UiDataStorageNode, url, cacheUrl, videoClip)
};

}  // namespace Corvane

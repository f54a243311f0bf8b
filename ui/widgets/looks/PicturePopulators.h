/*
 * Carries pictures, colours and materials from nodes to graphics. Three of the classes bind
 * ElementValue fields in Setup and write them to the widget in Refresh. The material class has no
 * such fields; it works on a material of its own, which is why it also needs Shutdown.
 */
#pragma once

#include "ui/model/pictures/PictureNodes.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Graphic;
class Image;
class Outline;
class RawImage;
}  // namespace Engine

namespace Corvane {

class UiImagePopulator : public UiPopulatorOf<UiDataStorageNodeImage> {
public:
    void Refresh() override;

protected:
    bool useObservers() const override { return true; }
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeImage>, image)

    Ref<Image> image;
    ElementValue<Ref<Sprite>> sprite;
    ElementValue<Colour> colour;
    // The opposite of the image's turned-on state.
    ElementValue<bool> disabled;
    ElementValue<Ref<Material>> material;
    ElementValue<float> fillAmount;
};

class UiRawImagePopulator : public UiPopulatorOf<UiDataStorageNodeRawImage> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeRawImage>, rawImage)

    Ref<RawImage> rawImage;
    ElementValue<Ref<Texture>> texture;
};

class UiOutlinePopulator : public UiPopulatorOf<UiDataStorageNodeOutline> {
public:
    void Refresh() override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeOutline>, outline)

    Ref<Outline> outline;
    ElementValue<Colour> colour;
};

// Modifies a copy of the graphic's material.
class UIMaterialPopulator : public UiPopulatorOf<UiDataStorageNodeMaterial> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeMaterial>, graphics)

    Ref<Graphic> graphics;
    // Created by Setup and owned here until Shutdown destroys it, so other graphics must not hold
    // on to it.
    Ref<Material> material;
};

}  // namespace Corvane

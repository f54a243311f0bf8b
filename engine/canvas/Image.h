#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/layout/Layout.h"

namespace Engine {

// How much of a sprite is shown, and where the filling starts. The origin is
// - along an axis: from the left or the bottom, then from the other end
// - by 90 degrees: around the lower left corner, then the others clockwise
// - by 180 degrees: from the middle of the lower side, then the others clockwise
// - by 360 degrees: from below, then from the right, from above and from the left
struct ImageFill {
    enum class Method { Horizontal, Vertical, Radial90, Radial180, Radial360 };
    NESTED_ENUMERATION(Method, Horizontal, Vertical, Radial90, Radial180, Radial360)

    Method method = Method::Radial360;
    std::int32_t origin = 0;
    bool clockwise = true;
    float amount = 1.0f;
    RECORD(method, origin, clockwise, amount)
};

enum class ImageType { Simple, Sliced, Tiled, Filled };
ENUMERATION(ImageType, Simple, Sliced, Tiled, Filled)

// Displays a sprite: plain, sliced so that its borders do not stretch, tiled, or partly filled.
class Image : public Graphic, public LayoutSource {
public:
    const Ref<Sprite>& GetSprite() const { return m_sprite; }
    void SetSprite(const Ref<Sprite>& sprite);
    // Replaces the regular sprite while it is set.
    void SetOverrideSprite(const Ref<Sprite>& sprite);
    virtual Ref<Sprite> ActiveSprite() const { return m_override ? m_override : m_sprite; }

    ImageType Type() const { return m_type; }
    void SetType(ImageType type);
    const ImageFill& Fill() const { return m_fill; }
    void SetFill(const ImageFill& fill);
    float FillAmount() const { return m_fill.amount; }
    void SetFillAmount(float amount);    // clamped to 0..1
    void SetFillsCentre(bool fills);     // whether a sliced image draws its centre
    void SetLeastAlphaHit(float alpha);  // fainter pixels ignore presses; 0: every pixel counts

    virtual void SetNativeSize();         // resizes the rectangle to the sprite
    virtual float PixelsPerUnit() const;  // of the sprite at its current scale

    Ref<Texture> MainTexture() const override;
    bool IsHitAt(const Vector2& ownPoint) const override;

    float MinSize(Axis) const override { return 0.0f; }
    float PreferredSize(Axis axis) const override;

protected:
    void BuildMesh(MeshBuilder& mesh) override;
    virtual UvRect SimpleUv() const;  // the visible part of the texture for a plain image
    void CanvasChanged() override { MarkAll(); }

private:
    FIELDS(Graphic, m_sprite, m_type, m_fill, m_preservesAspect, m_fillsCentre, m_autoPixelsPerUnit,
           m_pixelScale, m_leastAlphaHit)
    Vector2 PixelAt(const Vector2& point, const Rect& rect) const;

    Ref<Sprite> m_sprite;
    Ref<Sprite> m_override;
    ImageType m_type = ImageType::Simple;
    ImageFill m_fill;
    bool m_preservesAspect = false;
    bool m_fillsCentre = true;
    bool m_autoPixelsPerUnit = false;  // borders shrink with a small image, so that round ends stay round
    float m_pixelScale = 1.0f;
    float m_leastAlphaHit = 0.0f;
};

}  // namespace Engine

#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/layout/Layout.h"

#include <type_traits>

namespace Engine {

enum class ImageType { Simple, Sliced, Tiled, Filled };
ENUMERATION(ImageType, Simple, Sliced, Tiled, Filled)

// How much of a sprite is shown, and from where on: along an axis, or around a corner, the middle of a side
// or the centre.
struct ImageFill {
    enum class Method { Horizontal, Vertical, Radial90, Radial180, Radial360 };
    NESTED_ENUMERATION(Method, Horizontal, Vertical, Radial90, Radial180, Radial360)

    // The origins of each method.
    enum class OriginHorizontal { Left, Right };
    enum class OriginVertical { Bottom, Top };
    enum class Origin90 { BottomLeft, TopLeft, TopRight, BottomRight };
    enum class Origin180 { Bottom, Left, Top, Right };
    enum class Origin360 { Bottom, Right, Top, Left };

    Method method = Method::Radial360;
    int origin = 0;
    bool clockwise = true;
    float amount = 1.0f;
};

// Displays a sprite: plain, sliced so that its borders do not stretch, tiled, or partly filled.
class Image : public Graphic, public LayoutSource {
public:
    const Ref<Sprite>& GetSprite() const { return m_sprite; }
    void SetSprite(const Ref<Sprite>& sprite);
    // Replaces the regular sprite while it is set.
    void SetOverrideSprite(const Ref<Sprite>& sprite);
    virtual Ref<Sprite> ActiveSprite() const { return m_overrideSprite ? m_overrideSprite : m_sprite; }

    ImageType Type() const { return m_type; }
    void SetType(ImageType type);
    bool PreserveAspect() const { return m_preserveAspect; }
    void SetPreserveAspect(bool preserve);  // of simple and filled images
    bool FillCenter() const { return m_fillCenter; }
    void SetFillCenter(bool fill);  // of sliced and tiled images

    ImageFill Fill() const;    // with an origin that the method has
    float FillAmount() const;  // 0..1, whatever was set
    void SetFillAmount(float amount);
    void SetFillMethod(ImageFill::Method method);  // a new one begins at its first origin
    void SetFillOrigin(int origin);
    template <class Origin>
    requires std::is_enum_v<Origin>
    void SetFillOrigin(Origin origin) { SetFillOrigin(static_cast<int>(origin)); }
    void SetFillClockwise(bool clockwise);

    // Fainter pixels ignore presses; 0: every pixel counts.
    float AlphaHitTestMinimumThreshold() const { return m_alphaHitTestMinimumThreshold; }
    void SetAlphaHitTestMinimumThreshold(float alpha) { m_alphaHitTestMinimumThreshold = alpha; }

    bool HasBorder() const;
    virtual void SetNativeSize();         // resizes the rectangle to the sprite
    virtual float PixelsPerUnit() const;  // of the sprite at its current scale
    virtual float PixelScale() const;     // how much larger than usual the sprite's pixels are drawn

    Ref<Texture> MainTexture() const override;
    bool IsHitAt(const Vector2& ownPoint) const override;

    float MinSize(Axis) const override { return 0.0f; }
    float PreferredSize(Axis axis) const override;

protected:
    void BuildMesh(MeshBuilder& mesh) override;
    virtual UvRect GetUv() const;       // the part of the texture that a simple image shows
    virtual UvRect GetInnerUv() const;  // the part inside the borders
    void CanvasChanged() override { MarkAll(); }

private:
    FIELDS(Graphic, m_sprite, m_type, m_preserveAspect, m_fillCenter, m_fillMethod, m_fillAmount,
           m_fillClockwise, m_fillOrigin, m_autoPixelsPerUnit, m_spritePixelScale,
           m_alphaHitTestMinimumThreshold)
    Vector2 MapCoordinate(const Vector2& point, const Rect& rect) const;

    Ref<Sprite> m_sprite;
    Ref<Sprite> m_overrideSprite;
    ImageType m_type = ImageType::Simple;
    bool m_preserveAspect = false;
    bool m_fillCenter = true;
    ImageFill::Method m_fillMethod = ImageFill::Method::Radial360;
    float m_fillAmount = 1.0f;
    bool m_fillClockwise = true;
    std::int32_t m_fillOrigin = 0;
    bool m_autoPixelsPerUnit = false;  // borders shrink with a small image, so that round ends stay round
    float m_spritePixelScale = 1.0f;
    float m_alphaHitTestMinimumThreshold = 0.0f;
};

}  // namespace Engine

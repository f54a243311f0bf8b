#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}  // namespace Engine

namespace Template {
class PartData;
}

namespace Game {

// The picture of an item above the worker who extracts or makes it, with a rim that shows the progress.
// Activating its object plays its opening animation, so activate it before calling Init. It also works
// without any of its images.
class UIProgressIcon : public EngineBehaviour {
public:
    void Init(const PartData& part, int qty, bool reset = true);

    // Both return whether the work is complete. The icon of a single unit then hides itself; one for several
    // units waits for the next.
    bool AddProgress(float progress);
    bool SetProgress(float progress);

    float Fill() const { return m_Fill; }  // from 0 to 1
    void AddFill(float amount) { SetFill(Fill() + amount); }
    void SetFill(float amount);
    void ResetFill() { SetFill(0.0f); }
    virtual void Hide();

    Ref<Sprite> Icon() const;
    void SetIcon(const Ref<Sprite>& icon);
    Colour FillColor() const;
    void SetFillColor(const Colour& color);
    Colour BackgroundColor() const;
    void SetBackgroundColor(const Colour& color);

private:
    FIELDS(EngineBehaviour, m_BGImage, m_FillImage, m_IconImage, m_QtyLabel)

    Ref<Image> m_BGImage, m_FillImage, m_IconImage;
    Ref<Label> m_QtyLabel;
    int m_Qty = 0;
    float m_Fill = 0.0f;
};

}  // namespace Game

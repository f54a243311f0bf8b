#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// Fades its object and everything below it, and controls whether they can be used and pressed.
class CanvasGroup : public Component {
public:
    float Alpha() const { return m_alpha; }
    bool IsInteractable() const { return m_isInteractable; }
    bool BlocksPointers() const { return m_blocksPointers; }
    bool IgnoresParents() const { return m_ignoresParents; }
    void SetAlpha(float alpha) { m_alpha = alpha; }  // canvases compare it when they are drawn
    void SetInteractable(bool interactable);
    void SetBlocksPointers(bool blocks);
    void SetIgnoresParents(bool ignores);

    // The combined setting of all groups at and above an object.
    static bool AllowsUse(const SceneObject& object);
    static bool AllowsPointers(const SceneObject& object);

protected:
    void TurnedOn() override { Tell(); }
    void TurnedOff() override { Tell(); }
    void FieldsChanged() override { Tell(); }

private:
    FIELDS(Component, m_alpha, m_isInteractable, m_blocksPointers, m_ignoresParents)

    void Tell();

    float m_alpha = 1.0f;
    bool m_isInteractable = true;
    bool m_blocksPointers = true;
    bool m_ignoresParents = false;
};

}  // namespace Engine

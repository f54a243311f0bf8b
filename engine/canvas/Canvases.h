#pragma once

#include "engine/objects/Ref.h"

#include <vector>

namespace Engine {

class Canvas;
class Component;
class GlyphAtlas;
class SceneObject;
struct CanvasPicture;

// All canvases of the game: updates their layout when something changes, and provides their pictures for
// drawing.
class Canvases {
public:
    // The pictures to draw. Call this only when a frame is drawn, so that nothing is built headless.
    std::vector<const CanvasPicture*> Pictures();
    // Canvases with their own sorting order, from back to front; those in the world come before those on the
    // screen.
    const std::vector<Canvas*>& InOrder();

    void Add(Canvas& canvas) { m_canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(m_canvases, &canvas); }
    // Call this when something on a canvas was added, removed or reordered.
    void TreeChanged() { m_treeChanged = true; }

    // Marks the layout of the component's object, and of the groups above it, as out of date.
    void MarkLayout(const Component& component);
    void LayOut(SceneObject& root);  // immediately
    void LayOutAll();                // everything that is marked; also done every frame

    GlyphAtlas& Glyphs();

    void CollectChanges();  // refreshes the list of canvases after the tree has changed

private:
    std::vector<Canvas*> m_canvases;
    std::vector<Canvas*> m_inOrder;
    bool m_treeChanged = true;
    std::vector<BackRef<SceneObject>> m_marked;
    SceneObject* m_beingLaidOut = nullptr;
};

}  // namespace Engine

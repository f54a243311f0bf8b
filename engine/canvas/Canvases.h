#pragma once

#include "engine/objects/Ref.h"

#include <vector>

namespace Engine {

class Canvas;
class Component;
class GlyphAtlas;
class SceneObject;
struct CanvasPicture;

// All canvases of the game: lays out what has changed, and gives their pictures to the drawing.
class Canvases {
public:
    // What the canvases show. Asked for only when a picture is drawn: headless nothing needs to be built.
    std::vector<const CanvasPicture*> Pictures();
    // Those with an order of their own, the topmost last: what stands in the world lies below the screen's.
    const std::vector<Canvas*>& InOrder();

    void Add(Canvas& canvas) { m_canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(m_canvases, &canvas); }
    // Something on a canvas came, went, or stands elsewhere in the order.
    void TreeChanged() { m_treeChanged = true; }

    // The object's size may have to change, or that of a group above it.
    void MarkLayout(const Component& component);
    void LayOut(SceneObject& root);  // at once
    void LayOutAll();                // whatever is marked; so does every frame

    GlyphAtlas& Glyphs();

    void CollectChanges();  // the trees are as they are now

private:
    std::vector<Canvas*> m_canvases;
    std::vector<Canvas*> m_inOrder;
    bool m_treeChanged = true;
    std::vector<BackRef<SceneObject>> m_marked;
    SceneObject* m_beingLaidOut = nullptr;
};

}  // namespace Engine

#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Graphic.h"

#include <vector>

namespace Corvane {

// Takes the presses on its rectangle without being visible. Presses on its holes reach what is behind it.
class NonDrawingGraphic : public Graphic {
public:
    void AddHole(const Ref<RectTransform>& hole) { holeList.push_back(hole); }
    void RemoveHole(const Ref<RectTransform>& hole) { std::erase(holeList, hole); }
    bool IsHitAt(const Vector2& ownPoint) const override;

protected:
    void BuildMesh(MeshBuilder&) override {}

private:
    FIELDS(Graphic, holeList)

    std::vector<Ref<RectTransform>> holeList;
};

}  // namespace Corvane

#pragma once

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/canvas/Label.h"

namespace Corvane {

// A label that can repeat the text of another one, a shadow for example, and be drawn with another material
// for a while.
class CorvaneRichText : public Label {
public:
    Event<> OnLayoutDirty;  // after each change of its text or its size
    void MarkLayout() override;

    void Mirror();                                            // takes the other label's text
    void SetOverrideMaterial(const Ref<Material>& material);  // null: its own again
    Ref<Material> OriginalMaterial() const { return Label::MaterialForDrawing(); }
    Ref<Material> MaterialForDrawing() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    FIELDS(Label, mirrorText, overrideMaterial)

    Ref<CorvaneRichText> mirrorText;
    Ref<Material> overrideMaterial;
};

}  // namespace Corvane

/*
 * Keeps a label's text equal to that of mirrorText by listening to its OnLayoutDirty, and lets an
 * override material replace its own when drawing.
 */
#include "ui/widgets/texts/CorvaneRichText.h"

#include "engine/base/Change.h"

namespace Corvane {

void CorvaneRichText::Created() {
    Label::Created();
    if (!mirrorText)
        return;
    // Takes over the text that is already there, since the event below only announces later
    // changes.
    Mirror();
    mirrorText->OnLayoutDirty.Add(this, &CorvaneRichText::Mirror);
}

void CorvaneRichText::Destroyed() {
    if (mirrorText)
        mirrorText->OnLayoutDirty.Remove(this, &CorvaneRichText::Mirror);
    Label::Destroyed();
}

void CorvaneRichText::MarkLayout() {
    Label::MarkLayout();
    OnLayoutDirty();
}

void CorvaneRichText::Mirror() {
    if (mirrorText)
        SetText(mirrorText->Text());
}

void CorvaneRichText::SetOverrideMaterial(const Ref<Material>& material) {
    if (Change(overrideMaterial, material))
        Graphic::MarkMesh();  // the text itself stays as it is
}

Ref<Material> CorvaneRichText::MaterialForDrawing() const {
    return overrideMaterial ? overrideMaterial : OriginalMaterial();
}

}  // namespace Corvane

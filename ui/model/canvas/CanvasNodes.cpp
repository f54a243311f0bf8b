/*
 * Passes taps from the input module to the canvas group nodes, which listen from OnInitialise
 * until OnShutdown. A plain group asks its populator through an event that carries an answer
 * function. A combined group hands the tap on, and the verdict comes back through OnValidUiTap,
 * which picks one of two click events.
 */
#include "ui/model/canvas/CanvasNodes.h"

#include "ui/model/panels/UiManager.h"

namespace Corvane {
namespace {

template <class TNode>
void Listen(TNode& node) {
    node.GetManager()->InputModule()->validTapOnUiObjectEvent.Add(&node, &TNode::ValidTapOnUiObjectListener);
}

template <class TNode>
void StopListening(TNode& node) {
    const UiManager* manager = node.GetManager();
    // Unlike Listen, this accepts a missing manager or input module, so shutdown still completes
    // without them.
    if (manager && manager->InputModule())
        manager->InputModule()->validTapOnUiObjectEvent.Remove(&node, &TNode::ValidTapOnUiObjectListener);
}

}  // namespace

void UiDataStorageNodeCanvasGroup::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNode::OnInitialise(source);
    Listen(*this);
}

void UiDataStorageNodeCanvasGroup::OnShutdown() {
    StopListening(*this);
    UiDataStorageNode::OnShutdown();
}

void UiDataStorageNodeCanvasGroup::ValidTapOnUiObjectListener(const TouchedObjectInfo& info) {
    if (validUiTapAction.HasHandlers())
        processValidUiTapAction(info, [&](bool tappedChild) { validUiTapAction(tappedChild, info); });
}

bool UiDataStorageNodeCanvasGroup::CheckValidUiTapOnChild(const TouchedObjectInfo& info) const {
    bool isOnChild = false;
    // One true answer is enough, and no answer counts as a miss. Answers must arrive during this
    // call, since the function refers to a local variable.
    processValidUiTapAction(info, [&](bool tappedChild) { isOnChild |= tappedChild; });
    return isOnChild;
}

void UiDataStorageNodeCombinedCanvasGroup::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNode::OnInitialise(source);
    Listen(*this);
}

void UiDataStorageNodeCombinedCanvasGroup::OnShutdown() {
    StopListening(*this);
    UiDataStorageNode::OnShutdown();
}

void UiDataStorageNodeCombinedCanvasGroup::ValidTapOnUiObjectListener(const TouchedObjectInfo& info) {
    validTapOnUiObjectEventForPopulator(info);
}

void UiDataStorageNodeCombinedCanvasGroup::OnValidUiTap(bool hasTouchedCurrentGroup) {
    if (hasTouchedCurrentGroup) {
        onCanvasGroupCombinedClicked();
    } else {
        onOutsideCanvasGroupClicked();
    }
}

}  // namespace Corvane

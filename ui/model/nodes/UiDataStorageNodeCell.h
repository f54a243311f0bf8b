#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <vector>

namespace Corvane {

class UiDataStorageNodeButton;
class UiDataStorageNodeImage;
class UiDataStorageNodeText;

// One row of a list with the nodes of its buttons, texts and images, which are cloned and removed with it.
class UiDataStorageNodeCell : public UiDataStorageNode {
public:
    // This row's copy of a node of the list element; null when there is none.
    template <class T>
    Ref<T> FindNode(const Ref<T>& matching) const {
        if (matching) {
            for (const Ref<UiDataStorageNode>& component : components) {
                auto* typed = dynamic_cast<T*>(component.Get());
                if (typed && typed->Matches(*matching))
                    return typed;
            }
        }
        return nullptr;
    }
    // The same for a node that every row needs; throws when the authors have left it out.
    template <class T>
    Ref<T> RequireNode(const Ref<T>& matching) const {
        const Ref<T> node = FindNode(matching);
        if (matching && !node)
            ThrowMissing(*matching);
        return node;
    }
    template <class T>
    std::vector<Ref<T>> FindNodes() const {
        std::vector<Ref<T>> found;
        for (const Ref<UiDataStorageNode>& component : components) {
            if (auto* typed = dynamic_cast<T*>(component.Get()))
                found.emplace_back(typed);
        }
        return found;
    }
    template <class T>
    [[deprecated("Use FindNode<>(matching) instead of FindNodes<>(matching)")]] std::vector<Ref<T>> FindNodes(
        const Ref<T>& matching) const {
        std::vector<Ref<T>> found = FindNodes<T>();
        std::erase_if(found, [&](const Ref<T>& node) { return matching && !node->Matches(*matching); });
        return found;
    }
    template <class T>
    Ref<T> FirstComponent() const {
        const std::vector<Ref<T>> found = FindNodes<T>();
        return found.empty() ? nullptr : found.front();
    }
    Ref<UiDataStorageNodeButton> FirstButton() const;
    Ref<UiDataStorageNodeText> FirstText() const;
    Ref<UiDataStorageNodeImage> FirstImage() const;

    void OnAddNode(ReferenceMap& referenceMap) override;
    void OnRemoveNode() override;

private:
    FIELDS(UiDataStorageNode, components)
    [[noreturn]] void ThrowMissing(const UiDataStorageNode& node) const;

    std::vector<Ref<UiDataStorageNode>> components;
};

}  // namespace Corvane

#pragma once

#include "core/assets/AssetManager.h"
#include "ui/model/nodes/DataValue.h"

#include <string>
#include <vector>

namespace Corvane {

class UiDataStorageNodeButton;
class UiDataStorageNodeCount;
class UiDataStorageNodeEnable;
class UiDataStorageNodeProgress;
class UiDataStorageNodeSelectorIndex;
class UiDataStorageNodeTextCommon;

// A part of the interface that is created from a template at run time: the template, and the nodes for its
// labels, images and buttons, which are identified by name.
class UiDataStorageNodePrefab : public UiDataStorageNode {
public:
    template <class TNode>
    struct Bound {
        std::string id;
        Ref<TNode> data;
        RECORD(id, data)
    };
    using Progress = Bound<UiDataStorageNodeProgress>;
    using Index = Bound<UiDataStorageNodeSelectorIndex>;
    using Count = Bound<UiDataStorageNodeCount>;
    using Button = Bound<UiDataStorageNodeButton>;
    using Enable = Bound<UiDataStorageNodeEnable>;
    using Text = Bound<UiDataStorageNodeTextCommon>;

    PrefabValue prefab;
    std::vector<Progress> progressList;
    std::vector<Index> indexList;
    std::vector<Count> countList;
    std::vector<Button> buttonList;
    std::vector<Enable> enableList;
    std::vector<Text> textList;

    // The translated text of a label, with its substitutions applied.
    std::string Format(const std::string& text) const;

protected:
    void AfterLoading() override;

private:
    FIELDS(UiDataStorageNode, prefab, substitutionList, progressList, indexList, countList, buttonList,
           enableList, textList)

    std::vector<Ref<UiDataStorageNode>> substitutionList;
};

// An effect that is played once per trigger.
class UiDataStorageNodeParticlePrefab : public UiDataStorageNodePrefab {
public:
    BooleanValue active;
    void Trigger();

private:
    FIELDS(UiDataStorageNodePrefab, active)
    static Routine Deactivate(Ref<UiDataStorageNodeParticlePrefab> node);
};

// Loads its template by name.
class UiDataStorageNodePrefabReference : public UiDataStorageNodePrefab {
public:
    StringValue prefabReference;
    Event<const Ref<SceneObject>&> onLoaded;

    void SetReference(const std::string& name);
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNodePrefab, prefabReference)
    void Cancel();

    std::shared_ptr<IAssetHandle> handle;
};

// A number for an animator in the template.
class UiDataStorageNodeCount : public UiDataStorageNode {
public:
    IntegerValue countValue;

    virtual int Count() const { return countValue.Assigned() ? countValue.Value() : defaultValue; }
    virtual void SetCount(int count) { countValue.SetValue(count); }

private:
    FIELDS(UiDataStorageNode, defaultValue, countValue)

    std::int32_t defaultValue = 0;
};

}  // namespace Corvane

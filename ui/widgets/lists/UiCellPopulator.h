#pragma once

#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/widgets/lists/UiListPopulator.h"

#include <set>
#include <vector>

namespace Corvane {

// A row of several widgets. Its populators are given the row's own nodes in place of those of the template.
class UiCellPopulator : public UiPopulatorOf<UiDataStorageNodeCell>, public IUiLocator {
public:
    void Register(UiDataStorageNode* node) override;
    void Refresh() override {}
    void Dereference(const std::set<Ref<UiPopulator>>& populators);  // that are about to be destroyed

    std::string Id() const override { return data ? data->CustomIdentifier() : ""; }
    Vector2 Position() const override;
    bool Active() const override { return IsRunning(); }

protected:
    bool Setup() override { return data != nullptr; }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeCell>, cellElementList)

    std::vector<Ref<UiPopulator>> cellElementList;  // none: all that are below
};

}  // namespace Corvane

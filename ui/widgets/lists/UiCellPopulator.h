#pragma once

#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/widgets/lists/UiListPopulator.h"

#include <set>
#include <vector>

namespace Corvane {

// A row with several widgets. Their populators are bound to the row's own nodes instead of those of the
// template.
class UiCellPopulator : public UiPopulatorOf<UiDataStorageNodeCell>, public IUiLocator {
public:
    void Register(UiDataStorageNode* node) override;
    void Refresh() override {}
    // The ones that are about to be destroyed.
    void Dereference(const std::set<Ref<UiPopulator>>& populators);

    std::string Id() const override { return data ? data->CustomIdentifier() : ""; }
    Vector2 Position() const override;
    bool Active() const override { return IsRunning(); }

protected:
    bool Setup() override { return data != nullptr; }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeCell>, cellElementList)

    std::vector<Ref<UiPopulator>> cellElementList;  // empty: all populators below
};

}  // namespace Corvane

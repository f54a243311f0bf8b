#include "idle/balancing/MenuRows.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/YardRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/start/IdleTemplateInitialiser.h"

#include <algorithm>
#include <ranges>

namespace Template {

IdleTemplateInitialiser* IdleTemplateGameManager::GetInitialiser() const {
    return GetInitialiserAs<IdleTemplateInitialiser>();
}

IdleTemplateExperimentManager* IdleTemplateGameManager::GetExperimentManager() const {
    return GetInitialiser()->ExperimentManager();
}

std::optional<Game::ExperimentMode> IdleTemplateGameManager::ExperimentMode() const {
    return GetInitialiser()->CurrentExperiment().Mode();
}

std::string IdleTemplateGameManager::ExperimentModeHash() const {
    return GetInitialiser()->CurrentExperiment().hash;
}

MetaDataStorage* IdleTemplateGameManager::GetMetaDataStorage() const {
    return GetInitialiser()->GetMetaDataStorage();
}

void IdleTemplateGameManager::SetupData() {
    const MetaDataStorage& data = *GetMetaDataStorage();
    const auto fetch = [&]<class TRow>(RowList<TRow>& rows) { rows = data.GetDataStorage<TRow>(); };
    std::apply([&](auto&... rows) { (fetch(rows), ...); }, m_rows);
    m_globals = data.GetSingleDataStorage<MetaDataStorageIdleGlobals>();
    if (!(m_globals->cycleTime > 0.0f))
        throw ContentError("Globals: the Cycle Time must be above 0, or absences would pay without end");

    AddUpgrade<MetaDataStorageIdleInputRate>(IdleUpgrade::InputRate);
    AddUpgrade<MetaDataStorageIdleInputCapacity1>(IdleUpgrade::InputCapacity1);
    AddUpgrade<MetaDataStorageIdleInputCapacity2>(IdleUpgrade::InputCapacity2);
    AddUpgrade<MetaDataStorageIdleProduct>(IdleUpgrade::Product);
    AddUpgrade<MetaDataStorageIdleProcessingRate>(IdleUpgrade::ProcessingRate);
    AddUpgrade<MetaDataStorageIdleProcessingCapacity1>(IdleUpgrade::ProcessingCapacity1);
    AddUpgrade<MetaDataStorageIdleProcessingCapacity2>(IdleUpgrade::ProcessingCapacity2);
    AddUpgrade<MetaDataStorageIdleOutputRate>(IdleUpgrade::OutputRate);
    AddUpgrade<MetaDataStorageIdleOutputCapacity1>(IdleUpgrade::OutputCapacity1);
    AddUpgrade<MetaDataStorageIdleOutputCapacity2>(IdleUpgrade::OutputCapacity2);
    AddUpgrade<MetaDataStorageIdleDeliveryRate>(IdleUpgrade::DeliveryRate);
    AddUpgrade<MetaDataStorageIdleDeliveryCapacity1>(IdleUpgrade::DeliveryCapacity1);
    AddUpgrade<MetaDataStorageIdleDeliveryCapacity2>(IdleUpgrade::DeliveryCapacity2);
    AddUpgrade<MetaDataStorageIdleCraneRate>(IdleUpgrade::CraneRate);
    AddUpgrade<MetaDataStorageIdleCarLotCapacity>(IdleUpgrade::CarParkCapacity);
    AddUpgrade<MetaDataStorageIdleStorage1>(IdleUpgrade::WarehouseCapacity1);
    AddUpgrade<MetaDataStorageIdleStorage2>(IdleUpgrade::WarehouseCapacity2);
    AddUpgrade<MetaDataStorageIdleExtractionRate1>(IdleUpgrade::ExtractionRate1);
    AddUpgrade<MetaDataStorageIdleExtractorModifiers>(IdleUpgrade::ExtractorModifiers);
    AddUpgrade<MetaDataStorageIdleOrdersRate>(IdleUpgrade::OrdersRate);
    AddUpgrade<MetaDataStorageIdleOffersRate>(IdleUpgrade::OffersRate);
    AddUpgrade<MetaDataStorageIdleBreakerCapacity>(IdleUpgrade::BreakerCapacity);
    AddUpgrade<MetaDataStorageIdleExtractorCapacity>(IdleUpgrade::ExtractorCapacity);
    AddUpgrade<MetaDataStorageIdleWorkshopQueueCapacity>(IdleUpgrade::WorkshopQueueCapacity);

    SetupOrnaments();
    if (PreferencesPatchMode() != PatchMode::None)
        PatchPreferences();
}

// Keeps only the active rows, which come first.
template <class TRow>
void IdleTemplateGameManager::AddUpgrade(IdleUpgrade upgrade) {
    const RowList<TRow> rows = GetMetaDataStorage()->GetDataStorage<TRow>();
    const auto count = std::ranges::count_if(rows, [](const Ref<TRow>& row) { return row->isActive; });
    std::vector<UpgradeLevel>& levels = m_upgradeLevels[static_cast<std::size_t>(upgrade)];
    for (const Ref<TRow>& row : rows | std::views::take(count)) {
        UpgradeLevel& level = levels.emplace_back(row->cost, row->display, row->displayName);
        if constexpr (std::is_base_of_v<MetaDataStorageIdleRate, TRow>)
            level.rate = row->multiplier;
        if constexpr (std::is_base_of_v<MetaDataStorageIdleCapacity, TRow>)
            level.capacity = row->amount;
        if constexpr (std::is_base_of_v<MetaDataStorageIdleProduct, TRow>)
            level.productValue = row->value;
    }
}

}  // namespace Template

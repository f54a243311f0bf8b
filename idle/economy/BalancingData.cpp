/*
 * Connects the economy to the balancing rows of the player's experiment. The initialiser supplies
 * the storage, the experiment and its hash; SetupData keeps the storage and the globals, and Rows
 * then serves the typed lists from that kept storage. SetupData must therefore run before any list
 * or global value is read. It also rejects data that the economy cannot work with, so content
 * mistakes stop the start instead of surfacing during play.
 */
#include "idle/balancing/MenuRows.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/UpgradeTable.h"
#include "idle/balancing/YardRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/start/IdleTemplateInitialiser.h"

#include <fmt/format.h>

#include <set>

namespace Template {

IdleTemplateInitialiser* IdleTemplateGameManager::GetInitialiser() const {
    return GetInitialiserAs<IdleTemplateInitialiser>();
}

// Goes through GetInitialiser, so it fails in the same way when the initialiser is of another
// class.
IdleTemplateExperimentManager* IdleTemplateGameManager::GetExperimentManager() const {
    return GetInitialiser()->ExperimentManager();
}

std::optional<Template::ExperimentMode> IdleTemplateGameManager::ExperimentMode() const {
    return GetInitialiser()->CurrentExperiment().Mode();
}

std::string IdleTemplateGameManager::ExperimentModeHash() const {
    return GetInitialiser()->CurrentExperiment().hash;
}

MetaDataStorage* IdleTemplateGameManager::GetMetaDataStorage() const {
    return GetInitialiser()->GetMetaDataStorage();
}

// The body is visible only in this source file, so each row class used elsewhere needs an explicit
// instantiation below. Without one, the program fails to link.
template <class TRow>
const IdleTemplateGameManager::RowList<TRow>& IdleTemplateGameManager::Rows() const {
    return m_balancing->GetDataStorage<TRow>();
}

// For the lists in the header, which does not know the rows.
template const std::vector<Ref<MetaDataStorageIdleWorld>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleZone>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleLevelUp>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleUnlocks>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleHardCurrencyItem>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleIap>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleTab>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleItemData>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleOrdersController>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleExtractorModifiers>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleWorkshopModifiers>>& IdleTemplateGameManager::Rows() const;
template const std::vector<Ref<MetaDataStorageIdleWorkshopsController>>& IdleTemplateGameManager::Rows()
    const;
template const std::vector<Ref<MetaDataStorageIdleWorkshopQueueCapacity>>& IdleTemplateGameManager::Rows()
    const;
template const std::vector<Ref<MetaDataStorageIdleBreakerModifiers>>& IdleTemplateGameManager::Rows() const;
// Ornaments have no inline list in the header, unlike the rows above.
template const std::vector<Ref<MetaDataStorageIdleOrnament>>& IdleTemplateGameManager::Rows() const;

// The order matters: the storage comes first because the globals, the upgrade table and the row
// lists are read from it. Patching of stored preferences comes last, once the data has been read
// and checked.
void IdleTemplateGameManager::SetupData() {
    m_balancing = GetMetaDataStorage();
    m_globals = m_balancing->GetSingleDataStorage<MetaDataStorageIdleGlobals>();
    // Written as a negation so that NaN is rejected along with zero and negative numbers; a plain
    // "<= 0" would let NaN pass.
    if (!(m_globals->cycleTime > 0.0f))
        throw ContentError("Globals: the Cycle Time must be above 0, or absences would pay without end");

    m_upgrades->Read(*m_balancing);
    std::set<OrnamentTuple> ornaments;
    for (const OrnamentTuple& ornament : OrnamentList()) {
        // The pair of id and world must be unique. The same id in worlds 0 and 1 is accepted, but
        // twice in world 0 is an error.
        if (!ornaments.insert(ornament).second)
            throw ContentError(
                fmt::format("Ornaments: {} appears twice in world {}", ornament.id, ornament.world));
    }
    // The game chooses the mode by overriding PreferencesPatchMode; None leaves the stored keys as
    // they are.
    if (PreferencesPatchMode() != PatchMode::None)
        PatchPreferences();
}

}  // namespace Template

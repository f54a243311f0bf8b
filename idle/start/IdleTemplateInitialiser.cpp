/*
 * Assigns the player to an experiment, copies its balancing data, and reports the experiment and
 * the player's segment to analytics. CurrentExperiment prefers a forced name in the save game,
 * then the assigned one, and draws a new one only when neither exists. The save game holds names,
 * which ExperimentNamed looks up in a list that is built once. The experiment manager must exist
 * before that, since it decides which entries are disabled.
 */
#include "idle/start/IdleTemplateInitialiser.h"

#include "core/text/Locale.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/promotion/IdleTemplateCorvaneIoManager.h"
#include "idle/saves/TemplateSaveGameManager.h"

#include <algorithm>
#include <iterator>

namespace Template {

void IdleTemplateInitialiser::OnInitialise() {
    // Acquired before anything here calls CurrentExperiment, because building the list
    // dereferences this manager.
    m_experimentManager = AcquireManager<IdleTemplateExperimentManager>();
    BaseTemplateInitialiser::OnInitialise();
    const Experiment& experiment = CurrentExperiment();
    m_metaDataStorage = CopyOfBalancing(experiment);
    GetAnalyticsManager()->SetExperiment(experiment.ModeName().value_or(""));
    GetAnalyticsManager()->SetSegment(Segment());
    // AcquireGameManager returns null unless a game overrides it. In that case GetIoManager
    // returns null as well.
    m_gameManager = AcquireGameManager();
    if (m_gameManager)
        m_ioManager = AcquireManager<IdleTemplateCorvaneIoManager>();
    GetAdvertManager()->AdvertHasCompleted.Add(this, &IdleTemplateInitialiser::OnAdvertComplete);
}

void IdleTemplateInitialiser::OnShutdown() {
    if (GetAdvertManager())
        GetAdvertManager()->AdvertHasCompleted.Remove(this, &IdleTemplateInitialiser::OnAdvertComplete);
    BaseTemplateInitialiser::OnShutdown();
}

IdleTemplateExperimentManager* IdleTemplateInitialiser::ExperimentManager() const {
    return m_experimentManager.Get();
}

IdleTemplateGameManager* IdleTemplateInitialiser::GetGameManager() const {
    return m_gameManager.Get();
}

IdleTemplateCorvaneIoManager* IdleTemplateInitialiser::GetIoManager() const {
    return m_ioManager.Get();
}

BaseTemplateExperimentManager* IdleTemplateInitialiser::BaseExperimentManager() const {
    return m_experimentManager.Get();
}

BaseTemplateGameManager* IdleTemplateInitialiser::BaseGameManager() const {
    return m_gameManager.Get();
}

// ---- The player's segment, which depends on the number of days and of watched videos

void IdleTemplateInitialiser::OnPause(bool paused) {
    BaseTemplateInitialiser::OnPause(paused);
    if (!paused)
        CheckSegment();
}

void IdleTemplateInitialiser::OnAdvertComplete(AdType type) {
    if (type == AdType::VideoReward)
        CheckSegment();
}

void IdleTemplateInitialiser::CheckSegment() {
    const std::string segment = Segment();
    // The exchange stores the new segment and returns the old one, so an unchanged segment is not
    // reported again.
    if (segment != std::exchange(previousSegment, segment))
        GetAnalyticsManager()->SetSegment(segment);
}

// ---- Experiments

// Some rows modify their data, so a copy protects the loaded table.
Ref<MetaDataStorage> IdleTemplateInitialiser::CopyOfBalancing(const Experiment& experiment) {
    const auto& original =
        experiment.metaDataStorage ? experiment.metaDataStorage : embeddedData->defaultMetaData;
    MetaDataStorage& copy = Copy(*original, &GetSceneObject());
    // The asset is cloned too, so that rows modified through the copy leave the loaded ones as
    // they are.
    copy.SetAsset(original->GetAsset().Clone());
    return copy;
}

std::string IdleTemplateInitialiser::VersionText() const {
    // The cast is needed because CurrentExperiment can build the list and store an assignment, so
    // asking for this text may already assign the player. A mode with the hash 0AB1FF appends
    // ".0AB1FF"; a control group appends nothing.
    const Experiment& experiment = const_cast<IdleTemplateInitialiser*>(this)->CurrentExperiment();
    return BaseTemplateInitialiser::VersionText() + (experiment.Mode() ? "." + experiment.hash : "");
}

const std::vector<IdleExperiment>& IdleTemplateInitialiser::ExperimentList() {
    // Filled only once, as the two control groups keep it from being empty afterwards. References
    // into it therefore stay valid, and an experiment that is disabled later remains in the list.
    if (experimentList.empty()) {
        experimentList = {Experiment::Control("Control 1"), Experiment::Control("Control 2")};
        std::ranges::copy_if(ConfiguredExperiments(), std::back_inserter(experimentList),
                             [this](const Experiment& experiment) {
                                 return experiment.EnumValid &&
                                        !ExperimentManager()->ExperimentDisabled(experiment);
                             });
    }
    return experimentList;
}

const IdleExperiment& IdleTemplateInitialiser::ExperimentNamed(std::string_view modeName) {
    const auto found = std::ranges::find_if(
        ExperimentList(), [&](const Experiment& experiment) { return experiment.ModeName() == modeName; });
    // A stored name that has left the list, such as that of a disabled experiment, leads to the
    // first control group. The save game keeps the name.
    return found == experimentList.end() ? DefaultExperiment() : *found;
}

const IdleExperiment* IdleTemplateInitialiser::ForcedExperiment() {
    const auto forced = embeddedData->ForcedExperimentMode();
    const auto found = std::ranges::find_if(ExperimentList(), [&](const Experiment& experiment) {
        // Without the test of forced, an empty value would equal the empty mode of the first
        // control group and force that group.
        return forced && experiment.Mode() == forced;
    });
    return found == experimentList.end() ? nullptr : &*found;
}

const IdleExperiment& IdleTemplateInitialiser::CurrentExperiment() {
    TemplateSaveGameManager& store = *GetTemplateSaveGameManager();
    // Written only in the first session, but the key also wins in later ones, even when the data
    // no longer forces a mode.
    if (const Experiment* forced = ForcedExperiment(); forced && FirstSession())
        store.SetString(TemplateInitialiserForcedExperimentKey, *forced->ModeName());
    if (store.HasKey(TemplateInitialiserForcedExperimentKey))
        return ExperimentNamed(store.GetString(TemplateInitialiserForcedExperimentKey));

    // While experiments are off, a new player is stored under the first control group and stays
    // there if they are turned on later. A name assigned earlier is kept but ignored.
    const bool isOff = embeddedData->operationMode == IdleTemplateInitialiserData::OperationMode::IosOnly;
    if (!store.HasKey(TemplateInitialiserExperimentKey)) {
        const Experiment& chosen = isOff ? DefaultExperiment() : SelectExperiment();
        store.SetString(TemplateInitialiserExperimentKey, *chosen.ModeName());
        return chosen;
    }
    return isOff ? DefaultExperiment() : ExperimentNamed(store.GetString(TemplateInitialiserExperimentKey));
}

const IdleExperiment& IdleTemplateInitialiser::SelectExperiment() {
    if (Locale::Language() != "en")
        return DefaultExperiment();
    const int others = (static_cast<int>(ExperimentList().size()) - 1) * ExperimentPercentage();
    // The first group gets what the others leave of 100. With five entries at 5 percent, others is
    // 20 and the shares are 80, 5, 5, 5 and 5: a draw of 83 passes the first, leaves 3 and picks
    // the second. If others reaches 100, the first group gets nothing, and above that the range
    // grows.
    const int all = std::max(100, others);
    int draw = Current().GetRandom().Range(0, all);
    int share = all - others;
    for (const Experiment& experiment : experimentList) {
        if (draw < share)
            return experiment;
        draw -= share;
        share = ExperimentPercentage();
    }
    return DefaultExperiment();
}

// ---- Testing

ExperimentMode IdleTemplateInitialiser::DebugExperiment() const {
    const std::string stored =
        GetTemplateSaveGameManager()->GetString(TemplateInitialiserDebugExperimentKey, "");
    return ValueOf<ExperimentMode>(stored).value_or(ExperimentMode{-1});
}

void IdleTemplateInitialiser::SetDebugExperiment(ExperimentMode mode) {
    GetTemplateSaveGameManager()->SetString(TemplateInitialiserDebugExperimentKey, NameOf(mode));
    GetTemplateSaveGameManager()->Save();
}

void IdleTemplateInitialiser::ClearDebugExperiment() {
    GetTemplateSaveGameManager()->DeleteKey(TemplateInitialiserDebugExperimentKey);
}

std::string IdleTemplateInitialiser::DebugExperimentName() {
    const TemplateSaveGameManager& store = *GetTemplateSaveGameManager();
    if (store.HasKey(TemplateInitialiserDebugExperimentKey))
        return store.GetString(TemplateInitialiserDebugExperimentKey);
    const auto mode = embeddedData->DebugExperimentMode();
    // The default experiment is a control group, so its ModeName has a value and can be
    // dereferenced.
    return mode ? NameOf(*mode) : *DefaultExperiment().ModeName();
}

}  // namespace Template

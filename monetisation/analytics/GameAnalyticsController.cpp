/*
 * Translates the manager's general events into the typed calls of the analytics service. The event
 * name selects a handler, which reads its parameters by key and type and then makes at most one
 * call to the service. The service is initialised once, at the first activation; after that,
 * activation and deactivation only switch the submission of events on and off.
 */
#include "monetisation/analytics/GameAnalyticsController.h"

#include "core/logging/DebugLogging.h"
#include "monetisation/analytics/AnalyticsManager.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Corvane {
namespace {

bool IsNumber(const Value& value) {
    return value.Is<std::int32_t>() || value.Is<std::int64_t>() || value.Is<float>() || value.Is<double>();
}

// Returns nothing for numbers, and an empty text for other types.
std::optional<std::string> TextIn(const EventData& eventData, std::string_view key) {
    // A missing key and a number give the same result, so callers that must tell them apart have
    // to look for the key themselves.
    const Value* value = eventData.Find(key);
    if (!value || IsNumber(*value))
        return std::nullopt;
    const std::string* text = value->Find<std::string>();
    return text ? *text : std::string();
}

// Takes the value only if it is stored as exactly T. A score stored as std::int64_t is not
// converted to std::int32_t but treated as missing.
template <class T>
std::optional<T> NumberIn(const EventData& eventData, std::string_view key) {
    const Value* value = eventData.Find(key);
    const T* number = value ? value->Find<T>() : nullptr;
    return number ? std::optional(*number) : std::nullopt;
}

// Converted by name, since the numeric values differ.
template <class E>
std::optional<E> EnumerationIn(const EventData& eventData, std::string_view key) {
    const std::optional<std::string> name = TextIn(eventData, key);
    for (const Enumeration::Entry& entry : NamesOf<E>().Entries()) {
        // An optional without a value equals no name, so a missing key runs through the loop and
        // ends with nothing, as an unknown name does.
        if (entry.name == name)
            return static_cast<E>(entry.value);
    }
    return std::nullopt;
}

}  // namespace

void GameAnalyticsController::Log(const std::string& text) {
    DebugLogging::Log<GameAnalyticsController>(text);
}

void GameAnalyticsController::SetupController(AnalyticsManager&, int) {
    Log("SetupController");
}

void GameAnalyticsController::SetPlayerId(const std::string& id) {
    Log(fmt::format("SetPlayerId: {}", id));
    m_service->SetCustomId(id);
}

void GameAnalyticsController::SetExperiment(const std::string& experiment) {
    m_service->SetCustomDimension01(experiment);
}

void GameAnalyticsController::SetSegment(const std::string& segment) {
    m_service->SetCustomDimension02(segment);
}

void GameAnalyticsController::Activate() {
    Log("Activate");
    // The flag stays set for good, so an activation after Deactivate takes the second branch. A
    // repeated call while active reaches neither.
    if (!std::exchange(m_initialised, true))
        m_service->Initialize();
    else if (!m_activated)
        m_service->SetEnabledEventSubmission(true);
    m_activated = true;
}

void GameAnalyticsController::Deactivate() {
    // The exchange returns the old state, so the service is told only once when this is called
    // twice in a row.
    if (m_initialised && std::exchange(m_activated, false))
        m_service->SetEnabledEventSubmission(false);
}

void GameAnalyticsController::LogCustomEvent(const std::string& eventName, const EventData& eventData) {
    // Monetisation events match no branch and end here; SingularController is the one that reports
    // them.
    if (eventName == AnalyticsManager::ProgressionEventName)
        LogProgressionEvent(eventData);
    else if (eventName == AnalyticsManager::ResourceEventName)
        LogResourceEvent(eventData);
    else if (eventName == AnalyticsManager::DesignEventName)
        LogDesignEvent(eventData);
    else if (eventName == AnalyticsManager::DebugEventName)
        LogDebugEvent(eventData);
}

void GameAnalyticsController::LogProgressionEvent(const EventData& eventData) {
    // A missing or unknown status does not hold the event back; it is sent as Undefined.
    const auto status =
        EnumerationIn<AnalyticsService::ProgressionStatus>(eventData, AnalyticsManager::StatusParameterKey)
            .value_or(AnalyticsService::ProgressionStatus::Undefined);
    std::vector<std::string> progression;
    for (const char* key : {AnalyticsManager::FirstParameterKey, AnalyticsManager::SecondParameterKey,
                            AnalyticsManager::ThirdParameterKey}) {
        const auto text = TextIn(eventData, key);
        // The names must follow each other without a gap. With First and Third but no Second, only
        // First is sent. A number in place of a name ends the list as well.
        if (!text)
            break;
        progression.push_back(*text);
    }
    if (progression.empty())
        return;
    const auto score = NumberIn<std::int32_t>(eventData, AnalyticsManager::ScoreParameterKey);
    Log(fmt::format("LogProgressionEvent({}, {}{})", NameOf(status), fmt::join(progression, ", "),
                    score ? fmt::format(", {}", *score) : ""));
    m_service->NewProgressionEvent(status, progression, score);
}

void GameAnalyticsController::LogResourceEvent(const EventData& eventData) {
    const auto flowType =
        EnumerationIn<AnalyticsService::ResourceFlowType>(eventData, AnalyticsManager::FlowTypeParameterKey);
    const auto itemType = TextIn(eventData, AnalyticsManager::ItemTypeParameterKey);
    const auto itemId = TextIn(eventData, AnalyticsManager::ItemIdParameterKey);
    const auto amount = NumberIn<float>(eventData, AnalyticsManager::AmountParameterKey);
    const auto currency = TextIn(eventData, AnalyticsManager::CurrencyParameterKey);
    // All five values are required. The test is for presence, so an amount of 0 passes, while an
    // amount stored as a double counts as missing and stops the event.
    if (flowType && itemType && itemId && amount && currency)
        m_service->NewResourceEvent(*flowType, *currency, *amount, *itemType, *itemId);
}

void GameAnalyticsController::LogDesignEvent(const EventData& eventData) {
    std::vector<std::string> parameters;
    // The parameters have the keys 0, 1, 2 and so on, and the first missing key ends the search. A
    // number is left out without ending it: Shop, 5 and Open give the id Shop:Open.
    for (int number = 0; eventData.Find(std::to_string(number)); ++number) {
        if (const auto text = TextIn(eventData, std::to_string(number)))
            parameters.push_back(*text);
    }
    if (parameters.empty())
        return;
    const std::string eventId = fmt::format("{}", fmt::join(parameters, ":"));
    // The value is optional. One that is not stored as a float is left out, and the event is sent
    // without it.
    const auto value = NumberIn<float>(eventData, AnalyticsManager::ValueParameterKey);
    Log(value ? fmt::format("LogDesignEvent({}, {})", eventId, *value)
              : fmt::format("LogDesignEvent({})", eventId));
    m_service->NewDesignEvent(eventId, value);
}

void GameAnalyticsController::LogDebugEvent(const EventData& eventData) {
    // Any type will do here, since the value is sent as its text.
    if (const Value* value = eventData.Find(AnalyticsManager::ValueParameterKey))
        m_service->NewErrorEvent(AnalyticsService::ErrorSeverity::Debug, value->Text());
}

}  // namespace Corvane

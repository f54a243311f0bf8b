/*
 * Keeps impression and click counts, matched by creative and destination, in memory and as JSON in
 * the preference store. Construction loads the list. Each counted impression or click updates the
 * entry that GetData finds or creates, then writes the whole list back. After an upload, Resolve
 * subtracts the numbers that were sent, so counts added in the meantime survive.
 */
#include "monetisation/promotion/CorvaneIoMetrics.h"

#include "core/logging/DebugLogging.h"
#include "data/storage/JsonHelper.h"
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {
namespace {

constexpr std::string_view StoredKey = "CorvaneIoManager_StoredMetricsDataList";
constexpr std::string_view OldStoredKey = "CrossPromotionManager_StoredMetricsDataList";

}  // namespace

void CorvaneIoManager::Metrics::marks(Marks& on) {
    on("Id").JsonName("from_app");
    on("Platform").JsonName("platform");
    on("dataList").JsonName("data");
}

// Store writes the entries under these names too, so renaming one also affects counts that are
// already stored.
void CorvaneIoManager::Metrics::Data::marks(Marks& on) {
    on("CreativeId").JsonName("creative");
    on("DestinationId").JsonName("to_app");
    on("Impressions").JsonName("impressions");
    on("Clicks").JsonName("clicks");
}

void CorvaneIoManager::Metrics::Data::Subtract(const Data& other) {
    if (CreativeId != other.CreativeId || DestinationId != other.DestinationId)
        return;
    Impressions -= other.Impressions;
    Clicks -= other.Clicks;
}

CorvaneIoManager::Metrics::Metrics(std::string id) : Id(std::move(id)) {
    const std::string stored = PreferenceStoreHelper::GetStringLegacy(StoredKey, OldStoredKey, "[]");
    // If reading throws, the assignment does not happen: the list stays empty, and the next Store
    // replaces the unreadable text.
    try {
        dataList = JsonHelper::DeserialiseObject<std::vector<Data>>(stored);
    } catch (const Error&) {
        DebugLogging::LogWarning<CorvaneIoManager>(
            fmt::format("The stored metrics cannot be read: {}", stored));
    }
}

void CorvaneIoManager::Metrics::AddImpression(const Video& video) {
    ++GetData(video).Impressions;
    Store();
}

void CorvaneIoManager::Metrics::AddClick(const Video& video) {
    ++GetData(video).Clicks;
    Store();
}

CorvaneIoManager::Metrics::Data& CorvaneIoManager::Metrics::GetData(const Video& video) {
    const auto found = std::ranges::find_if(dataList, [&](const Data& data) {
        return data.CreativeId == video.CreativeId && data.DestinationId == video.DestinationId;
    });
    if (found != dataList.end())
        return *found;
    // The new entry starts with zero counts. Appending may move the elements, so a reference
    // returned earlier must not be used afterwards.
    return dataList.emplace_back(Data{video.CreativeId, video.DestinationId});
}

bool CorvaneIoManager::Metrics::HasClick() const {
    return std::ranges::any_of(dataList, [](const Data& data) { return data.Clicks > 0; });
}

void CorvaneIoManager::Metrics::Resolve(const std::vector<Data>& uploaded) {
    // With 5 impressions here and 3 uploaded, 2 remain. An entry goes only when both counts are
    // zero. This changes the list in memory; writing it is left to Store.
    for (Data& data : dataList) {
        for (const Data& sent : uploaded)
            data.Subtract(sent);
    }
    std::erase_if(dataList, [](const Data& data) { return data.Empty(); });
}

void CorvaneIoManager::Metrics::Store() const {
    Current().GetStore().SetString(StoredKey, JsonHelper::SerialiseObject(dataList));
}

}  // namespace Corvane

#pragma once

#include "monetisation/promotion/CorvaneIoManager.h"

#include <string>
#include <vector>

namespace Corvane {

// Counts how often each video was seen and clicked. Counts are stored immediately and kept until the server
// has received them.
class CorvaneIoManager::Metrics {
public:
    struct Data {
        int CreativeId = 0;
        std::string DestinationId;
        int Impressions = 0, Clicks = 0;

        bool Empty() const { return Impressions == 0 && Clicks == 0; }
        void Subtract(const Data& other);  // only if it is about the same video
        RECORD(CreativeId, DestinationId, Impressions, Clicks)
        static void marks(Marks& on);
    };

    Metrics() = default;
    explicit Metrics(std::string id);  // loads the stored counts

    void AddImpression(const Video& video);
    void AddClick(const Video& video);
    Data& GetData(const Video& video);
    bool HasClick() const;

    const std::vector<Data>& DataList() const { return dataList; }
    void Resolve(const std::vector<Data>& uploaded);  // removes uploaded counts and keeps newer ones
    void Store() const;

private:
    RECORD(Id, Platform, dataList)
    static void marks(Marks& on);

    std::string Id;
    std::string Platform = PlatformCode;
    std::vector<Data> dataList;
};

}  // namespace Corvane

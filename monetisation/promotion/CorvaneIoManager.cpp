/*
 * Fetches a list of promotion videos, hands out the next one that fits, and reports clicks and
 * installs to the server. An activation opens the connection and begins a session, which starts
 * the list from its beginning and sends what is still waiting. A deep link in the first session
 * becomes an install report, which is stored if it cannot be delivered and tried again at the next
 * session start. The callbacks of requests hold a BackRef and test it, because the manager may be
 * gone when they run.
 */
#include "monetisation/promotion/CorvaneIoManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/text/UriExtensions.h"
#include "core/timing/UnixTime.h"
#include "data/files/CacheUrl.h"
#include "data/storage/JsonHelper.h"
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "monetisation/promotion/CorvaneIoMetrics.h"
#include "services/web/RestClient.h"
#include "services/web/RestSerialiser.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <utility>

namespace Corvane {
namespace {

constexpr std::string_view FetchDayKey = "CorvaneIoManager_FetchDay";
constexpr std::string_view VideoListKey = "CorvaneIoManager_StoredVideoList";
constexpr std::string_view InstallKey = "CorvaneIoManager_StoredInstall";
constexpr std::string_view IndexKey = "CorvaneIoManager_Index";
// The old keys are passed to the legacy readers along with the new ones. Values are written under
// the new keys only.
constexpr std::string_view OldFetchDayKey = "CrossPromotionManager_FetchDay";
constexpr std::string_view OldVideoListKey = "CrossPromotionManager_StoredVideoList";
constexpr std::string_view OldInstallKey = "CrossPromotionManager_StoredInstall";
constexpr std::string_view OldIndexKey = "CrossPromotionManager_Index";

// Counts days of local time, so a new list is due when the local date changes and not a full day
// after the last fetch.
int CurrentDay() {
    return static_cast<int>(Current().GetClock().LocalSeconds() / SecondsPerDay);
}

// The answers of the server are short; the limit is for others that answer in its place.
constexpr std::size_t LargestAnswer = std::size_t{1} << 20;

// Writes JSON without class names. Reads a list and nothing else, such as the log-in page of a public
// network, whatever the answer is declared to be.
class JsonSerialiser : public RestManager::JsonSerialiserCommon {
public:
    std::string Write(const FieldType& type, const void* object) const override {
        return JsonHelper::Write(type, object, JsonHelper::CustomContractResolver(), false,
                                 JsonTypeHandling::Off, false);
    }
    void Read(const FieldType& type, void* object, std::string_view text) const override {
        // The check comes before any parsing. White space in front of the bracket is allowed,
        // while an answer that starts with <html> is refused.
        if (!Trimmed(text).starts_with('['))
            throw JsonError("The answer is not a list");
        JsonHelper::Read(type, object, text, JsonHelper::CustomContractResolver(), false,
                         JsonTypeHandling::Off);
    }
    std::vector<std::string> ReponseContentTypeList() const override { return {"*"}; }
};

bool IsWebAddress(std::string_view address) {
    const std::string lower = LowerAscii(address);
    return lower.starts_with("http://") || lower.starts_with("https://");
}

bool HasSucceeded(const RestManager::IResponse& response) {
    // Any other status code, even 204, counts as a failure, so the data is kept for another
    // attempt.
    return response.Status() == RestManager::ResponseStatus::Completed && response.StatusCode() == 200;
}

// Returns "yard" and "/17" for "cvyard://yard/17?a=1".
std::pair<std::string_view, std::string_view> HostAndPath(std::string_view link) {
    // The query and the fragment go first, so that an address inside them is not taken for the
    // link's own host.
    link = link.substr(0, link.find_first_of("?#"));
    const std::size_t start = link.find("://");
    if (start == link.npos)
        return {};
    link.remove_prefix(start + 3);
    const std::size_t path = std::min(link.find('/'), link.size());
    const std::string_view host = link.substr(0, path);
    // A port is cut off, so yard:80 gives yard. Both results are views into the caller's text and
    // must not outlive it.
    return {host.substr(0, host.find(':')), link.substr(path)};
}

}  // namespace

void CorvaneIoManager::Log(const std::string& text) {
    DebugLogging::Log<CorvaneIoManager>(text);
}

void CorvaneIoManager::Video::marks(Marks& on) {
    on("CreativeId").JsonName("creative");
    on("Url").JsonName("url");
    on("LinkUrl").JsonName("store_link");
    on("ApplicationIdentifier").JsonName("android_bundle_id");
    on("DestinationId").JsonName("to_app");
}

bool CorvaneIoManager::Video::Valid() const {
    // These checks need no cache file and come first. One missing part is enough to make the video
    // unfit for display.
    if (!IsWebAddress(Url) || !IsWebAddress(LinkUrl) || ApplicationIdentifier.empty() ||
        DestinationId.empty())
        return false;
    try {
        // Called only to see whether it throws. An address that cannot be turned into a cache file
        // makes the video invalid.
        File();
        return true;
    } catch (const ArgumentError&) {
        return false;
    }
}

CacheUrl CorvaneIoManager::Video::File() const {
    return CacheUrl(Url, "CrossPromotion", std::to_string(CreativeId));
}

void CorvaneIoManager::Install::marks(Marks& on) {
    on("Id").JsonName("to_app");
    on("SourceId").JsonName("from_app");
    on("CreativeId").JsonName("creative");
}

// The connection to the server, with at most one running request of each kind.
class CorvaneIoManager::Requests {
public:
    enum Kind { VideoList, InstallReport, MetricsReport };

    Requests(RestManager& manager, const std::string& url) : m_client(manager.CreateClient(url)) {
        m_client->AddResponseSerialiser(serialiser);
        m_client->SetLargestAnswer(LargestAnswer);
    }
    ~Requests() { m_client->Release(); }

    bool IsUnderWay(Kind kind) const { return m_underWay[kind]; }

    // Marks the kind as running before the request is sent. The caller has to call End after
    // success and after failure alike, or no further request of this kind would start on this
    // connection.
    std::shared_ptr<RestManager::IRequest> Begin(Kind kind, const std::string& resource,
                                                 RestManager::RequestMethod method) {
        m_underWay[kind] = true;
        return m_client->CreateRequest(resource, method);
    }
    void End(Kind kind) { m_underWay[kind] = false; }

    const std::shared_ptr<JsonSerialiser> serialiser = std::make_shared<JsonSerialiser>();

private:
    std::shared_ptr<RestManager::IClient> m_client;
    // Indexed by Kind, so the size has to grow with the enumeration.
    bool m_underWay[3] = {};
};

// The constructor and destructor are defined here because Requests is complete only in this file,
// and a unique_ptr needs the complete type to delete it.
CorvaneIoManager::CorvaneIoManager() = default;
CorvaneIoManager::~CorvaneIoManager() = default;

// ---- Lifecycle

void CorvaneIoManager::OnInitialise() {
    Manager::OnInitialise();
    // The default is an empty list in JSON, so a first start without stored videos does not count
    // as an error.
    const std::string stored = PreferenceStoreHelper::GetStringLegacy(VideoListKey, OldVideoListKey, "[]");
    // A list that cannot be read is logged and must not stop the initialisation; the videos then
    // come from a later fetch.
    try {
        SetVideoList(JsonHelper::DeserialiseObject<std::vector<Video>>(stored));
    } catch (const Error&) {
        DebugLogging::LogWarning<CorvaneIoManager>(
            fmt::format("The stored videos cannot be read: {}", stored));
    }
}

void CorvaneIoManager::OnRegister() {
    Manager::OnRegister();
    m_restManager = GetInitialiser()->AcquireManager<RestManager>();
}

void CorvaneIoManager::OnActivate(bool firstActivation) {
    Manager::OnActivate(firstActivation);
    // Without an address m_requests stays null. FetchVideoList, PushInstall and PushMetrics each
    // test for that, and the rest works without a server.
    if (const std::string url = ServerUrl(); !url.empty())
        m_requests = std::make_unique<Requests>(*m_restManager, url);
    // Must exist before the session starts, because PushMetrics asks it for clicks.
    metrics = std::make_unique<Metrics>(DeepLinkIdentifier());
    OnSessionStart();
    ListenToDeepLinks(true);
}

void CorvaneIoManager::OnDeactivate() {
    // Comes first, so that no new link starts a report while the connection is being closed.
    ListenToDeepLinks(false);
    m_requests.reset();  // null before it ends, because cancelled requests check for the next one
    Manager::OnDeactivate();
}

void CorvaneIoManager::OnPause(bool paused) {
    Manager::OnPause(paused);
    // Applications may be installed or removed while the game is in the background, so the answers
    // are dropped and every video gets a new chance.
    installedMap.clear();
    m_unfit = 0;
}

void CorvaneIoManager::OnSessionStart() {
    // The block time counts from here too, so no promotion is handed out right at the start of a
    // session.
    blockStartTime = RealEpochSeconds();
    Current().GetStore().SetInt(IndexKey, 0);
    FetchVideoList();
    const std::string install = PreferenceStoreHelper::GetStringLegacy(InstallKey, OldInstallKey);
    // No failure action is needed, because the text stays in the store until a report of it
    // succeeds.
    if (!install.empty())
        PushInstall(install);
    PushMetrics();
}

// ---- Requests

void CorvaneIoManager::FetchVideoList() {
    const int today = CurrentDay();
    if (PreferenceStoreHelper::GetIntLegacy(FetchDayKey, OldFetchDayKey) >= today || !m_requests ||
        m_requests->IsUnderWay(Requests::VideoList))
        return;
    Log("FetchVideoList");
    const auto request =
        m_requests->Begin(Requests::VideoList, "waterfall/{id}", RestManager::RequestMethod::Get);
    request->AddUrlSegmentParameter("id", DeepLinkIdentifier());
    const BackRef<CorvaneIoManager> self(*this);
    // m_requests is tested as well, since OnDeactivate sets it to null while the manager lives on.
    const auto end = [self] {
        if (self && self->m_requests)
            self->m_requests->End(Requests::VideoList);
    };
    request->Send<std::vector<Video>>(
        [self, end](const auto& response) {
            // Runs before the answer is judged, so that a failed one also makes room for the next
            // request.
            end();
            if (!self || !HasSucceeded(*response.operator->()))
                return;
            Log(response->Content());
            self->SetVideoList(response.Data());
            Current().GetStore().SetString(VideoListKey, JsonHelper::SerialiseObject(response.Data()));
            // The day is stored only after a successful fetch. After a failure the next session
            // start tries again, even on the same day.
            Current().GetStore().SetInt(FetchDayKey, CurrentDay());
        },
        end);
}

void CorvaneIoManager::PushInstall(const std::string& install, std::function<void()> onFailed) {
    // When nothing can be sent now, the failure action runs at once, which lets OnDeepLink store
    // the install for later.
    if (!m_requests || m_requests->IsUnderWay(Requests::InstallReport)) {
        if (onFailed)
            onFailed();
        return;
    }
    Log(fmt::format("PushInstall: {}", install));
    const auto request =
        m_requests->Begin(Requests::InstallReport, "v2/install", RestManager::RequestMethod::Post);
    request->AddJsonBody(install);
    request->AddQueryParameter("platform", PlatformCode);
    const BackRef<CorvaneIoManager> self(*this);
    const auto end = [self, install, onFailed = std::move(onFailed)](bool isReported) {
        if (self && self->m_requests)
            self->m_requests->End(Requests::InstallReport);
        // This part does not depend on self. An install that was delivered is removed from the
        // store even if the manager has gone, and so is not sent again.
        if (isReported) {
            for (const std::string_view key : {InstallKey, OldInstallKey}) {
                if (Current().GetStore().GetString(key) == install)  // otherwise another one waits there
                    Current().GetStore().DeleteKey(key);
            }
        } else if (onFailed) {
            onFailed();
        }
    };
    request->Send([end](const RestManager::IResponse& response) { end(HasSucceeded(response)); },
                  [end] { end(false); });
}

void CorvaneIoManager::PushMetrics() {
    // Impressions alone are not sent; they wait until there is a click.
    if (!m_requests || !metrics->HasClick() || m_requests->IsUnderWay(Requests::MetricsReport))
        return;
    Log("PushMetrics");
    const auto request =
        m_requests->Begin(Requests::MetricsReport, "metrics", RestManager::RequestMethod::Post);
    request->SetJsonSerialiser(m_requests->serialiser);
    request->AddBody(*metrics);
    const BackRef<CorvaneIoManager> self(*this);
    // The list is requested when the report is sent and not when the answer arrives, so Resolve is
    // told what was listed at the start.
    const auto end = [self, uploaded = metrics->DataList()](bool isReported) {
        if (!self)
            return;
        if (isReported)
            self->metrics->Resolve(uploaded);
        // Stored after a failure too, so that the numbers not yet reported are kept for the next
        // attempt.
        self->metrics->Store();
        if (self->m_requests)
            self->m_requests->End(Requests::MetricsReport);
    };
    request->Send([end](const RestManager::IResponse& response) { end(HasSucceeded(response)); },
                  [end] { end(false); });
}

// ---- Deep links

void CorvaneIoManager::OnDeepLink(const std::string& link, bool firstSession) {
    Log(fmt::format("OnDeepLink: Url: {}: First Session: {}", link, firstSession ? "True" : "False"));
    if (!firstSession)
        return;
    const std::string install = DecodeDeepLink(link);
    if (install.empty())
        return;
    Log(fmt::format("OnDeepLink: Install: {}", install));
    // The failure action captures the text alone, so it can run without the manager.
    // OnSessionStart picks up what it has stored.
    PushInstall(install, [install] { Current().GetStore().SetString(InstallKey, install); });
}

std::string CorvaneIoManager::DecodeDeepLink(const std::string& link) const {
    const auto [host, path] = HostAndPath(link);
    if (host.empty())
        return "";
    const std::string source = UpperAscii(host);
    Log(fmt::format("OnDeepLink: DecodeDeepLink: Source App ID: {}", source));
    // A link from the attribution service carries the complete install report in its parameter,
    // where SingularController has put it. It is returned as it is, without building a new one.
    if (source == UpperAscii(SingularLinkId)) {
        Log(fmt::format("OnDeepLink: DecodeDeepLink: Decoding Singular Link: Uri Query: {}",
                        link.substr(std::min(link.find('?'), link.size()))));
        const auto parameter = UriExtensions::GetQuery(link, "_p");
        if (!parameter)
            return "";
        Log(fmt::format("OnDeepLink: DecodeDeepLink: Singular Link Parameter: {}", *parameter));
        return UriExtensions::Unescape(*parameter);
    }
    const auto pieces = Split(path, '/');
    int creative = 0;
    if (pieces.size() < 2)
        return "";
    const std::string_view number = pieces[1];
    const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), creative);
    // The whole piece has to be a number that fits an int. For 17x the conversion stops before the
    // end, and an empty or too large number sets the error; either way there is no install.
    if (error != std::errc() || end != number.data() + number.size())
        return "";
    return JsonHelper::SerialiseObject(Install{DeepLinkIdentifier(), source, creative});
}

// ---- Display

void CorvaneIoManager::SetVideoList(const std::vector<Video>& videos) {
    // A video on display survives the change of the list, because currentVideo shares its
    // ownership. The count of unfit videos belongs to the old list and starts again.
    videoList.clear();
    m_unfit = 0;
    for (const Video& video : videos)
        videoList.push_back(std::make_shared<Video>(video));
}

void CorvaneIoManager::SetCurrentVideo(VideoPointer video) {
    // The actions below work on currentVideo, not on the video they are attached to. If the old
    // video kept its actions, a late click on it would be counted for the new one.
    if (currentVideo)
        currentVideo->ImpressionAction = currentVideo->ClickedAction = {};
    currentVideo = std::move(video);
    if (!currentVideo)
        return;
    const BackRef<CorvaneIoManager> self(*this);
    currentVideo->ImpressionAction = [self] {
        if (self && self->currentVideo)
            self->metrics->AddImpression(*self->currentVideo);
    };
    currentVideo->ClickedAction = [self] {
        if (!self || !self->currentVideo)
            return;
        // The click must be added first, since PushMetrics sends nothing without one.
        self->metrics->AddClick(*self->currentVideo);
        self->PushMetrics();
    };
}

void CorvaneIoManager::ShowCrossPromotion(VideoPointer video) {
    // The video must not be null, because it is dereferenced below.
    SetCurrentVideo(std::move(video));
    m_displayTime = RealEpochSeconds();
    CrossPromotionIsAvailable(*currentVideo);
}

void CorvaneIoManager::HideCrossPromotion() {
    // Keeps the video alive for the last call, as SetCurrentVideo gives up the manager's own
    // reference. If nothing was on display, that call receives null.
    const VideoPointer shown = currentVideo;
    SetCurrentVideo(nullptr);
    blockStartTime = RealEpochSeconds();
    CrossPromotionHasFinished(shown.get());
}

CorvaneIoManager::VideoPointer CorvaneIoManager::GetNextCrossPromotion() {
    // With three videos, three unfit ones in a row end the search until OnPause or a new list
    // resets the count. An empty list also stops here, since 0 >= 0, and so never reaches the
    // access by index.
    if (m_unfit >= videoList.size() || Blocked())
        return nullptr;
    int index = PreferenceStoreHelper::GetIntLegacy(IndexKey, OldIndexKey);
    // After the last of three videos the stored index is 3, which wraps to 0. The same applies
    // when a new list is shorter.
    if (index < 0 || index >= static_cast<int>(videoList.size()))
        index = 0;
    // Moves on even if the video turns out to be unfit. Each call looks at one video, so the
    // caller gets null and finds the next one with its next call.
    Current().GetStore().SetInt(IndexKey, index + 1);
    const VideoPointer& video = videoList[static_cast<std::size_t>(index)];
    const bool isFit = video->Valid() && !ApplicationInstalled(video);
    m_unfit = isFit ? 0 : m_unfit + 1;
    return isFit ? video : nullptr;
}

bool CorvaneIoManager::Blocked() const {
    // The two conditions use different clocks, and each start time must come from the clock it is
    // compared with. With a start at 1000 and a block time of 60, the first one holds until just
    // before 1060.
    return RealEpochSeconds() < blockStartTime + BlockTime() ||
           Current().GetClock().RealTime() < AdvertShownTime() + AdvertBlockTime();
}

bool CorvaneIoManager::ApplicationInstalled(const VideoPointer& video) {
    // Each video is looked up once and the answer is kept until OnPause clears the map, so
    // IsInstalled is not asked at every call.
    const auto known = installedMap.find(video);
    return known != installedMap.end() ? known->second
                                       : installedMap.emplace(video, IsInstalled(*video)).first->second;
}

}  // namespace Corvane

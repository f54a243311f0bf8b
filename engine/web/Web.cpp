/*
 * Runs web requests through libcurl's multi interface on one background job. Start queues a call
 * and launches the job with the first one; Work hands queued calls to Begin, drives the transfers
 * and passes finished ones to Finish. The mutex guards the call table, the queue and the ending
 * flag. Whoever erases a call from the table reports its end, so a cancel and a finish that meet
 * cannot both call onEnd. The actions are called without the lock, so they may use this class
 * again.
 */
#include "engine/web/Web.h"

#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "engine/system/Jobs.h"
#include "engine/system/Logger.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <exception>
#include <string_view>

namespace Engine {
namespace {

// libcurl has global state, so this happens once per process.
void PrepareLibrary() {
    // A static local is initialised once even when several threads get here together.
    static const CURLcode prepared = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)prepared;
}

bool IsSecure(std::string_view url) {
    // Without a colon the whole text is compared, so such a URL does not count as secure.
    return EqualIgnoringCase(url.substr(0, url.find(':')), "https");
}

}  // namespace

// One call with all that its callbacks need. The table and the web thread share it, so Cancel can
// drop it from the table while the transfer still uses it.
struct Web::Running {
    Call call = 0;
    WebRequest request;
    EndAction onEnd;
    ProgressAction onProgress;

    // From here on, only the web thread accesses it.
    WebAnswer answer;
    std::string refusal;  // why we aborted it
    CURL* easy = nullptr;
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";
    // Set by Cancel on the caller's thread and by Work for finished calls, hence atomic.
    std::atomic<bool> isCancelled = false;

    ~Running() {
        // Both functions accept null, which is what a call that never reached Begin has here.
        curl_slist_free_all(headers);
        curl_easy_cleanup(easy);
    }

    static std::size_t ReadBody(const char* bytes, std::size_t, std::size_t count, void* self) {
        auto& running = *static_cast<Running*>(self);
        // The subtraction cannot wrap, because the body never grows past the limit. With a limit
        // of 10 and 8 bytes received, a piece of 3 is refused.
        if (count > running.request.largestAnswer - running.answer.body.size()) {
            running.refusal =
                fmt::format("the answer is larger than {} bytes", running.request.largestAnswer);
            // Taking fewer bytes than offered makes libcurl abort the transfer; Finish then
            // reports the refusal.
            return 0;
        }
        running.answer.body.append(bytes, count);
        return count;
    }

    static std::size_t ReadHeader(const char* bytes, std::size_t, std::size_t count, void* self) {
        WebAnswer& answer = static_cast<Running*>(self)->answer;
        const std::string_view line = Trimmed(std::string_view(bytes, count));
        if (line.starts_with("HTTP/")) {  // the start of another response
            // After a redirect the headers start afresh, so only those of the last response
            // remain.
            answer.headers.clear();
            const std::size_t status = line.find(' ');
            // In "HTTP/1.1 200 OK" the spaces are at 8 and 12, which leaves "OK". "HTTP/2 200" has
            // no second space and gives an empty reason.
            const std::size_t reason = status == line.npos ? line.npos : line.find(' ', status + 1);
            answer.reason = reason == line.npos ? "" : line.substr(reason + 1);
        } else if (const std::size_t colon = line.find(':'); colon != line.npos) {
            // Only the first colon divides, so a value may contain more of them. The blank line
            // that closes the headers has none and is skipped.
            answer.headers.emplace_back(Trimmed(line.substr(0, colon)), Trimmed(line.substr(colon + 1)));
        }
        return count;
    }

    static int ReadProgress(void* self, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t) {
        const auto& running = *static_cast<Running*>(self);
        // A result other than 0 makes libcurl abort the transfer.
        if (running.isCancelled)
            return 1;
        if (running.onProgress)
            running.onProgress(static_cast<std::size_t>(received), static_cast<std::size_t>(expected));
        return 0;
    }
};

// A header that was sent several times is kept several times in the list, and this finds the
// first.
const std::string* WebAnswer::Header(std::string_view name) const {
    const auto found = std::find_if(headers.begin(), headers.end(), [&](const auto& header) {
        return EqualIgnoringCase(header.first, name);
    });
    return found == headers.end() ? nullptr : &found->second;
}

Web::Web() {
    PrepareLibrary();
}

Web::~Web() {
    if (m_multi)  // the job was dropped before it started
        curl_multi_cleanup(static_cast<CURLM*>(m_multi));
}

Web::Call Web::Start(WebRequest request, EndAction onEnd, ProgressAction onProgress) {
    auto running = std::make_shared<Running>();
    running->request = std::move(request);
    running->onEnd = std::move(onEnd);
    running->onProgress = std::move(onProgress);
    {
        const std::lock_guard lock(m_mutex);
        // Numbers start at 1, so no call is ever 0. One that is refused below gets a number too.
        running->call = ++m_last;
        if (!m_ending) {
            m_calls[running->call] = running;
            m_new.push_back(running);
            if (!m_multi) {
                m_multi = curl_multi_init();
                Current().GetJobs().Run([this] { Work(); });
            }
            // Cuts the wait in Work short, so a new call does not sit in the queue for up to a
            // second.
            curl_multi_wakeup(static_cast<CURLM*>(m_multi));
            return running->call;
        }
    }
    // The game is ending: the call is reported at once on the caller's thread, with the default
    // end, Cancelled.
    running->onEnd({});
    return running->call;
}

bool Web::Cancel(Call call) {
    std::shared_ptr<Running> running;
    {
        const std::lock_guard lock(m_mutex);
        const auto found = m_calls.find(call);
        if (found == m_calls.end())
            return false;
        // Kept alive here, because onEnd is called after the entry is gone and the lock is
        // released.
        running = std::move(found->second);
        m_calls.erase(found);
        running->isCancelled = true;
        curl_multi_wakeup(static_cast<CURLM*>(m_multi));
    }
    running->onEnd({});
    return true;
}

void Web::End() {
    std::vector<Call> calls;
    {
        const std::lock_guard lock(m_mutex);
        // Set before the calls are cancelled, so that an onEnd that starts another request gets it
        // refused instead of queued.
        m_ending = true;
        // The numbers are copied first, because Cancel takes the same lock and erases from the
        // map.
        for (const auto& [call, _] : m_calls)
            calls.push_back(call);
    }
    for (const Call call : calls)
        Cancel(call);
    const std::lock_guard lock(m_mutex);
    // Work may already have seen the flag, freed the handle and set it to null.
    if (m_multi)
        curl_multi_wakeup(static_cast<CURLM*>(m_multi));
}

bool Web::Take(Call call) {
    const std::lock_guard lock(m_mutex);
    return m_calls.erase(call) > 0;
}

void Web::Work() {
    auto* multi = static_cast<CURLM*>(m_multi);
    std::vector<std::shared_ptr<Running>> all;
    while (true) {
        std::vector<std::shared_ptr<Running>> arrived;
        {
            const std::lock_guard lock(m_mutex);
            if (m_ending)
                break;
            // Taking the whole queue at once keeps the lock short; libcurl then works without it.
            arrived.swap(m_new);
        }
        for (const auto& running : arrived) {
            Begin(multi, running);
            all.push_back(running);
        }
        int count = 0;
        curl_multi_perform(multi, &count);
        while (const CURLMsg* message = curl_multi_info_read(multi, &count)) {
            Running* running = nullptr;
            // Gives back the pointer that Begin stored, which `all` keeps alive.
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &running);
            Finish(*running, message->data.result);
            running->isCancelled = true;  // removed below
        }
        std::erase_if(all, [&](const auto& running) {
            if (running->isCancelled)
                curl_multi_remove_handle(multi, running->easy);
            return running->isCancelled.load();
        });
        // Sleeps until there is traffic, a wakeup or a second has passed.
        curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
    }
    // Reached only after End. No onEnd is called here, since End cancels the calls in the table
    // and Cancel reports them.
    for (const auto& running : all)
        curl_multi_remove_handle(multi, running->easy);
    all.clear();
    const std::lock_guard lock(m_mutex);
    curl_multi_cleanup(multi);
    m_multi = nullptr;
}

void Web::Begin(void* multi, const std::shared_ptr<Running>& running) {
    const WebRequest& request = running->request;
    CURL* easy = running->easy = curl_easy_init();
    // For an empty value libcurl wants "Name;", since "Name:" would remove a header instead of
    // sending it empty.
    for (const auto& [name, value] : request.headers) {
        // A line break would start another header.
        std::string line = value.empty() ? name + ";" : name + ": " + value;
        std::erase_if(line, [](char letter) { return letter == '\r' || letter == '\n'; });
        running->headers = curl_slist_append(running->headers, line.c_str());
    }
    curl_easy_setopt(easy, CURLOPT_PRIVATE, running.get());
    curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, running->headers);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, running->error);
    // Without this, libcurl may use signals for timeouts, which does not suit a process with
    // several threads.
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);  // a slow name server must not delay the end of the game
    curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, IsSecure(request.url) ? "https" : "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.connectSeconds * 1000.0));
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.seconds * 1000.0));
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    // Rounded up, as 0.2 cut down to 0 would turn the limit off. It applies when less than one
    // byte per second arrives for that long.
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, static_cast<long>(std::ceil(request.silentSeconds)));
    if (request.method == "HEAD") {
        // Tells libcurl not to expect a body; merely naming the method HEAD would leave it waiting
        // for one.
        curl_easy_setopt(easy, CURLOPT_NOBODY, 1L);
    } else if (request.method != "GET" || !request.body.empty()) {
        // With the size given, the body may contain zero bytes. libcurl does not copy the data, so
        // it has to stay in the request until the transfer is over.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body.data());
        if (request.method != "POST")  // a redirect may change POST to GET, but not an explicitly set method
            curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, Running::ReadBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, running.get());
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, Running::ReadHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, running.get());
    // Progress calls are off by default, and cancelling a running transfer relies on them as well.
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, Running::ReadProgress);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, running.get());
    curl_multi_add_handle(static_cast<CURLM*>(multi), easy);
}

void Web::Finish(Running& running, int result) {
    if (!Take(running.call))
        return;  // cancelled and already reported
    WebAnswer& answer = running.answer;
    if (result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(running.easy, CURLINFO_RESPONSE_CODE, &status);
        answer.end = WebAnswer::End::Completed;
        answer.status = static_cast<int>(status);
    } else {
        // All three time limits of the request end here as TimedOut, since libcurl has one code
        // for them.
        answer.end = result == CURLE_OPERATION_TIMEDOUT ? WebAnswer::End::TimedOut : WebAnswer::End::Failed;
        // The most exact reason wins: our own refusal, which libcurl would only call a write
        // error, then its detailed message, then the general text for the code.
        answer.error = !running.refusal.empty() ? running.refusal
                       : *running.error         ? running.error
                                                : curl_easy_strerror(static_cast<CURLcode>(result));
    }
    // An exception from onEnd would otherwise leave Work and end all other transfers with it.
    try {
        running.onEnd(std::move(answer));
    } catch (...) {
        Current().GetLogger().WriteException(std::current_exception());
    }
}

}  // namespace Engine

#pragma once

#include "engine/classes/Enumeration.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

using WebHeaders = std::vector<std::pair<std::string, std::string>>;

struct WebRequest {
    std::string method = "GET";
    std::string url;  // http or https
    WebHeaders headers = {};
    std::string body = {};
    double connectSeconds = 10.0;
    double seconds = 60.0;        // for the whole call; 0: as long as it takes
    double silentSeconds = 30.0;  // without a byte, in whole seconds; 0: as long as it takes
    std::size_t largestAnswer = std::size_t{64} << 20;  // in bytes, unpacked
};

struct WebAnswer {
    // Completed: the server has answered, whatever the status says.
    enum class End { Completed, Failed, TimedOut, Cancelled };
    NESTED_ENUMERATION(End, Completed, Failed, TimedOut, Cancelled)

    End end = End::Cancelled;
    std::string error = {};   // why it failed
    int status = 0;           // 200
    std::string reason = {};  // "OK", as the server puts it
    WebHeaders headers = {};  // of the last answer, where there were redirections
    std::string body = {};

    const std::string* Header(std::string_view name) const;  // letter case does not count; null: missing
};

// Requests to the web, all on one thread of its own. Peers are verified, and no way leads from https to http
// or to a file. The running game has one: Current().Keep<Web>().
class Web {
public:
    using Call = std::uint64_t;
    using EndAction = std::function<void(WebAnswer answer)>;
    using ProgressAction = std::function<void(std::size_t received, std::size_t expected)>;  // 0: unknown

    Web();
    ~Web();

    // The actions run on the thread of the web, and must not look at objects. The end is told exactly once.
    Call Start(WebRequest request, EndAction onEnd, ProgressAction onProgress = {});

    // The end is told before this returns, on the caller's thread. False: the call has ended already.
    bool Cancel(Call call);

    // Cancels every call, and each one that is started later. The game's end does so before anything else.
    void End();

private:
    struct Running;

    void Work();
    void Begin(void* multi, const std::shared_ptr<Running>& running);
    void Finish(Running& running, int result);
    bool Take(Call call);  // whoever takes it tells its end

    std::mutex m_mutex;
    std::map<Call, std::shared_ptr<Running>> m_calls;
    std::vector<std::shared_ptr<Running>> m_new;
    Call m_last = 0;
    bool m_ending = false;
    void* m_multi = nullptr;  // from the first call on; the library's
};

}  // namespace Engine

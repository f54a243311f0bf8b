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
    double seconds = 60.0;        // for the whole request; 0: no limit
    double silentSeconds = 30.0;  // maximum time without data, in whole seconds; 0: no limit
    std::size_t largestAnswer = std::size_t{64} << 20;  // in bytes, after decompression
};

struct WebAnswer {
    // Completed means that the server has answered, whatever the status code.
    enum class End { Completed, Failed, TimedOut, Cancelled };
    NESTED_ENUMERATION(End, Completed, Failed, TimedOut, Cancelled)

    End end = End::Cancelled;
    std::string error = {};   // why it failed
    int status = 0;           // 200
    std::string reason = {};  // "OK", as sent by the server
    WebHeaders headers = {};  // of the last response, if there were redirects
    std::string body = {};

    const std::string* Header(std::string_view name) const;  // case-insensitive; null when missing
};

// Sends web requests on a background thread. Certificates are verified, and redirects from https to http or
// to files are refused. Use Current().Keep<Web>().
class Web {
public:
    using Call = std::uint64_t;
    using EndAction = std::function<void(WebAnswer answer)>;
    using ProgressAction = std::function<void(std::size_t received, std::size_t expected)>;  // 0: unknown

    Web();
    ~Web();

    // The actions run on the background thread and must not access game objects. `onEnd` is called exactly
    // once.
    Call Start(WebRequest request, EndAction onEnd, ProgressAction onProgress = {});

    // Calls `onEnd` before it returns, on the caller's thread. False when the call has already ended.
    bool Cancel(Call call);

    // Cancels all calls, including later ones. This is the first step when the game ends.
    void End();

private:
    struct Running;

    void Work();
    void Begin(void* multi, const std::shared_ptr<Running>& running);
    void Finish(Running& running, int result);
    bool Take(Call call);  // the thread that takes a call reports its end

    std::mutex m_mutex;
    std::map<Call, std::shared_ptr<Running>> m_calls;
    std::vector<std::shared_ptr<Running>> m_new;
    Call m_last = 0;
    bool m_ending = false;
    void* m_multi = nullptr;  // libcurl's handle, created with the first call
};

}  // namespace Engine

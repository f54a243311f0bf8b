#pragma once

#include "engine/web/Web.h"

#include <future>
#include <string>

namespace Engine {

// A file that is fetched from the web. Code on the main thread asks in each frame whether it is there:
//
//     WebDownload picture(url);
//     while (!picture.IsDone())
//         co_await NextFrame();
//     Use(picture.Take());
//
// Destroying it cancels the request.
class WebDownload {
public:
    // In bytes; 0 seconds: no time limit.
    explicit WebDownload(const std::string& url, std::size_t largest = WebRequest().largestAnswer,
                         double seconds = WebRequest().seconds);
    ~WebDownload();
    WebDownload(const WebDownload&) = delete;
    WebDownload& operator=(const WebDownload&) = delete;

    bool IsDone() const;
    std::string Take();  // once, when it is done; throws an Error with the reason when there is no file

private:
    std::future<WebAnswer> m_answer;
    Web::Call m_call;
};

}  // namespace Engine

/*
 * Wraps one web call in a future: the constructor starts it, IsDone looks without waiting, and
 * Take gives the body or throws.
 */
#include "engine/web/WebDownload.h"

#include "engine/base/Error.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <chrono>
#include <memory>
#include <utility>

namespace Engine {

WebDownload::WebDownload(const std::string& url, std::size_t largest, double seconds) {
    // Shared, because std::function needs a copyable action and a promise is not one.
    const auto answer = std::make_shared<std::promise<WebAnswer>>();
    m_answer = answer->get_future();
    m_call = Current().Keep<Web>().Start({.url = url, .seconds = seconds, .largestAnswer = largest},
                                         [answer](WebAnswer given) { answer->set_value(std::move(given)); });
}

WebDownload::~WebDownload() {
    // After Take the future is no longer valid and must not be asked.
    if (m_answer.valid() && !IsDone())
        Current().Keep<Web>().Cancel(m_call);
}

bool WebDownload::IsDone() const {
    return m_answer.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

std::string WebDownload::Take() {
    WebAnswer answer = m_answer.get();
    if (answer.end != WebAnswer::End::Completed)
        throw Error(answer.error.empty() ? std::string(NameOf(answer.end)) : answer.error);
    // Any other status throws, even 204; a missing file gives for example "404 Not Found".
    if (answer.status != 200)
        throw Error(fmt::format("{} {}", answer.status, answer.reason));
    return std::move(answer.body);
}

}  // namespace Engine

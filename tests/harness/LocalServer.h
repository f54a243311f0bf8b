#pragma once

#include <httplib.h>

#include <string>
#include <thread>

namespace Harness {

// An HTTP server in the test's process, on the loopback address. Set up its responses before starting it.
class LocalServer : public httplib::Server {
public:
    ~LocalServer() {
        stop();
        if (m_thread.joinable())
            m_thread.join();
    }
    void Start() {
        set_keep_alive_max_count(1);  // otherwise stopping waits for idle connections
        m_port = bind_to_any_port("127.0.0.1");
        // Increases the library's queue of five connections; further clients would only retry after a second.
        ::listen(svr_sock_, 256);
        m_thread = std::thread([this] { listen_after_bind(); });
        while (!is_running())
            std::this_thread::yield();
    }
    std::string Url(const std::string& path = "") const {
        return "http://127.0.0.1:" + std::to_string(m_port) + path;
    }

private:
    int m_port = 0;
    std::thread m_thread;
};

}  // namespace Harness

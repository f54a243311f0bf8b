#pragma once

#include <httplib.h>

#include <string>
#include <thread>

namespace Harness {

// A real server in the test's own process, on the loopback address. Its answers are set before it starts.
class LocalServer : public httplib::Server {
public:
    ~LocalServer() {
        stop();
        if (m_thread.joinable())
            m_thread.join();
    }
    void Start() {
        set_keep_alive_max_count(1);  // or its end waits for silent connections
        m_port = bind_to_any_port("127.0.0.1");
        // The library lets only five callers wait; others would try again a second later.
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

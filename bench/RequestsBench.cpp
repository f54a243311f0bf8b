#include "engine/web/Web.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/LocalServer.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <atomic>
#include <chrono>

using namespace Engine;

namespace {

// Sends this many requests at once, to a server that needs 5 ms for each. The total should depend on the
// server only, and no frame should wait.
void AskAtOnce(benchmark::State& state) {
    using Time = std::chrono::steady_clock;
    Harness::LocalServer server;
    server.new_task_queue = [] { return new httplib::ThreadPool(16); };
    server.Get("/", [](const httplib::Request&, httplib::Response& response) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        response.set_content("done", "text/plain");
    });
    server.Start();
    std::atomic<int> answered = 0, failed = 0;
    Harness::BareEngine game;  // destroyed before the variables that its callbacks use

    double slowest = 0.0;
    for (auto _ : state) {
        answered = 0;
        for (int request = 0; request < state.range(0); ++request) {
            game->Keep<Web>().Start({.url = server.Url("/")}, [&](const WebAnswer& answer) {
                failed += answer.status != 200;
                ++answered;
            });
        }
        while (answered < state.range(0)) {
            const Time::time_point start = Time::now();
            game.Step(1.0 / 60.0);
            slowest =
                std::max(slowest, std::chrono::duration<double, std::milli>(Time::now() - start).count());
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    if (failed > 0)
        state.SkipWithError("Requests have failed");
    state.counters["slowest frame (ms)"] = slowest;
}

}  // namespace

BENCHMARK(AskAtOnce)->Name("Requests")->Arg(200)->Unit(benchmark::kMillisecond)->UseRealTime();

/*
 * Tests the engine's web client against servers in the test's own process: what an answer carries,
 * how failures and time limits are told, certificates, cancelling and calls side by side. Ask
 * starts a request and turns its callback into a future, on which the test can block. The handlers
 * have to be registered before a server starts, and the calls must be over before the things they
 * refer to are destroyed.
 */
#include "engine/web/Web.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/LocalServer.h"
#include "tests/harness/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/x509.h>

#include <atomic>
#include <chrono>
#include <future>

using namespace Engine;
using namespace std::chrono_literals;

namespace {

class WebTest : public testing::Test {
protected:
    Web& TheWeb() { return game->Keep<Web>(); }
    // Waiting on the future does not step the game, so the answer has to arrive without the help
    // of the waiting thread.
    std::future<WebAnswer> Ask(WebRequest request) {
        // A promise can only be moved; sharing it lets the callback be copied and keeps the
        // promise alive after this method returns. A second answer to the same call would throw in
        // set_value.
        auto promise = std::make_shared<std::promise<WebAnswer>>();
        last =
            TheWeb().Start(std::move(request), [promise](WebAnswer answer) { promise->set_value(answer); });
        return promise->get_future();
    }
    static void Hang(const httplib::Request&, httplib::Response& response) {
        // Never sends any data, but looks every 5 ms whether the client is still there. Returning
        // false once it has gone frees the server's thread, without which stopping the server
        // would wait forever.
        response.set_chunked_content_provider("text/plain", [](std::size_t, httplib::DataSink& sink) {
            std::this_thread::sleep_for(5ms);
            return sink.is_writable();
        });
    }

    // Declared before the game so that it is destroyed after it: the client goes first, and the
    // server can then finish its handlers.
    Harness::LocalServer server;
    Harness::BareEngine game;
    Web::Call last = 0;
};

}  // namespace

TEST_F(WebTest, BringsWhatTheServerSays) {
    server.Put("/part", [](const httplib::Request& request, httplib::Response& response) {
        response.status = 404;
        // Sends the request's header back under another name, so that the test can see what really
        // arrived.
        response.set_header("EC", request.get_header_value("X-Part"));
        response.set_content(request.body + "!", "text/plain");
    });
    server.Get("/moved",
               [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/here"); });
    server.Get("/here", [](const httplib::Request&, httplib::Response& response) {
        response.set_content("found", "text/plain");
    });
    server.Start();

    // The header's value contains a line break that would begin a second header if it were sent as
    // it is. The client removes the break and keeps the rest as one value.
    const WebAnswer answer = Ask({.method = "PUT",
                                  .url = server.Url("/part"),
                                  .headers = {{"X-Part", "door\r\nEC: no"}},
                                  .body = "rim"})
                                 .get();
    EXPECT_EQ(answer.end, WebAnswer::End::Completed) << answer.error;
    // An error status is still a completed call: the end tells whether an answer came, not whether
    // the server was content.
    EXPECT_EQ(answer.status, 404);
    EXPECT_EQ(answer.body, "rim!");
    // The server wrote the name as "EC"; it is found regardless of case.
    ASSERT_TRUE(answer.Header("ec"));
    EXPECT_EQ(*answer.Header("ec"), "doorEC: no");  // not a separate header
    EXPECT_EQ(Ask({.url = server.Url("/moved")}).get().body, "found");
}

TEST_F(WebTest, TellsWhyThereIsNoAnswer) {
    // Sends pieces of 65536 bytes without end. With the limit of 1 << 20 bytes below, 16 pieces
    // just fill the answer and the next one is too much.
    server.Get("/endless", [](const httplib::Request&, httplib::Response& response) {
        response.set_chunked_content_provider("text/plain", [](std::size_t, httplib::DataSink& sink) {
            return sink.write(std::string(1 << 16, 'x').data(), 1 << 16);
        });
    });
    // Promises 100 bytes, sends 4 and then gives up. A body that is cut short must count as a
    // failure, not as a short answer.
    server.Get("/cut", [](const httplib::Request&, httplib::Response& response) {
        response.set_content_provider(100, "text/plain",
                                      [](std::size_t at, std::size_t, httplib::DataSink& sink) {
                                          return at == 0 && sink.write("half", 4);
                                      });
    });
    server.Get("/silent", Hang);
    // A redirect must not lead from the web to a file on this device.
    server.Get("/to-file", [](const httplib::Request&, httplib::Response& response) {
        response.set_redirect("file:///etc/passwd");
    });
    server.Start();

    // Slowness is told apart from other failures: only the silent server yields TimedOut, after a
    // tenth of a second.
    struct {
        WebRequest request;
        WebAnswer::End end;
    } const cases[] = {
        {{.url = "http://127.0.0.1:1/"}, WebAnswer::End::Failed},
        {{.url = "file:///etc/passwd"}, WebAnswer::End::Failed},
        {{.url = server.Url("/to-file")}, WebAnswer::End::Failed},
        {{.url = server.Url("/cut")}, WebAnswer::End::Failed},
        {{.url = server.Url("/endless"), .largestAnswer = 1 << 20}, WebAnswer::End::Failed},
        {{.url = server.Url("/silent"), .seconds = 0.1}, WebAnswer::End::TimedOut},
    };
    for (const auto& [request, end] : cases) {
        const WebAnswer answer = Ask(request).get();
        EXPECT_EQ(answer.end, end) << request.url;
        EXPECT_FALSE(answer.error.empty()) << request.url;
    }
}

TEST_F(WebTest, TrustsNoUnknownCertificate) {
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
    // Valid from a minute ago until an hour from now, so that the dates give no reason to refuse
    // it.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_NAME* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"),
                               -1, -1, 0);
    // Subject and issuer are the same and the certificate is signed with its own key, so no
    // authority vouches for it.
    X509_set_issuer_name(certificate.get(), name);
    ASSERT_GT(X509_sign(certificate.get(), key.get(), EVP_sha256()), 0);

    const Harness::TemporaryFolder folder;
    // Holds the certificate and the key one after the other, which is why the server is given the
    // same path twice.
    const std::string both = folder.Path() / "server.pem";
    BIO* file = BIO_new_file(both.c_str(), "w");
    ASSERT_TRUE(PEM_write_bio_X509(file, certificate.get()));
    ASSERT_TRUE(PEM_write_bio_PrivateKey(file, key.get(), nullptr, nullptr, 0, nullptr, nullptr));
    // Closing the file also writes out what is still buffered; the server reads it just
    // afterwards.
    BIO_free(file);

    // Counts the requests that get through. It has to stay 0, because the client must give up
    // during the handshake, before it sends anything.
    std::atomic<int> heard = 0;
    httplib::SSLServer secure(both.c_str(), both.c_str());
    ASSERT_TRUE(secure.is_valid());
    secure.Get("/", [&](const httplib::Request&, httplib::Response&) { ++heard; });
    const int port = secure.bind_to_any_port("127.0.0.1");
    std::thread serving([&] { secure.listen_after_bind(); });
    // The server has to be running before it is stopped. Otherwise the stop could come too early,
    // and the join would wait forever.
    while (!secure.is_running())
        std::this_thread::yield();
    const WebAnswer answer = Ask({.url = "https://127.0.0.1:" + std::to_string(port) + "/"}).get();
    secure.stop();
    serving.join();

    EXPECT_EQ(answer.end, WebAnswer::End::Failed);
    EXPECT_NE(answer.error.find("certificate"), std::string::npos) << answer.error;
    EXPECT_EQ(heard, 0);
}

TEST_F(WebTest, ACancelledCallEndsAtOnceAndOnce) {
    server.Get("/silent", Hang);
    server.Start();
    // The callback refers to this local counter, so each call has to end before the test does. It
    // is atomic because answers may come on another thread.
    std::atomic<int> ends = 0;
    const auto count = [&](const WebAnswer& answer) {
        EXPECT_EQ(answer.end, WebAnswer::End::Cancelled);
        ++ends;
    };
    const Web::Call call = TheWeb().Start({.url = server.Url("/silent")}, count);
    // Cancel delivers the answer before it returns, so the count can be checked without waiting. A
    // second Cancel finds nothing to end and does not call back again.
    EXPECT_TRUE(TheWeb().Cancel(call));
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(TheWeb().Cancel(call));

    TheWeb().Start({.url = server.Url("/silent")}, count);
    // Ends the open call in the same way, before it returns.
    TheWeb().End();  // as at the end of a game
    EXPECT_EQ(ends, 2);
    // Once ended, the client refuses new calls by cancelling them within Start, so that the caller
    // still gets its one answer.
    TheWeb().Start({.url = server.Url("/silent")}, count);
    EXPECT_EQ(ends, 3);
}

TEST_F(WebTest, CallsGoOnSideBySide) {
    constexpr int Calls = 6;
    std::atomic<int> arrived = 0;
    server.Get("/together", [&](const httplib::Request&, httplib::Response& response) {
        // Counts itself once and then waits until all six requests are here.
        for (++arrived; arrived < Calls;)  // sequential requests would never end
            std::this_thread::sleep_for(1ms);
        response.set_content("done", "text/plain");
    });
    server.Start();
    // All calls are started before the first answer is awaited. Waiting inside the first loop
    // would block forever, as no handler returns before the sixth request.
    std::vector<std::future<WebAnswer>> answers;
    for (int call = 0; call < Calls; ++call)
        answers.push_back(Ask({.url = server.Url("/together")}));
    for (auto& answer : answers)
        EXPECT_EQ(answer.get().body, "done");
}

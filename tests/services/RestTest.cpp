/*
 * Tests the REST client against a local server: building requests, reading answers, kinds of
 * failure, cancelling and queues. The fixture sets up the routes, starts the server and creates a
 * client with a JSON serialiser. Tests send a request and step the game until its action has run.
 * Answers are read on a web thread, while the callers' actions are copied, run and destroyed on
 * the main thread.
 */
#include "data/storage/JsonHelper.h"
#include "services/ServicesClasses.h"
#include "services/web/RequestQueue.h"
#include "services/web/RestClient.h"
#include "services/web/RestSerialiser.h"
#include "tests/data/DataGame.h"
#include "tests/harness/FaultsLog.h"
#include "tests/harness/LocalServer.h"

#include <atomic>
#include <chrono>
#include <thread>

using namespace Corvane;
using Method = RestManager::RequestMethod;
using Status = RestManager::ResponseStatus;

namespace {

struct Offer {
    std::string part;
    int price = 0;
    RECORD(part, price)
};

class OfferJson : public RestManager::JsonSerialiserCommon {
public:
    std::string Write(const FieldType& type, const void* object) const override {
        return JsonHelper::Write(type, object, JsonHelper::CustomContractResolver(), false,
                                 JsonTypeHandling::Off, false);
    }
    void Read(const FieldType& type, void* object, std::string_view text) const override {
        JsonHelper::Read(type, object, text, JsonHelper::CustomContractResolver(), false,
                         JsonTypeHandling::Off);
    }
};

// Gives the game time to end while the web thread reads an answer.
class SlowJson : public OfferJson {
public:
    void Read(const FieldType&, void*, std::string_view) const override {
        // Set before the pause, so a waiting test knows that the web thread is inside this call.
        // It is atomic because two threads use it, and mutable because Read is const.
        isReading = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
    }
    mutable std::atomic<bool> isReading = false;
};

class RestTest : public DataGame {
protected:
    RestTest() : DataGame(RegisterServicesClasses) {
        server.Post("/offers/rim 1", [](const httplib::Request& request, httplib::Response& response) {
            // The brackets turn the one offer sent into a list of one. The content type is neither
            // plain JSON nor free of a charset, and must still be recognised.
            response.set_content("[" + request.body + "]", "application/vnd.yard+json; charset=utf-8");
            // Sends the query value back as decoded by the server, which shows that it was escaped
            // correctly.
            response.set_header("EC", request.get_param_value("platform"));
        });
        server.Get("/broken", [](const httplib::Request&, httplib::Response& response) {
            response.set_content("[{", "application/json");
        });
        server.Get("/page", [](const httplib::Request&, httplib::Response& response) {
            response.set_content("<p>Closed</p>", "text/html");
        });
        server.Get("/silent", [](const httplib::Request&, httplib::Response& response) {
            response.set_chunked_content_provider("text/plain", [](std::size_t, httplib::DataSink& sink) {
                // No data is ever written; the answer stays open until the other side goes away.
                // The short sleep keeps the loop from spinning.
                std::this_thread::sleep_for(std::chrono::milliseconds(5));
                return sink.is_writable();
            });
        });
        server.Get("/quick", [this](const httplib::Request& request, httplib::Response&) {
            // Notes the arrivals in order, so a test can tell what really reached the server.
            seen += request.get_param_value("n");
        });
        server.Start();
        manager = &Acquire<RestManager>();
        client = manager->CreateClient(server.Url());
        client->AddResponseSerialiser(std::make_shared<OfferJson>());
    }

    // Declared before the server, whose handler writes to it, so it is destroyed after the server.
    std::string seen;
    Harness::LocalServer server;
    RestManager* manager = nullptr;
    std::shared_ptr<RestManager::IClient> client;
};

}  // namespace

TEST_F(RestTest, ValuesGoThereAndBack) {
    const auto request = client->CreateRequest("offers/{id}", Method::Post);
    request->AddUrlSegmentParameter("id", "rim 1");
    request->AddQueryParameter("platform", "G&R");
    request->SetJsonSerialiser(std::make_shared<OfferJson>());
    request->AddBody(Offer{"rim", 540});
    // The blank and the ampersand are escaped; left as it is, the ampersand would begin another
    // parameter.
    EXPECT_EQ(request->Uri(), server.Url("/offers/rim%201?platform=G%26R"));

    bool isDone = false;
    request->Send<std::vector<Offer>>([&](const auto& response) {
        isDone = true;
        ASSERT_EQ(response->Status(), Status::Completed);
        EXPECT_EQ(response->StatusCode(), 200);
        ASSERT_TRUE(response->ErrorCode());
        EXPECT_EQ(*response->ErrorCode(), "G&R");
        ASSERT_EQ(response.Data().size(), 1u);
        EXPECT_EQ(response.Data()[0].part, "rim");
        EXPECT_EQ(response.Data()[0].price, 540);
    });
    StepUntil([&] { return isDone; });
}

TEST_F(RestTest, AFailureTellsItsKind) {
    Status status{};
    const auto end = [&](const std::string& url, const std::string& resource, float timeout) {
        const auto other = manager->CreateClient(url);
        other->AddResponseSerialiser(std::make_shared<OfferJson>());
        const auto request = other->CreateRequest(resource, Method::Get);
        // Set after the request was created, and still in force when it is sent.
        other->SetTimeout(timeout);
        bool isDone = false;
        request->Send<std::vector<Offer>>([&](const auto& response) {
            isDone = true;
            status = response->Status();
            // Only an answer that arrived but could not be read has content; after a failed
            // connection or a timeout, asking for it throws.
            if (status == Status::Exception)
                EXPECT_EQ(response->Content(), "[{");  // the raw text is still available
            else
                EXPECT_THROW((void)response->Content(), InvalidOperation);
        });
        StepUntil([&] { return isDone; });
        return status;
    };
    // Nothing is expected to listen on port 1, so the connection itself fails.
    EXPECT_EQ(end("http://127.0.0.1:1", "", 0.0f), Status::Error);
    EXPECT_EQ(end(server.Url(), "silent", 0.1f), Status::TimedOut);
    EXPECT_EQ(end(server.Url(), "broken", 0.0f), Status::Exception);
}

// The serialiser takes JSON only. An HTML page therefore counts as completed, with its raw text
// available and the data left empty.
TEST_F(RestTest, ABodyOfAnotherTypeIsLeftUnread) {
    bool isDone = false;
    client->CreateRequest("page", Method::Get)->Send<std::vector<Offer>>([&](const auto& response) {
        isDone = true;
        EXPECT_EQ(response->Status(), Status::Completed);
        EXPECT_EQ(response->Content(), "<p>Closed</p>");
        EXPECT_TRUE(response.Data().empty());
    });
    StepUntil([&] { return isDone; });
}

TEST_F(RestTest, AReleasedClientCancelsWhatItHas) {
    int cancelled = 0;
    const auto count = [&] { ++cancelled; };
    client->CreateRequest("silent", Method::Get)
        ->Send([](const auto&) { FAIL(); },
               [&] {
                   // Sent in the middle of the release, this request has to be cancelled as well
                   // instead of slipping through.
                   client->CreateRequest("silent", Method::Get)->Send([](const auto&) { FAIL(); }, count);
                   throw InvalidOperation("The others are cancelled all the same");
               });
    const auto running = client->CreateRequest("silent", Method::Get);
    const auto handle = running->Send([](const auto&) { FAIL(); }, count);
    const auto unsent = client->CreateRequest("silent", Method::Get);
    client->Release();
    // One is the running request, the other the one sent from within the first cancel action,
    // whose exception stops neither.
    EXPECT_EQ(cancelled, 2);
    // It has been cancelled already, so there is nothing left to cancel and its action is not
    // called again.
    EXPECT_FALSE(handle->Cancel());
    unsent->Send([](const auto&) { FAIL(); }, count);
    // A request of a released client is cancelled as soon as it is sent.
    EXPECT_EQ(cancelled, 3);
    // Gives late answers the chance to arrive, which would run into FAIL.
    Step(5);
}

TEST_F(RestTest, TheCallersActionsStayOnTheMainThread) {
    // References to objects may only be copied and destroyed there.
    struct Reference {
        explicit Reference(std::atomic<int>& count) : strays(count) {}
        Reference(const Reference& other) : strays(other.strays), main(other.main) { Count(); }
        ~Reference() { Count(); }
        // Adds 1 when the current thread is not the one that made the first reference; copies take
        // over its thread id.
        void Count() const { strays += std::this_thread::get_id() != main; }
        std::atomic<int>& strays;
        std::thread::id main = std::this_thread::get_id();
    };
    std::atomic<int> strays = 0;
    const Reference reference(strays);
    int ends = 0;
    // The reference is captured by value, so each copy or destruction of the action is counted
    // with it. The open parameter list lets it serve as answer and as cancel action.
    const auto end = [&ends, reference](auto&&...) { ++ends; };
    for (const char* resource : {"quick", "broken", "silent"})
        client->CreateRequest(resource, Method::Get)->Send<std::vector<Offer>>(end, end);
    // "quick" and "broken" end with an answer; "silent" stays open until the release cancels it as
    // the third.
    StepUntil([&] { return ends == 2; });
    client->Release();
    EXPECT_EQ(ends, 3);
    Step(5);
    EXPECT_EQ(strays, 0);

    const auto slow = std::make_shared<SlowJson>();
    client = manager->CreateClient(server.Url());
    client->AddResponseSerialiser(slow);
    client->CreateRequest("broken", Method::Get)->Send<std::vector<Offer>>(end, end);
    // Waits until the web thread is in the middle of reading, so that client and game end during
    // its 200 milliseconds.
    StepUntil([&] { return slow->isReading.load(); });
    client.reset();
    game.reset();
    // Even then the web thread must not be the one that destroys the action.
    EXPECT_EQ(strays, 0);
}

TEST_F(RestTest, AQueueSendsOneAfterAnother) {
    const auto queue = manager->CreateQueue();
    std::vector<std::shared_ptr<IHandle>> handles;
    std::string ends;
    for (const std::string n : {"1", "2", "3", "4"}) {
        const auto request = client->CreateRequest("quick", Method::Get);
        request->AddQueryParameter("n", n);
        handles.push_back(queue->QueueRequest(
            request,
            [&ends, n](const auto&) {
                ends += n;
                // An action that throws must not stop the queue: the fourth request still goes
                // out.
                if (n == "2")
                    throw InvalidOperation("The next one is sent all the same");
            },
            [&ends] { ends += "x"; }));
    }
    // The third request is still waiting and can be cancelled once; its cancel action runs
    // straight away, which puts the "x" first.
    EXPECT_TRUE(handles[2]->Cancel());
    EXPECT_FALSE(handles[2]->Cancel());
    StepUntil([&] { return ends.size() == 4; });
    EXPECT_EQ(ends, "x124");
    // The cancelled request never reached the server, and the others arrived in the order they
    // were queued.
    EXPECT_EQ(seen, "124");

    // Those that cannot be sent do not block the others, and each of them is told.
    const auto faults = std::make_shared<Harness::FaultsLog>(game->GetLogger().Handler());
    game->GetLogger().SetHandler(faults);
    const auto request = client->CreateRequest("quick", Method::Get);
    // A request can be sent only once, so the second and third time fail and make the two faults
    // expected at the end.
    for (int time = 0; time < 3; ++time)
        queue->QueueRequest(request, nullptr);
    queue->QueueRequest(client->CreateRequest("quick", Method::Get), [&](const auto&) { ends += "5"; });
    // The fifth answer shows that the queue went on past both failures.
    StepUntil([&] { return ends == "x1245"; });
    EXPECT_EQ(faults->Take().size(), 2u);
}

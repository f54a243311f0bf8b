/*
 * Builds requests, runs them through the engine's Web and reports their end to the callers'
 * actions on the main thread. CreateRequest lists a request with its client, and SendReading
 * starts the web call with a callback, onEnd. For an answer, onEnd deserialises the body on the
 * web thread and queues a call of Answer for the main thread; for a cancelled call it runs
 * Cancelled directly. Both go through Complete, which drops the request from SentRequests and from
 * its client. Releasing the client aborts what is unsent and cancels what is running.
 */
#include "services/web/RestClientWrapper.h"

#include "core/TypeHelper.h"
#include "core/logging/DebugLogging.h"
#include "core/operations/ExecutionManager.h"
#include "core/text/UriExtensions.h"
#include "data/device/EmailHelper.h"
#include "data/storage/JsonHelper.h"
#include "engine/base/Text.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"
#include "engine/web/Web.h"
#include "services/web/RestSerialiser.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <set>

namespace Corvane {

void RestManager::Error::Log() const {
    DebugLogging::LogError<RestManager>(Message);
}

// ---- A response

class RestManager::RestClientWrapper::Response : public IResponse {
public:
    // `unreadable` is the exception that ReadBody caught, or null if the body was read or there
    // was nothing to read.
    Response(std::shared_ptr<IRequest> request, WebAnswer answer, std::exception_ptr unreadable)
        : m_request(std::move(request)), m_answer(std::move(answer)), m_unreadable(std::move(unreadable)) {}

    IRequest& Request() const override { return *m_request; }
    ResponseStatus Status() const override {
        // Checked first, because a body that could not be read belongs to an answer that did
        // complete. The status is then Exception, while Content, StatusCode and Headers still
        // work.
        if (m_unreadable)
            return ResponseStatus::Exception;
        switch (m_answer.end) {
            case WebAnswer::End::Completed:
                return ResponseStatus::Completed;
            case WebAnswer::End::Failed:
                return ResponseStatus::Error;
            case WebAnswer::End::TimedOut:
                return ResponseStatus::TimedOut;
            default:
                throw InvalidOperation(
                    fmt::format("Unexpected response status: {} from libcurl", NameOf(m_answer.end)));
        }
    }
    std::exception_ptr Exception() const override {
        if (!m_unreadable)
            throw InvalidOperation("Execption has not been set. Check Status for 'Exception' before calling");
        return m_unreadable;
    }
    RestManager::Error Error() const override {
        if (m_answer.end != WebAnswer::End::Failed)
            throw InvalidOperation("Error has not been set. Check Status for 'Error' before calling");
        return RestManager::Error(m_answer.error);
    }
    std::string_view RawBytes() const override { return Answer().body; }
    const std::string& Content() const override { return Answer().body; }
    std::string ContentType() const override { return HeaderOr("Content-Type", ""); }
    std::int64_t ContentLength() const override { return static_cast<std::int64_t>(Answer().body.size()); }
    std::string ContentEncoding() const override { return HeaderOr("Content-Encoding", ""); }
    int StatusCode() const override { return Answer().status; }
    int StatusCodeValue() const override { return Answer().status; }
    const HeaderMap& Headers() const override {
        // Copied on first use and then kept, so the returned reference stays valid as long as the
        // response. The map has one value per name, even if the server repeated a header.
        if (!m_headers)
            m_headers.emplace(Answer().headers.begin(), Answer().headers.end());
        return *m_headers;
    }
    const std::string* ErrorCode() const override { return Answer().Header("EC"); }

private:
    // The gate for everything that needs a completed answer: after a failure or a timeout it
    // throws instead of giving out an empty body or a meaningless status code.
    const WebAnswer& Answer() const {
        if (m_answer.end != WebAnswer::End::Completed)
            throw InvalidOperation(
                "The request did not complete. Check Status for 'Completed' before calling");
        return m_answer;
    }
    std::string HeaderOr(std::string_view name, const std::string& otherwise) const {
        const std::string* header = Answer().Header(name);
        return header ? *header : otherwise;
    }

    std::shared_ptr<IRequest> m_request;
    WebAnswer m_answer;
    std::exception_ptr m_unreadable;
    mutable std::optional<HeaderMap> m_headers;
};

// ---- A request

namespace {

// Requests from the moment they are sent until they have told their end. The web thread refers to them
// without keeping them, since the callers' actions must be destroyed on the main thread.
struct SentRequests {
    // Filled by SendReading and emptied by Complete. Once a client has let go of its list, this
    // may be all that keeps a running request alive until its action has run.
    std::set<std::shared_ptr<RestManager::IRequest>> all;
};

// Picks the request's own setting, then the client's, then the default, and converts milliseconds
// to seconds. With own 0 and clients 1500 the result is 1.5; with both 0 it is `otherwise`.
double Seconds(int own, int clients, double otherwise) {
    const int milliseconds = own > 0 ? own : clients;
    return milliseconds > 0 ? milliseconds / 1000.0 : otherwise;
}

}  // namespace

// Collects parameters until it is sent, and is also the handle that Send returns. It can be in
// three states: unsent (m_call is 0 and m_client is set), running (m_call is not 0) and finished
// (m_call is 0 and m_client is null). A client's release moves an unsent one to finished with
// `aborted` set.
class RestManager::RestClientWrapper::Request : public IRequest,
                                                public IHandle,
                                                public std::enable_shared_from_this<Request> {
public:
    Request(RestClientWrapper& client, std::string url, RequestMethod method)
        : m_client(&client), m_url(std::move(url)), m_method(UpperAscii(NameOf(method))) {}

    void SetFormat(RequestFormat format) override { m_format = format; }
    void SetJsonSerialiser(std::shared_ptr<const IJsonSerialiser> serialiser) override {
        m_jsonSerialiser = std::move(serialiser);
    }
    void SetXmlSerialiser(std::shared_ptr<const IXmlSerialiser> serialiser) override {
        m_xmlSerialiser = std::move(serialiser);
    }
    void AddBody(const FieldType& type, const void* object) override {
        const ISerialiser* serialiser = m_xmlSerialiser.get();
        if (m_format == RequestFormat::Json)
            serialiser = m_jsonSerialiser.get();
        if (serialiser)
            return Add(Kind::Body, serialiser->RequestContentType(), serialiser->Write(type, object));
        // JSON has a built-in writer to fall back on, used below; XML has none.
        if (m_format == RequestFormat::XML)
            throw InvalidOperation("Only a serialiser of the caller's can write a body as XML");
        AddJsonBody(JsonHelper::Write(type, object, JsonHelper::CustomContractResolver(), false,
                                      JsonTypeHandling::Off, false));
    }
    void AddJsonBody(const std::string& json) override { Add(Kind::Body, "application/json", json); }
    void AddHeader(const std::string& name, const std::string& value) override {
        Add(Kind::Header, name, value);
    }
    void AddQueryParameter(const std::string& name, const std::string& value) override {
        Add(Kind::Query, name, value);
    }
    void AddUrlSegmentParameter(const std::string& name, const std::string& value) override {
        Add(Kind::Segment, name, value);
    }

    std::string Uri() const override {
        std::string uri = m_url;
        // Parameters apply in the order they were added. With the segment "id" set to "7",
        // "waterfall/{id}" becomes "waterfall/7". A segment's name is not escaped, since it has to
        // match the placeholder as written, but a query's name is.
        for (const Parameter& parameter : m_parameters) {
            const std::string value = EmailHelper::EscapeText(parameter.value);
            if (parameter.kind == Kind::Segment)
                uri = Replaced(uri, "{" + parameter.name + "}", value);
            if (parameter.kind == Kind::Query)
                UriBuilderExtensions::AppendQuery(uri, EmailHelper::EscapeText(parameter.name), value);
        }
        return uri;
    }
    std::string Content() const override {
        std::string content;
        for (const Parameter& parameter : m_parameters)
            content += (content.empty() ? "" : " ") + parameter.value;
        return content;
    }
    std::map<std::string, std::string> Headers() const override {
        std::map<std::string, std::string> headers;
        for (const Parameter& parameter : m_parameters) {
            if (parameter.kind == Kind::Header)
                headers[parameter.name] = parameter.value;
        }
        return headers;
    }

    float Timeout() const override { return static_cast<float>(m_timeout) / 1000.0f; }
    void SetTimeout(float seconds) override { m_timeout = Milliseconds(seconds); }
    float ReadWriteTimeout() const override { return static_cast<float>(m_readWriteTimeout) / 1000.0f; }
    void SetReadWriteTimeout(float seconds) override { m_readWriteTimeout = Milliseconds(seconds); }

    std::shared_ptr<IHandle> Send(ResponseAction responseAction, CancelAction cancelAction) override {
        return SendReading({}, std::move(responseAction), std::move(cancelAction));
    }
    bool Cancel() override;
    void ClientReleased();  // a request that has not been sent can no longer be
    // True from the start of the call until Complete, so also while the response action runs. It
    // is false again afterwards, which is why SendReading checks m_client as well.
    bool IsSent() const { return m_call != 0; }

protected:
    std::shared_ptr<IHandle> SendReading(BodyTarget target, ResponseAction responseAction,
                                         CancelAction cancelAction) override;

private:
    enum class Kind { Header, Query, Segment, Body };
    struct Parameter {
        Kind kind;
        std::string name, value;
    };

    void Add(Kind kind, std::string name, std::string value) {
        m_parameters.push_back({kind, std::move(name), std::move(value)});
    }
    WebRequest ForWeb() const;
    void Answer(const IResponse& response);
    void Cancelled();
    void Complete();

    // Runs on the web thread. Deserialises the body if there is a serialiser for its type.
    static std::exception_ptr ReadBody(const WebAnswer& answer, const BodyTarget& target,
                                       const Readers& readers);

    RestClientWrapper* m_client;  // null after the client was released or the request has completed
    const std::string m_url, m_method;
    RequestFormat m_format = RequestFormat::Json;
    std::shared_ptr<const IJsonSerialiser> m_jsonSerialiser;
    std::shared_ptr<const IXmlSerialiser> m_xmlSerialiser;
    std::vector<Parameter> m_parameters;
    ResponseAction m_responseAction;
    CancelAction m_cancelAction;
    int m_timeout = 0, m_readWriteTimeout = 0;  // 0: the client's
    Web::Call m_call = 0;                       // while it is running
    bool aborted = false;                       // the client was released before the request was sent
};

// Reads the client's limits at the time of sending, so changes made to the client after
// CreateRequest still count. m_client must not be null; SendReading checks that first.
WebRequest RestManager::RestClientWrapper::Request::ForWeb() const {
    WebRequest request{.method = m_method, .url = Uri(), .largestAnswer = m_client->m_largestAnswer};
    for (const Parameter& parameter : m_parameters) {
        if (parameter.kind == Kind::Header)
            request.headers.emplace_back(parameter.name, parameter.value);
        if (parameter.kind == Kind::Body) {
            // For a body, the parameter's name holds the content type.
            request.headers.emplace_back("Content-Type", parameter.name);
            request.body = parameter.value;
        }
    }
    request.seconds = Seconds(m_timeout, m_client->m_timeout, request.seconds);
    request.silentSeconds = Seconds(m_readWriteTimeout, m_client->m_readWriteTimeout, request.silentSeconds);
    return request;
}

// Static, and given all it needs, so that the web thread does not touch the request itself. A null
// result means that there is no error, not that something was read: without a target type, a
// completed answer or a matching reader, the target keeps its initial value.
std::exception_ptr RestManager::RestClientWrapper::Request::ReadBody(const WebAnswer& answer,
                                                                     const BodyTarget& target,
                                                                     const Readers& readers) {
    if (!target.type || answer.end != WebAnswer::End::Completed)
        return nullptr;
    const std::string* header = answer.Header("Content-Type");
    // Drops parameters after the type: "application/json; charset=utf-8" becomes
    // "application/json". Without a semicolon, find gives npos and substr keeps the whole text.
    const std::string_view contentType =
        header ? Trimmed(std::string_view(*header).substr(0, header->find(';'))) : "";
    // The first match wins, and later registrations come first in the list. A pattern with a
    // leading star compares endings: "*+json" matches "application/problem+json", and "*" alone
    // matches everything, even a missing content type.
    const auto reader = std::find_if(readers.begin(), readers.end(), [&](const auto& known) {
        const std::string_view pattern = known.first;
        if (!pattern.starts_with('*'))
            return EqualIgnoringCase(pattern, contentType);
        const std::string_view ending = pattern.substr(1);
        return contentType.size() >= ending.size() &&
               EqualIgnoringCase(contentType.substr(contentType.size() - ending.size()), ending);
    });
    if (reader == readers.end())
        return nullptr;
    try {
        reader->second->Read(*target.type, target.data.get(), answer.body);
        return nullptr;
    } catch (...) {
        // Carried to the main thread with the answer, where the response reports it through Status
        // and Exception.
        return std::current_exception();
    }
}

std::shared_ptr<IHandle> RestManager::RestClientWrapper::Request::SendReading(BodyTarget target,
                                                                              ResponseAction responseAction,
                                                                              CancelAction cancelAction) {
    const auto self = shared_from_this();
    // The client went away before this call. The caller still gets the cancel action, run before
    // Send returns, and a handle whose Cancel returns true.
    if (aborted) {
        DebugLogging::Log(logCategory, "Send: Skipping send of aborted Request");
        if (cancelAction)
            cancelAction();
        return self;
    }
    // The first test catches a running request, the second one that has finished, since Complete
    // clears m_client.
    if (IsSent() || !m_client)
        throw InvalidOperation(fmt::format("A request is sent only once: {}", Uri()));

    const std::string type = target.name ? TypeHelper::ShortName(*target.name) : "";
    const std::string uri = Uri();
    DebugLogging::Log(
        logCategory, fmt::format("Sending request: {}URL: {} Method: {}",
                                 target.name ? fmt::format("Response type: {}: ", type) : "", uri, m_method));
    std::string content = "Sending the content: ";
    for (const Parameter& parameter : m_parameters) {
        if (parameter.kind == Kind::Header || parameter.kind == Kind::Body)
            content += fmt::format("{} : {}\n", parameter.name, parameter.value);
    }
    DebugLogging::Log(logCategory, content);

    m_responseAction = std::move(responseAction);
    m_cancelAction = std::move(cancelAction);
    // Fetched here because the client may be gone when the call ends. It is weak, so a slow call
    // does not keep the queue alive.
    const std::weak_ptr<ExecutionQueue> queue = m_client->GetManager()->GetExecutionManager().Queue();
    // Takes copies of the texts for the log and shares the target and the readers, so the part
    // that runs on the web thread works without the request.
    auto onEnd = [weak = weak_from_this(), uri, type, target = std::move(target),
                  readers = m_client->m_readers, queue](WebAnswer answer) {
        DebugLogging::Log(logCategory, fmt::format("Recieved response: {}URL: {}",
                                                   target.name ? fmt::format("Type: {}: ", type) : "", uri));
        DebugLogging::Log(logCategory,
                          fmt::format("Response status: {}: Status Code: {}: Status Description: {}",
                                      NameOf(answer.end), answer.status, answer.reason));
        DebugLogging::Log(logCategory, fmt::format("Response content: {}", answer.body));
        // Cancelling always happens on the main thread, so this is it.
        if (answer.end == WebAnswer::End::Cancelled) {
            if (const auto request = weak.lock())
                request->Cancelled();
            return;
        }
        const std::exception_ptr unreadable = ReadBody(answer, target, *readers);
        auto tell = [weak, answer = std::move(answer), unreadable]() mutable {
            // The lock also keeps the request alive through Answer, in which Complete removes it
            // from both lists that own it.
            if (const auto request = weak.lock())
                request->Answer(Response(request, std::move(answer), unreadable));
        };
        if (const auto mainThread = queue.lock())  // otherwise the game has ended
            mainThread->Enqueue(std::make_shared<ExecutableAction>(std::move(tell)));
    };
    // Listed before the call starts, because onEnd has just a weak pointer and would tell nobody
    // if the request were gone.
    Current().Keep<SentRequests>().all.insert(self);
    m_call = Current().Keep<Web>().Start(ForWeb(), std::move(onEnd));
    return self;
}

// True means that a running call was told to stop or that the request was aborted. The cancel
// action is not called here but by Cancelled, when the call ends. A request that is unsent or has
// finished normally gives false.
bool RestManager::RestClientWrapper::Request::Cancel() {
    if (IsSent()) {
        DebugLogging::Log(logCategory, fmt::format("Aborting handle: WebRequest: {}", Uri()));
        Current().Keep<Web>().Cancel(m_call);
        return true;
    }
    return aborted;
}

void RestManager::RestClientWrapper::Request::ClientReleased() {
    // Cleared for running requests too, so that their Complete does not call back into the client.
    // OnShutdown cancels those afterwards.
    m_client = nullptr;
    if (!IsSent()) {
        DebugLogging::Log(logCategory, "Aborting unsent request");
        aborted = true;
    }
}

void RestManager::RestClientWrapper::Request::Answer(const IResponse& response) {
    try {
        if (m_responseAction)
            m_responseAction(response);
    } catch (...) {
        // The request is finished even if the caller's action throws; otherwise it would stay in
        // SentRequests and keep its actions.
        Complete();
        throw;
    }
    Complete();
}

void RestManager::RestClientWrapper::Request::Cancelled() {
    // Moved out first, because Complete clears the member. Unlike in Answer, the request is
    // finished before the action runs, so an exception from the action leaves nothing to tidy up.
    const CancelAction cancelAction = std::move(m_cancelAction);
    Complete();
    if (cancelAction)
        cancelAction();
}

// The single place where a request ends. The caller must hold a reference to it, as both lists let
// go of theirs here. Clearing the actions frees what they captured, which also breaks the cycle
// when an action captured its own request.
void RestManager::RestClientWrapper::Request::Complete() {
    Current().Keep<SentRequests>().all.erase(shared_from_this());
    m_call = 0;
    m_responseAction = {};
    m_cancelAction = {};
    if (RestClientWrapper* client = std::exchange(m_client, nullptr))
        client->Complete(*this);
}

// ---- The client

RestManager::RestClientWrapper::RestClientWrapper(std::string url) : m_url(std::move(url)) {}

std::shared_ptr<RestManager::IRequest> RestManager::RestClientWrapper::CreateRequest(
    const std::string& resource, RequestMethod method) {
    std::string url = m_url;
    // Adds a slash only if the base lacks one: "api" and "api/" both give "api/waterfall" for
    // "waterfall". An empty resource leaves the base as it is.
    if (!resource.empty())
        url += (url.ends_with('/') ? "" : "/") + resource;
    const auto request = std::make_shared<Request>(*this, std::move(url), method);
    // A client without a manager can no longer send. Its requests start out aborted, so sending
    // one just runs the cancel action.
    if (GetManager())
        requestList.push_back(request);
    else
        request->ClientReleased();
    return request;
}

void RestManager::RestClientWrapper::AddResponseSerialiser(std::shared_ptr<const ISerialiser> serialiser) {
    // Running requests keep using the serialisers that were registered when they were sent.
    auto readers = std::make_shared<Readers>();
    for (const std::string& contentType : serialiser->ReponseContentTypeList())
        readers->emplace_back(contentType, serialiser);
    // New entries go in front, since ReadBody takes the first match. If A and then B register for
    // "application/json", the list is B, A and B reads the body.
    readers->insert(readers->end(), m_readers->begin(), m_readers->end());
    m_readers = std::move(readers);
}

void RestManager::RestClientWrapper::Complete(const Request& request) {
    std::erase_if(requestList, [&](const auto& listed) { return listed.get() == &request; });
}

void RestManager::RestClientWrapper::Release() {
    // Without a manager there is nothing to release, so the call does nothing.
    if (RestManager* manager = GetManager())
        manager->ReleaseManagedObject(*this);
}

void RestManager::RestClientWrapper::OnShutdown() {
    DebugLogging::LogWarning(logCategory,
                             fmt::format("CancelAllRequests: Aborting: {}: Requests", requestList.size()));
    ManagedObject::OnShutdown();  // first, so that no cancel action can send another request
    // Taken out of the member first, so the loops do not depend on a list that other calls can
    // change.
    const auto requests = std::exchange(requestList, {});
    // All are released before the first is cancelled. A cancel action that tries to send another
    // request from this list then finds it aborted. For those unsent ones, the Cancel below has no
    // effect.
    for (const auto& request : requests)
        request->ClientReleased();
    for (const auto& request : requests)
        Guard(nullptr, [&] { request->Cancel(); });
}

}  // namespace Corvane

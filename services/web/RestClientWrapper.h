/*
 * Declares the client, which holds the address and the settings that its requests share. Requests
 * point back to it without owning it, so OnShutdown must clear those pointers before the client
 * goes away. Settings are read when a request is sent, not when it is created.
 */
#pragma once

#include "core/managers/ManagedObject.h"
#include "engine/web/Web.h"
#include "services/web/RestClient.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Corvane {

// A client that uses the engine's Web.
class RestManager::RestClientWrapper : public ManagedObject<RestManager>, public IClient {
public:
    static constexpr const char* logCategory = "Corvane.Networking.RestManager+RestClientWrapper";

    explicit RestClientWrapper(std::string url);

    std::shared_ptr<IRequest> CreateRequest(RequestMethod method) override {
        return CreateRequest("", method);
    }
    std::shared_ptr<IRequest> CreateRequest(const std::string& resource, RequestMethod method) override;
    void AddResponseSerialiser(std::shared_ptr<const ISerialiser> serialiser) override;

    float Timeout() const override { return static_cast<float>(m_timeout) / 1000.0f; }
    void SetTimeout(float seconds) override { m_timeout = Milliseconds(seconds); }
    float ReadWriteTimeout() const override { return static_cast<float>(m_readWriteTimeout) / 1000.0f; }
    void SetReadWriteTimeout(float seconds) override { m_readWriteTimeout = Milliseconds(seconds); }
    void SetLargestAnswer(std::size_t bytes) override { m_largestAnswer = bytes; }

    void Release() override;

protected:
    void OnShutdown() override;

private:
    class Request;
    class Response;

    // By content type, with the latest registration first.
    using Readers = std::vector<std::pair<std::string, std::shared_ptr<const ISerialiser>>>;

    // Cuts off fractions of a millisecond: 2.5 gives 2500, but 0.0005 gives 0, which counts as not
    // set.
    static int Milliseconds(float seconds) { return static_cast<int>(seconds * 1000.0f); }
    void Complete(const Request& request);

    const std::string m_url;
    std::vector<std::shared_ptr<Request>> requestList;  // incomplete ones, in order
    // Never null, and a published list is not changed: AddResponseSerialiser swaps in a new one,
    // so the web thread can read an old one without a lock.
    std::shared_ptr<const Readers> m_readers = std::make_shared<Readers>();
    int m_timeout = 0, m_readWriteTimeout = 0;
    // Starts with the limit that a default WebRequest has.
    std::size_t m_largestAnswer = WebRequest().largestAnswer;
};

}  // namespace Corvane

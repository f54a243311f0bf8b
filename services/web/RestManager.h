#pragma once

#include "core/managers/Manager.h"
#include "engine/classes/Enumeration.h"

#include <memory>
#include <string>

namespace Corvane {

class ExecutionManager;

// Talks to servers that answer requests with a status and a text, mostly JSON. A client speaks to one
// address; its requests are sent without holding up a frame, and their ends are told on the main thread.
class RestManager : public Manager {
public:
    enum class SubSystem { DefaultClient };
    NESTED_ENUMERATION(SubSystem, DefaultClient)
    enum class RequestMethod { Get, Post, Put, Delete, Head, Options, Patch, Merge };
    NESTED_ENUMERATION(RequestMethod, Get, Post, Put, Delete, Head, Options, Patch, Merge)
    enum class RequestFormat { Json, XML };
    NESTED_ENUMERATION(RequestFormat, Json, XML)
    // Completed: the server has answered, whatever the answer's status code says.
    enum class ResponseStatus { Completed, Exception, Error, TimedOut };
    NESTED_ENUMERATION(ResponseStatus, Completed, Exception, Error, TimedOut)

    class Error;
    class IClient;  // see RestClient.h
    class IRequest;
    class IResponse;
    template <class TData>
    class IDataResponse;
    class ISerialiser;  // see RestSerialiser.h
    class IJsonSerialiser;
    class IXmlSerialiser;
    class JsonSerialiserCommon;
    class RestClientWrapper;
    class RequestQueue;

    static std::string LogCategory();

    // It lives until it is released, or until the manager is deactivated; one that persists, until the
    // manager is shut down.
    std::shared_ptr<IClient> CreateClient(const std::string& url,
                                          SubSystem subSystem = SubSystem::DefaultClient,
                                          bool persistDeactivate = true);
    std::shared_ptr<RequestQueue> CreateQueue();

    ExecutionManager& GetExecutionManager() const;

    void OnRegister() override;

private:
    FIELDS(Manager)

    BackRef<ExecutionManager> executionManager;
};

}  // namespace Corvane

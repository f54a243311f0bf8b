#pragma once

#include "core/managers/Manager.h"
#include "engine/classes/Enumeration.h"

#include <memory>
#include <string>

namespace Corvane {

class ExecutionManager;

// Communicates with web services that respond with a status and text, usually JSON. Each client sends
// requests to one server in the background; results arrive on the main thread.
class RestManager : public Manager {
public:
    enum class SubSystem { DefaultClient };
    NESTED_ENUMERATION(SubSystem, DefaultClient)
    enum class RequestMethod { Get, Post, Put, Delete, Head, Options, Patch, Merge };
    NESTED_ENUMERATION(RequestMethod, Get, Post, Put, Delete, Head, Options, Patch, Merge)
    enum class RequestFormat { Json, XML };
    NESTED_ENUMERATION(RequestFormat, Json, XML)
    // Completed means that the server has answered, whatever the status code.
    enum class ResponseStatus { Completed, Exception, Error, TimedOut };
    NESTED_ENUMERATION(ResponseStatus, Completed, Exception, Error, TimedOut)

    class Error;
    class IClient;  // defined in RestClient.h
    class IRequest;
    class IResponse;
    template <class TData>
    class IDataResponse;
    class ISerialiser;  // defined in RestSerialiser.h
    class IJsonSerialiser;
    class IXmlSerialiser;
    class JsonSerialiserCommon;
    class RestClientWrapper;
    class RequestQueue;

    static std::string LogCategory();

    // The client exists until it is released or the manager is deactivated; a persistent one until the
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

#pragma once

#include "core/operations/IError.h"
#include "core/operations/IHandle.h"
#include "engine/classes/FieldType.h"
#include "services/web/RestManager.h"

#include <cstddef>
#include <cstdint>
#include <exception>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>

namespace Corvane {

// The parts of requests and responses that sessions use, independent of the protocol.
class ITransportRequest {
public:
    virtual ~ITransportRequest() = default;
};
class ITransportResponse {
public:
    virtual ~ITransportResponse() = default;
    virtual int StatusCodeValue() const = 0;
    virtual const std::string* ErrorCode() const = 0;  // the header "EC"; null when missing
};

class RestManager::Error : public IError {
public:
    explicit Error(std::string message) : Message(std::move(message)) {}
    void Log() const override;

    const std::string Message;
};

// The result of a request. Check `Status` first: accessing anything that is not available throws
// InvalidOperation.
class RestManager::IResponse : public ITransportResponse {
public:
    using HeaderMap = std::map<std::string, std::string>;

    virtual IRequest& Request() const = 0;
    virtual ResponseStatus Status() const = 0;
    virtual std::exception_ptr Exception() const = 0;
    virtual RestManager::Error Error() const = 0;
    virtual std::string_view RawBytes() const = 0;
    virtual const std::string& Content() const = 0;
    virtual std::string ContentType() const = 0;
    virtual std::int64_t ContentLength() const = 0;
    virtual std::string ContentEncoding() const = 0;
    virtual int StatusCode() const = 0;
    virtual const HeaderMap& Headers() const = 0;
};

// A response whose body was converted to a value.
template <class TData>
class RestManager::IDataResponse {
public:
    IDataResponse(const IResponse& response, std::shared_ptr<const TData> data)
        : m_response(response), m_data(std::move(data)) {}

    const IResponse* operator->() const { return &m_response; }
    const TData& Data() const {
        (void)m_response.Content();  // throws when there is no body
        return *m_data;
    }

private:
    const IResponse& m_response;
    std::shared_ptr<const TData> m_data;
};

// A request is configured, then sent once. Exactly one of the two actions is called, on the main thread.
class RestManager::IRequest : public ITransportRequest {
public:
    using ResponseAction = std::function<void(const IResponse& response)>;
    using CancelAction = std::function<void()>;

    virtual void SetFormat(RequestFormat format) = 0;  // the format used by AddBody
    virtual void SetJsonSerialiser(std::shared_ptr<const IJsonSerialiser> serialiser) = 0;
    virtual void SetXmlSerialiser(std::shared_ptr<const IXmlSerialiser> serialiser) = 0;
    template <class TObject>
    void AddBody(const TObject& object) {
        AddBody(*TypeOf<TObject>(), &object);
    }
    virtual void AddBody(const FieldType& type, const void* object) = 0;
    virtual void AddJsonBody(const std::string& json) = 0;  // adds it unchanged
    virtual void AddHeader(const std::string& name, const std::string& value) = 0;
    virtual void AddQueryParameter(const std::string& name, const std::string& value) = 0;
    // Replaces "{name}" in the address.
    virtual void AddUrlSegmentParameter(const std::string& name, const std::string& value) = 0;

    virtual std::string Uri() const = 0;
    virtual std::string Content() const = 0;  // all added values, for logs
    virtual std::map<std::string, std::string> Headers() const = 0;

    // In seconds: the total time, and the time without data. 0 uses the client's.
    virtual float Timeout() const = 0;
    virtual void SetTimeout(float seconds) = 0;
    virtual float ReadWriteTimeout() const = 0;
    virtual void SetReadWriteTimeout(float seconds) = 0;

    virtual std::shared_ptr<IHandle> Send(ResponseAction responseAction, CancelAction cancelAction = {}) = 0;
    template <class TData>
    std::shared_ptr<IHandle> Send(std::function<void(const IDataResponse<TData>& response)> responseAction,
                                  CancelAction cancelAction = {}) {
        const auto data = std::make_shared<TData>();
        return SendReading(
            {TypeOf<TData>(), data, &typeid(TData)},
            [data, responseAction = std::move(responseAction)](const IResponse& response) {
                if (responseAction)
                    responseAction({response, data});
            },
            std::move(cancelAction));
    }

protected:
    // The destination of a deserialised body.
    struct BodyTarget {
        const FieldType* type = nullptr;
        std::shared_ptr<void> data = {};
        const std::type_info* name = nullptr;
    };
    virtual std::shared_ptr<IHandle> SendReading(BodyTarget target, ResponseAction responseAction,
                                                 CancelAction cancelAction) = 0;
};

// Sends requests to one server.
class RestManager::IClient {
public:
    virtual ~IClient() = default;

    virtual std::shared_ptr<IRequest> CreateRequest(RequestMethod method) = 0;  // to the base address
    // To an address relative to the base: "waterfall/{id}".
    virtual std::shared_ptr<IRequest> CreateRequest(const std::string& resource, RequestMethod method) = 0;

    // Registers a serialiser for its content types. Later ones override earlier ones.
    virtual void AddResponseSerialiser(std::shared_ptr<const ISerialiser> serialiser) = 0;

    // Used for requests without their own setting.
    virtual float Timeout() const = 0;
    virtual void SetTimeout(float seconds) = 0;
    virtual float ReadWriteTimeout() const = 0;
    virtual void SetReadWriteTimeout(float seconds) = 0;

    virtual void SetLargestAnswer(std::size_t bytes) = 0;  // a request with a larger one fails

    virtual void Release() = 0;  // cancels its requests; do not use it afterwards
};

}  // namespace Corvane

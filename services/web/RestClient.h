#pragma once

#include "core/operations/IError.h"
#include "core/operations/IHandle.h"
#include "engine/classes/FieldType.h"
#include "services/web/RestManager.h"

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

// What sessions know of a request and a response, whatever carries them.
class ITransportRequest {
public:
    virtual ~ITransportRequest() = default;
};
class ITransportResponse {
public:
    virtual ~ITransportResponse() = default;
    virtual int StatusCodeValue() const = 0;
    virtual const std::string* ErrorCode() const = 0;  // the header "EC"; null: missing
};

class RestManager::Error : public IError {
public:
    explicit Error(std::string message) : Message(std::move(message)) {}
    void Log() const override;

    const std::string Message;
};

// The end of a call. `Status` comes first: the rest is an InvalidOperation where there is none of it.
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

// One whose body has been read into a value.
template <class TData>
class RestManager::IDataResponse {
public:
    IDataResponse(const IResponse& response, std::shared_ptr<const TData> data)
        : m_response(response), m_data(std::move(data)) {}

    const IResponse* operator->() const { return &m_response; }
    const TData& Data() const {
        (void)m_response.Content();  // which there must be
        return *m_data;
    }

private:
    const IResponse& m_response;
    std::shared_ptr<const TData> m_data;
};

// A request is built, then sent once. One of the two actions follows, once, on the main thread.
class RestManager::IRequest : public ITransportRequest {
public:
    using ResponseAction = std::function<void(const IResponse& response)>;
    using CancelAction = std::function<void()>;

    virtual void SetFormat(RequestFormat format) = 0;  // of what AddBody writes
    virtual void SetJsonSerialiser(std::shared_ptr<const IJsonSerialiser> serialiser) = 0;
    virtual void SetXmlSerialiser(std::shared_ptr<const IXmlSerialiser> serialiser) = 0;
    template <class TObject>
    void AddBody(const TObject& object) {
        AddBody(*TypeOf<TObject>(), &object);
    }
    virtual void AddBody(const FieldType& type, const void* object) = 0;
    virtual void AddJsonBody(const std::string& json) = 0;  // as it is
    virtual void AddHeader(const std::string& name, const std::string& value) = 0;
    virtual void AddQueryParameter(const std::string& name, const std::string& value) = 0;
    virtual void AddUrlSegmentParameter(const std::string& name, const std::string& value) = 0;  // "{name}"

    virtual std::string Uri() const = 0;
    virtual std::string Content() const = 0;  // the values of all that was added, for people
    virtual std::map<std::string, std::string> Headers() const = 0;

    // In seconds: for the whole call, and without a byte. 0: the usual ones.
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
    // Where the body is read to.
    struct BodyTarget {
        const FieldType* type = nullptr;
        std::shared_ptr<void> data = {};
        const std::type_info* name = nullptr;
    };
    virtual std::shared_ptr<IHandle> SendReading(BodyTarget target, ResponseAction responseAction,
                                                 CancelAction cancelAction) = 0;
};

// Speaks to one address.
class RestManager::IClient {
public:
    virtual ~IClient() = default;

    virtual std::shared_ptr<IRequest> CreateRequest(RequestMethod method) = 0;  // of the address itself
    // Below the address: "waterfall/{id}".
    virtual std::shared_ptr<IRequest> CreateRequest(const std::string& resource, RequestMethod method) = 0;

    // Reads the bodies of the content types that it names. A later one takes the place of an earlier one.
    virtual void AddResponseSerialiser(std::shared_ptr<const ISerialiser> serialiser) = 0;

    // For every request that has none of its own.
    virtual float Timeout() const = 0;
    virtual void SetTimeout(float seconds) = 0;
    virtual float ReadWriteTimeout() const = 0;
    virtual void SetReadWriteTimeout(float seconds) = 0;

    virtual void Release() = 0;  // cancels its requests; it is not used again
};

}  // namespace Corvane

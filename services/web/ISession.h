#pragma once

#include "core/TypeHelper.h"
#include "data/helpers/PerformanceCounterHelper.h"
#include "engine/base/Event.h"
#include "services/web/RestClient.h"

#include <functional>
#include <typeinfo>

namespace Corvane {

class ISessionMessage {
public:
    virtual ~ISessionMessage() = default;
};
class ISessionMessageResponse {
public:
    virtual ~ISessionMessageResponse() = default;
};

// The callbacks for a message with a response.
template <class TMessage, class TMessageResponse, class TTransportResponse>
class SessionResponseOperationOf {
public:
    Event<TMessage&, const TTransportResponse&> completeAction;
    Event<TMessage&, const TTransportResponse&, const TMessageResponse&> responseAction;
    // Returns whether it has handled the error.
    std::function<bool(TMessage&, const TTransportResponse&)> errorHandler;

    void Begin(TMessage& message) {
        performanceCounterHandle = PerformanceCounterHelper::BeginTiming(
            "SessionCommand(" + TypeHelper::ShortName(typeid(message)) + ")");
    }
    void OnComplete(TMessage& message, const TTransportResponse& transportResponse) {
        completeAction(message, transportResponse);
        PerformanceCounterHelper::EndTiming(performanceCounterHandle);
    }
    void OnResponse(TMessage& message, const TTransportResponse& transportResponse,
                    const TMessageResponse& response) {
        responseAction(message, transportResponse, response);
        OnComplete(message, transportResponse);
    }
    bool OnError(TMessage& message, const TTransportResponse& transportResponse) {
        PerformanceCounterHelper::EndTiming(performanceCounterHandle);
        return errorHandler && errorHandler(message, transportResponse);
    }

private:
    IPerformanceCounterHandle* performanceCounterHandle = nullptr;
};
using SessionResponseOperation =
    SessionResponseOperationOf<ISessionMessage, ISessionMessageResponse, ITransportResponse>;

// Sends messages to their receiver.
class ISessionSender {
public:
    virtual ~ISessionSender() = default;
    virtual void SendMessage(ISessionMessage& message) = 0;
    virtual void SendMessage(ISessionMessage& message, SessionResponseOperation& operation) = 0;
    virtual void SendMessageReceiveResponse(const std::type_info& response, ISessionMessage& message,
                                            SessionResponseOperation& operation) = 0;
};

class ISession : public virtual ISessionSender {
public:
    virtual void Close() = 0;
};

}  // namespace Corvane

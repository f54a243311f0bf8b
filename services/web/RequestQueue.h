#pragma once

#include "core/managers/ManagedObject.h"
#include "services/web/RestClient.h"

#include <functional>
#include <list>
#include <memory>

namespace Corvane {

// Sends requests one at a time: the next one starts after the previous one's action has run. If the manager
// releases it, it still completes the queued requests.
class RestManager::RequestQueue : public ManagedObject<RestManager>,
                                  public std::enable_shared_from_this<RequestQueue> {
public:
    using CancelAction = IRequest::CancelAction;

    std::shared_ptr<IHandle> QueueRequest(std::shared_ptr<IRequest> request,
                                          IRequest::ResponseAction responseAction,
                                          CancelAction cancelAction = {});
    template <class TData>
    std::shared_ptr<IHandle> QueueRequest(
        std::shared_ptr<IRequest> request,
        std::function<void(const IDataResponse<TData>& response)> responseAction,
        CancelAction cancelAction = {}) {
        return Append(
            [request, responseAction](std::function<void()> completed, CancelAction cancelled) {
                return request->template Send<TData>(
                    [responseAction, completed](const IDataResponse<TData>& response) {
                        Finally(completed, [&] {
                            if (responseAction)
                                responseAction(response);
                        });
                    },
                    cancelled);
            },
            std::move(cancelAction));
    }

private:
    using Action = std::function<void()>;
    using SendAction = std::function<std::shared_ptr<IHandle>(Action completed, CancelAction cancelled)>;
    class Request;

    static void Finally(const Action& last, const Action& first);  // also runs `last` when `first` throws
    std::shared_ptr<IHandle> Append(SendAction send, CancelAction cancelAction);
    void ProcessQueue();

    std::list<std::shared_ptr<Request>> queue;  // the first one is running
};

}  // namespace Corvane

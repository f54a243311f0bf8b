#pragma once

#include "core/managers/ManagedObject.h"
#include "services/web/RestClient.h"

#include <functional>
#include <list>
#include <memory>

namespace Corvane {

// Sends requests one after another: the next one when the action of the one before it has run. It goes on
// with what it has when its manager lets go of it.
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

    static void Finally(const Action& last, const Action& first);  // also when the first one throws
    std::shared_ptr<IHandle> Append(SendAction send, CancelAction cancelAction);
    void ProcessQueue();

    std::list<std::shared_ptr<Request>> queue;  // the first is under way
};

}  // namespace Corvane

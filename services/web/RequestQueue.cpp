/*
 * Turns each queued request into a list entry and uses the front of the list as the one that runs.
 * QueueRequest wraps the request and its action in a SendAction, and Append lists it and starts it
 * if nothing is ahead of it. An entry stays at the front until its response or cancel action has
 * returned. The `completed` action made in ProcessQueue then removes it and starts the next.
 */
#include "services/web/RequestQueue.h"

#include "core/logging/DebugLogging.h"

#include <algorithm>
#include <utility>

namespace Corvane {

class RestManager::RequestQueue::Request : public IHandle {
public:
    Request(std::shared_ptr<RequestQueue> owner, SendAction send, CancelAction cancelAction)
        : m_queue(std::move(owner)), m_send(std::move(send)), m_cancelAction(std::move(cancelAction)) {}

    void Send(const Action& completed) {
        // Set before sending, since an aborted request runs its cancel action inside m_send. A
        // Cancel from there must take the sent path, where sendHandle is still null and the result
        // is false.
        m_isSent = true;
        sendHandle = m_send(completed, [this, completed] {
            Finally(completed, [&] {
                if (m_cancelAction)
                    m_cancelAction();
            });
        });
    }

    bool Cancel() override {
        if (m_isSent)
            return sendHandle && sendHandle->Cancel();
        const auto self = std::find_if(m_queue->queue.begin(), m_queue->queue.end(),
                                       [this](const auto& waiting) { return waiting.get() == this; });
        if (self == m_queue->queue.end())
            return false;
        // The list may hold the last reference to this object, and m_cancelAction is still needed
        // after the erase.
        const auto keeps = *self;
        m_queue->queue.erase(self);
        if (m_cancelAction)
            m_cancelAction();
        return true;
    }

private:
    std::shared_ptr<RequestQueue> m_queue;
    SendAction m_send;
    CancelAction m_cancelAction;
    std::shared_ptr<IHandle> sendHandle;
    bool m_isSent = false;
};

std::shared_ptr<IHandle> RestManager::RequestQueue::QueueRequest(std::shared_ptr<IRequest> request,
                                                                 IRequest::ResponseAction responseAction,
                                                                 CancelAction cancelAction) {
    return Append(
        [request, responseAction](const Action& completed, const CancelAction& cancelled) {
            return request->Send(
                [responseAction, completed](const IResponse& response) {
                    Finally(completed, [&] {
                        if (responseAction)
                            responseAction(response);
                    });
                },
                cancelled);
        },
        std::move(cancelAction));
}

void RestManager::RequestQueue::Finally(const Action& last, const Action& first) {
    try {
        first();
    } catch (...) {
        last();
        throw;
    }
    last();
}

std::shared_ptr<IHandle> RestManager::RequestQueue::Append(SendAction send, CancelAction cancelAction) {
    const auto request =
        std::make_shared<Request>(shared_from_this(), std::move(send), std::move(cancelAction));
    queue.push_back(request);
    // True when the list was empty. A request queued from inside a response action finds the
    // running one still at the front, so it waits.
    if (queue.front() == request)
        ProcessQueue();
    return request;
}

void RestManager::RequestQueue::ProcessQueue() {
    if (queue.empty())
        return;
    // Keeps both alive until the action has run, even if all other references are dropped.
    const auto request = queue.front();
    const Action completed = [self = shared_from_this(), request] {
        // A second call removes nothing and stops here. That happens when a cancel action throws
        // during Send: Finally has already called this, and the catch below calls it again.
        if (self->queue.remove(request) == 0)
            return;
        try {
            self->ProcessQueue();
        } catch (...) {  // told here, since this request may be passing on an error of its own
            DebugLogging::LogException(std::current_exception());
        }
    };
    try {
        request->Send(completed);
    } catch (...) {
        // A request that cannot be sent must leave the list too, or it would block the front and
        // nothing behind it would start.
        completed();
        throw;
    }
}

}  // namespace Corvane

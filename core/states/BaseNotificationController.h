/*
 * Gives controllers an initialisation that completes in a later update rather than inside the call
 * that starts it. SetInitialised(true) schedules Complete, which marks the controller as
 * initialised, runs its own hook and then tells the listeners. Reset, Dispose and
 * SetInitialised(false) drop a completion that is still pending.
 */
#pragma once

#include "core/notifications/BaseNotificationObject.h"
#include "core/updates/AsyncExecutorCollection.h"
#include "engine/base/Event.h"

namespace Corvane {

class IController {
public:
    virtual ~IController() = default;
    virtual bool isInitialised() const = 0;
    virtual void Reset() = 0;
    virtual void Dispose() = 0;

    Event<IController&> onInitialisationComplete;
};

// A notification object that reports its initialisation one frame later. `TBase` is a notification object
// with or without a proxy.
template <class TBase>
class NotificationController : public TBase, public IController {
public:
    bool isInitialised() const override { return m_state == State::Initialised; }
    void Reset() override {
        // Only a pending initialisation falls back, since its completion is about to be cancelled;
        // an initialised controller keeps its state.
        if (m_state == State::Initialising)
            m_state = State::Uninitialised;
        m_completion = nullptr;
        TBase::Reset();  // also cancels the pending completion
    }
    void Dispose() override {
        SetInitialised(false);
        onInitialisationComplete.Clear();
        TBase::Dispose();
    }

protected:
    virtual void OnInitialisationComplete() = 0;

    void SetInitialised(bool initialised) {
        if (!initialised) {
            m_state = State::Uninitialised;
            // The member is cleared before the call to Cancel, so it no longer refers to the
            // executor being cancelled.
            if (const auto pending = std::exchange(m_completion, nullptr))
                pending->Cancel();
        } else if (m_state == State::Uninitialised) {
            m_state = State::Initialising;
            m_completion =
                this->GetAsynchronousExecutors().DeferExecution([this] { Complete(); }, UpdateType::Update);
        }
    }

private:
    FIELDS(TBase)

    void Complete() {
        // The state is set before the hook and the event, so both already see isInitialised()
        // return true.
        m_completion = nullptr;
        m_state = State::Initialised;
        OnInitialisationComplete();
        onInitialisationComplete(*this);
    }

    enum class State { Uninitialised, Initialising, Initialised } m_state = State::Uninitialised;
    std::shared_ptr<BaseExecutor> m_completion;
};

using BaseNotificationController = NotificationController<BaseNotificationObject>;
template <class TProxy>
using BaseNotificationControllerWithProxy = NotificationController<BaseNotificationObjectWithProxy<TProxy>>;

}  // namespace Corvane

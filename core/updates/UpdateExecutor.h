#pragma once

#include "core/updates/BaseExecutor.h"
#include "core/updates/UpdateType.h"

#include <functional>
#include <memory>

namespace Corvane {

// Calls a callback in each pass until it returns Finished.
class UpdateExecutor : public BaseExecutor {
public:
    static std::shared_ptr<UpdateExecutor> Create(std::function<UpdateState()> onUpdate,
                                                  UpdateType updateType);

    UpdateState HandleUpdate();  // called in each pass
    void SetUpdate(std::function<UpdateState()> onUpdate) { m_onUpdate = std::move(onUpdate); }
    bool IsExecuting() const override { return m_state == UpdateState::Updating; }
    bool Cancel() override;  // an error when it has already ended
    std::string debugInfo() const override { return NameOf(m_updateType); }

protected:
    void BeginExecution(EngineAsyncExecution& handler) override;
    void EndExecution() override;

private:
    std::shared_ptr<UpdateExecutor> Self();

    std::function<UpdateState()> m_onUpdate;
    UpdateType m_updateType = UpdateType::Update;
    UpdateState m_state = UpdateState::Updating;
};

}  // namespace Corvane

#pragma once

#include "engine/base/Maths.h"
#include "engine/running/Routine.h"
#include "idle/menus/panels/MenuNodes.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/panels/Panel.h"
#include "ui/model/places/UiDataStorageNodeTransform.h"

#include <vector>

namespace Template {

// Coins that fly from where money was earned to its counter and make it bounce. They are rows of a list and
// are reused after they arrive.
class EarnEffects {
public:
    static constexpr float Duration = 2.0f;  // of one flight, in seconds

    void Setup(const UiManager::Panel& panel, Ref<UiDataStorageNodeList> list,
               Ref<UiDataStorageNodeBounce> counter);
    void Trigger(const Vector3& position);  // in screen pixels
    void Stop();

private:
    struct EarnEffect {
        Ref<UiDataStorageNodeTransform> transform;
        RoutineHandle flight;
    };
    static Routine Fly(Ref<UiManager> manager, Ref<UiDataStorageNodeTransform> transform,
                       Ref<UiDataStorageNodeBounce> counter);

    const UiManager::Panel* m_panel = nullptr;
    Ref<UiDataStorageNodeList> m_list;
    Ref<UiDataStorageNodeBounce> m_counter;
    std::vector<EarnEffect> m_effects;
};

}  // namespace Template

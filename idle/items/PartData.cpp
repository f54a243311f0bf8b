/*
 * Keeps an item's collider off until its frame times add up to m_WakeTime, then turns it on once
 * and stops.
 */
#include "idle/items/PartData.h"

#include "engine/physics/Collider.h"
#include "engine/running/Runtime.h"

namespace Template {

void PartData::Frame() {
    if (m_Awake)
        return;
    const bool asleep = m_WakeTimer < m_WakeTime;
    if (m_Collider)
        m_Collider->Turn(!asleep);
    if (asleep) {
        m_WakeTimer += Current().GetClock().DeltaTime();
    } else {
        m_Awake = true;
    }
}

}  // namespace Template

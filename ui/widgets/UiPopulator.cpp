#include "ui/widgets/UiPopulator.h"

#include "core/logging/DebugLogging.h"
#include "engine/classes/Classes.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

namespace Corvane {

void UiPopulator::FirstFrame() {
    ExtendedSerialisationBehaviour::FirstFrame();
    m_boundNode = Node();
    if (!Setup()) {
        DebugLogging::Log<UiPopulator>(fmt::format("{} element on: {}: is not set up and has been disabled",
                                                   GetClass().Name(), ObjectName()));
        if (!Node())  // plain lines are hidden
            Current().Warn(
                fmt::format("The {} of \"{}\" has no data", GetClass().Name(), GetSceneObject().Path()));
        Turn(false);
        return;
    }
    wasSetup = true;
    Refresh();
}

void UiPopulator::Frame() {
    if (!wasSetup || useObservers())
        return;
    if (m_boundNode && m_boundNode->AnimatorReferenceCount > 0)
        OnAnimate();
    Refresh();
}

void UiPopulator::TurnedOn() {
    ExtendedSerialisationBehaviour::TurnedOn();
    if (wasSetup)
        Refresh();
}

void UiPopulator::Destroyed() {
    for (const std::function<void()>& end : m_observations)
        end();
    if (wasSetup)
        Shutdown();
    ExtendedSerialisationBehaviour::Destroyed();
}

void UiPopulator::RefuseNode(const UiDataStorageNode& node) const {
    throw InvalidCast(fmt::format("A {} cannot show the {} {}", GetClass().Name(), node.GetClass().Name(),
                                  node.Identifier()));
}

}  // namespace Corvane

#pragma once

#include "core/EngineBehaviour.h"

#include <vector>

namespace Engine {
class Canvas;
class CanvasRaycaster;
class EventSystem;
}  // namespace Engine

namespace Corvane {

class GraphicRaycaster;
class Occluder;
class UiDataStorage;

// Belongs on the root of a panel's scene, and references what the manager needs.
class UiPanel : public EngineBehaviour {
public:
    const Ref<UiDataStorage>& PrimaryDataStorage() const { return dataStorage; }
    const std::vector<Ref<UiDataStorage>>& SecondaryDataStorage() const { return secondaryDataStorageList; }
    // For testing the panel on its own. It is removed in the game, which has its own event system.
    const Ref<EventSystem>& RemovableEventSystem() const { return eventSystem; }
    const std::vector<Ref<Occluder>>& OccluderList() const { return occluders; }
    const std::vector<Ref<GraphicRaycaster>>& RaycasterList() const { return raycasters; }
    const std::vector<Ref<CanvasRaycaster>>& LegacyRaycasterList() const { return legacyRaycasters; }
    const std::vector<Ref<Canvas>>& CanvasList() const { return canvases; }

    void OnRaycasterAdded(GraphicRaycaster& raycaster);
    void OnRaycasterRemoved(GraphicRaycaster& raycaster);

private:
    FIELDS(EngineBehaviour, dataStorage, eventSystem, secondaryDataStorageList, occluders, canvases,
           legacyRaycasters)

    Ref<UiDataStorage> dataStorage;
    Ref<EventSystem> eventSystem;
    std::vector<Ref<UiDataStorage>> secondaryDataStorageList;
    std::vector<Ref<Occluder>> occluders;
    std::vector<Ref<Canvas>> canvases;
    std::vector<Ref<GraphicRaycaster>> raycasters;  // they register themselves
    std::vector<Ref<CanvasRaycaster>> legacyRaycasters;
};

}  // namespace Corvane

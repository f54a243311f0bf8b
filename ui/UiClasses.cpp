#include "ui/UiClasses.h"

#include "engine/classes/Classes.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/Sprite.h"
#include "engine/text/Font.h"
#include "ui/model/nodes/DataValue.h"
#include "ui/model/nodes/UiDataStorage.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/panels/UiPanel.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"
#include "ui/widgets/graphics/CorvaneImage.h"
#include "ui/widgets/input/CorvaneButton.h"
#include "ui/widgets/input/GraphicRaycaster.h"
#include "ui/widgets/input/Occluder.h"
#include "ui/widgets/input/StandaloneInputModuleExtended.h"

namespace Corvane {
namespace {

void RegisterSharedValues(Classes& classes) {
    classes.Add<UiDataStorageNodeBooleanValue>("Corvane.Ui.UiDataStorageNodeBooleanValue");
    classes.Add<UiDataStorageNodeIntegerValue>("Corvane.Ui.UiDataStorageNodeIntegerValue");
    classes.Add<UiDataStorageNodeFloatValue>("Corvane.Ui.UiDataStorageNodeFloatValue");
    classes.Add<UiDataStorageNodeStringValue>("Corvane.Ui.UiDataStorageNodeStringValue")
        .Implements<UiDataStorageNodeValue<std::string>>()
        .Implements<IUiDataStorageTextSubstitution>();
    classes.Add<UiDataStorageNodeColourValue>("Corvane.Ui.UiDataStorageNodeColourValue");
    classes.Add<UiDataStorageNodeRectangleValue>("Corvane.Ui.UiDataStorageNodeRectangleValue");
    classes.Add<UiDataStorageNodeVector2Value>("Corvane.Ui.UiDataStorageNodeVector2Value");
    classes.Add<UiDataStorageNodeVector3Value>("Corvane.Ui.UiDataStorageNodeVector3Value");
    classes.Add<UiDataStorageNodeSpriteValue>("Corvane.Ui.UiDataStorageNodeSpriteValue");
    classes.Add<UiDataStorageNodeSpriteArrayValue>("Corvane.Ui.UiDataStorageNodeSpriteArrayValue");
    classes.Add<UiDataStorageNodeTextureValue>("Corvane.Ui.UiDataStorageNodeTextureValue");
    classes.Add<UiDataStorageNodeMaterialValue>("Corvane.Ui.UiDataStorageNodeMaterialValue");
    classes.Add<UiDataStorageNodePrefabValue>("Corvane.Ui.UiDataStorageNodePrefabValue");
    classes.Add<UiDataStorageNodeFontValue>("Corvane.Ui.UiDataStorageNodeFontValue");
}

void RegisterNodes(Classes& classes) {
    classes.Add<UiDataStorageNode>("Corvane.Ui.UiDataStorageNode");
    classes.Add<UiDataStorageAsset>("Corvane.Ui.UiDataStorageAsset");
    classes.Add<UiDataStorage>("Corvane.Ui.UiDataStorage");
    classes.Add<UiDataStorageNodePanel>("Corvane.Ui.UiDataStorageNodePanel");
    RegisterSharedValues(classes);
    classes.Add<UiDataStorageNodeListOrder>("Corvane.Ui.UiDataStorageNodeListOrder");
    classes.Add<UiDataStorageNodeList>("Corvane.Ui.UiDataStorageNodeList");
    classes.Add<UiDataStorageNodeCell>("Corvane.Ui.UiDataStorageNodeCell");
}

void RegisterPanels(Classes& classes) {
    classes.Add<UiManager>("Corvane.Ui.UiManager").Implements<IInputHandlerManager>();
    classes.Add<UiPanel>("Corvane.Ui.UiPanel");
}

void RegisterWidgets(Classes& classes) {
    classes.Add<StandaloneInputModuleExtended>("Corvane.Ui.StandaloneInputModuleExtended");
    classes.Add<GraphicRaycaster>("Corvane.Ui.GraphicRaycaster");
    classes.Add<Occluder>("Corvane.Ui.Occluder");
    classes.Add<CorvaneImage>("Corvane.Ui.CorvaneImage");
    classes.Add<CorvaneButton>("Corvane.Ui.CorvaneButton").Implements<IDebugLogType>();
}

}  // namespace

void RegisterUiClasses(Classes& classes) {
    RegisterNodes(classes);
    RegisterPanels(classes);
    RegisterWidgets(classes);
}

}  // namespace Corvane

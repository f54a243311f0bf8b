/*
 * Gives tests a running game whose panels are built from JSON texts. A fixture first writes its
 * panels with WritePanel, then calls Start, which registers the classes and finds the UiManager,
 * and then opens a panel with Open or Show. Node, Find, PlaceOf and Tap by path work on the panel
 * kept by Show, so they need a successful Show before them. Open leaves that panel alone and just
 * returns the new one.
 */
#pragma once

#include "data/DataClasses.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "tests/core/FrameworkGame.h"
#include "ui/UiClasses.h"
#include "ui/model/nodes/DataValue.h"
#include "ui/model/nodes/UiDataStorageNodePanel.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/places/RectTransformExtensions.h"

#include <memory>
#include <string>

namespace Corvane {

// A game with panels that are written by the test.
class PanelGame : public FrameworkGame {
protected:
    // Only writes the start scene. The game does not run yet, which leaves derived fixtures time
    // to write their own files.
    void SetUp() override { WriteScene("start", R"({"name": "Start", "components": ["PanelInitialiser"]})"); }

    void Start(const std::function<void(Classes&)>& registerClasses = {}) {
        FrameworkGame::Start("start", [&](Classes& classes) {
            RegisterDataClasses(classes);
            // A test's own classes come last because they may derive from those registered here.
            RegisterUiClasses(classes);
            if (registerClasses)
                registerClasses(classes);
        });
        UiDataStorageAsset::AddTo(*game);
        Step(2);
        ui = FindComponent<UiManager>();
        // A failed assertion leaves only this function, not the test that called it. The same is
        // true of the one in Show.
        ASSERT_TRUE(ui);
    }

    // Writes a scene with a canvas for these objects, and a container with these nodes.
    void WritePanel(const std::string& name, const std::string& container, const std::string& objects = "",
                    const std::string& secondary = "") {
        // The container and the scene share one name, which is also the name to open the panel by.
        // The texts for objects and secondary are pasted into JSON lists, so they must be elements
        // separated by commas, without brackets around them.
        Write("panels/" + name + ".json", container);
        WriteScene(name, R"({"name": "Panel", "components": [
            {"type": "UiDataStorage", "asset": "panels/)" +
                             name + R"("},
            {"type": "UiPanel", "dataStorage": "#self", "eventSystem": "#Events",
             "secondaryDataStorageList": [)" +
                             secondary + R"(]}],
          "children": [
            {"name": "Events", "components": ["EventSystem"]},
            {"name": "Canvas", "rect": {"at": "Fill"},
             "components": ["Canvas", {"type": "GraphicRaycaster", "uiPanel": "#Panel"}],
             "children": [)" +
                             objects + R"(]}]})");
    }
    std::shared_ptr<UiManager::Panel> Open(const std::string& name) {
        std::shared_ptr<UiManager::Panel> opened;
        ui->Load<>(name, {[&](std::shared_ptr<UiManager::Panel> panel) { opened = panel; }});
        // Waits at most ten frames. If the panel has not opened by then, the result is null, and
        // the caller has to check it.
        for (int frame = 0; frame < 10 && !opened; ++frame)
            Step();
        Step(2);
        return opened;
    }

    // Opens the panel that the functions below work on.
    void Show(const std::string& name) {
        panel = Open(name);
        ASSERT_TRUE(panel);
    }
    template <class TNode>
    Ref<TNode> Node(const std::string& name) {
        return panel->FindDataStorageNode<TNode>(name);
    }
    SceneObject& Find(const std::string& path) {
        // Paths start below the canvas: "Purse/Gem" is looked up as "Canvas/Purse/Gem". A missing
        // object throws, so the returned reference is always to a real one.
        SceneObject* found = panel->GetScene().RootGameObjectList().front()->Find("Canvas/" + path);
        if (!found)
            throw KeyNotFound(path);
        return *found;
    }
    static Rect AreaOf(const SceneObject& object) {  // in screen pixels
        return RectTransformExtensions::GetScreenRectangle(RectOf(object.GetTransform()), nullptr);
    }
    // This is the centre of the area, which is the widget's position only if its pivot is in the
    // middle.
    Vector2 PlaceOf(const std::string& path) { return AreaOf(Find(path)).Centre(); }
    void Tap(const SceneObject& object) {
        // The place is taken once, so the release happens where the press was even if the object
        // moves in between. The frame between the two lets the game see them one after the other.
        const Vector2 place = AreaOf(object).Centre();
        game->GetInput().Press(place);
        Step();
        game->GetInput().Release(place);
        Step(2);
    }
    void Tap(const std::string& path) { Tap(Find(path)); }

    Ref<UiManager> ui;
    std::shared_ptr<UiManager::Panel> panel;
};

}  // namespace Corvane

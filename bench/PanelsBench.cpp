/*
 * Times frames of a headless UI panel in two cases: nothing changes, or one price in a long list
 * changes per frame. Each benchmark composes JSON for data nodes and for scene objects and gives
 * both to Panel, which writes them to a temporary folder, starts a runtime there and loads the
 * scene. Populators refer to nodes as "panel#name", so the names in both texts have to agree.
 */
#include "core/CoreClasses.h"
#include "data/DataClasses.h"
#include "engine/content/Resources.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/BareEngine.h"
#include "ui/UiClasses.h"
#include "ui/model/nodes/UiDataStorageAsset.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/model/texts/UiDataStorageNodeNumberText.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <filesystem>
#include <fstream>

using namespace Corvane;

namespace {

// A panel for this benchmark.
class Panel {
public:
    // Both files have to exist before the runtime loads the scene. The arguments are the inside of
    // a JSON object and of a JSON array, so they bring their own commas but no outer brackets.
    Panel(const std::string& nodes, const std::string& objects) {
        Write("panel.json", R"({"type": "UiDataStorageAsset", "nodes": {)" + nodes + "}}");
        Write(
            "scenes/panel.json",
            R"({"objects": [{"name": "Canvas", "rect": {"at": "Fill"}, "components": ["Canvas"], "children": [)" +
                objects + "]}]}");
        SteppedTime* time = nullptr;
        Surroundings given = Harness::Headless(time, [](Classes& classes) {
            RegisterCoreClasses(classes);
            RegisterDataClasses(classes);
            RegisterUiClasses(classes);
        });
        given.contentFolder = m_folder.string();
        given.dataFolder = (m_folder / "data").string();
        // The surroundings are moved into the runtime next, so the pointer is kept here for Step
        // to advance the clock. It is not deleted here.
        m_time = time;
        m_game = std::make_unique<Runtime>(std::move(given));
        UiDataStorageAsset::AddTo(*m_game);
        m_game->GetScenes().Load("panel");
        Step();
    }
    ~Panel() {
        // The runtime has to end before the folder it works in is deleted.
        m_game.reset();
        std::filesystem::remove_all(m_folder);
    }
    void Step() {
        m_time->Advance(1.0 / 60.0);
        m_game->Step();
    }
    template <class TNode>
    Ref<TNode> Node(const std::string& name) {
        return m_game->GetResources().Load<TNode>("panel#" + name);
    }

private:
    void Write(const std::string& path, const std::string& text) {
        std::filesystem::create_directories((m_folder / path).parent_path());
        std::ofstream(m_folder / path) << text;
    }

    // The address in the name gives panels that exist at the same time separate folders.
    const std::filesystem::path m_folder = std::filesystem::temp_directory_path() /
                                           fmt::format("panels-bench-{}", static_cast<const void*>(this));
    SteppedTime* m_time = nullptr;
    std::unique_ptr<Runtime> m_game;
};

// Both fragments leave the components array open: whoever uses them adds a populator, then closes
// the array and the object.
constexpr const char* Label = R"("rect": {"size": [200, 40]}, "components": ["Label", )";
constexpr const char* Button = R"("rect": {"size": [200, 40]}, "components": ["Image", "Button", )";

// The cost of a frame without changes on a panel with this many populators for numbers, buttons and images.
void StillPanel(benchmark::State& state) {
    std::string nodes, objects;
    const auto add = [&](const std::string& name, const char* node, const char* widgets,
                         const char* populator) {
        nodes += fmt::format(R"({}"{}": {{"type": "{}"}})", nodes.empty() ? "" : ", ", name, node);
        objects += fmt::format(R"({}{{{}{{"type": "{}", "data": "panel#{}"}}]}})",
                               objects.empty() ? "" : ", ", widgets, populator, name);
    };
    // Each round adds three widgets, so 150 makes 50 rounds. A number that is not divisible by
    // three is rounded down.
    for (int index = 0; index < state.range(0) / 3; ++index) {
        add(fmt::format("number{}", index), "UiDataStorageNodeNumberText", Label, "UiRawRichTextPopulator");
        add(fmt::format("button{}", index), "UiDataStorageNodeButton", Button, "UiButtonPopulator");
        add(fmt::format("image{}", index), "UiDataStorageNodeImage", Button, "UiImagePopulator");
    }
    Panel panel(nodes, objects);
    panel.Step();
    for (auto _ : state)
        panel.Step();
}

// A list with this many rows, each with a number, a button and an image. One price changes per frame.
void ChangingList(benchmark::State& state) {
    const std::string cell = fmt::format(
        R"({{"name": "Row", "rect": {{"size": [600, 40]}}, "components": [{{"type": "UiCellPopulator", "data": "panel#row"}}],
            "children": [{{{0}{{"type": "UiRawRichTextPopulator", "data": "panel#price"}}]}},
                         {{{1}{{"type": "UiButtonPopulator", "data": "panel#buy"}}]}},
                         {{{1}{{"type": "UiImagePopulator", "data": "panel#icon"}}]}}]}})",
        Label, Button);
    Panel panel(R"("list": {"type": "UiDataStorageNodeList", "element": "#row"},
                   "row": {"type": "UiDataStorageNodeCell", "components": ["#price", "#buy", "#icon"]},
                   "price": {"type": "UiDataStorageNodeNumberText", "prefix": "$", "displayShortText": true},
                   "buy": {"type": "UiDataStorageNodeButton"}, "icon": {"type": "UiDataStorageNodeImage"})",
                R"({"name": "List", "rect": {"size": [600, 8000]}, "components": ["VerticalLayout",
                    {"type": "UiListPopulator", "data": "panel#list", "element": "#Row:UiCellPopulator"}],
                    "children": [)" +
                    cell + "]}");
    const auto list = panel.Node<UiDataStorageNodeList>("list");
    const auto price = panel.Node<UiDataStorageNodeNumberText>("price");
    std::vector<Ref<UiDataStorageNodeNumberText>> prices;
    for (int index = 0; index < state.range(0); ++index) {
        // Each row is made from the list's element and then added to the list. FindNode takes the
        // price node of the element and gives the one that belongs to this row, which the timed
        // loop changes.
        ReferenceMap map;
        const auto row = list->DataStorageAsset()->AddNode(map, *list->Element());
        list->AddNode(*row);
        prices.push_back(dynamic_cast<UiDataStorageNodeCell&>(*row).FindNode(price));
    }
    panel.Step();
    panel.Step();
    std::size_t frame = 0;
    for (auto _ : state) {
        // The rows take turns and the number keeps growing, so a row gets a different number on
        // each later turn: with 200 rows, the first gets 0 in frame 0 and 2000 in frame 200. The
        // modulo needs at least one row.
        prices[frame % prices.size()]->SetNumber(static_cast<double>(10 * frame));
        ++frame;
        panel.Step();
    }
}

}  // namespace

BENCHMARK(StillPanel)->Arg(150)->Unit(benchmark::kMillisecond);
BENCHMARK(ChangingList)->Arg(200)->Unit(benchmark::kMillisecond);

/*
 * Turns authored panels into containers of live nodes. While content is read, the registered short
 * form is expanded into a plain list of nodes with their references filled in. After loading, the
 * container adopts these nodes and those nested in them. Initialise and Shutdown then pass the
 * manager's lifetime on to every node, and AddNode and RemoveNode do the same for single clones in
 * between.
 */
#include "ui/model/nodes/UiDataStorageAsset.h"

#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace Corvane {
namespace {

// Completes an authored panel: every field with a node class, including those in records, refers to the node
// of the same name, which is created if it is missing.
class PanelForm {
public:
    // Keeps references to both arguments and adds the missing nodes directly to the caller's
    // object.
    PanelForm(const Classes& classes, Json& nodes) : m_classes(classes), m_nodes(nodes) {}

    template <class Fields>
    void Complete(const Fields& fields, Json& written, const std::string& prefix = "") {
        for (const DescribedField& field : fields) {
            const std::string name(field.PlainName());
            if (field.type->kind == FieldKind::Record && field.type->HoldsReferences()) {
                // Records are entered even if the author left them out. A field "title" in a
                // record "header" refers to the node "headerTitle".
                Complete(field.type->fields(), written[name], Joined(prefix, name));
            } else if (field.type->kind == FieldKind::Reference && !written.contains(name)) {
                // Only fields that are not written get here, so an authored reference is kept.
                // References to other classes, such as sprites, are left alone.
                const ClassInfo* type = m_classes.FindKey(field.type->key);
                if (type && type->Is<UiDataStorageNode>())
                    Refer(written[name], Joined(prefix, name), *type);
            }
        }
    }

private:
    static std::string Joined(const std::string& prefix, const std::string& name) {
        // Only the first letter is raised: "header" and "titleText" give "headerTitleText".
        return prefix.empty() ? name : prefix + UpperAscii(name.substr(0, 1)) + name.substr(1);
    }
    void Refer(Json& reference, const std::string& name, const ClassInfo& type) {
        if (!m_nodes.contains(name))
            m_nodes[name] = Json::object();
        Json& node = m_nodes[name];
        // A node written as null is opted out: the reference stays null, and LongForm skips the
        // node.
        if (node.is_null())
            return;
        // An authored type wins, so a panel can choose a more specific class for a node.
        if (node.is_object() && !node.contains("type"))
            node["type"] = type.Name();
        reference = "#" + name;
    }

    const Classes& m_classes;
    Json& m_nodes;
};

// Also removes the key, so that only the container's remaining fields are left in the object. A
// missing key gives an empty object.
Json Taken(Json& object, const char* key) {
    Json taken = object.value(key, Json::object());
    object.erase(key);
    return taken;
}

// For example, "panel": "UiDataPanelLoadingScreen" yields a node "canvas" of that field's class,
// and a node "panel" whose "canvas" is "#canvas".
Json LongForm(const Classes& classes, const Json& written) {
    Json fields = written;
    Json panel = Taken(fields, "panel"), nodes = Taken(fields, "nodes");
    if (!panel.empty()) {
        // A panel is written either as its type name alone or as an object with a "type" and
        // further fields.
        const std::string name = panel.is_string() ? panel.get<std::string>() : panel.value("type", "");
        const ClassInfo* type = classes.Find(name);
        if (!type || !type->Is<UiDataStorageNode>())
            throw ContentError(fmt::format("there is no panel {}", Quoted(name)));
        if (panel.is_string())
            panel = {{"type", name}};
        // Must run before the loop below, as it adds nodes that the loop copies to the list.
        PanelForm(classes, nodes).Complete(type->GetFields(), panel);
        nodes["panel"] = panel;
    }
    for (auto& [name, node] : nodes.items()) {
        if (node.is_null())
            continue;
        node["name"] = name;
        // Taken has removed the authored "nodes" object, so the first push starts a new array
        // under the same key.
        fields["nodes"].push_back(node);
    }
    return fields;
}

}  // namespace

void UiDataStorageAsset::AddTo(Runtime& runtime) {
    const Classes& classes = runtime.GetClasses();
    // The classes are captured by reference and must outlive the registered function.
    runtime.GetResources().AddShortForm(classes.Of<UiDataStorageAsset>(), [&classes](const Json& written) {
        return LongForm(classes, written);
    });
}

void UiDataStorageAsset::AfterLoading() {
    DataStorageAsset::AfterLoading();
    for (const Ref<UiDataStorageNode>& node : std::exchange(nodes, {}))
        Adopt(*node);
}

// Includes nodes that are written inside of it.
void UiDataStorageAsset::Adopt(UiDataStorageNode& node) {
    Resources& resources = Current().GetResources();
    // Skips nodes that an asset already holds, which also ends the recursion when nodes refer to
    // each other, and nodes from other content, which are only referenced.
    if (node.GetAsset() || resources.PathOf(node) != resources.PathOf(*this))
        return;
    Add(node);
    if (node.identifier.empty())
        node.identifier = node.ObjectName();
    for (const ClassInfo::Field& field : node.GetClass().GetFields()) {
        field.type->EachReference(field.In(node), [&](const FieldType&, void* reference) {
            const Identity* target = TargetOf(reference);
            if (auto* inner = target ? dynamic_cast<UiDataStorageNode*>(target->Reach()) : nullptr)
                Adopt(*inner);
        });
    }
}

// ---- Lifecycle

UiManager* UiDataStorageAsset::GetManager() const {
    return uiManager.Get();
}

void UiDataStorageAsset::Initialise(UiManager& ownerManager) {
    // Set before the nodes are initialised, so that they can already reach the manager through the
    // container. They get null as their source because they are not clones.
    uiManager = ownerManager;
    for (const Ref<UiDataStorageNode>& node : UiDataStorage())
        node->OnInitialise(nullptr);
}

void UiDataStorageAsset::Shutdown() {
    for (const Ref<UiDataStorageNode>& node : UiDataStorage())
        node->OnShutdown();
    // Cleared last, so the manager is still available in each OnShutdown.
    uiManager = nullptr;
}

// ---- Clones

Ref<UiDataStorageNode> UiDataStorageAsset::AddNode(ReferenceMap& referenceMap, UiDataStorageNode& source,
                                                   const std::string& customIdentifier) {
    const Ref<UiDataStorageNode> clone = Copy(source);
    Add(*clone);
    clone->customIdentifier = customIdentifier;
    // Comes before OnInitialise, so references remapped through the row's map are in place by
    // then.
    clone->OnAddNode(referenceMap);
    clone->OnInitialise(&source);
    return clone;
}

void UiDataStorageAsset::RemoveNode(UiDataStorageNode& node) {
    // The node leaves the container first but must exist until both callbacks have run, so it is
    // destroyed last.
    Remove(node);
    node.OnRemoveNode();
    node.OnShutdown();
    Destroy(&node);
}

}  // namespace Corvane

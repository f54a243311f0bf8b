#pragma once

#include "ui/model/nodes/DataValue.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Engine {
class Camera;
}

namespace Corvane {

// The screen position of widgets. Each widget reports its position under its own id, and moves to the node's
// position depending on `screenPositionWeight`.
class UiDataStorageNodeTransform : public UiDataStorageNode {
public:
    enum class FollowMode { Rectangle, Position };
    NESTED_ENUMERATION(FollowMode, Rectangle, Position)

    struct Instance {
        bool enabled = false;
        Vector3 position{0.0f};  // in screen pixels
        Rect rectangle;
        float rotation = 0.0f;
    };

    RectangleValue screenRectangle;
    Vector3Value screenPosition;
    FloatValue rotation;
    float screenPositionWeight = 1.0f;  // 0: the widget keeps its authored position
    Event<const std::string&, UiDataStorageNodeTransform&> registerInstanceEvent;  // raised for each report

    void RegisterInstance(const std::string& identifier, const Instance& instance);
    void UnregisterInstance(const std::string& identifier);

    int InstanceCount() const { return static_cast<int>(instanceMap.size()); }
    const Instance& FirstInstance() const;  // throws when there is none
    const Vector3& FirstInstancePosition() const { return FirstInstance().position; }
    const Rect& FirstInstanceRectangle() const { return FirstInstance().rectangle; }
    bool FirstInstanceEnabled() const { return FirstInstance().enabled; }
    float FirstInstanceRotation() const { return FirstInstance().rotation; }
    const Instance& GetInstance(const std::string& identifier) const;  // throws when there is none
    const Vector3& GetInstancePosition(const std::string& id) const { return GetInstance(id).position; }
    const Rect& GetInstanceRectangle(const std::string& id) const { return GetInstance(id).rectangle; }
    bool GetInstanceEnabled(const std::string& id) const { return GetInstance(id).enabled; }
    std::optional<std::string> TryGetEnabledInstance() const;
    bool HasEnabledInstance() const { return TryGetEnabledInstance().has_value(); }

    // Copies the position reported by a widget of another node; without an id, that of its first widget.
    void FollowOtherElement(UiDataStorageNodeTransform& follow, FollowMode mode, const Vector3& screenOffset,
                            const std::string& id = "");
    void UnfollowOtherElement();
    bool IsInFollowMode = false;

    // The camera whose distance scales the widget.
    const Ref<Camera>& ScaleCamera() const { return scaleCamera; }
    const Vector3& ScaleOffset() const { return scaleOffset; }
    float ScaleMultiplier() const { return scaleMultiplier; }

    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNode, screenRectangle, screenPosition, rotation, screenPositionWeight, scaleCamera,
           scaleOffset, scaleMultiplier)
    void UpdateFollowOtherElement(const std::string& id, UiDataStorageNodeTransform& transform);

    std::vector<std::pair<std::string, Instance>> instanceMap;  // in order of their first report
    Ref<UiDataStorageNodeTransform> followTransform;
    FollowMode followMode = FollowMode::Rectangle;
    Vector3 followScreenOffset{0.0f};
    std::string followId;
    Ref<Camera> scaleCamera;
    Vector3 scaleOffset{0.0f};
    float scaleMultiplier = 0.0f;
};

}  // namespace Corvane

#pragma once

#include "engine/animation/Clip.h"
#include "engine/classes/FieldType.h"

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {

class Component;
class SceneObject;

// The fields below one object that clips animate, as numbers. Each frame: Begin, mix in one clip after the
// other, then Show.
class Pose {
public:
    explicit Pose(const Component& player) : m_player(player) {}

    // What a track animates: a whole field, or one component of a rotation. Components of other types count
    // as fields.
    struct Moved {
        int field = -1;                    // -1: not found
        std::size_t first = 0, count = 0;  // its numbers
    };
    // Resolves the fields that a clip animates, one per track. A missing one logs a warning.
    const std::vector<Moved>& Add(const Clip& clip);

    void Begin() { m_numbers = m_authored; }  // starts from the authored values
    void Mix(const Clip& clip, float time, float weight = 1.0f);
    void MixWithEarlier(const std::vector<int>& fields, const std::vector<float>& earlier, float weightOfNow);
    void Show(const Clip& clip);  // writes the fields that the clip animates
    void ShowAll();

    const std::vector<float>& Numbers() const { return m_numbers; }

private:
    struct Field {
        BackRef<Object> owner;
        std::string name;
        FieldKind kind = FieldKind::Float;
        void* at = nullptr;
        int part = -1;          // the requested component
        std::size_t first = 0;  // index of its first number
        std::size_t count = 1;
        // The rotation that was written last, so that one that stands still is converted only once.
        Vector3 degrees{0.0f};
        Quaternion turn = NoTurn;
    };

    Moved FindField(const Clip::Track& track);
    static bool Find(SceneObject& object, std::string_view path, Field& field);
    static bool Find(Object& owner, std::string_view path, Field& field);
    static bool Enter(const FieldType& type, void* at, std::string_view path, Field& field);
    static Clip::Numbers Read(const Field& field);
    void Write(Field& field) const;

    const Component& m_player;
    std::vector<Field> m_fields;
    std::vector<float> m_authored, m_numbers;
    std::unordered_map<std::uint32_t, std::vector<Moved>> m_clips;  // by clip id
};

}  // namespace Engine

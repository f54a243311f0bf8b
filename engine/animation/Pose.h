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

// The fields that clips move below one object, as numbers. For each picture: begin, mix one clip after the
// other, show.
class Pose {
public:
    explicit Pose(const Component& player) : m_player(player) {}

    // What a track moves: a field, or one number of a rotation. Elsewhere a part is a field of its own.
    struct Moved {
        int field = -1;  // -1: it is missing
        int part = -1;   // -1: all of it
    };
    // Looks up the fields that a clip moves, by track. One that is missing is a warning.
    const std::vector<Moved>& Add(const Clip& clip);

    void Begin() { m_numbers = m_authored; }  // the fields as they were when their clip was added
    void Mix(const Clip& clip, float time, float weight = 1.0f);
    void MixWithEarlier(const std::vector<int>& fields, const std::vector<float>& earlier, float weightOfNow);
    void Show(const Clip& clip);  // writes what the clip moves
    void ShowAll();

    const std::vector<float>& Numbers() const { return m_numbers; }

private:
    struct Field {
        BackRef<Object> owner;
        std::string name;
        FieldKind kind = FieldKind::Float;
        void* at = nullptr;
        int part = -1;          // that was asked for
        std::size_t first = 0;  // among the numbers
        std::size_t count = 1;
    };

    Moved FindField(const Clip::Track& track);
    static bool Find(SceneObject& object, std::string_view path, Field& field);
    static bool Find(Object& owner, std::string_view path, Field& field);
    static bool Enter(const FieldType& type, void* at, std::string_view path, Field& field);
    static Clip::Numbers Read(const Field& field);
    void Write(const Field& field) const;

    const Component& m_player;
    std::vector<Field> m_fields;
    std::vector<float> m_authored, m_numbers;
    std::unordered_map<std::uint32_t, std::vector<Moved>> m_clips;  // by their ids
};

}  // namespace Engine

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

    // Looks up the fields that a clip moves, by track. One that is missing is a warning, and -1.
    using Slots = std::vector<int>;
    const Slots& Add(const Clip& clip);

    void Begin() { m_numbers = m_authored; }  // the fields as they were when their clip was added
    void Mix(const Clip& clip, float time, float weight = 1.0f);
    void MixWithEarlier(const Slots& slots, const std::vector<float>& earlier, float weightOfNow);
    void Show(const Clip& clip);  // writes what the clip moves
    void ShowAll();

    const std::vector<float>& Numbers() const { return m_numbers; }

private:
    struct Slot {
        BackRef<Object> owner;
        std::string field;
        FieldKind kind = FieldKind::Float;
        void* at = nullptr;
        int part = -1;          // of a rotation; -1: all of it
        std::size_t first = 0;  // among the numbers
        std::size_t count = 1;
    };

    int FindSlot(const Clip::Track& track);
    static bool Find(SceneObject& object, std::string_view field, Slot& slot);
    static bool Find(Object& owner, std::string_view field, Slot& slot);
    static bool Enter(const FieldType& type, void* at, std::string_view field, Slot& slot);
    static Clip::Numbers Read(const Slot& slot);
    void Write(const Slot& slot) const;

    const Component& m_player;
    std::vector<Slot> m_slots;
    std::vector<float> m_authored, m_numbers;
    std::unordered_map<std::uint32_t, Slots> m_clips;  // by their ids
};

}  // namespace Engine

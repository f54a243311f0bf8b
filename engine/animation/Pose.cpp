#include "engine/animation/Pose.h"

#include "engine/base/Nearest.h"
#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

template <class T>
T& At(const void* at) {
    return *static_cast<T*>(const_cast<void*>(at));
}

// The text up to the next dot, which is taken off the rest.
std::string_view TakeName(std::string_view& rest) {
    const std::size_t dot = rest.find('.');
    const std::string_view name = rest.substr(0, dot);
    rest.remove_prefix(dot == std::string_view::npos ? rest.size() : dot + 1);
    return name;
}

std::size_t CountOf(FieldKind kind) {
    switch (kind) {
        case FieldKind::Vector2:
            return 2;
        case FieldKind::Vector3:
        case FieldKind::Quaternion:
            return 3;
        case FieldKind::Vector4:
        case FieldKind::Colour:
        case FieldKind::Rect:
            return 4;
        case FieldKind::Boolean:
        case FieldKind::Int32:
        case FieldKind::Float:
        case FieldKind::Double:
            return 1;
        default:
            return 0;  // cannot be animated
    }
}

int PartNamed(FieldKind kind, std::string_view name) {
    static constexpr std::string_view vector[]{"x", "y", "z", "w"};
    static constexpr std::string_view colour[]{"r", "g", "b", "a"};
    static constexpr std::string_view rect[]{"x", "y", "width", "height"};
    const auto& names = kind == FieldKind::Colour ? colour : kind == FieldKind::Rect ? rect : vector;
    const auto* end = names + CountOf(kind);
    const auto* found = std::find(names, end, name);
    return found == end ? -1 : static_cast<int>(found - names);
}

void AddPaths(const SceneObject& object, const std::string& above, std::vector<std::string>& paths) {
    for (const SceneObject* child : object.Children()) {
        paths.push_back(above + child->Name());
        AddPaths(*child, paths.back() + "/", paths);
    }
}

std::string NearestObject(const SceneObject& root, std::string_view path) {
    std::vector<std::string> paths;
    AddPaths(root, "", paths);
    return DidYouMean(path, {paths.begin(), paths.end()});
}

std::string NearestField(const SceneObject& object, std::string_view field) {
    std::vector<std::string> names{"active"};
    for (const Component* component : object.Components()) {
        for (const ClassInfo::Field& known : component->GetClass().GetFields()) {
            if (CountOf(known.type->kind) == 0)
                continue;
            const std::string name = known.name.starts_with("m_") ? known.name.substr(2) : known.name;
            names.push_back(name);
            names.push_back(component->GetClass().Name() + "." + name);
        }
    }
    return DidYouMean(field, {names.begin(), names.end()});
}

}  // namespace

// ---- Looking fields up

const Pose::Slots& Pose::Add(const Clip& clip) {
    const auto [entry, isNew] = m_clips.try_emplace(clip.InstanceId());
    if (isNew) {
        for (const Clip::Track& track : clip.Tracks())
            entry->second.push_back(FindSlot(track));
    }
    return entry->second;
}

int Pose::FindSlot(const Clip::Track& track) {
    SceneObject& root = m_player.Holder();
    SceneObject* object = track.object.empty() ? &root : root.Find(track.object);
    if (!object) {
        Current().Warn(
            "A clip moves \"" + track.object + "\", which is not there" + NearestObject(root, track.object),
            &m_player);
        return -1;
    }
    Slot slot;
    if (!Find(*object, track.field, slot)) {
        Current().Warn("A clip moves \"" + track.field + "\" of \"" + object->Name() +
                           "\", which cannot be moved" + NearestField(*object, track.field),
                       &m_player);
        return -1;
    }
    const auto same = std::find_if(m_slots.begin(), m_slots.end(), [&](const Slot& known) {
        return known.at == slot.at && known.part == slot.part && known.kind == slot.kind;
    });
    if (same != m_slots.end())
        return static_cast<int>(same - m_slots.begin());
    const Clip::Numbers now = Read(slot);
    slot.first = m_authored.size();
    slot.count = static_cast<std::size_t>(now.count);
    m_authored.insert(m_authored.end(), now.values, now.values + now.count);
    m_numbers.insert(m_numbers.end(), now.values, now.values + now.count);
    m_slots.push_back(std::move(slot));
    return static_cast<int>(m_slots.size()) - 1;
}

bool Pose::Find(SceneObject& object, std::string_view field, Slot& slot) {
    std::string_view rest = field;
    const std::string_view first = TakeName(rest);
    for (Component* component : object.Components()) {
        if (!rest.empty() && component->GetClass().Name() == first)
            return Find(*component, rest, slot);
    }
    if (field == "active")
        return Find(static_cast<Object&>(object), field, slot);
    const auto& components = object.Components();  // the place first
    return std::any_of(components.begin(), components.end(),
                       [&](Component* component) { return Find(*component, field, slot); });
}

bool Pose::Find(Object& owner, std::string_view field, Slot& slot) {
    std::string_view rest = field;
    const ClassInfo::Field* found = owner.GetClass().FindField(TakeName(rest));
    if (!found || !Enter(*found->type, found->In(owner), rest, slot))
        return false;
    slot.owner = &owner;
    slot.field = found->name;
    return true;
}

// Goes from a field into the part of it that is named.
bool Pose::Enter(const FieldType& type, void* at, std::string_view field, Slot& slot) {
    slot.kind = type.kind;
    slot.at = at;
    if (field.empty())
        return CountOf(type.kind) > 0;
    const std::string_view name = TakeName(field);
    if (type.kind == FieldKind::Record) {
        Fields inner;
        type.walk(at, inner);
        for (const Fields::Found& found : inner.All()) {
            if (found.name == name || (found.name.starts_with("m_") && found.name.substr(2) == name))
                return Enter(*found.type, found.at, field, slot);
        }
        return false;
    }
    const int part = CountOf(type.kind) > 1 ? PartNamed(type.kind, name) : -1;
    if (part < 0 || !field.empty())
        return false;
    if (type.kind == FieldKind::Quaternion) {
        slot.part = part;
    } else {
        slot.kind = FieldKind::Float;
        slot.at = static_cast<float*>(at) + part;
    }
    return true;
}

// ---- Mixing

void Pose::Mix(const Clip& clip, float time, float weight) {
    const Slots& slots = Add(clip);
    for (std::size_t track = 0; track < slots.size(); ++track) {
        if (slots[track] < 0)
            continue;
        const Slot& slot = m_slots[static_cast<std::size_t>(slots[track])];
        const Clip::Numbers wanted = clip.Sample(track, time);
        for (std::size_t index = 0; index < slot.count && wanted.count > 0; ++index) {
            float& number = m_numbers[slot.first + index];
            const float value = wanted.values[std::min(index, static_cast<std::size_t>(wanted.count) - 1)];
            number = weight == 1.0f ? value : number + (value - number) * weight;
        }
    }
}

void Pose::MixWithEarlier(const Slots& slots, const std::vector<float>& earlier, float weightOfNow) {
    for (const int index : slots) {
        const Slot& slot = m_slots[static_cast<std::size_t>(index)];
        for (std::size_t at = slot.first; at < std::min(slot.first + slot.count, earlier.size()); ++at)
            m_numbers[at] = earlier[at] + (m_numbers[at] - earlier[at]) * weightOfNow;
    }
}

// ---- Reading and writing

Clip::Numbers Pose::Read(const Slot& slot) {
    switch (slot.kind) {
        case FieldKind::Boolean:
            return {{At<bool>(slot.at) ? 1.0f : 0.0f}, 1};
        case FieldKind::Int32:
            return {{static_cast<float>(At<std::int32_t>(slot.at))}, 1};
        case FieldKind::Double:
            return {{static_cast<float>(At<double>(slot.at))}, 1};
        case FieldKind::Quaternion: {
            const Vector3 euler = ToEuler(At<Quaternion>(slot.at));
            if (slot.part >= 0)
                return {{euler[slot.part]}, 1};
            return {{euler.x, euler.y, euler.z}, 3};
        }
        default: {
            Clip::Numbers numbers{{}, static_cast<int>(CountOf(slot.kind))};
            std::copy_n(&At<float>(slot.at), numbers.count, numbers.values);
            return numbers;
        }
    }
}

void Pose::Write(const Slot& slot) const {
    Object* owner = slot.owner.Get();
    if (!owner)
        return;
    const float* numbers = &m_numbers[slot.first];
    const bool isOn = numbers[0] >= 0.5f;
    if (slot.field == "m_active") {
        static_cast<SceneObject*>(owner)->SetActive(isOn);
        return;
    }
    auto* component = static_cast<Component*>(owner);
    if (slot.kind == FieldKind::Boolean && slot.field == "m_turnedOn") {
        component->Turn(isOn);
        return;
    }
    const Clip::Numbers before = Read(slot);
    if (std::equal(before.values, before.values + before.count, numbers))
        return;
    switch (slot.kind) {
        case FieldKind::Boolean:
            At<bool>(slot.at) = isOn;
            break;
        case FieldKind::Int32:
            At<std::int32_t>(slot.at) = static_cast<std::int32_t>(std::lround(numbers[0]));
            break;
        case FieldKind::Double:
            At<double>(slot.at) = numbers[0];
            break;
        case FieldKind::Quaternion: {
            Vector3 euler{numbers[0], slot.count > 1 ? numbers[1] : 0.0f, slot.count > 2 ? numbers[2] : 0.0f};
            if (slot.part >= 0) {
                euler = ToEuler(At<Quaternion>(slot.at));
                euler[slot.part] = numbers[0];
            }
            At<Quaternion>(slot.at) = FromEuler(euler);
            break;
        }
        default:
            std::copy_n(numbers, slot.count, &At<float>(slot.at));
    }
    component->FieldsChanged();
}

void Pose::Show(const Clip& clip) {
    for (const int slot : Add(clip)) {
        if (slot >= 0)
            Write(m_slots[static_cast<std::size_t>(slot)]);
    }
}

void Pose::ShowAll() {
    for (const Slot& slot : m_slots)
        Write(slot);
}

}  // namespace Engine

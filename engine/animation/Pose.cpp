/*
 * Resolves the dotted paths of clip tracks to memory addresses and carries the animated values as
 * floats between clips and objects. Add resolves a clip on first use, Mix blends its samples into
 * m_numbers, and Write converts the result back to the type of the field. m_authored and m_numbers
 * have the same layout, in which a Field owns the range of count numbers from first. Fields are
 * only appended, so the indices in Moved stay valid. The addresses are kept between frames and may
 * be used only while the owner exists.
 */
#include "engine/animation/Pose.h"

#include "engine/base/Nearest.h"
#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

template <class T>
T& At(const void* at) {
    return *static_cast<T*>(const_cast<void*>(at));
}

// Removes and returns the text up to the next dot.
std::string_view TakeName(std::string_view& rest) {
    // For "position.y" this returns "position" and leaves "y". Without a dot the whole text is the
    // name and the rest becomes empty, which callers take as the end of the path.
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
            // A rotation is handled as three Euler angles in degrees, not as its four stored
            // components.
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
            return 0;  // not animatable
    }
}

int PartNamed(FieldKind kind, std::string_view name) {
    static constexpr std::string_view vector[]{"x", "y", "z", "w"};
    static constexpr std::string_view colour[]{"r", "g", "b", "a"};
    static constexpr std::string_view rect[]{"x", "y", "width", "height"};
    const auto& names = kind == FieldKind::Colour ? colour : kind == FieldKind::Rect ? rect : vector;
    // Only as many names as the kind has numbers are searched: "z" gives 2 for a Vector3 but -1
    // for a Vector2.
    const auto* end = names + CountOf(kind);
    const auto* found = std::find(names, end, name);
    return found == end ? -1 : static_cast<int>(found - names);
}

void AddPaths(const SceneObject& object, const std::string& above, std::vector<std::string>& paths) {
    for (const SceneObject* child : object.Children()) {
        paths.push_back(above + child->Name());
        // The prefix is a new string, so the recursion can grow the vector without invalidating
        // it.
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
            // Records count 0 as well, so the fields inside them are not suggested although Enter
            // can reach them.
            if (CountOf(known.type->kind) == 0)
                continue;
            const std::string name(known.PlainName());
            names.push_back(name);
            names.push_back(fmt::format("{}.{}", component->GetClass().Name(), name));
        }
    }
    return DidYouMean(field, {names.begin(), names.end()});
}

}  // namespace

// ---- Finding fields

const std::vector<Pose::Moved>& Pose::Add(const Clip& clip) {
    // Entries for missing targets are kept too, so a track is resolved, and warned about, once per
    // clip id. They follow the order of clip.Tracks(), which Mix depends on. The returned
    // reference survives the insertion of other clips, as unordered_map does not move its
    // elements.
    const auto [entry, isNew] = m_clips.try_emplace(clip.InstanceId());
    if (isNew) {
        for (const Clip::Track& track : clip.Tracks())
            entry->second.push_back(FindField(track));
    }
    return entry->second;
}

Pose::Moved Pose::FindField(const Clip::Track& track) {
    SceneObject& root = m_player.GetSceneObject();
    SceneObject* object = track.object.empty() ? &root : root.Find(track.object);
    if (!object) {
        Current().Warn(fmt::format("A clip moves \"{}\", which is not there{}", track.object,
                                   NearestObject(root, track.object)),
                       &m_player);
        return {};
    }
    Field field;
    if (!Find(*object, track.field, field)) {
        Current().Warn(fmt::format("A clip moves \"{}\" of \"{}\", which cannot be moved{}", track.field,
                                   object->Name(), NearestField(*object, track.field)),
                       &m_player);
        return {};
    }
    // Tracks that reach the same address as the same kind share one set of numbers, which lets one
    // clip blend over another. The kind is compared because a whole Vector3 and its x begin at the
    // same address.
    const auto same = std::find_if(m_fields.begin(), m_fields.end(), [&](const Field& known) {
        return known.at == field.at && known.kind == field.kind;
    });
    const int index = static_cast<int>(same - m_fields.begin());
    if (same == m_fields.end()) {
        // The value found at first use becomes the authored one. It goes into m_numbers as well,
        // so that both arrays stay aligned when a clip is added after Begin.
        const Clip::Numbers now = Read(field);
        field.first = m_authored.size();
        field.count = static_cast<std::size_t>(now.count);
        m_authored.insert(m_authored.end(), now.values, now.values + now.count);
        m_numbers.insert(m_numbers.end(), now.values, now.values + now.count);
        m_fields.push_back(field);
    }
    const Field& known = m_fields[static_cast<std::size_t>(index)];
    // The part is taken from field because known may have been created for another one: the x and
    // y of a rotation share an entry. If that entry starts at 6, y is number 7.
    if (field.part >= 0)
        return {index, known.first + static_cast<std::size_t>(field.part), 1};
    return {index, known.first, known.count};
}

bool Pose::Find(SceneObject& object, std::string_view path, Field& field) {
    std::string_view rest = path;
    const std::string_view first = TakeName(rest);
    for (Component* component : object.Components()) {
        // A leading class name binds the path to the first component of that class. If the field
        // is missing there, no other component is tried.
        if (!rest.empty() && component->GetClass().Name() == first)
            return Find(*component, rest, field);
    }
    // The cast selects the overload for Object, which searches the object's own fields. Without it
    // this call would pick the present function again and recurse endlessly.
    if (path == "active")
        return Find(static_cast<Object&>(object), path, field);
    const auto& components = object.Components();  // the transform first
    return std::any_of(components.begin(), components.end(),
                       [&](Component* component) { return Find(*component, path, field); });
}

bool Pose::Find(Object& owner, std::string_view path, Field& field) {
    std::string_view rest = path;
    const ClassInfo::Field* found = owner.GetClass().FindField(TakeName(rest));
    if (!found || !Enter(*found->type, found->In(owner), rest, field))
        return false;
    field.owner = &owner;
    // This is the outermost field even when the path leads into a part of it. Write uses it to
    // recognise the switches that need a setter.
    field.name = found->name;
    return true;
}

// Continues into a named part of the field.
bool Pose::Enter(const FieldType& type, void* at, std::string_view path, Field& field) {
    // Each level overwrites both, so on success they describe the innermost field reached.
    field.kind = type.kind;
    field.at = at;
    if (path.empty())
        return CountOf(type.kind) > 0;
    const std::string_view name = TakeName(path);
    if (type.kind == FieldKind::Record) {
        Fields inner;
        type.walk(at, inner);
        for (const Fields::Found& found : inner.All()) {
            if (found.name == name || (found.name.starts_with("m_") && found.name.substr(2) == name))
                return Enter(*found.type, found.at, path, field);
        }
        return false;
    }
    // A component name after a single number, or further text after a component, makes the path
    // invalid.
    const int part = CountOf(type.kind) > 1 ? PartNamed(type.kind, name) : -1;
    if (part < 0 || !path.empty())
        return false;
    // A component of a vector, colour or rect is a float in memory and becomes a field of its own:
    // y lies one float after the start. An Euler angle has no address, so a rotation stays whole
    // and only the part is noted.
    if (type.kind == FieldKind::Quaternion) {
        field.part = part;
    } else {
        field.kind = FieldKind::Float;
        field.at = static_cast<float*>(at) + part;
    }
    return true;
}

// ---- Blending

void Pose::Mix(const Clip& clip, float time, float weight) {
    std::size_t track = 0;
    for (const Moved& moved : Add(clip)) {
        // The track number advances before anything is skipped, which keeps it in step with the
        // entries from Add.
        const Clip::Numbers wanted = clip.Sample(track++, time);
        if (moved.field < 0 || wanted.count == 0)
            continue;
        for (std::size_t index = 0; index < moved.count; ++index) {
            float& number = m_numbers[moved.first + index];
            // A track with fewer values than the field repeats its last one, so a single value
            // sets all three numbers of a scale.
            const float value = wanted.values[std::min(index, static_cast<std::size_t>(wanted.count) - 1)];
            // Full weight assigns directly and avoids rounding. Otherwise a number at 10 with a
            // value of 20 and a weight of 0.25 becomes 12.5, and the next clip continues from
            // there.
            number = weight == 1.0f ? value : number + (value - number) * weight;
        }
    }
}

void Pose::MixWithEarlier(const std::vector<int>& fields, const std::vector<float>& earlier,
                          float weightOfNow) {
    for (const int index : fields) {
        const Field& field = m_fields[static_cast<std::size_t>(index)];
        // Fields resolved after the earlier numbers were copied lie beyond their end and keep the
        // current value. Elsewhere, 2 earlier and 6 now with a weight of 0.25 give 3.
        for (std::size_t at = field.first; at < std::min(field.first + field.count, earlier.size()); ++at)
            m_numbers[at] = earlier[at] + (m_numbers[at] - earlier[at]) * weightOfNow;
    }
}

// ---- Reading and writing

Clip::Numbers Pose::Read(const Field& field) {
    switch (field.kind) {
        case FieldKind::Boolean:
            return {{At<bool>(field.at) ? 1.0f : 0.0f}, 1};
        case FieldKind::Int32:
            return {{static_cast<float>(At<std::int32_t>(field.at))}, 1};
        case FieldKind::Double:
            return {{static_cast<float>(At<double>(field.at))}, 1};
        case FieldKind::Quaternion: {
            const Vector3 euler = ToEuler(At<Quaternion>(field.at));
            return {{euler.x, euler.y, euler.z}, 3};
        }
        default: {
            // The remaining kinds that Enter accepts are runs of one to four floats and need no
            // conversion.
            Clip::Numbers numbers{{}, static_cast<int>(CountOf(field.kind))};
            std::copy_n(&At<float>(field.at), numbers.count, numbers.values);
            return numbers;
        }
    }
}

void Pose::Write(Field& field) const {
    Object* owner = field.owner.Get();
    // Once the owner is destroyed, the stored address points into freed memory.
    if (!owner)
        return;
    const float* numbers = &m_numbers[field.first];
    const auto write = [&](auto value) {
        auto& now = At<decltype(value)>(field.at);
        return now != value && (now = value, true);
    };
    bool isNew = false;
    switch (field.kind) {
        case FieldKind::Boolean: {
            // Blending can leave a fraction; from one half upwards it counts as on. The two
            // switches below go through their setters instead of being written in place.
            const bool isOn = numbers[0] >= 0.5f;
            if (field.name == "m_active")
                return static_cast<SceneObject*>(owner)->SetActive(isOn);
            if (field.name == "m_turnedOn")
                return static_cast<Component*>(owner)->Turn(isOn);
            isNew = write(isOn);
            break;
        }
        case FieldKind::Int32:
            isNew = write(static_cast<std::int32_t>(std::lround(numbers[0])));
            break;
        case FieldKind::Double:
            isNew = write(static_cast<double>(numbers[0]));
            break;
        case FieldKind::Quaternion: {
            const Vector3 degrees{numbers[0], numbers[1], numbers[2]};
            // The initial zero degrees match the initial NoTurn, so the pair agrees from the
            // start. The write below still compares with the actual field, so a rotation changed
            // elsewhere is replaced.
            if (degrees != field.degrees) {
                field.degrees = degrees;
                field.turn = FromEuler(degrees);
            }
            isNew = write(field.turn);
            break;
        }
        default:
            isNew = !std::equal(numbers, numbers + field.count, &At<float>(field.at));
            if (isNew)
                std::copy_n(numbers, field.count, &At<float>(field.at));
    }
    // The component is notified only when its stored value really differs, so a clip that stands
    // still causes no updates.
    if (isNew)
        static_cast<Component*>(owner)->FieldsChanged();
}

void Pose::Show(const Clip& clip) {
    // Tracks for x, y and z of one rotation lead to the same field. The first Write stores all
    // three angles, and the following ones find nothing to change.
    for (const Moved& moved : Add(clip)) {
        if (moved.field >= 0)
            Write(m_fields[static_cast<std::size_t>(moved.field)]);
    }
}

// This includes fields of clips that were not mixed since Begin; they hold their authored values
// and so return to them.
void Pose::ShowAll() {
    for (Field& field : m_fields)
        Write(field);
}

}  // namespace Engine

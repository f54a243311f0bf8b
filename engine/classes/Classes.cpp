/*
 * Keeps the registry of classes and the run-time description of each. Enter checks and stores a
 * class; its base is linked later, on the first lookup, and its fields and operations are read
 * from a sample object when first asked for. The lookups of Classes therefore call FindBases
 * before they hand out a description, since Is and IsFirst follow the base links.
 */
#include "engine/classes/Classes.h"

#include "engine/base/Error.h"
#include "engine/objects/Object.h"

#include <cxxabi.h>
#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

namespace Engine {
namespace {

// Declared early because BaseOf and IsObject call each other. The recursion ends, since each step
// moves up to a base class.
bool IsObject(const std::type_info* type);

// The direct base class that derives from Object. Interfaces are ignored.
const std::type_info* BaseOf(const std::type_info& type) {
    // The C++ ABI uses this type for a class with a single public, non-virtual base, and the one
    // below for other classes with bases.
    if (const auto* one = dynamic_cast<const abi::__si_class_type_info*>(&type))
        return one->__base_type;
    if (const auto* several = dynamic_cast<const abi::__vmi_class_type_info*>(&type)) {
        for (unsigned base = 0; base < several->__base_count; ++base) {
            if (IsObject(several->__base_info[base].__base_type))
                return several->__base_info[base].__base_type;
        }
    }
    return nullptr;
}

bool IsObject(const std::type_info* type) {
    while (type && *type != typeid(Object))
        type = BaseOf(*type);
    return type != nullptr;
}

}  // namespace

std::string FullNameOf(const std::type_info& type) {
    std::string name = ReadableName(type);
    constexpr std::string_view Unnamed = "(anonymous namespace)::";
    if (const std::size_t start = name.find(Unnamed); start != std::string::npos)
        name.erase(start, Unnamed.size());
    std::string_view separator = ".";
    // Only the first separator becomes a dot: "A::B::C" turns into "A.B+C".
    for (std::size_t at; (at = name.find("::")) != std::string::npos; separator = "+")
        name.replace(at, 2, separator);
    return name;
}

// The mark is inherited, so the base links have to be resolved before this is asked.
bool ClassInfo::IsFirst() const {
    return m_comesFirst || (m_base && m_base->IsFirst());
}

// Interfaces are compared at every level, so one that is declared for a base class also counts for
// the classes derived from it.
bool ClassInfo::Is(TypeKey key) const {
    if (key == KeyOf<Object>())
        return true;
    for (const ClassInfo* info = this; info; info = info->m_base) {
        if (info->m_key == key)
            return true;
        if (std::find(info->m_interfaces.begin(), info->m_interfaces.end(), key) != info->m_interfaces.end())
            return true;
    }
    return false;
}

// Fills the mutable members on first use. An abstract class has no factory, so its lists stay
// empty.
void ClassInfo::Look() const {
    if (m_looked || !m_make)
        return;
    const std::unique_ptr<Object> sample(m_make());
    Fields walk;
    Calls calls;
    m_describe(*sample, walk, calls);
    for (DescribedField& field : walk.Describe(sample.get(), *m_marks, m_key, *m_type))
        m_fields.push_back({std::move(field)});
    // The map points into m_fields, so it is filled only when the vector has stopped growing.
    // Assigning lets a later field, from a more derived class, replace an earlier one of the same
    // name.
    for (const Field& field : m_fields)
        m_fieldsByName[field.name] = &field;
    // A second pass, since full names take precedence: emplace leaves existing entries alone.
    // Looking up field.name instead of taking this field makes the short form lead to the most
    // derived one too.
    for (const Field& field : m_fields)
        m_fieldsByName.emplace(field.PlainName(), m_fieldsByName[field.name]);
    m_calls = calls.All();
    m_looked = true;
}

const std::vector<ClassInfo::Field>& ClassInfo::GetFields() const {
    Look();
    return m_fields;
}

const ClassInfo::Field* ClassInfo::FindField(std::string_view name) const {
    Look();
    const auto found = m_fieldsByName.find(name);
    return found == m_fieldsByName.end() ? nullptr : found->second;
}

const std::vector<Calls::Call>& ClassInfo::GetCalls() const {
    Look();
    return m_calls;
}

const Calls::Call* ClassInfo::FindCall(std::string_view name) const {
    // Searched backwards, since the most derived operation of a name comes last.
    const auto& calls = GetCalls();
    const auto found =
        std::find_if(calls.rbegin(), calls.rend(), [&](const auto& call) { return call.name == name; });
    // The pointer stays valid, since m_calls is filled once and not changed afterwards.
    return found == calls.rend() ? nullptr : &*found;
}

Classes::Classes() = default;
Classes::~Classes() = default;

// Both checks come before the maps are touched, so a refused class leaves no trace. The maps hold
// plain pointers and m_byName also holds views of the names, which works because each description
// has its own allocation that m_classes keeps at the same address as it grows.
ClassInfo& Classes::Enter(const std::type_info& type, const std::type_info& statedBase,
                          std::string_view fullName, TypeKey key, Make make, Describe describe,
                          FrameHooks hooks, const Marks& marks) {
    auto info = std::make_unique<ClassInfo>();
    info->m_fullName = fullName.empty() ? FullNameOf(type) : fullName;
    info->m_name = info->m_fullName.substr(info->m_fullName.find_last_of(".+") + 1);  // npos + 1 is 0
    info->m_type = &type;
    info->m_key = key;
    info->m_make = make;
    info->m_describe = describe;
    info->m_hooks = hooks;
    info->m_marks = &marks;
    if (m_byType.contains(type) || m_byName.contains(info->m_fullName))
        throw InvalidOperation(fmt::format("The class {} is registered twice", info->m_fullName));
    // Naming a more distant ancestor is refused as well: the stated base has to be the direct one.
    if (const std::type_info* base = BaseOf(type); !base || *base != statedBase) {
        throw InvalidOperation(fmt::format("{} derives from {}, which its line of FIELDS has to begin with",
                                           info->m_fullName, base ? ReadableName(*base) : "nothing"));
    }
    m_byType[type] = info.get();
    m_byKey[key] = info.get();
    m_byName[info->m_fullName] = info.get();
    // A short name shared by two classes refers to neither.
    if (info->m_name != info->m_fullName) {
        // The entry is kept as null instead of being erased, so that a third class with the same
        // short name does not claim it.
        const auto [entry, isNew] = m_byName.emplace(info->m_name, info.get());
        if (!isNew)
            entry->second = nullptr;
    }
    return *m_classes.emplace_back(std::move(info));
}

// Done when all classes are registered, since a base may be registered after its derived classes.
void Classes::FindBases() const {
    // Classes are only ever added, so an equal count means that no class is new. Registering one
    // after a lookup makes the next lookup resolve all bases again.
    if (m_hasBases == m_classes.size())
        return;
    m_hasBases = m_classes.size();
    for (const auto& info : m_classes) {
        info->m_base = nullptr;
        // Goes on past base classes that are not registered, up to the nearest one that is.
        for (const auto* base = BaseOf(*info->m_type); base && !info->m_base; base = BaseOf(*base)) {
            if (const auto found = m_byType.find(*base); found != m_byType.end())
                info->m_base = found->second;
        }
    }
}

const std::vector<std::unique_ptr<ClassInfo>>& Classes::All() const {
    FindBases();
    return m_classes;
}

// Null also stands for a short name that several classes share; their full names still work.
const ClassInfo* Classes::Find(std::string_view name) const {
    FindBases();
    const auto found = m_byName.find(name);
    return found == m_byName.end() ? nullptr : found->second;
}

const ClassInfo* Classes::Find(const std::type_info& type) const {
    FindBases();
    const auto found = m_byType.find(type);
    return found == m_byType.end() ? nullptr : found->second;
}

const ClassInfo* Classes::FindKey(TypeKey key) const {
    FindBases();
    const auto found = m_byKey.find(key);
    return found == m_byKey.end() ? nullptr : found->second;
}

const ClassInfo& Classes::Of(const std::type_info& type) const {
    if (const ClassInfo* found = Find(type))
        return *found;
    throw InvalidOperation(fmt::format("The class {} is not registered", ReadableName(type)));
}

// Goes through All, which resolves the bases that Is needs.
std::vector<const ClassInfo*> Classes::Implementers(TypeKey key) const {
    std::vector<const ClassInfo*> all;
    for (const auto& info : All()) {
        if (info->Is(key))
            all.push_back(info.get());
    }
    return all;
}

std::string ReadableName(const std::type_info& type) {
    int status = 0;
    // The demangled name is allocated with malloc, so it has to be released with free rather than
    // delete. If demangling fails, the raw name is returned.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : type.name();
}

}  // namespace Engine

#include "engine/classes/Classes.h"

#include "engine/base/Error.h"
#include "engine/objects/Object.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>

namespace Engine {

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

void ClassInfo::Look() const {
    if (m_looked || !m_make)
        return;
    const std::unique_ptr<Object> sample(m_make());
    Fields walk;
    Calls calls;
    m_describe(*sample, walk, calls);
    for (DescribedField& field : walk.Describe(sample.get(), *m_marks, m_key))
        m_fields.push_back({std::move(field)});
    for (const Field& field : m_fields)
        m_fieldsByName[field.name] = &field;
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
    const auto& calls = GetCalls();  // the last is the most derived one of its name
    const auto found =
        std::find_if(calls.rbegin(), calls.rend(), [&](const auto& call) { return call.name == name; });
    return found == calls.rend() ? nullptr : &*found;
}

Classes::Classes() = default;
Classes::~Classes() = default;

ClassInfo& Classes::Enter(const std::type_info& type, TypeKey key, std::string_view fullName,
                          const ClassInfo* base, Make make, Describe describe, FrameHooks hooks,
                          const Marks& marks) {
    if (m_byType.contains(type) || m_byName.contains(fullName)) {
        throw InvalidOperation("The class " + std::string(fullName) + " is registered twice");
    }
    ClassInfo& info = *m_classes.emplace_back(std::make_unique<ClassInfo>());
    info.m_fullName = fullName;
    info.m_name = fullName.substr(fullName.find_last_of(".+") + 1);  // npos + 1 is 0
    info.m_key = key;
    info.m_base = base;
    info.m_make = make;
    info.m_describe = describe;
    info.m_hooks = hooks;
    info.m_comesFirst = base && base->m_comesFirst;
    info.m_marks = &marks;
    m_byType[type] = &info;
    m_byKey[key] = &info;
    m_byName[info.m_fullName] = &info;
    // A short name that two classes share names neither.
    if (info.m_name != info.m_fullName) {
        const auto [entry, isNew] = m_byName.emplace(info.m_name, &info);
        if (!isNew)
            entry->second = nullptr;
    }
    return info;
}

const ClassInfo* Classes::Find(std::string_view name) const {
    const auto found = m_byName.find(name);
    return found == m_byName.end() ? nullptr : found->second;
}

const ClassInfo* Classes::Find(const std::type_info& type) const {
    const auto found = m_byType.find(type);
    return found == m_byType.end() ? nullptr : found->second;
}

const ClassInfo* Classes::FindKey(TypeKey key) const {
    const auto found = m_byKey.find(key);
    return found == m_byKey.end() ? nullptr : found->second;
}

const ClassInfo& Classes::Of(const std::type_info& type) const {
    if (const ClassInfo* found = Find(type))
        return *found;
    throw InvalidOperation("The class " + ReadableName(type) + " is not registered");
}

std::vector<const ClassInfo*> Classes::Implementers(TypeKey key) const {
    std::vector<const ClassInfo*> all;
    for (const auto& info : m_classes) {
        if (!info->IsAbstract() && info->Is(key))
            all.push_back(info.get());
    }
    return all;
}

std::string ReadableName(const std::type_info& type) {
    int status = 0;
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : type.name();
}

}  // namespace Engine

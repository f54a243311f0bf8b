/*
 * Turns authored JSON text into a document. ParseJson hands the library a callback that watches
 * the parser's events and checks nesting and member names while the text is being read. Nesting
 * that is too deep stops the parse at once, while a repeated name is only remembered and reported
 * after the rest has parsed, so a later syntax error takes precedence.
 */
#include "engine/content/Json.h"

#include "engine/base/Error.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

namespace Engine {
namespace {

// Removes the library's prefix: "[json.exception.parse_error.101] parse error at line 3, column 5: syntax
// error ..."
std::string WithoutCode(std::string text) {
    constexpr std::string_view lead = "parse error at ";
    const std::size_t at = text.find(lead);
    return at == std::string::npos ? text : text.substr(at + lead.size());
}

// Detects duplicate names in an object; the library would silently keep the last one.
class DuplicateNames {
public:
    bool operator()(int depth, Json::parse_event_t event, Json& parsed) {
        if (depth > DeepestJson)
            throw ContentError("it is nested too deeply");
        if (event == Json::parse_event_t::object_start) {
            // One list of names for each object that is open, the innermost last, so the same name
            // in an outer and an inner object is no duplicate.
            m_open.emplace_back();
        } else if (event == Json::parse_event_t::object_end) {
            m_open.pop_back();
        } else if (event == Json::parse_event_t::key) {
            std::vector<std::string>& names = m_open.back();
            const auto& name = parsed.get_ref<const std::string&>();
            if (std::find(names.begin(), names.end(), name) != names.end() && m_twice.empty())
                m_twice = name;
            names.push_back(name);
        }
        return true;
    }
    const std::string& Twice() const { return m_twice; }

private:
    std::vector<std::vector<std::string>> m_open;
    std::string m_twice;
};

}  // namespace

Json ParseJson(std::string_view text) {
    DuplicateNames names;
    Json json;
    try {
        // The library takes the callback by value; without std::ref a copy would collect the names
        // and Twice would stay empty here.
        json = Json::parse(text.begin(), text.end(), std::ref(names), true, true);
    } catch (const Json::exception& error) {
        throw ContentError(WithoutCode(error.what()));
    }
    if (!names.Twice().empty())
        throw ContentError(fmt::format("\"{}\" appears twice in one object", names.Twice()));
    return json;
}

}  // namespace Engine

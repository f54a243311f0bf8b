#include "engine/classes/Fields.h"

namespace Engine {

void Fields::Add(std::string_view names, const Place* places, std::size_t count) {
    for (std::size_t index = 0; index < count; ++index) {
        std::size_t end = names.find(',');
        std::string_view name = names.substr(0, end);
        while (!name.empty() && name.front() == ' ')
            name.remove_prefix(1);
        while (!name.empty() && name.back() == ' ')
            name.remove_suffix(1);
        m_found.push_back({name, places[index].type, places[index].at, m_declaring});
        names.remove_prefix(end == std::string_view::npos ? names.size() : end + 1);
    }
}

}  // namespace Engine

#pragma once

#include "core/Namespaces.h"
#include "engine/objects/Objects.h"

#include <cstddef>
#include <vector>

namespace Game {

// Copies of one cell below a parent, created on demand and hidden when unused.
template <class T>
class CellList {
public:
    T& Show(std::size_t index, const T& prefab, const Transform& parent) {
        while (m_cells.size() <= index)
            m_cells.emplace_back(Copy(prefab, &parent.GetSceneObject()));
        m_cells[index]->GetSceneObject().SetActive(true);
        return *m_cells[index];
    }
    void HideFrom(std::size_t first) {
        for (std::size_t index = first; index < m_cells.size(); ++index)
            m_cells[index]->GetSceneObject().SetActive(false);
    }

private:
    std::vector<Ref<T>> m_cells;
};

}  // namespace Game

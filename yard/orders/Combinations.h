#pragma once

#include <cstddef>
#include <vector>

namespace Game {

// All combinations of this many elements of a list. Elements keep their order: for a, b, c the pairs are ab,
// ac, bc.
template <class T>
class Combinations {
public:
    using List = std::vector<T>;

    // Empty when the list has fewer elements.
    static std::vector<List> GetCombinations(const List& aItems, int aLength) {
        const auto length = static_cast<std::size_t>(aLength);
        if (aLength < 1 || length > aItems.size())
            return {};
        Combinations search{aItems, length};
        search.GetCombinations(0);
        return std::move(search.m_Result);
    }

private:
    Combinations(const List& items, std::size_t length) : m_Items(items), m_Length(length) {}

    void GetCombinations(std::size_t start) {
        if (current.size() == m_Length) {
            m_Result.push_back(current);
            return;
        }
        const std::size_t missing = m_Length - current.size();
        for (std::size_t next = start; next + missing <= m_Items.size(); ++next) {
            current.push_back(m_Items[next]);
            GetCombinations(next + 1);
            current.pop_back();
        }
    }

    const List& m_Items;
    const std::size_t m_Length;
    std::vector<List> m_Result;
    List current;
};

}  // namespace Game

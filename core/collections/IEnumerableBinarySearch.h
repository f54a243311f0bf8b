#pragma once

#include "core/Namespaces.h"
#include "engine/base/Error.h"

#include <fmt/format.h>

namespace Corvane {

// Binary search in a sorted sequence. `comparer(key, element)` is negative when the key comes first. Returns
// the index of an equal element, or the bitwise complement of the index where the key would be inserted.
class IEnumerableBinarySearch {
public:
    template <class TElements, class TKey, class TComparer>
    static int BinarySearch(const TElements& elements, const TKey& key, int minIndex, int maxIndex,
                            TComparer comparer) {
        if (maxIndex < minIndex) {
            throw OutOfRange(fmt::format(
                "Cannot perform a binary-search when maxIndex < minIndex, minIndex={}, maxIndex={}", minIndex,
                maxIndex));
        }
        const auto compare = [&](int index) {
            return comparer(key, elements[static_cast<std::size_t>(index)]);
        };
        if (compare(minIndex) < 0)
            return ~minIndex;
        if (compare(maxIndex) > 0)
            return ~(maxIndex + 1);
        while (true) {
            const int middle = (minIndex + maxIndex) / 2;
            const int order = compare(middle);
            if (order == 0)
                return middle;
            if (order < 0) {
                if (minIndex >= middle)
                    return ~minIndex;
                maxIndex = middle - 1;
            } else {
                minIndex = middle + 1;
                if (middle >= maxIndex)
                    return ~minIndex;
            }
        }
    }

    template <class TElements, class TKey, class TComparer>
    static int BinarySearch(const TElements& elements, const TKey& key, TComparer comparer) {
        if (elements.empty())
            return -1;
        return BinarySearch(elements, key, 0, static_cast<int>(elements.size()) - 1, comparer);
    }
};

}  // namespace Corvane

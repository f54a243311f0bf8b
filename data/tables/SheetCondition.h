#pragma once

#include "data/tables/Sheet.h"

#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// Selects the rows of another sheet that belong to a row:
//
//     where [>Upgrade ID<] = '{ID}' and [>Upgrade World<] = {World}
//
// "[>...<]" is a column of the other sheet, "{...}" a column of the row itself.
class SheetCondition {
public:
    struct Comparison {
        std::string column, ownColumn;
    };

    explicit SheetCondition(std::string_view text);  // an ArgumentError when it is malformed

    const std::vector<Comparison>& Comparisons() const { return m_comparisons; }
    bool Holds(const Sheet& other, const Sheet::Row& otherRow, const Sheet& own,
               const Sheet::Row& ownRow) const;

private:
    std::vector<Comparison> m_comparisons;
};

}  // namespace Corvane

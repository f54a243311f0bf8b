/*
 * Declares a text made from a number, and its ordinal variant. The number replaces the stored raw
 * text, except when formatting is bypassed. Subclasses change the value through Number or the
 * wording through AssignedText.
 */
#pragma once

#include "ui/model/texts/UiDataStorageNodeRawText.h"

#include <optional>

namespace Corvane {

class UiDataStorageNodeNumberText : public UiDataStorageNodeRawText {
public:
    enum class ValueRoundingOption { None, Floor, Ceiling, Round, RoundToNearest10 };
    NESTED_ENUMERATION(ValueRoundingOption, None, Floor, Ceiling, Round, RoundToNearest10)

    void SetNumber(double value);
    // Overridden by texts that compute their number. AssignedText and FormatText read it here and
    // not from the field.
    virtual double Number() const { return number; }

    // There is always a number to show, 0 at first, so the raw text need not be set.
    bool Assigned() const override { return true; }
    std::string AssignedText() const override;

protected:
    std::string FormatText(const std::string& text) const override;
    static double Rounded(double value, ValueRoundingOption option);
    ValueRoundingOption RoundingOption() const { return valueRoundingOption; }

private:
    FIELDS(UiDataStorageNodeRawText, valueRoundingOption, stringFormat, displayShortText, emptyWhenZero,
           number)

    ValueRoundingOption valueRoundingOption = ValueRoundingOption::Floor;
    std::string stringFormat;       // empty: the shortest form
    bool displayShortText = false;  // "12.3K"
    bool emptyWhenZero = false;
    // SetNumber stores it already rounded, so the lost fraction cannot be recovered by changing
    // the option later.
    double number = 0.0;
    // Caches the text, which is read every frame but rarely changes.
    mutable std::optional<double> m_writtenNumber;
    // Belongs to m_writtenNumber, and both must change together. They are mutable because the
    // const AssignedText fills them.
    mutable std::string m_written;
};

// 1st, 2nd, 3rd.
class UiDataStorageNodeOrdinalNumber : public UiDataStorageNodeNumberText {
public:
    static std::string ToOrdinalString(int number);
    std::string AssignedText() const override;

private:
    FIELDS(UiDataStorageNodeNumberText)
};

}  // namespace Corvane

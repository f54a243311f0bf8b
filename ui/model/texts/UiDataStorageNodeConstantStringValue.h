/*
 * Declares a node whose stored value is a choice between constants rather than a string. The
 * choice is loaded like other node values, AssignedText turns it into text, and other texts insert
 * the result under the node's identifier.
 */
#pragma once

#include "ui/model/nodes/UiDataStorageNodeValue.h"
#include "ui/model/texts/IUiDataStorageTextSubstitution.h"

namespace Corvane {

enum class ConstantValue { ApplicationName, Version };
ENUMERATION(ConstantValue, ApplicationName, Version)

// The game's name or version, for use in other texts.
class UiDataStorageNodeConstantStringValue : public UiDataStorageNodeValue<ConstantValue>,
                                             public IUiDataStorageTextSubstitution {
public:
    using ConstantValue = Corvane::ConstantValue;

    // The base is named explicitly, as a plain call to Assigned would call this override again
    // without end.
    bool Assigned() const override { return UiDataStorageNodeValue::Assigned(); }
    std::string AssignedText() const override;
    std::string SubstitutionIdentifier() const override { return Identifier(); }
    std::string Format(const std::string& text) const override { return text; }

private:
    FIELDS(UiDataStorageNodeValue<ConstantValue>)
};

}  // namespace Corvane

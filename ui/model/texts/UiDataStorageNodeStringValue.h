#pragma once

#include "ui/model/nodes/UiDataStorageNodeValue.h"
#include "ui/model/texts/IUiDataStorageTextSubstitution.h"

namespace Corvane {

// A text shared by many nodes, which can also be inserted into other texts.
class UiDataStorageNodeStringValue : public UiDataStorageNodeValue<std::string>,
                                     public IUiDataStorageTextSubstitution {
public:
    bool Assigned() const override { return UiDataStorageNodeValue::Assigned(); }
    std::string AssignedText() const override { return AssignedValue(); }
    std::string SubstitutionIdentifier() const override { return Identifier(); }
    std::string Format(const std::string& text) const override { return text; }

private:
    FIELDS(UiDataStorageNodeValue<std::string>)
};

}  // namespace Corvane

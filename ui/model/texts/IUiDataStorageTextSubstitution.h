#pragma once

#include <string>

namespace Corvane {

// A replacement for "{name}" in a text.
class IUiDataStorageTextSubstitution {
public:
    virtual ~IUiDataStorageTextSubstitution() = default;
    virtual bool Assigned() const = 0;
    virtual std::string AssignedText() const = 0;
    virtual std::string SubstitutionIdentifier() const = 0;  // the name between the braces
    virtual std::string Format(const std::string& text) const = 0;
};

}  // namespace Corvane

#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Corvane {

class Base64String {
public:
    // The text is already encoded.
    static Base64String FromString(std::string text) { return Base64String(std::move(text)); }
    static Base64String FromBytes(std::span<const std::uint8_t> bytes);

    const std::string& ToString() const { return text; }
    std::vector<std::uint8_t> ToBytes() const;  // an ArgumentError when it is not valid Base64

private:
    explicit Base64String(std::string encoded) : text(std::move(encoded)) {}
    std::string text;
};

}  // namespace Corvane

/*
 * Packs bits eight to an element, with Get, Set and ToInt all finding their element through
 * ByteOf, which makes the range check.
 */
#include "core/text/BitField.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

#include <algorithm>
#include <bitset>

namespace Corvane {

// Rounds up to whole bytes: 12 bits give 19 / 8 = 2. A negative amount gives no bytes, so every
// bit is out of range.
BitField::BitField(int totalBitsAmount)
    : bytesArray(static_cast<std::size_t>(std::max(totalBitsAmount + bitsInByte - 1, 0) / bitsInByte)),
      maxBits(totalBitsAmount) {}

BitField BitField::FromInt(std::int32_t value) {
    BitField bits(32);
    const auto pattern = static_cast<std::uint32_t>(value);
    // The lowest eight bits go into element 0: 258 is stored as 2, 1, 0, 0.
    for (std::size_t index = 0; index < bits.bytesArray.size(); ++index)
        bits.bytesArray[index] = static_cast<std::int32_t>(pattern >> (index * bitsInByte) & 0xFFu);
    return bits;
}

std::int32_t BitField::ToInt() const {
    if (maxBits > 32) {
        throw InvalidOperation(fmt::format(
            "By doing this you will lose the precision! Int is 32bit, and your bitfield mask is: {}",
            maxBits));
    }
    std::uint32_t pattern = 0;
    for (int bit = 0; bit < maxBits; ++bit)
        pattern |= static_cast<std::uint32_t>(Get(bit)) << bit;
    return static_cast<std::int32_t>(pattern);
}

// Data from a text may be shorter than its declared size.
std::size_t BitField::ByteOf(int bit) const {
    // A negative bit turns into a huge index here, but the check below throws before it is used.
    const std::size_t index = static_cast<std::size_t>(bit) / bitsInByte;
    if (bit < 0 || bit >= maxBits || index >= bytesArray.size()) {
        throw OutOfRange(fmt::format("The bit [{}] is out of range. Max bit: {}", bit, maxBits));
    }
    return index;
}

bool BitField::Get(int bit) const {
    // Bit 10 is read by shifting element 1 right by 2.
    return bytesArray[ByteOf(bit)] >> bit % bitsInByte & 1;
}

void BitField::Set(int bit, bool value) {
    std::int32_t& byte = bytesArray[ByteOf(bit)];
    const std::int32_t mask = 1 << bit % bitsInByte;
    byte = value ? byte | mask : byte & ~mask;
}

std::string BitField::ToString() const {
    std::string text;
    // Each byte prints all eight digits, so a field of 12 bits gives 16 characters.
    for (auto byte = bytesArray.rbegin(); byte != bytesArray.rend(); ++byte)
        text += std::bitset<bitsInByte>(static_cast<unsigned>(*byte)).to_string();
    return text;
}

}  // namespace Corvane

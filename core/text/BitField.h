#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Corvane {

// A fixed number of bits. Bit 0 is the lowest bit of the first byte.
class BitField {
public:
    static constexpr int bitsInByte = 8;

    explicit BitField(int totalBitsAmount = 0);
    static BitField FromInt(std::int32_t value);
    std::int32_t ToInt() const;  // an error for more than 32 bits

    bool Get(int bit) const;
    void Set(int bit, bool value);

    bool operator==(const BitField&) const = default;
    std::string ToString() const;  // the highest bit of the last byte first

    static void marks(Marks& on) {
        on("bytesArray").Private().Include();
        on("maxBits").Private().Include();
    }

private:
    RECORD(bytesArray, maxBits)
    std::size_t ByteOf(int bit) const;

    std::vector<std::int32_t> bytesArray;  // each from 0 to 255
    std::int32_t maxBits = 0;
};

}  // namespace Corvane

/*
 * Converts between bytes and Base64 text with OpenSSL's block functions, correcting for the
 * encoder's extra null character and for the decoder's treatment of padding and line breaks.
 */
#include "core/text/Base64String.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"

#include <openssl/evp.h>

#include <algorithm>

namespace Corvane {

Base64String Base64String::FromBytes(std::span<const std::uint8_t> bytes) {
    // Four characters for each started group of three bytes: 4 bytes need 2 groups, so 8
    // characters and 1 more.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the encoder appends a null character
    const int length = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes.data(),
                                       static_cast<int>(bytes.size()));
    text.resize(static_cast<std::size_t>(length));
    return Base64String(std::move(text));
}

std::vector<std::uint8_t> Base64String::ToBytes() const {
    std::vector<std::uint8_t> bytes(text.size() / 4 * 3);
    const int length = EVP_DecodeBlock(bytes.data(), reinterpret_cast<const unsigned char*>(text.data()),
                                       static_cast<int>(text.size()));
    // The decoder skips line breaks at the ends.
    if (text.size() % 4 != 0 || length != static_cast<int>(bytes.size()))
        throw ArgumentError("This is not valid Base64");
    // Without "=", find gives npos, which min turns into a fill of 0. Eight characters ending in
    // "==" decode to 6 bytes, of which 4 stay.
    const std::size_t fill = text.size() - std::min(text.find('='), text.size());
    if (fill > 2 || text.find_first_not_of('=', text.size() - fill) != std::string::npos)
        throw ArgumentError("This is not valid Base64: there is text after its end");
    bytes.resize(bytes.size() - fill);  // the decoder counts padding as zero bytes
    return bytes;
}

}  // namespace Corvane

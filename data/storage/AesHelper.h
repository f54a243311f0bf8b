#pragma once

#include "core/text/Base64String.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// Encrypts text with AES in CBC mode and PKCS#7 padding. The key has 16, 24 or 32 bytes, the initialisation
// vector 16. A wrong key or damaged data throws an Error.
class AesHelper {
public:
    using Bytes = std::span<const std::uint8_t>;

    static std::vector<std::uint8_t> EncryptStringToBytes(std::string_view plainText, Bytes key,
                                                          Bytes initialisationVector);
    static std::string DecryptStringFromBytes(Bytes encryptedBytes, Bytes key, Bytes initialisationVector);
    static Base64String EncryptStringToBase64(std::string_view plainText, Bytes key,
                                              Bytes initialisationVector);
    static std::string DecryptStringFromBase64(const Base64String& base64String, Bytes key,
                                               Bytes initialisationVector);
};

}  // namespace Corvane

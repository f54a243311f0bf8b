#pragma once

#include "core/text/Base64String.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// Texts under a cipher (AES with CBC and PKCS#7 padding). The caller has the key, of 16, 24 or 32 bytes, and
// the initialisation vector, of 16. A wrong key or damaged bytes are an Error.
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

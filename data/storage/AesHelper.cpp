/*
 * Converts text to AES ciphertext and back with OpenSSL, as raw bytes or as Base64. The Base64
 * methods only wrap the byte methods, which refuse empty arguments and leave both directions to
 * Run. Each run has its own cipher context, so calls share no state. Decrypting needs the key and
 * initialisation vector that were used for encrypting.
 */
#include "data/storage/AesHelper.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <memory>

namespace Corvane {
namespace {

// Because of this check an empty text is an error, not an empty result; callers have to handle
// that case themselves.
void RequireSome(bool isThere, const char* argument) {
    if (!isThere)
        throw ArgumentError(fmt::format("Value cannot be null or empty: {}", argument));
}

// The key length alone selects the AES variant. OpenSSL receives only a pointer to the key, so a
// wrong length has to be caught here.
const EVP_CIPHER* CipherFor(std::size_t keySize) {
    switch (keySize) {
        case 16:
            return EVP_aes_128_cbc();
        case 24:
            return EVP_aes_192_cbc();
        case 32:
            return EVP_aes_256_cbc();
        default:
            throw ArgumentError(fmt::format("A key has 16, 24 or 32 bytes, not {}", keySize));
    }
}

std::vector<std::uint8_t> Run(bool encrypts, AesHelper::Bytes input, AesHelper::Bytes key,
                              AesHelper::Bytes initialisationVector) {
    constexpr std::size_t BlockSize = 16;
    const EVP_CIPHER* cipher = CipherFor(key.size());
    // OpenSSL reads a whole block through the pointer; a shorter vector would be read past its
    // end.
    if (initialisationVector.size() != BlockSize)
        throw ArgumentError("An initialisation vector has 16 bytes");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so one extra block is enough: 20 bytes become 32, and 32 become
    // 48.
    std::vector<std::uint8_t> output(input.size() + BlockSize);
    int size = 0, rest = 0;
    // The steps must run in this order, and the first failure skips the others. The final step
    // appends after the bytes already written; when decrypting, it also checks and removes the
    // padding.
    const bool isDone =
        EVP_CipherInit_ex(context.get(), cipher, nullptr, key.data(), initialisationVector.data(),
                          encrypts) &&
        EVP_CipherUpdate(context.get(), output.data(), &size, input.data(), static_cast<int>(input.size())) &&
        EVP_CipherFinal_ex(context.get(), output.data() + size, &rest);
    if (!isDone)
        throw Error("The key is wrong or the data is damaged");
    // Drops the unused end of the buffer. Encrypting 20 bytes gives a size of 16 and a rest of 16,
    // so 32 of the 36 bytes remain.
    output.resize(static_cast<std::size_t>(size + rest));
    return output;
}

}  // namespace

std::vector<std::uint8_t> AesHelper::EncryptStringToBytes(std::string_view plainText, Bytes key,
                                                          Bytes initialisationVector) {
    RequireSome(!plainText.empty(), "plainText");
    RequireSome(!key.empty(), "key");
    RequireSome(!initialisationVector.empty(), "initialisationVector");
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(plainText.data());
    return Run(true, {bytes, plainText.size()}, key, initialisationVector);
}

std::string AesHelper::DecryptStringFromBytes(Bytes encryptedBytes, Bytes key, Bytes initialisationVector) {
    RequireSome(!encryptedBytes.empty(), "encryptedBytes");
    RequireSome(!key.empty(), "key");
    RequireSome(!initialisationVector.empty(), "initialisationVector");
    const std::vector<std::uint8_t> bytes = Run(false, encryptedBytes, key, initialisationVector);
    const std::string text(bytes.begin(), bytes.end());
    return std::string(WithoutMark(text));
}

Base64String AesHelper::EncryptStringToBase64(std::string_view plainText, Bytes key,
                                              Bytes initialisationVector) {
    return Base64String::FromBytes(EncryptStringToBytes(plainText, key, initialisationVector));
}

std::string AesHelper::DecryptStringFromBase64(const Base64String& base64String, Bytes key,
                                               Bytes initialisationVector) {
    return DecryptStringFromBytes(base64String.ToBytes(), key, initialisationVector);
}

}  // namespace Corvane

/*
 * Keeps a downloaded bundle on disk and accepts its bytes if they match the given hash or CRC.
 * Keep stores and unpacks new bytes; Open checks the stored ones and unpacks them again.
 */
#include "services/bundles/BundleFile.h"

#include "data/files/CacheManager.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "services/bundles/AssetBundle.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <zlib.h>

#include <array>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <utility>

namespace Corvane {

namespace files = std::filesystem;

BundleFile::BundleFile(const std::string& cache, const std::string& url, Check check)
    : m_folder(cache + "/bundles/" + CacheManager::GetFilename(url)), m_check(std::move(check)) {}

std::string BundleFile::HashOf(std::string_view bytes) {
    std::array<unsigned char, 32> digest{};
    EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
    std::string hash;
    // Half of the digest's 32 bytes, at two digits each, give the 32 digits of a manifest hash.
    for (std::size_t index = 0; index < 16; ++index)
        hash += fmt::format("{:02x}", digest[index]);
    return hash;
}

std::uint32_t BundleFile::CrcOf(std::string_view bytes) {
    return static_cast<std::uint32_t>(
        crc32_z(0, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size()));
}

bool BundleFile::IsWhole(std::string_view bytes) const {
    if (const auto* crc = std::get_if<std::uint32_t>(&m_check))
        return CrcOf(bytes) == *crc;
    return HashOf(bytes) == LowerAscii(std::get<std::string>(m_check));
}

std::string BundleFile::Path() const {
    const auto* hash = std::get_if<std::string>(&m_check);
    // A CRC is not part of the name: such a bundle is 0.bundle whatever its version, and IsWhole
    // tells whether it is the wanted one.
    return fmt::format("{}/{}.bundle", m_folder, hash ? CacheManager::GetFilename(*hash) : "0");
}

bool BundleFile::IsCached() const {
    return files::exists(Path());
}

bool BundleFile::Open() const {
    std::ifstream file(Path(), std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(file), {}};
    // The iterators leave the stream's state alone, so the first test reports a file that could
    // not be opened.
    if (!file || !IsWhole(bytes))
        return false;
    files::remove_all(Folder());
    AssetBundle::Unpack(bytes, Folder());
    return true;
}

void BundleFile::Keep(const std::string& bytes) const {
    if (!IsWhole(bytes))
        throw ContentError("The asset bundle is damaged: it does not match its version");
    // Also removes other versions from this address. The bundle file is written last, so a failed
    // unpacking leaves none for Open to find.
    files::remove_all(m_folder);
    files::create_directories(m_folder);
    AssetBundle::Unpack(bytes, Folder());
    // If this fails, the bundle is downloaded again next time.
    std::ofstream(Path(), std::ios::binary) << bytes;
}

}  // namespace Corvane

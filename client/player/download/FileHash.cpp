/*
 * Reads a file in pieces of 1 MiB and turns its digest into hexadecimal text, with one shared
 * routine for both kinds of hash.
 */
#include "client/player/download/FileHash.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <fstream>
#include <memory>
#include <vector>

namespace RQFramework {
namespace {

std::string HashOf(const std::filesystem::path& path, const EVP_MD* kind) {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> hash(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestInit_ex(hash.get(), kind, nullptr);
    std::ifstream file(path, std::ios::binary);
    std::vector<char> buffer(1 << 20);
    // The last read comes up short and fails, yet gcount() still tells how much arrived, so the
    // tail is hashed too. 1.5 MiB take two rounds, the second with 524288 bytes.
    while (file.read(buffer.data(), static_cast<std::streamsize>(buffer.size())) || file.gcount() > 0)
        EVP_DigestUpdate(hash.get(), buffer.data(), static_cast<size_t>(file.gcount()));

    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_DigestFinal_ex(hash.get(), digest, &size);
    return fmt::format("{:02x}", fmt::join(digest, digest + size, ""));
}

}  // namespace

std::string Sha256(const std::filesystem::path& file) {
    return HashOf(file, EVP_sha256());
}

std::string FileMD5(const std::filesystem::path& file) {
    return HashOf(file, EVP_md5());
}

}  // namespace RQFramework

/*
 * Keeps downloaded bundles as files, one for each address and version, and makes the requests that
 * deliver them. A set of file names starts from the folder's listing and is then updated by `Keep`
 * and `Forget`, so `IsHeld` need not ask the disk. `Fetch` tries the held file first; if that
 * fails a check it is deleted and a download starts, whose bytes reach `Keep` only once they have
 * proved to be a bundle.
 */
#include "engine/assets/BundleCache.hpp"

#include <filesystem>
#include <set>

#include <fmt/core.h>
#include <zlib.h>

#include "engine/assets/Files.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::string_view FilePrefix = "bundle-";

std::set<std::string> FilesOnDisk() {
    const std::vector<std::string> names = Files::Names(FilePrefix);
    return {names.begin(), names.end()};
}

Static<std::set<std::string>> heldFiles{FilesOnDisk};

/// How the files of all versions of an address begin. A hash (FNV-1a), so that no outside text is in a file's name.
std::string StemOf(std::string_view address) {
    std::uint64_t hash = 0xCBF29CE484222325u;
    // The product wraps at 64 bits, as the hash intends. The cast keeps bytes above 127 from being
    // extended with their sign, which would give other file names where `char` is signed.
    for (const char letter : address) hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001B3u;
    return fmt::format("{}{:016x}-", FilePrefix, hash);
}

// Version 3 gives the prefix, 16 hexadecimal digits, then "-3.zip". The digits are padded to a
// fixed width, so the stem of one hash is never the beginning of another's.
std::string FileOf(std::string_view address, int version) { return fmt::format("{}{}.zip", StemOf(address), version); }

void Forget(const std::string& file) {
    Files::Delete(file);
    heldFiles->erase(file);
}

}  // namespace

bool BundleCache::IsHeld(std::string_view address, int version) {
    return heldFiles->contains(FileOf(address, version));
}

std::uint64_t BundleCache::UsedBytes() {
    std::uint64_t total = 0;
    for (const std::string& file : *heldFiles) {
        // With an error code a file that vanished from the folder adds nothing to the sum, where
        // the other overload would throw.
        std::error_code isGone;
        const std::uint64_t size = std::filesystem::file_size(Files::Folder() + "/" + file, isGone);
        if (!isGone) total += size;
    }
    return total;
}

std::shared_ptr<BundleRequest> BundleCache::Fetch(std::string_view address, int version, std::uint32_t checksum) {
    const auto request = std::make_shared<BundleRequest>(address);
    if (IsHeld(address, version)) {
        auto bytes = Files::Read(FileOf(address, version), BundleRequest::LargestDownload);
        // `Take` must stand last, because it moves the bytes away that the checksum is made from.
        if (bytes && (checksum == 0 || ChecksumOf(*bytes) == checksum) && request->Take(std::move(*bytes))) {
            return request;
        }
        Forget(FileOf(address, version));
    }
    // The address is copied into a string, since the caller's view may be gone when the reply
    // arrives. A failed write is ignored here: the request still delivers its bundle.
    request->Download(address, checksum,
                      [source = std::string(address), version](const auto& bytes) { Keep(source, version, bytes); });
    return request;
}

std::shared_ptr<BundleRequest> BundleCache::FetchUncached(std::string_view address) {
    const auto request = std::make_shared<BundleRequest>(address);
    // Checksum 0 means no comparison, and an empty keeper means that `OnReply` stores nothing.
    request->Download(address, 0, nullptr);
    return request;
}

bool BundleCache::Keep(std::string_view address, int version, std::span<const std::uint8_t> bytes) {
    const std::string file = FileOf(address, version);
    if (!Files::Write(file, bytes)) return false;
    heldFiles->insert(file);
    // Older versions go only after the new file is written. The loop runs over a listing from
    // `Files` and not over `heldFiles`, from which `Forget` erases.
    for (const std::string& other : Files::Names(StemOf(address))) {
        if (other != file) Forget(other);
    }
    return true;
}

std::uint32_t BundleCache::ChecksumOf(std::span<const std::uint8_t> bytes) {
    return static_cast<std::uint32_t>(crc32_z(0, bytes.data(), bytes.size()));
}

}  // namespace engine

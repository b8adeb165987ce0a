#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

#include "engine/assets/BundleRequest.hpp"

namespace engine {

/// Fetches bundles and keeps them in the data folder, one version for each address.
class BundleCache {
public:
    /// Answers from memory.
    static bool IsHeld(std::string_view address, int version);
    /// What all that is held takes on the disk.
    static std::uint64_t UsedBytes();

    /// From the disk when that version is held: then also offline, and done at once. Else it is downloaded, and
    /// replaces the version held only when it is complete. A held file that is damaged is downloaded anew.
    /// With a `checksum` other than 0, a download that has another one is an error.
    static std::shared_ptr<BundleRequest> Fetch(std::string_view address, int version, std::uint32_t checksum = 0);

    /// A download that neither reads nor changes the cache.
    static std::shared_ptr<BundleRequest> FetchUncached(std::string_view address);

    /// Makes these bytes the version held, for a caller that downloads and checks them itself. False when the disk
    /// refuses; the version before is then still held.
    static bool Keep(std::string_view address, int version, std::span<const std::uint8_t> bytes);

    /// The CRC-32 of a bundle's file.
    static std::uint32_t ChecksumOf(std::span<const std::uint8_t> bytes);
};

}  // namespace engine

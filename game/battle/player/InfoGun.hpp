#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "game/shop/guns/GunPartType.hpp"

namespace game {

class FBDecode;
class FBEncode;

/// The saved state of one owned gun.
struct InfoGun {
    using PartLevels = std::array<int, static_cast<std::size_t>(GunPartType::Total)>;

    int gun_id = 0;            ///< `idItem` of the weapon table
    PartLevels part_levels{};  ///< in the order of `GunPartType`

    int& LevelOf(GunPartType part) { return part_levels.at(static_cast<std::size_t>(part)); }
    int LevelOf(GunPartType part) const { return part_levels.at(static_cast<std::size_t>(part)); }

    /// Whether every part has reached level 5; `FullUpgrade` sets them all to it.
    bool IsFullUpgrade() const;
    void FullUpgrade();

    /// The gun's element of the cloud record. Bytes that do not decode leave the gun as it is.
    std::vector<std::uint8_t> ToBinary() const;
    void LoadFromBinary(std::span<const std::uint8_t> data);

    /// The same entries in a record that is open already. Parts that a record lacks are at level 0.
    void encodeTo(FBEncode& writer) const;
    void decodeFrom(const FBDecode& reader);

    bool operator==(const InfoGun&) const = default;
};

}  // namespace game

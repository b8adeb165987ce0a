#include "game/battle/player/PartInfosPerGun.hpp"

#include "engine/core/At.hpp"

namespace game {
namespace {

/// Far above any real part. It keeps a slip in a downloaded table from asking for all memory.
constexpr int HighestPartLevel = 10'000;

}  // namespace

Row<GunPart> PartInfosPerGun::GetGunPartByLevel(GunPartType type, int level) const {
    const std::vector<Row<GunPart>>* levels = parts.Find(type);
    if (!levels || level < 0 || level >= std::ssize(*levels)) return nullptr;
    return At(*levels, level);
}

void PartInfosPerGun::SetGunPart(GunPartType type, int level, Row<GunPart> part) {
    if (level < 0 || level > HighestPartLevel) {
        Log::Once("A part of gun {} has the level {}", gun_id, level);
        return;
    }
    std::vector<Row<GunPart>>& levels = parts[type];
    if (level >= std::ssize(levels)) levels.resize(static_cast<std::size_t>(level) + 1);
    At(levels, level) = part;
}

int PartInfosPerGun::NumPartLevels(GunPartType type) const {
    const std::vector<Row<GunPart>>* levels = parts.Find(type);
    return levels ? static_cast<int>(levels->size()) - 1 : 0;
}

int PartInfosPerGun::NumPartLevelsWithoutMedal(GunPartType type) const {
    for (int level = NumPartLevels(type); level >= 0; --level) {
        const Row<GunPart> part = GetGunPartByLevel(type, level);
        if (part && part->medal == 0) return level;
    }
    return 1;
}

InfoGun::PartLevels PartInfosPerGun::NumPartLevelList() const {
    InfoGun::PartLevels highest{};
    for (std::size_t type = 0; type < highest.size(); ++type)
        highest[type] = NumPartLevels(static_cast<GunPartType>(type));
    return highest;
}

}  // namespace game

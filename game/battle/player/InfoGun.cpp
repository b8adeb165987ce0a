#include "game/battle/player/InfoGun.hpp"

#include <algorithm>

#include "game/Game.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"

namespace game {
namespace {

using namespace QMKeys;

constexpr int HighestLevel = 5;

}  // namespace

bool InfoGun::IsFullUpgrade() const {
    return *std::min_element(part_levels.begin(), part_levels.end()) >= HighestLevel;
}

void InfoGun::FullUpgrade() { part_levels.fill(HighestLevel); }

void InfoGun::encodeTo(FBEncode& writer) const {
    writer.addInt(QM_KEY_GUNINFO_GUNID, gun_id);
    writer.addInt(QM_KEY_GUNINFO_GUNPART_LENGTH, static_cast<int>(part_levels.size()));
    int key = QM_KEY_GUNINFO_GUNPART_ROOT;
    for (const int level : part_levels) writer.addInt(key++, level);
}

void InfoGun::decodeFrom(const FBDecode& reader) {
    gun_id = reader.getInt(QM_KEY_GUNINFO_GUNID, -1);
    const int count = reader.getInt(QM_KEY_GUNINFO_GUNPART_LENGTH, -1);
    int part = 0;
    for (int& level : part_levels) {
        level = part < count ? reader.getInt(QM_KEY_GUNINFO_GUNPART_ROOT + part, -1) : 0;
        ++part;
    }
}

std::vector<std::uint8_t> InfoGun::ToBinary() const {
    FBEncode writer;
    encodeTo(writer);
    return writer.toByteArray();
}

void InfoGun::LoadFromBinary(std::span<const std::uint8_t> data) {
    FBDecode reader;
    if (!reader.decode(data)) return Log::Error("!!! DECODE GUN INFO ERROR - NEED CHECK !!!");
    decodeFrom(reader);
}

}  // namespace game

#include "game/offers/PromoPack.hpp"

#include <utility>

namespace game {
namespace {

constexpr std::pair<std::string_view, BoostItems> BoostsByKey[] = {
    {"NOLIMITBULLET", BoostItems::NoLimitBullet}, {"NEVERRELOAD", BoostItems::NeverReload},
    {"50DAMAGE", BoostItems::IncreaseDamage50},   {"30FIRERATE", BoostItems::IncreaseFireSpeed30},
    {"DOUBLECASH", BoostItems::DoubleGold},       {"DOUBLEXP", BoostItems::DoubleXP},
    {"DOUBLECRIT", BoostItems::DoubleFatalRate},  {"NEVERREPAIR", BoostItems::NeverRepair},
};

}  // namespace

BoostItems BoostOfKey(std::string_view key) {
    for (const auto& [name, boost] : BoostsByKey)
        if (name == key) return boost;
    return BoostItems::None;
}

}  // namespace game

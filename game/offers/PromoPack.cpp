#include "game/offers/PromoPack.hpp"

#include <utility>

#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr std::pair<std::string_view, BoostItems> BoostsByKey[] = {
    {"NOLIMITBULLET", BoostItems::NoLimitBullet}, {"NEVERRELOAD", BoostItems::NeverReload},
    {"50DAMAGE", BoostItems::IncreaseDamage50},   {"30FIRERATE", BoostItems::IncreaseFireSpeed30},
    {"DOUBLECASH", BoostItems::DoubleGold},       {"DOUBLEXP", BoostItems::DoubleXP},
    {"DOUBLECRIT", BoostItems::DoubleFatalRate},  {"NEVERREPAIR", BoostItems::NeverRepair},
};

}  // namespace

RecommendPackItemRecord AsSoldNow(const RecommendPackItemRecord& row, RecommendPackType type) {
    RecommendPackItemRecord sold = row;
    if (type == RecommendPackType::PIGGYBANK) {
        sold.amount = Profile().piggyBank_CurGoldAmount();
        sold.label1 = ZUtil::GetStringFormatNum(sold.amount);
    }
    return sold;
}

BoostItems BoostOfKey(std::string_view key) {
    for (const auto& [name, boost] : BoostsByKey)
        if (name == key) return boost;
    return BoostItems::None;
}

}  // namespace game

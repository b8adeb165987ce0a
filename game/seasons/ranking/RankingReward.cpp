/*
 * Keeps one table of the item kinds that a rank can earn, and uses it both to show and to pay
 * them. SetReward takes sprite and scale from an item's entry, while GetReward runs the credit
 * function of that same entry. A further kind therefore needs only another entry in the table.
 */
#include "game/seasons/ranking/RankingReward.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

struct RewardItem {
    std::string_view type, sprite;
    float scaleInList, scaleInPopup;
    // A plain function pointer, so the lambdas in the table cannot capture anything; the hub is
    // handed in.
    void (*credit)(ZSystem& hub, int amount);
};

constexpr RewardItem Items[] = {
    {"GOLD", "Icon_Gold1", 0.5f, 1.2f, [](ZSystem& hub, int amount) { hub.AddPayMoney(amount); }},
    {"CASH", "Icon_Money1", 0.4f, 1, [](ZSystem& hub, int amount) { hub.AddGameMoney(amount); }},
    {"MEDAL", "Icon_Medal0", 0.5f, 1.2f, [](ZSystem& hub, int amount) { hub.AddPvPMedal(amount); }},
    {"GRENADE", "ItemGra", 0.4f, 1, [](ZSystem& hub, int amount) { hub.UpdateGrenades(amount, false); }},
    {"AIDKIT", "ItemAID", 0.35f, 1, [](ZSystem& hub, int amount) { hub.UpdateAidKit(amount, false); }},
};

// The match is exact, case included: "GOLD" is found, "gold" gives null.
const RewardItem* ItemOf(std::string_view type) {
    const auto found = std::ranges::find(Items, type, &RewardItem::type);
    return found != std::end(Items) ? found : nullptr;
}

// An unknown type or an amount of 0 or less is passed over, so a negative amount takes nothing
// away.
void Credit(std::string_view type, int amount) {
    if (const RewardItem* item = ItemOf(type); item && amount > 0) item->credit(*ZSystem::instance(), amount);
}

}  // namespace

void RankingReward::Describe(ClassList<RankingReward>& it) {
    FIELDS(isLarge, RewardIcon1, RewardAmount1, RewardIcon2, RewardAmount2);
}

void RankingReward::SetReward(const ConfigGlobalRankingRewardRecord& record) {
    ShowItem(record.ItemType1, record.ItemQty1, *RewardIcon1, *RewardAmount1);
    ShowItem(record.ItemType2, record.ItemQty2, *RewardIcon2, *RewardAmount2);
}

void RankingReward::ShowItem(std::string_view type, int amount, Sprite& icon, Label& label) const {
    // Written before the type is looked up, so an unknown type still shows its amount.
    label.SetText(ZUtil::GetStringFormatNum(amount));
    const RewardItem* item = ItemOf(type);
    if (!item) return;
    icon.SetSpriteName(item->sprite);
    icon.NaturalSize();
    icon.Object().SetLocalScale(isLarge ? item->scaleInPopup : item->scaleInList);
}

void RankingReward::SetColour(const Colour& colour) {
    RewardAmount1->SetColour(colour);
    RewardAmount2->SetColour(colour);
}

void RankingReward::GetReward(const ConfigGlobalRankingRewardRecord& record) {
    Credit(record.ItemType1, record.ItemQty1);
    Credit(record.ItemType2, record.ItemQty2);
}

}  // namespace game

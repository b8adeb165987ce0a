#include "game/seasons/tiers/TierRankingItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"
#include "game/seasons/tiers/TierRewardRow.hpp"

namespace game {

void TierRankingItem::Describe(ClassList<TierRankingItem>& it) { FIELDS(goContent, lbTier, lbDNA, spDNA, rewards); }

void TierRankingItem::SetInfo(RegionMissionType season, const PersonalTier& tier) {
    lbTier->SetText("#" + ToText(tier.tier));
    lbDNA->SetText(ZUtil::GetStringFormatNum(tier.dna));
    spDNA->SetSpriteName(season == RegionMissionType::PvP ? "PvPPoint" : "EventIconWM");
    rewards->Show(tier);
}

}  // namespace game

#include "game/battle/hud/EndlessProcessUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigEndlessReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int WavesBetweenBonuses = 5;

int NextBonusWave(int wave) { return (wave + WavesBetweenBonuses - 1) / WavesBetweenBonuses * WavesBetweenBonuses; }

}  // namespace

void EndlessProcessUI::Describe(ClassList<EndlessProcessUI>& it) {
    FIELDS(lbWave, lbNumOfGold, lbNumOfCash, grRewardFirst, goRewardGold, goRewardCash, goRewardBox);
}

void EndlessProcessUI::UpdateWave(int wave) {
    lbWave->SetText(Fill("{0}: {1}", ZUtil::GetString("WAVE"), wave));

    const int target = NextBonusWave(wave);
    int gold = 0;
    int cash = 0;
    if (!ConfigManager::instance()->configEndlessReward()->GetRewardByWave(target, gold, cash)) return;

    const bool isFixed = PaysFixedBonus(target, Profile().CurrentBonusEndlessWave);
    goRewardGold->SetOn(isFixed && gold > 0);
    goRewardCash->SetOn(isFixed && cash > 0);
    goRewardBox->SetOn(!isFixed);
    lbNumOfGold->SetText(ToText(gold));
    lbNumOfCash->SetText(ToText(cash));
    grRewardFirst->LayOut();
}

}  // namespace game

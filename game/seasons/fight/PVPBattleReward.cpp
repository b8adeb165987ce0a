/*
 * Pays out a finished fight and then shows what was paid. `ShowReward` adds the experience, works
 * out the medals, pays and saves them, and only afterwards starts the routines that count the
 * labels up, so the animation has no say in the payment. `DoubleReward` builds on the total left
 * by it and so must come later. Both pay through `PayMedals`, which also notes the score that
 * `AddPvPResource` sends.
 */
#include "game/seasons/fight/PVPBattleReward.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/config/seasons/ConfigPvPRankReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/seasons/bots/PvPBotManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenCounts = 0.5f;
constexpr float SecondsOfCount = 0.5f;
constexpr float SecondsToNext = 1.6f;

// Looked up anew at each call and not kept, since adding experience or using the developers'
// buttons can change the level in between.
Row<ConfigLevelPvPRecord> PlayersLevel() {
    return ConfigManager::instance()->configLevelPvP()->GetConfigByLevel(ZSystem::instance()->level_pvp());
}

}  // namespace

void PVPBattleReward::Describe(ClassList<PVPBattleReward>& it) {
    FIELDS(btnNext, lbPlace, lbRankPoint, curLevel, nextLevel, progressLevel, lbProgressLevel, lbScoreReward,
           lbLevelReward, lbRankReward, lbTotal, lbCheatExp, btUpExp);
    METHODS(OnFinishScale, Cheat_UpRank_OnClick, Cheat_UpExp_OnClick, Cheat_UpExp_OnChange);
}

void PVPBattleReward::ShowReward(const BattlePlayer& mainPlayer) {
    ZSystem& hub = *ZSystem::instance();
    const Row<ConfigPvPRankRewardRecord> ofPlace =
        ConfigManager::instance()->configPvPRankReward()->GetConfigByRank(mainPlayer.rank);
    mpRank = mainPlayer.rank;
    mpScore = mainPlayer.Score;
    // A place without a record earns no experience and no medals of its own; score and level still
    // pay.
    rrExp = ofPlace ? ofPlace->exp : 0;
    const int rankReward = ofPlace ? ofPlace->reward : 0;

    // A level that is reached now pays already.
    hub.SetXP_pvp(Add(hub.XP_pvp(), rrExp));
    const int levelReward = PlayersLevel()->levelReward;
    // A score of 12, a level that pays 5 and a place that pays 20 make 37 medals. The report, the
    // analytics and a later doubling all read this field, so it is set before them.
    totalScore = Add(Add(mpScore, levelReward), rankReward);
    if (hub.pvpManager().PvPBotMng) hub.pvpManager().PvPBotMng->ApplyPainPoint(mpRank);
    PayMedals(totalScore);
    NoteForAnalytics();

    btnNext->SetOn(false);
    lbPlace->SetText(ToText(mpRank));
    lbRankPoint->SetText(ToText(mpScore));
    ShowLevel();
    // The four counts start after 0, 0.5, 1 and 1.5 seconds, the total last. The button follows at
    // 1.6 seconds, while the total may still be counting.
    float delay = 0;
    for (const auto& [label, medals] : {std::pair{lbScoreReward, mpScore},
                                        {lbLevelReward, levelReward},
                                        {lbRankReward, rankReward},
                                        {lbTotal, totalScore}}) {
        label->SetText("0");
        Run(CountLabelUp(delay, medals, label));
        delay += SecondsBetweenCounts;
    }
    Run(ShowBtnNext(SecondsToNext));
    Cheat_UpExp_OnChange();
}

/// Saves at once: whoever ends the game on the result has been paid, and the score still counts.
void PVPBattleReward::PayMedals(int medals) const {
    ZSystem::instance()->AddPvPMedalInvi(medals);
    // Notes the total of the fight and not `medals`: after a doubling of 37, another 37 are paid
    // but 74 are noted.
    PvPServerController::NoteScore(mpScore, rrExp, totalScore);
    ZSystem::instance()->SaveChange();
}

void PVPBattleReward::DoubleReward() {
    // The exchange hands back the old total, which is what is still owed: 37 becomes 74 and 37
    // more are paid. Each further call would double again, so the caller has to limit the calls.
    const int medals = std::exchange(totalScore, Add(totalScore, totalScore));
    PayMedals(medals);
    Run(CountLabelUp(0, totalScore, lbTotal));
}

/// The end of the battle is reported as soon as this panel stands, before a video can double the medals.
void PVPBattleReward::NoteForAnalytics() const {
    *TrackingManager::pvpBattleExp = rrExp;
    *TrackingManager::pvpBattleScoreRank = mpScore;
    *TrackingManager::pvpTotalMedals = totalScore;
    *TrackingManager::pvpBattleRank = mpRank;
}

void PVPBattleReward::AddPvPResource() { PvPServerController::SendScore(); }

void PVPBattleReward::ShowLevel() {
    const ZSystem& hub = *ZSystem::instance();
    const int needed = PlayersLevel()->exp;
    curLevel->InitIcon(hub.level_pvp());
    nextLevel->InitIcon(hub.level_pvp() + 1);
    // The casts keep the fraction, so 30 of 120 fills 0.25 of the bar. A level that needs no
    // experience shows an empty bar instead of dividing by zero.
    progressLevel->SetFill(needed > 0 ? static_cast<float>(hub.XP_pvp()) / static_cast<float>(needed) : 0);
    lbProgressLevel->SetText(Fill("{0} / {1}", hub.XP_pvp(), needed));
}

/// The counts share one tween, so each ends the one before it.
Routine PVPBattleReward::CountLabelUp(float p, int numDes, Ref<Label> lbUI) {
    if (p > 0) co_await RealSeconds(p);
    SoundManager::instance()->PlayAudio2D(EffectID::CountTick);
    // Completing the earlier count leaves its label at the full number. This matters when a
    // doubling arrives while the total is still counting up.
    Tween::Complete(tweenNum);
    // The share is tweened and not the number, whose last digits a float would lose.
    const auto show = [numDes, lbUI](float share) {
        // A share of 0.5 shows 37 of 74. The product is made in double, which holds every int
        // exactly, so a share of 1 ends on `numDes` itself.
        lbUI->SetText(ZUtil::GetStringFormatNum(Whole(static_cast<double>(share) * numDes)));
    };
    tweenNum = Tween::Value(lbUI, 0, 1, SecondsOfCount, Unowned(show), {.onRealTime = true});
    if (const Ref<TweenScale> pop = lbUI->Get<TweenScale>()) pop->Restart();
}

Routine PVPBattleReward::ShowBtnNext(float time) {
    co_await Seconds(time);
    btnNext->SetOn(true);
}

void PVPBattleReward::OnFinishScale() { SoundManager::instance()->StopSoundBack(); }

// ---- For developers

void PVPBattleReward::Cheat_UpRank_OnClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.SetLevel_pvp(hub.level_pvp() + 1);
    ShowLevel();
}

void PVPBattleReward::Cheat_UpExp_OnClick() {
    ZSystem& hub = *ZSystem::instance();
    // Text that is no whole number adds 0.
    hub.SetXP_pvp(Add(hub.XP_pvp(), ParseWhole(lbCheatExp->Text()).value_or(0)));
    ShowLevel();
}

void PVPBattleReward::Cheat_UpExp_OnChange() {
    // Either widget may be absent. The button appears only for a number above 0, so "abc", "0" and
    // "-5" hide it; `ShowReward` calls this once to give it its first state.
    if (lbCheatExp && btUpExp) btUpExp->SetOn(ParseWhole(lbCheatExp->Text()).value_or(0) > 0);
}

}  // namespace game

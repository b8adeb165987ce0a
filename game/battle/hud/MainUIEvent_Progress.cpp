/*
 * Keeps the figures of a running battle on the screen: the kill bar, the objective, the boss's
 * bars and the scores. The figures come from Gameplay, ZSystem and the ChallengeChecker. The kill
 * bar and the boss's health bar glide towards them by the frame time. Several labels are reached
 * in every frame, so the value last shown is kept in a member and the text is rewritten only when
 * it differs. When the objective or the World Ops score is rewritten, the anchors from that object
 * down are refreshed, so that what hangs on it follows the new size.
 */
#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TextIds.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/config/battle/TextIds.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

constexpr int FramesOfBlinking = 21;
constexpr Colour BlinkRed{1, 0, 0, 1};
constexpr float LastArenaSeconds = 10;
constexpr float ObjectiveLineHeight = 22;

constexpr std::array MissionsWithoutProgress{MissionType::Endless, MissionType::AR,
                                             MissionType::CrossbowEventTrialTarget,
                                             MissionType::CrossbowEventTrialBullseye};

/// Whether the objective of the chosen battle is measured by the zombies that are left.
bool IsObjectiveToClear() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<BattleConfig> battle = hub->GetConfigByID(hub->GetCurMissionSelect().battleInfoID);
    const Row<ConfigChallengeMissionRecord> objective =
        battle ? ConfigManager::instance()->configChallengeMission()->GetConfigByID(battle->ChallengeId) : nullptr;
    // With no battle row or no objective row the battle counts as one to clear, so the kill bar is
    // still shown.
    if (!objective) return true;
    const auto type = static_cast<ChallengeType>(objective->challengetype);
    return type == ChallengeType::ClearTheMap || type == ChallengeType::KillZombieAsMostAsPossible;
}

std::string ObjectiveText(const ChallengeChecker& checker) {
    using enum ChallengeType;
    // The kills still to be made: a target of 30 with 12 zombies killed gives 18. Counting by type
    // shows the kills made against the target instead, for example 12/30.
    const int killsLeft = Whole(checker.CountTarget - static_cast<float>(checker.KillZombie));
    switch (checker.challengeType) {
    case ClearTheMap: return ZUtil::GetString(TextId::ClearTheMap);
    case Survive:
        // In the arena one comes back from every death.
        return ZUtil::GetString(Gameplay::isPvP() ? TextId::WinOnPoints : TextId::SurviveFor) + "\n" +
               ZUtil::SecondToShortString(Whole(checker.SurviveTime()));
    case KillZombieByType:
        return Fill("{0}\n{1}: {2}/{3}", ZUtil::GetString(TextId::KillCount),
                    ZUtil::GetString(ZombieBase::GetStringNameId(static_cast<int>(checker.killZombieType))),
                    checker.KillZombieByType, checker.CountTarget);
    case KillAnyZombie: return Fill(ZUtil::GetString(TextId::KillAnyZombies), killsLeft);
    case FindAndKill: return Fill(ZUtil::GetString(TextId::FindAndKill), killsLeft);
    case Protect: return Fill(ZUtil::GetString(TextId::ProtectVictim), NameOfVictim(checker.npcid));
    case KillZombieAsMostAsPossible: return ZUtil::GetString(TextId::KillAsManyAsPossible);
    }
    // Reached only for a type that has no case above; the objective is then empty.
    return "";
}

std::string EscapesText(const ChallengeChecker& checker) {
    return Fill(ZUtil::GetString(TextId::EscapesSoFar), checker.Escapes(), checker.EscapesThatLose());
}

/// The clock calls this every second, so it makes no list.
void RefreshAnchorsFrom(const SceneObject& object) {
    if (const Ref<Anchor> anchor = object.Get<Anchor>()) anchor->Refresh();
    // The object itself comes first and its children after it. An inactive child is skipped
    // together with everything below it, so its anchors keep their old places until a later
    // refresh finds it active.
    object.ForEachChild([](const SceneObject& child) {
        if (child.IsActive()) RefreshAnchorsFrom(child);
    });
}

}  // namespace

// ---- Kills

void MainUIEvent::SetProgressVisible(bool visible) {
    const MissionType mission = ZSystem::instance()->missiontype;
    bool showsProgress = false, showsBoss = false;
    if (mission == MissionType::Challenge) {
        // In a challenge the argument `visible` plays no part: the objective alone decides about
        // the bar, and the boss's panel stays off.
        const Row<ChallengeChecker> checker = Gameplay::instance()->GetCurChallenge();
        showsProgress = checker && checker->challengeType == ChallengeType::ClearTheMap;
    } else if (!IsAmong(mission, MissionsWithoutProgress)) {
        // Elsewhere the two displays exclude each other. False brings up the boss's panel, while
        // true shows the bar only if the objective is to clear. The missions listed in
        // MissionsWithoutProgress get neither.
        showsProgress = visible && IsObjectiveToClear();
        showsBoss = !visible;
    }
    missionProgress->Object().SetOn(showsProgress);
    boss->SetOn(showsBoss);
}

void MainUIEvent::RelaxGame() {
    // This handle also drives the scaling of powPanel in the rage code, so that animation is
    // brought to its end here too.
    Tween::Complete(tweenerScale);
    missionProgress->Object().SetOn(false);
    boss->SetOn(false);
}

void MainUIEvent::UpdateMissionProgressPos(Row<UpgradeWeaponRecord> gun) {
    if (!gun) return;
    const int clipSize = gun->clipSize() + Whole(ModManager::Instance().GetActiveModStat(ModType::MoreBullet, true));
    // One step for each digit of the clip size, with the extra bullets of the mod counted in: 8
    // bullets stand at -100, but 8 and 2 more make 10 and move the bar to -120. The place is set
    // outright and not added to the old one, so repeated calls do not drift.
    Vec3 place{clipSize < 10 ? -100 : clipSize < 100 ? -120 : -143, 0, 0};
    if (GuiManager::instance()->manualScale->isIphoneX) place += Vec3(-20, -10, 0);
    missionProgress->Object().SetLocalPosition(place);
}

/// The bar closes a gap in about a second.
void MainUIEvent::UpdateMissionProgress() {
    if (!missionProgress->IsActive()) return;
    const Ref<Gameplay> battle = Gameplay::instance();
    const auto kills = static_cast<float>(battle->currentZombieDestroyed);
    // The copy in valueCurrentZombieDestroyed_bak stays at the count where the last gap was
    // closed, which keeps the speed steady. Going from 10 to 14 kills adds 4 a second, or 0.08 in
    // a frame of 0.02 seconds. Once the value reaches or passes the kills, the other branch sets
    // both to the exact count.
    if (valueCurrentZombieDestroyed < kills) {
        valueCurrentZombieDestroyed += (kills - valueCurrentZombieDestroyed_bak) * Clock::FrameTime();
        // Refilled in every frame while the gap is open, so the blinking outlasts the movement by
        // these frames.
        totalFrameToFlash = FramesOfBlinking;
    } else {
        valueCurrentZombieDestroyed = valueCurrentZombieDestroyed_bak = kills;
    }
    BlinkProgressTip();

    // Without zombies there is nothing to divide by, so the bar and its label stay as they are.
    if (battle->totalZombie == 0) return;
    missionProgress->SetValue(valueCurrentZombieDestroyed / static_cast<float>(battle->totalZombie));
    // The exchange has already stored the new count when the text is built from shownKills.
    if (std::exchange(shownKills, battle->currentZombieDestroyed) != battle->currentZombieDestroyed)
        missionProgressNum->SetTextUnhooked(ToText(shownKills) + "/" + ToText(battle->totalZombie));
}

void MainUIEvent::BlinkProgressTip() {
    if (totalFrameToFlash == 0) return;
    --totalFrameToFlash;
    // Red fills the lower half of each period: with a deltaFrameToFlash of 6, the remainders 0, 1
    // and 2 are red. The test against zero matters because 0 has the remainder 0 too; without it
    // the thumb would stay red after the last frame.
    const bool isRed = totalFrameToFlash > 0 && totalFrameToFlash % deltaFrameToFlash < deltaFrameToFlash / 2;
    missionProgress->thumb->Get<Sprite>()->SetColour(isRed ? BlinkRed : Colour());
}

// ---- The objective

void MainUIEvent::UpdateChallengeStatus(Row<ChallengeChecker> checker) {
    if (!ChallengeObjective || !checker) return;
    if (checker->challengeType == ChallengeType::Survive) {
        const Ref<WidgetTween> warning = ChallengeObjective->Get<WidgetTween>();
        const bool isEnding = Gameplay::isPvP() && checker->SurviveTime() <= LastArenaSeconds;
        // The tween is touched only when the state changes. Restarting it in every frame would
        // hold it at its beginning.
        if (isEnding != warning->IsOn()) isEnding ? warning->Restart() : warning->Kill();

        // The battle reports this objective in every frame.
        const int seconds = Whole(checker->SurviveTime());
        // Within the same whole second the text stays, and with it the line about escapes, which
        // is therefore refreshed at most once a second for this objective.
        if (std::exchange(shownSurviveSeconds, seconds) == seconds) return;
    }
    WriteObjective(ObjectiveText(*checker) + (checker->IsLostByEscapes() ? "\n" + EscapesText(*checker) : ""));
}

// Too many escapes take precedence over the objective, so the player reads the reason for the
// defeat.
std::string MainUIEvent::MissedObjective(const ChallengeChecker& checker) {
    return checker.HasTooManyEscapes() ? EscapesText(checker) : ObjectiveText(checker);
}

/// Only the text's own line breaks make lines: letters shrink until each line fits.
void MainUIEvent::WriteObjective(const std::string& text) {
    // Each line gets 22 units: a text with one line break has two lines and a height of 44.
    // Anchors are refreshed last, after both height and text are set.
    ChallengeObjective->SetHeight(ObjectiveLineHeight * static_cast<float>(1 + std::ranges::count(text, '\n')));
    ChallengeObjective->SetText(text);
    RefreshAnchorsFrom(ChallengeObjective->Object());
}

// ---- A boss

void MainUIEvent::UpdateBossArmorBar() {
    const ZombieBase& zombie = *ZSystem::instance()->boss;
    // A boss must be set before this is called. One without armour, or a dead one, shows an empty
    // bar.
    if (!zombie.protector || zombie.isDead()) return bossAP->SetValue(0);
    const ZombieBase::Protector& armour = *zombie.protector;
    const bool growsBack = armour.sm.IsCurrentState(ZombieBase::Protector::STATE_REGEN);
    // While the armour grows back, the bar fills as the cooldown runs out: a cooldown of 0.25 is
    // drawn as 0.75.
    bossAP->SetValue(growsBack ? 1 - armour.getKooldownPercent() : armour.getHpPercent());
}

/// It sinks by half the boss's health a second, and rises at once.
void MainUIEvent::UpdateBossHeathBar() {
    const ZombieBase& zombie = *ZSystem::instance()->boss;
    // A total below 1 is answered first, because it would upset both the limits of the clamps and
    // the division below.
    if (zombie.totalHP < 1) return bossHP->SetValue(0);
    const auto full = static_cast<float>(zombie.totalHP);
    const float left = zombie.isDead() ? 0 : std::clamp(static_cast<float>(zombie.curTotalHP), 0.f, full);
    // The lower limit does both jobs. With 200 in full and 150 left, a frame of 0.1 seconds takes
    // the bar from 200 to 190, and it stops at 150. If the boss heals above the shown value, the
    // clamp lifts it to the new health at once.
    valueCurrentBossHeath = std::clamp(valueCurrentBossHeath - full / 2 * Clock::FrameTime(), left, full);
    bossHP->SetValue(valueCurrentBossHeath / full);
}

// ---- World Ops and the crossbow's trials

void MainUIEvent::AddWorldOpsScore(int points) { Gameplay::instance()->AddWorldOpsScore(points); }

void MainUIEvent::ShowWorldOps() {
    const Gameplay& battle = *Gameplay::instance();
    const float left = std::max(battle.worldOpsTimeRemaining, 0.f);
    lbWorldOpsTime->SetTextUnhooked(ZSystem::ParseMinute(left) + ":" + ZSystem::ParseSecond(left));
    const std::pair scores{battle.worldOpsScore, battle.worldOpsMaxScore};
    // The time is written on each call, but the score and the walk through the anchors wait until
    // one of the two scores changes.
    if (std::exchange(shownWorldOpsScores, scores) == scores) return;
    lbSpecialWeaponChallengeScore->SetText(ToText(scores.first) + "/" + ToText(scores.second));
    RefreshAnchorsFrom(*goSpecialWeaponChallengeScore);
}

/// The label and the icon to its right are centred together.
void MainUIEvent::AddSpecialWeaponTrialScore(int points) {
    specialWeaponChallengeScore = Add(specialWeaponChallengeScore, points);
    Label& label = *lbSpecialWeaponChallengeScore;
    label.SetText(ZUtil::GetString(TextId::YourScore) + " " + ToText(specialWeaponChallengeScore));

    // The width is read after the text is set, since it depends on the text. With a label of 100
    // and an icon of 40, both pivoted at their middles, the label stands at -20 and covers -70 to
    // 30, and the icon stands at 50 and covers 30 to 70. Together they reach from -70 to 70.
    const int halfIcon = Whole(SpecialWeaponChallengeScoreIcon->Width()) / 2, halfLabel = Whole(label.Width()) / 2;
    const float height = label.Object().LocalPosition().y;
    label.Object().SetLocalPosition({-halfIcon, height, 0});
    SpecialWeaponChallengeScoreIcon->Object().SetLocalPosition({halfLabel, height, 0});
}

}  // namespace game

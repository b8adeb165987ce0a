#include "game/events/FrankensteinEvent.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/events/challenge/FrankensteinRewardItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float BarLength = 955;

LazyEventController& ChallengeRules() { return *ZSystem::instance()->lazyEventController; }

/// None for an id that the event does not have, as after it has got other battles.
Row<BattleConfig> ChosenBattle() {
    if (const Row<ConfigBattle> battles = ChallengeRules().configBattleFrankenstein())
        for (const Row<BattleConfig> battle : *battles)
            if (battle->battleInfoID == Profile().frankensteinBattelId) return battle;
    return nullptr;
}

}  // namespace

void FrankensteinEvent::Describe(ClassList<FrankensteinEvent>& it) {
    FIELDS(goContent, lbEventName, lbEventDes, spBanner, RewardTemplate, RewardList, scoreProgress, lbScore, frankIcon,
           lbPoint, btnCheat, btnCheatNextBattle, btnCheatPreBattle, btnCheatRandomBattle, lbBattleId, room);
    METHODS(Hide, OnStartClick, OnBtnCheat, OnRandomBattleClick, OnNextBattleClick, OnPreBattleClick);
}

void FrankensteinEvent::OnFrame() {
    if (goContent->IsActive()) FitBar();
}

void FrankensteinEvent::FitBar() {
    constexpr float LastMarkerOverhang = 42, Length = BarLength + LastMarkerOverhang;
    const float scale = std::min(1.f, room->Width() / Length);
    if (RewardList->LocalScale().x == scale) return;
    RewardList->SetLocalScale(Vec3(scale));
    RewardList->SetLocalPosition({-Length / 2 * scale, RewardList->LocalPosition().y, 0});
}

// ---- Opening and closing

void FrankensteinEvent::ShowEvent() { GuiManager::instance()->frankensteinEvent->Open(); }

void FrankensteinEvent::Open() {
    GuiManager::instance()->ShowShow(goContent);
    ChooseBattle(Profile().frankensteinBattelId);
    for (const Ref<SceneObject> cheat : {btnCheat, btnCheatNextBattle, btnCheatPreBattle, btnCheatRandomBattle,
                                         Ref<SceneObject>(lbBattleId->Object())})
        cheat->SetOn(ZSystem::instance()->isUseCheat);

    lbEventName->SetText(Upper(ZUtil::GetString(TextId::BossChallengeTitle)));
    lbEventDes->SetText(ZUtil::GetString(TextId::BossChallengeHint));
    if (const Ref<Atlas> eventArt = GuiManager::instance()->uiAtlasEventCDN) frankIcon->SetAtlas(eventArt);
    const float captionEnd = lbPoint->Object().LocalPosition().x + lbPoint->Width();
    const Vec3 iconPlace = frankIcon->Object().LocalPosition();
    frankIcon->Object().SetLocalPosition(
        {captionEnd + static_cast<float>(static_cast<int>(frankIcon->Width()) / 2), iconPlace.y, 0});

    if (rewards.empty()) InitRewardList();
    ShowScore();
}

void FrankensteinEvent::Hide() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SaveGame();
    if (hub->subMapState() == SubMapState::MAP_STATE_EVENT) hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    GuiManager::instance()->HideHide(goContent);
}

void FrankensteinEvent::OnStartClick() {
    ChooseBattle(Profile().frankensteinBattelId);
    if (!ChosenBattle()) return Log::Once("The boss challenge has no battles");
    Hide();
    ZSystem& hub = *ZSystem::instance();
    hub.missiontype = MissionType::Frankenstein;
    hub.FixedWrongEquipWeapon();
    hub.boostUsedInBattle.clear();
    GuiManager::instance()->battleEquip()->ShowMe();
}

// ---- The battle

/// Draws one when the id names none.
void FrankensteinEvent::ChooseBattle(int battleId) {
    Profile().frankensteinBattelId = battleId;
    if (!ChosenBattle()) Profile().frankensteinBattelId = ChallengeRules().GetRandomBattleFrankenstein();
    UpdateBattleInfo();
}

void FrankensteinEvent::UpdateBattleInfo() {
    lbBattleId->SetTextUnhooked("BattleId: " + ToText(Profile().frankensteinBattelId));
    const Row<BattleConfig> battle = ChosenBattle();
    const auto place =
        battle ? ConfigManager::instance()->configPosition()->GetConfigByID(battle->idPosition) : nullptr;
    spBanner->SetSpriteName(place ? place->picAtPos + "0" : "");
}

void FrankensteinEvent::OnRandomBattleClick() { ChooseBattle(ChallengeRules().GetRandomBattleFrankenstein()); }
void FrankensteinEvent::OnNextBattleClick() {
    ChooseBattle(ChallengeRules().GetNextBattleFrankenstein(Profile().frankensteinBattelId));
}
void FrankensteinEvent::OnPreBattleClick() {
    ChooseBattle(ChallengeRules().GetPreBattleFrankenstein(Profile().frankensteinBattelId));
}

// ---- Points and rewards

void FrankensteinEvent::InitRewardList() {
    const auto list = ChallengeRules().GetFrankensteinRewardList();
    const float step = BarLength / static_cast<float>(list.size());
    for (const auto reward : list) {
        const Ref<SceneObject> marker = Scenes::Copy(RewardTemplate, RewardList);
        rewards.push_back(marker->Get<FrankensteinRewardItem>());
        marker->SetLocalPosition({step * static_cast<float>(rewards.size()), 0, 0});
        rewards.back()->SetData(reward);
    }
}

void FrankensteinEvent::UpdateFrankRewards() {
    for (const Ref<FrankensteinRewardItem> reward : rewards) reward->UpdateStatus();
}

void FrankensteinEvent::ShowScore() {
    const int score = Profile().lazyEventFrankensteinScore;
    lbScore->SetText(ToText(score));
    scoreProgress->Object().SetOn(score > 0);
    scoreProgress->SetFill(ShareOfBar(score));
    UpdateFrankRewards();
}

/// Each rank has an equal stretch of the bar, whatever it asks for.
float FrankensteinEvent::ShareOfBar(int score) const {
    const int rank = ChallengeRules().GetCurRankReachedFrankensteinEvent(score);
    const int ranks = ChallengeRules().GetMaxRankRewardFrankensteinReward();
    if (rank >= ranks) return 1;
    const auto reached = ChallengeRules().GetFrankensteinRewardById(rank),
               next = ChallengeRules().GetFrankensteinRewardById(rank + 1);
    if (!next) return 1;
    const int from = reached ? reached->Score : 0;
    const float done =
        next->Score > from ? static_cast<float>(score - from) / static_cast<float>(next->Score - from) : 0;
    return (static_cast<float>(rank) + done) / static_cast<float>(ranks);
}

void FrankensteinEvent::OnBtnCheat() {
    constexpr int Points = 1000;
    Profile().lazyEventFrankensteinScore = Add(Profile().lazyEventFrankensteinScore, Points);
    ShowScore();
}

}  // namespace game

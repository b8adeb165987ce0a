#include "game/battle/hud/WaveBonusDialog.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/scene/eTypeGiftReward.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigEndlessRewardRandom.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int MostTrialsWorthWinning = 2;
constexpr float AlphaOfQuickFade = 3.5f;  ///< opaque after a part of the tween's time

constexpr float StripPitch = 110;  ///< from one item to the next
constexpr float StripSwing = 30;   ///< how far it draws back at the start, and runs past the prize at the end
constexpr float SecondsUntilSpin = 0.5f;
constexpr float SecondsOfShortestRun = 1;
constexpr float SecondsBetweenTicks = 0.05f;

/// How a prize is booked.
struct PrizeKind {
    eTypeGiftReward kind;
    eTypeLuckyGift bookedAs;
    int which = 0;
};

constexpr PrizeKind PrizeKinds[] = {
    {eTypeGiftReward::GameMoney, eTypeLuckyGift::GameMoney},
    {eTypeGiftReward::PayMoney, eTypeLuckyGift::PayMoney},
    {eTypeGiftReward::Grenades, eTypeLuckyGift::Consumable, 0},
    {eTypeGiftReward::AidKit, eTypeLuckyGift::Consumable, 1},
    {eTypeGiftReward::InfinityBulletLimited, eTypeLuckyGift::Boost, NumberOf(eTypeBoost::InfityBulletLimited)},
    {eTypeGiftReward::NoReloadLimited, eTypeLuckyGift::Boost, NumberOf(eTypeBoost::NoReloadLimited)},
    {eTypeGiftReward::BoostDamage, eTypeLuckyGift::Boost, NumberOf(eTypeBoost::Damage)},
    {eTypeGiftReward::BoostCritical, eTypeLuckyGift::Boost, NumberOf(eTypeBoost::Critical)},
    {eTypeGiftReward::BoostFireRate, eTypeLuckyGift::Boost, NumberOf(eTypeBoost::FireRate)},
};

bool HasEnoughOf(BoostItems boost, eTypeBoost trial) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int trials = Add(hub->GetTimeOfTrialBoost(boost), Gameplay::instance()->GetWaveRewardPermanentBoost(trial));
    return hub->GetRemainBoostItemValue(boost) > 0 || trials > MostTrialsWorthWinning;
}

/// Of the two equipped guns, the one of the later region; 0 when the player's hands are empty.
int GunThatChoosesPrizes() {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    const Row<ItemConfig> first = guns->GetConfigByID(GunInSlot(FirstSlot));
    const Row<ItemConfig> second = guns->GetConfigByID(GunInSlot(SecondSlot));
    if (second && (!first || second->levelUnlock > first->levelUnlock)) return second->idItem;
    return first ? first->idItem : 0;
}

/// Each wave rolls once a day from the better table.
Row<ConfigEndlessRewardRandom> TakePrizeTable(int wave) {
    auto& highestRolled = Profile().CurrentBoxBonusEndlessWave;
    if (highestRolled >= wave) return ConfigManager::instance()->configEndlessRewardRandomOpt2();
    highestRolled = wave;
    return ConfigManager::instance()->configEndlessRewardRandom();
}

void ShowBonusAmount(const SceneObject& item, int amount) {
    if (const Ref<SceneObject> label = item.Child("lbNumber")) label->Get<Label>()->SetText(ToText(amount));
}

void PlayStripTick() { SoundManager::instance()->PlayAudio2D(EffectID::Spin); }

}  // namespace

void WaveBonusDialog::Describe(ClassList<WaveBonusDialog>& it) {
    FIELDS(goRewardFirst, RewardFirstItems, goRewardRandom, RewardRandomItems, tweenalpha, curveStart, curveEnd,
           RunningSpeed, StartSpeed, EndSpeed);
}

// ---- Showing and hiding

void WaveBonusDialog::ShowWaveBonus(int wave, bool firsttime, int gold, int cash) {
    Object().SetLocalScale(1);
    goRewardFirst->SetOn(firsttime);
    goRewardRandom->SetOn(!firsttime);
    if (firsttime) return ShowFirstBonus(gold, cash);
    RandomReward(TakePrizeTable(wave)->GetRewardRandomByGunId(GunThatChoosesPrizes()));
    Fade(0, AlphaOfQuickFade);
}

void WaveBonusDialog::ShowFirstBonus(int gold, int cash) {
    const auto grant = [](SceneObject& item, eTypeGiftReward kind, int amount) {
        item.SetOn(amount > 0);
        ShowBonusAmount(item, amount);
        if (amount > 0) AddToResultReward(NumberOf(kind), amount);
    };
    grant(*RewardFirstItems.at(0), eTypeGiftReward::PayMoney, gold);
    grant(*RewardFirstItems.at(1), eTypeGiftReward::GameMoney, cash);
    goRewardFirst->Get<Grid>()->LayOut();
    Fade(0, 1);
}

void WaveBonusDialog::HideWaveBonus() { Fade(1, 0); }

Routine WaveBonusDialog::Hide(float wait) {
    co_await Seconds(wait);
    HideWaveBonus();
}

void WaveBonusDialog::Fade(float from, float to) {
    tweenalpha->from = from;
    tweenalpha->to = to;
    tweenalpha->Restart();
}

// ---- The prize

void WaveBonusDialog::AddToResultReward(int type, int number) {
    const auto kind = std::ranges::find(PrizeKinds, eTypeGiftReward{type}, &PrizeKind::kind);
    if (kind == std::end(PrizeKinds)) return;
    const bool isDoubled = kind->bookedAs == eTypeLuckyGift::GameMoney &&
                           ZSystem::instance()->curBoostItemUsed[static_cast<std::size_t>(BoostItems::DoubleGold)];
    const ConfigLuckyMissionGiftRecord reward{.Type = static_cast<std::uint8_t>(kind->bookedAs),
                                              .value = static_cast<std::uint8_t>(kind->which),
                                              .number = isDoubled ? Add(number, number) : number,
                                              .typeGift = kind->bookedAs};
    Gameplay::instance()->AddTotalReward(reward);
    Gameplay::instance()->AddWaveReward(reward);
}

bool WaveBonusDialog::CheckHavePermanentBoost(const Prize& prize) {
    switch (eTypeGiftReward{prize.IdItem}) {
    case eTypeGiftReward::NoReloadLimited: return HasEnoughOf(BoostItems::NeverReload, eTypeBoost::NoReloadLimited);
    case eTypeGiftReward::InfinityBulletLimited:
        return HasEnoughOf(BoostItems::NoLimitBullet, eTypeBoost::InfityBulletLimited);
    default: return false;
    }
}

void WaveBonusDialog::RandomReward(const Prizes& prizes) {
    InitSlot(prizes);
    Row<Prize> curReward = ConfigEndlessRewardRandom::GetRandomRewardInList(prizes);
    if (!curReward) return;
    if (prizes.size() > 1 && CheckHavePermanentBoost(*curReward)) curReward = prizes[1];
    AddToResultReward(curReward->IdItem, curReward->Number);

    if (curReward->Option > strip.size()) return Log::Once("The wave bonus has more prizes than its strip can show");
    winner = strip.at(curReward->Option - 1u);
    Run(StartSpinning(SecondsUntilSpin));
}

// ---- The strip

void WaveBonusDialog::InitSlot(const Prizes& prizes) {
    CurState = SlotState::Stop;
    strip.clear();
    for (const Ref<SceneObject> item : RewardRandomItems) {
        const std::size_t slot = strip.size();
        item->SetOn(slot < prizes.size());
        if (!item->IsOn()) continue;
        item->SetLocalPosition({0, -StripPitch * static_cast<float>(slot), 0});
        if (prizes[slot]->IdItem == NumberOf(eTypeGiftReward::GameMoney)) ShowBonusAmount(*item, prizes[slot]->Number);
        strip.push_back(item);
    }
}

Routine WaveBonusDialog::StartSpinning(float time) {
    co_await Seconds(time);
    CurState = SlotState::Start;
    CurTime = moveDistance = 0;
    PlayStripTick();
}

void WaveBonusDialog::OnFrame() {
    CurTime += Clock::FrameTime();
    switch (CurState) {
    case SlotState::Start: return UpdateStartSpinning();
    case SlotState::Running: return UpdateRunning();
    case SlotState::End: return UpdateEndSpinning();
    case SlotState::Stop: return;
    }
}

void WaveBonusDialog::UpdateStartSpinning() {
    const float way = curveStart.At(CurTime) * StartSpeed * Clock::FrameTime();
    MoveStrip(-way);
    moveDistance += way;
    if (moveDistance < StripSwing) return;
    CurState = SlotState::Running;
    CurTime = 0;
}

void WaveBonusDialog::UpdateRunning() {
    if (Clock::GameTime() > timeplaysound) {
        timeplaysound = Clock::GameTime() + SecondsBetweenTicks;
        PlayStripTick();
    }
    MoveStrip(RunningSpeed * Clock::FrameTime());
    BringRoundItems();
    if (CurTime <= SecondsOfShortestRun || winner->LocalPosition().y <= StripSwing) return;
    CurState = SlotState::End;
    CurTime = 0;
}

void WaveBonusDialog::UpdateEndSpinning() {
    MoveStrip(-curveEnd.At(CurTime) * EndSpeed * Clock::FrameTime());
    if (winner->LocalPosition().y >= 0) return;
    CurState = SlotState::Stop;
    PlayStripTick();
}

void WaveBonusDialog::MoveStrip(float up) {
    for (const Ref<SceneObject> item : strip) item->SetLocalPosition(item->LocalPosition() + Axis::Up * up);
}

/// An item that has left at the top follows the one before it again, so the strip has no end.
void WaveBonusDialog::BringRoundItems() {
    const Vec3 round = Axis::Up * StripPitch * static_cast<float>(strip.size());
    for (const Ref<SceneObject> item : strip)
        if (item->LocalPosition().y > StripPitch) item->SetLocalPosition(item->LocalPosition() - round);
}

}  // namespace game

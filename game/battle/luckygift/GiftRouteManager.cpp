#include "game/battle/luckygift/GiftRouteManager.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/battle/ConfigGiftRoute.hpp"
#include "game/config/battle/ConfigGiftRouteReward.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr float SecondsOfTimeGift = 5;

float DrawAround(float middle, float spread) { return middle + Random::Shared().Real(-spread, spread); }

eLuckyGift DrawWhatGiftHolds() {
    const int roll = Random::Shared().Below(100);
    if (roll < 34) return eLuckyGift::SlowDownGift;
    return roll < 67 ? eLuckyGift::PlusTime : eLuckyGift::Gift;
}

/// Answers whether it is of a kind that a lucky gift pays.
bool PayLuckyReward(const ConfigGiftRouteRewardRecord& reward) {
    ZSystem& hub = *ZSystem::instance();
    PlayerController& player = *hub.player;
    switch (reward.typeGiftReward) {
    case eTypeGiftReward::GameMoney: hub.AddGameMoney(reward.value); return true;
    case eTypeGiftReward::PayMoney: hub.AddPayMoney(reward.value); return true;
    case eTypeGiftReward::Grenades: player.SetGrenadesCount(Add(player.grenadesCount(), reward.value)); return true;
    case eTypeGiftReward::AidKit: player.SetAidKitCount(Add(player.aidKitCount(), reward.value)); return true;
    default: return false;
    }
}

}  // namespace

void GiftRouteManager::Describe(ClassList<GiftRouteManager>& it) {
    FIELDS(giftPool, itemPrefabs, strEffects, timeStop);
}

void GiftRouteManager::Init(const ConfigGiftRoute& rhythms, Row<ConfigGiftRouteReward> rewardTable) {
    RouteManager::Init();
    routeInfo.clear();
    for (const auto& [index, row] : rhythms.GetDicRecord())
        routeInfo[index] = {.config = row, .speed = DrawAround(row->speed, row->alphaSpeed)};
    rewards = rewardTable;
    currentState = eState::Nomal;
    for (const std::string& path : strEffects) EffectPoolManager::instance()->InitEff(path);
}

void GiftRouteManager::OnFrame() {
    switch (currentState) {
    case eState::Nomal: return SendDueGifts();
    case eState::Stop: return WaitOutPause();
    case eState::Start: return StartAll();
    }
}

// ---- Sending gifts

void GiftRouteManager::RouteInfo::UpdateTime() { currentTimeSpawn += Clock::FrameTime(); }

void GiftRouteManager::RouteInfo::UpdateSpawn() {
    currentTimeSpawn = 0;
    speed = DrawAround(config->speed, config->alphaSpeed);
    timeSpawn = DrawAround(config->timeSpawn, config->alphaTimeSpawn);
}

void GiftRouteManager::SendDueGifts() {
    for (auto& [index, rhythm] : routeInfo) {
        rhythm.UpdateTime();
        if (!rhythm.canSpawn()) continue;
        CreateGift(index, rhythm.speed, DrawWhatGiftHolds(), {});
        rhythm.UpdateSpawn();
    }
}

void GiftRouteManager::CreateGift(int index, float speed, eLuckyGift holds, const Vec3& pos) {
    if (index < 0 || index >= std::ssize(GetRoutes())) return;
    const Quat turn = AroundAxis(static_cast<float>(Random::Shared().Below(360)), Axis::Up);
    SpawnItem(static_cast<int>(holds), pos, turn)->Get<LuckyGiftController>()->Init(speed, GetRoute(index));
}

Ref<SceneObject> GiftRouteManager::SpawnItem(int index, const Vec3& position, const Quat& rotation) {
    return giftPool->Spawn(itemPrefabs.at(static_cast<std::size_t>(index)), position, rotation);
}

void GiftRouteManager::Despawn(Ref<SceneObject> gift) { giftPool->Return(gift); }

// ---- Opening them

void GiftRouteManager::DestroyEnvironment(SceneObject& environment, eLuckyGift luckyGift) {
    const Vec3 position = environment.Position();
    Despawn(environment);
    SoundManager::instance()->PlayAudio2D(EffectID::GetGift);
    switch (luckyGift) {
    case eLuckyGift::Gift: return GrantReward(position);
    case eLuckyGift::SlowDownGift: return Stop();
    case eLuckyGift::PlusTime: return Hud()->PlusTimeGift(SecondsOfTimeGift);
    }
}

void GiftRouteManager::GrantReward(const Vec3& position) const {
    const Row<ConfigGiftRouteRewardRecord> reward = rewards->GetRadomReward();
    if (!reward || !PayLuckyReward(*reward)) return;
    const auto kind = static_cast<std::size_t>(reward->typeGiftReward);
    if (kind < strEffects.size()) EffectPoolManager::instance()->SpawnEff(strEffects[kind], position);
}

// ---- The pause

void GiftRouteManager::Stop() {
    currentTimeStop = 0;
    currentState = eState::Stop;
}

void GiftRouteManager::WaitOutPause() {
    if (currentTimeStop == 0) StopAll();
    currentTimeStop += Clock::FrameTime();
    if (currentTimeStop >= timeStop) currentState = eState::Start;
}

void GiftRouteManager::StopAll() {
    giftPool->ForEachOut([](SceneObject& gift) { gift.Get<LuckyGiftController>()->Stop(); });
    Hud()->CountingTimeGift = false;
}

void GiftRouteManager::StartAll() {
    giftPool->ForEachOut([](SceneObject& gift) { gift.Get<LuckyGiftController>()->Move(); });
    Hud()->CountingTimeGift = true;
    currentState = eState::Nomal;
}

}  // namespace game

#include "game/battle/luckygift/LuckyGiftController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/luckygift/GiftRouteManager.hpp"
#include "game/battle/scene/ZRoute.hpp"

namespace game {

void LuckyGiftController::Describe(ClassList<LuckyGiftController>& it) { FIELDS(heath, luckyGift, strDestroyEffect); }

void LuckyGiftController::Init(float unitsPerSecond, Ref<ZRoute> way) {
    speed = unitsPerSecond;
    route = way;
    routeFactor = 0;
    currentHeath = heath;
    currentState = eState::Idle;
    Object().SetPosition(route->GetPositionOnRoute(0));
    if (!strDestroyEffect.empty()) EffectPoolManager::instance()->InitEff(strDestroyEffect);
}

void LuckyGiftController::BeHit(const Vec3& /*pointHit*/, GunType /*typeGun*/) {
    if (Get<Collider>() && --currentHeath <= 0) currentState = eState::Destroy;
}

void LuckyGiftController::Stop() {
    if (currentState != eState::Destroy) currentState = eState::Stop;
}

void LuckyGiftController::Move() {
    if (currentState != eState::Destroy) currentState = eState::Idle;
}

void LuckyGiftController::OnFrame() {
    switch (currentState) {
    case eState::Idle: currentState = eState::MoveUp; return;
    case eState::MoveUp: return Travel();
    case eState::AutoDestroy: return GiftRouteManager::instance()->Despawn(Object());
    case eState::Destroy: return Open();
    default: return;
    }
}

void LuckyGiftController::Travel() {
    if (routeFactor >= 1) currentState = eState::AutoDestroy;
    routeFactor = route->Carry(Object(), routeFactor, speed * Clock::FrameTime());
}

void LuckyGiftController::Open() {
    if (!strDestroyEffect.empty()) EffectPoolManager::instance()->SpawnEff(strDestroyEffect, Object().Position());
    GiftRouteManager::instance()->DestroyEnvironment(Object(), luckyGift);
}

}  // namespace game

#include "game/loading/MapLoading.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/zombies/animation/AnimationLoader.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

void ClearPool(Ref<ObjectPool> pool) {
    if (pool) pool->Clear();
}

/// The effect pool outlives the battle, and a grenade in the air would go off in the next one. It comes first: bolts
/// that stick in zombies would be destroyed with them.
void ClearField() {
    EffectPoolManager::instance()->pool->ReturnAll();
    if (const Ref<ZombiePoolManager> zombies = ZSystem::instance()->zombilePool) zombies->ClearPool();
}

/// The view of a sniper's last shot rides on the bullet, and would go back into the pool with it.
void TakeCameraOffSniperBullet() {
    const Ref<SceneObject> bullet = ZSystem::instance()->sniperBullet;
    if (const Ref<SceneObject> camera = bullet ? bullet->Child("Camera") : nullptr) camera->Destroy();
}

constexpr LoadingStep Steps[] = {
    {2, "Zombie Pool clear", ClearField},
    {8, "Mesh Pool clear", [] { ClearPool(ZSystem::instance()->meshPool); }},
    {8, {}, [] { ZSystem::instance()->CallEnterGameTrigger(); }},
    {15, "Explorer Pool clear", [] { ClearPool(ZSystem::instance()->explorerPool); }},
    {16, {}, Resources::ReleaseUnused},
    {17, "Game Save"},
    {20, "AnimLoader UnLoadTransitions", [] { ZSystem::instance()->animLoader().UnLoadAllTransitions(); }},
    {21, {}, TakeCameraOffSniperBullet},
    {30, "AnimLoader UnLoadStates", [] { ZSystem::instance()->animLoader().UnLoadAllStates(); }},
    {40, "AnimLoader UnLoadAnimation", [] { ZSystem::instance()->animLoader().UnLoadAllAnimation(); }},
    {50, "Load Map", [] { Scenes::Load(static_cast<int>(SceneID::Map)); }},
    {99, "SwitchState Map", [] { ZSystem::instance()->SwitchState(GameState::GAME_STATE_MAP); }},
    {99, ""},
};

}  // namespace

MapLoading::MapLoading(Ref<LoadingManager> runBy) : Loading(runBy, Steps) {}

}  // namespace game

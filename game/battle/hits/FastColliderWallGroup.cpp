/*
 * Hands the wall shapes of a scene to the zombie pool and destroys the whole group when loading of
 * the next scene starts.
 */
#include "game/battle/hits/FastColliderWallGroup.hpp"

#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"

namespace game {

void FastColliderWallGroup::InitMe() {
    Object().PutUnder(ZSystem::instance()->zombilePool->Object());
    // Takes only the shapes that are active at this moment; one that is switched on later is
    // neither listed nor marked as a wall.
    fastcollider = Object().AllBelow<FastCollider>(Which::Active);
    for (const Ref<FastCollider> wall : fastcollider) wall->isWall = true;
    LoadingManager::instance()->LoadingSceneStart.AddSingle(this, &FastColliderWallGroup::LoadingSceneStart);
}

// Under the pool it would outlive its scene.
void FastColliderWallGroup::LoadingSceneStart() { Object().DestroyNow(); }

}  // namespace game

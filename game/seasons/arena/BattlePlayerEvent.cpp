#include "game/seasons/arena/BattlePlayerEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {

void BattlePlayerEvent::Describe(ClassList<BattlePlayerEvent>& it) { METHODS(OnBulletOut, OnGrenadeOut); }

void BattlePlayerEvent::OnStart() { player = Object().InParents<BattlePlayer>(); }

void BattlePlayerEvent::OnBulletOut() {
    if (player) player->Fire();
}

void BattlePlayerEvent::OnGrenadeOut() {
    if (player) player->GrenadeOut();
}

}  // namespace game

#include <algorithm>

#include "engine/assets/Bundle.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/PVPObstacleMng.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"

namespace game {
namespace {

constexpr float NoBoxes = -1;

bool IsFree(Ref<BattleObstacle> cover) { return cover && !cover->hidingPlayer; }

Ref<BattlePlayer> MakeBot(int index, const PvPBot& bot) {
    const Ref<SceneObject> object = Scenes::Copy((*BundleUtil::pvpBundles)->Get<Template>("BattlePlayer"));
    object->name = "Player" + ToText(index);
    const Ref<BattlePlayer> combatant = object->Get<BattlePlayer>();
    combatant->initWithAI(index + 1, bot);
    combatant->aliasName = bot.aliasName;
    combatant->country = bot.country;
    combatant->level = bot.level;
    return combatant;
}

}  // namespace

bool Gameplay::isPvP() { return ZSystem::instance()->isInPvpBattle(); }

void Gameplay::InitBattlePlayers() {
    const Ref<PVPObstacleMng> arena = Scenes::Find("PVP_Obstacle")->Get<PVPObstacleMng>();
    arena->Init();
    obstaclesInPvp = arena->obj->AllBelow<BattleObstacle>(Which::Active);
    for (const Ref<BattleObstacle> cover : obstaclesInPvp) cover->Generate2DirLinks();

    // One cover stays free for whoever comes back, and one is the player's.
    const PvPManager& season = ZSystem::instance()->pvpManager();
    const int bots = std::min(season.GetBotSize(), static_cast<int>(obstaclesInPvp.size()) - 2);
    for (int index = 0; index < bots; ++index) AddPvpPlayer(MakeBot(index, season.GetBot(index)));
    deltaTimeRemainToRespawnBattleBox = ZDefine::TIME_TO_DELAY_RESPAWN_BATTLE_BOX;
}

Ref<BattleObstacle> Gameplay::FindSafeObstacle(Ref<BattleObstacle> from) {
    const std::vector<Ref<BattleObstacle>>& covers = from ? from->links : obstaclesInPvp;
    const auto freeCount = static_cast<int>(std::count_if(covers.begin(), covers.end(), IsFree));
    int toPass = Random::Shared().Below(freeCount);
    for (const Ref<BattleObstacle> cover : covers)
        if (IsFree(cover) && toPass-- == 0) return cover;
    return nullptr;
}

void Gameplay::UpdatePvPBattleBox() {
    if (deltaTimeRemainToRespawnBattleBox == NoBoxes) return;
    deltaTimeRemainToRespawnBattleBox -= Clock::FixedStep();
    if (deltaTimeRemainToRespawnBattleBox > 0) return;
    deltaTimeRemainToRespawnBattleBox = ZDefine::TIME_TO_DELAY_RESPAWN_BATTLE_BOX;
    ReSpawnPvPBattleBoxes();
}

void Gameplay::ReSpawnPvPBattleBoxes() {
    for (const Ref<BattleObstacle> cover : obstaclesInPvp) {
        if (!IsFree(cover) || cover->isBattleBoxVisible) continue;
        if (Random::Shared().Below(100) < ZDefine::PERCENT_BATTLE_BOX_VISIBLE) cover->battleBox->ReSpawn();
    }
}

void Gameplay::OnGrenadeExploPvP(Ref<GrenadesController> grenade) {
    if (!isPvP() || !grenade->owner()) return;
    const Ref<BattlePlayer> thrower = grenade->owner()->Get<BattlePlayer>();
    thrower->curPVPScoreInShot = 0;
    for (const Ref<BattlePlayer> combatant : playersInPvp) {
        if (combatant == thrower) continue;
        if (glm::distance(combatant->Object().Position(), grenade->Object().Position()) <= thrower->grenadeRadius)
            combatant->TakeDamage(thrower, Whole(static_cast<float>(combatant->MaxHP) * thrower->grenadeDamage));
    }
    thrower->CheckPointAfterThrowGrenade();
}

}  // namespace game

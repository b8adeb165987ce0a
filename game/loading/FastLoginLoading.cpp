#include "game/loading/FastLoginLoading.hpp"

#include "game/battle/hits/FastColliderWallGroup.hpp"
#include "game/battle/scene/HoleManager.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/animation/AnimationLoader.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/body/ZombiePartModelData.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastLogin.hpp"
#include "game/loading/BattleLoading.hpp"

namespace game {
namespace {

SceneID SceneToJumpInto() {
    using enum SceneID;
    const SceneID wanted = FastLogin::instance()->sceneID;
    for (const SceneID scene : {Bridge, Subway_Station, City_Corner, Slum, Biolab, Harbour}) {
        if (scene == wanted) return scene;
    }
    return Hospital;
}

template <ZombieModel kind>
void Preload() {
    BattleLoading::PreloadModel(kind);
}

constexpr LoadingStep FastLoginSteps[] = {
    {2, {}, [] { ConfigManager::instance()->Init(); }},
    {3, {}, [] { ZombieModelData::instance()->Init(); }},
    {4, {}, Preload<ZombieModel::Homeless>},
    {6, {}, Preload<ZombieModel::CrawlCeiling>},
    {7, {}, Preload<ZombieModel::Desmodus>},
    {8, {}, Preload<ZombieModel::Rocky>},
    {9, {}, Preload<ZombieModel::Dog>},
    {10, {}, Preload<ZombieModel::Machinist>},
    {12, {}, Preload<ZombieModel::Venom>},
    {13, {}, Preload<ZombieModel::Policeman>},
    {14, {}, Preload<ZombieModel::Boomer>},
    {15, {}, Preload<ZombieModel::Toad>},
    {20, {}, [] { ZSystem::instance()->animLoader().LoadAll(); }},
    {30, {}, [] { HoleManager::instance()->Init(); }},
    {40, {}, [] { ZombieModelData::instance()->InitMaterial(); }},
    {89, {}, [] { FastColliderWallGroup::instance()->InitMe(); }},
    {90, {}, [] { BattleLoading::LoadSceneOrTurnBack(SceneToJumpInto(), {}); }},
    {91, {}, [] { CrawlRouteManager::instance()->Init(); }},
    {92, {}, [] { FlyRouteManager::instance()->Init(); }},
    {96, {}, ZombiePartModelData::InitPoliceman},
    {97, {}, ZombiePartModelData::InitHomeless},
    {98, {}, ZombiePartModelData::InitMachinist},
    {99, {}, [] { ZSystem::instance()->SwitchState(GameState::GAME_STATE_ACTION_PHRASE); }},
};

}  // namespace

FastLoginLoading::FastLoginLoading(Ref<LoadingManager> runBy) : Loading(runBy, FastLoginSteps) {}

}  // namespace game

#include "engine/drawing/Drawable.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegionMissionFog.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr Colour PlainSkyColour{0.5f, 0.5f, 0.5f, 0.5f};

}  // namespace

void Gameplay::OnFrame() {
    if (IsFinishing()) RunFinish();
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isGameStarted || *CutSceneManager::isPlayingCutScene) return;

    if (!std::exchange(progress->initFog, true)) SetUpFog();
    if (IsTargetTrial()) return UpdateSpawnTargetObject();

    if (CurrentWave()) StepRage();
    UpdateZombieServant();
    if (checker) UpdateChallengeObjective();
    if (ModManager::IsWorldOpsBattle()) RunWorldOpsClock();
    if (hub->missiontype == MissionType::AR) UpdateARBonus();
    if (isPvP()) UpdatePvPBattleBox();
}

void Gameplay::SetUpFog() {
    const Row<RegionMissionConfigFog> fog =
        ConfigManager::instance()->configRegionMissionFog()->GetConfigById(currMission.battleInfoID);
    if (fog) {
        const Ref<SceneLook> look = SceneLook::Current();
        look->hasFog = true;
        look->fogDensity = fog->FogDensity;
        look->fogColour = fog->fogColor();
    }
    const Ref<SceneObject> sky = Scenes::WithTag("Sky");
    if (const Ref<Drawable> dome = sky ? sky->Get<Drawable>() : nullptr)
        dome->ownValues.SetColour("_Color", fog ? fog->bgColor() : PlainSkyColour);
}

}  // namespace game

#include <cmath>

#include "engine/animation/Timeline.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/InputManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr int AllBranches = 0;
constexpr int TreeOfBranches = 1;

template <class Field>
void AddWrapping(Field& total, Field amount) {
    total = Wrap<Field>(std::int64_t{total} + amount);
}

std::string TwoDigits(float number) { return (number < 10 ? "0" : "") + ToText(Whole(number)); }

float Fraction(float seconds) { return seconds - std::trunc(seconds); }

std::string Hundredths(float seconds) { return ToText(Whole(Fraction(seconds) * 100)); }

/// False for a battle that has none.
bool PlayWinCutScene(Gameplay& battle, PlayerController& player) {
    const Ref<Timeline> timeline = battle.cutScene ? battle.cutScene->Get<Timeline>() : nullptr;
    if (!timeline) return false;
    battle.cutScene->SetOn(true);
    battle.isPlayCutScene = true;
    timeline->Play();
    battle.WinDelay(timeline->length);
    player.Object().SetOn(false);
    Hud()->HideAll();
    return true;
}

}  // namespace

PlayerController& Player() { return *ZSystem::instance()->player; }

void ZSystem::Init() {
    explorerPrefab = Resources::Get<Template>("Prefab/Zombie/Explorer");
    spider_explorerPrefab = Resources::Get<Template>("Prefab/Zombie/SpiderExplorer");
    explorer_Player = Resources::Get<Template>("Prefab/Player/Explorer_Player");
    ShowBattleScreens();

    const Ref<Template> rig =
        Resources::Get<Template>(missiontype == MissionType::AR ? "Prefab/Player/PlayerAR" : "Prefab/Player/Player");
    player = Scenes::Copy(rig)->Get<PlayerController>();
    player->setStandingPosition(TargetPositionZombie::instance()->Object().Position());
    inputManager = Scenes::Single<InputManager>();
    inputManager->player = player->Object();
}

void ZSystem::ResetPlayerPos() {
    if (isInPvpBattle()) return;
    const Row<ConfigPlayerPositionRecord> stand = ConfigManager::instance()->configPlayerPos()->GetConfigBySceneId(
        static_cast<int>(curSceneID), GetPlayerPosIndex());
    if (!stand) return;

    const Ref<TargetPositionZombie> gatheringPoint = TargetPositionZombie::instance();
    gatheringPoint->SetPos(stand->position());
    gatheringPoint->Object().SetPosition(stand->position());
    player->setStandingPosition(stand->position());
    player->gun->UpdateEnvLightToPlayer();
    player->ResetDronePos();
}

void ZSystem::SetIsWin(bool won) {
    const Ref<Gameplay> battle = Gameplay::instance();
    // Zombies go on dying after a loss, and a win is played out only once.
    if (won == isWin || (won && battle && battle->showlosegame)) return;
    isWin = won;
    if (!won) return;
    isHoldPauseButton = true;
    if (battle && !PlayWinCutScene(*battle, *player)) battle->SetLastHit();
}

bool ZSystem::IsPlayLongRangeMap() const { return curSceneID == SceneID::Slum || curSceneID == SceneID::RailRoad; }

bool ZSystem::IsChinaTownMap() const {
    return curSceneID == SceneID::ChinaTown || curSceneID == SceneID::ChinaTownView_2;
}

bool ZSystem::IsUseZombieSpawnV2(Row<BattleConfig> battle) { return battle && battle->SpawnV2 == 1; }

float ZSystem::TimePlayZombieAppear(AppearanceType type) {
    using enum AppearanceType;
    switch (type) {
    case Normal: return 1;
    case Jump:
    case CreepOut:
    case Jump_Window_1:
    case Jump_Window_2:
    case Jump_Window_3:
    case Jump_Window_4:
    case Jump_Railing: return 3.5f;
    case ClimbUp:
    case Falldown: return 4;
    case Jump_Tube:
    case Jump_Container: return 5;
    default: return 0;
    }
}

Row<SkillSpAbConfig> ZSystem::GetTotalSkillByBranch(int branch) {
    std::shared_ptr<SkillSpAbConfig>& total = dicSkillConfig[branch];
    if (total) return *total;

    total = std::make_shared<SkillSpAbConfig>();
    for (const Row<SkillSpAbConfig> skill : *ConfigManager::instance()->configSkillSpAb())
        if (branch == AllBranches || (skill->tree == TreeOfBranches && skill->branch == branch))
            AddConfig(*total, *skill);
    return *total;
}

void ZSystem::AddConfig(SkillSpAbConfig& configTotal, const SkillSpAbConfig& config) {
    AddWrapping(configTotal.totalDam, config.totalDam);
    AddWrapping(configTotal.percentdamageonboss, config.percentdamageonboss);
    AddWrapping(configTotal.areaOfEffect, config.areaOfEffect);
    AddWrapping(configTotal.numChain, config.numChain);
    AddWrapping(configTotal.timeAlive, config.timeAlive);
    AddWrapping(configTotal.damPerSecond, config.damPerSecond);
    AddWrapping(configTotal.HP, config.HP);
    AddWrapping(configTotal.specialEff, config.specialEff);
    configTotal.instancekill = config.instancekill;
}

std::string ZSystem::ParseToMSMS(float second) {
    return ParseMinute(second) + ":" + ParseSecond(second) + ":" + Hundredths(second);
}

std::string ZSystem::ParseMinute(float second) { return TwoDigits(second / 60); }

std::string ZSystem::ParseSecond(float second) { return TwoDigits(std::fmod(second, 60.f)); }

std::string ZSystem::ParseMilisecond(float second) { return Fraction(second) == 0 ? "00" : Hundredths(second); }

}  // namespace game

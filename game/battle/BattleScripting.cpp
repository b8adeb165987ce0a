#include "game/battle/BattleScripting.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/battle/BattlePulse.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/crossbow/TargetObject.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/GunAnimEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/Shading.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"

namespace game {
namespace {

/// The middle of a part of the nearest zombie in sight; none without one.
template <Ref<ZombiePartDetectOnHit> ZombieBase::*Part>
Value NearestPart(Gameplay& battle) {
    if (!Player().mainCamera) return {};
    const Ref<SceneObject> eye = Player().mainCamera->Object();
    const Ref<ZombieBase> zombie =
        battle.findZombieNearPosition(eye->Position(), std::numeric_limits<float>::max(), eye);
    if (!zombie || !(*zombie.*Part)) return {};
    return (*zombie.*Part)->Get<FastCollider>()->colliderNodes.at(0).GetWorldCenter();
}

/// The middle of a crossbow trial's target that stands; none between two.
Value StandingTarget(Gameplay&) {
    for (const Ref<TargetObject> target : Scenes::All<TargetObject>(Which::Active)) {
        if (target->status != TargetObject::ObjectState::Active) continue;
        return target->Get<Collider>()->WorldBounds().centre;
    }
    return {};
}

Value OutcomeOf(Gameplay& battle) {
    return std::string(battle.showwingame ? "won" : battle.showlosegame ? "lost" : "fighting");
}

/// The gun's own name, or that of its skin.
Value ModelOfGunInHand(Gameplay&) {
    const Ref<SceneObject> gun = Player().gun->gunModelChild;
    return gun ? Value(RendererOn(gun->Get<GunAnimEvent>()->gunMesh)->mesh->name) : Value();
}

/// For how long the battle has not got on. It sees only the frames in which it is asked.
Value SecondsOfStall(Gameplay&) {
    static Static<BattlePulse> last;
    static Static<double> since;
    if (const BattlePulse now = BattlePulse::Take(); std::exchange(*last, now) != now) *since = Clock::RealTime();
    return static_cast<float>(Clock::RealTime() - *since);
}

struct BotMode {
    std::string_view name;
    float clumsiness = 0;
};

/// "on" has the bot fight, "clumsy" like a person of middling skill, "slow" like one who seldom plays such games; with
/// "tour" it also goes from one mission to the next.
constexpr BotMode BotModes[] = {{"off"}, {"on"}, {"tour"}, {"clumsy", 1}, {"slow", 1.3f}};

void SwitchBot(const std::string& name) {
    const auto mode = std::ranges::find(BotModes, name, &BotMode::name);
    if (mode == std::end(BotModes)) Fail("the bot has no mode \"{}\"", name);
    AutoPlay& bot = ZSystem::instance()->autoPlay();
    bot.SetOn(name == "tour");
    bot.isAutoPlayBattle = name != "off";
    bot.clumsiness = mode->clumsiness;
}

/// One line for whoever balances the battles: `tools/campaign` reads it.
void LogBattle(const std::string&) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    if (!battle) Fail("there is no battle");
    const Row<UpgradeWeaponRecord> gun = hub->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1);
    Log::Info(
        "battle {} at {:.0f} s: {}, {} of {} health, {} aid kits, wave {}, {} hits of {} shots, {} damage, {} cash, "
        "{} gold, rank {}",
        hub->curRegionBattleId, Clock::RealTime(), OutcomeOf(*battle).ToText(), Player().curHP(), Player().maxHP(),
        hub->aidKitCount(), battle->currWaveBattle + 1, battle->numberOfShootedAmmoOnZombie,
        battle->numberOfShootedAmmo, gun ? gun->damage : 0, hub->gameMoney(), hub->payMoney(), hub->level());
}

struct BattleValue {
    std::string_view name;
    Value (*read)(Gameplay&);
};

constexpr BattleValue BattleValues[] = {
    {"battle", [](Gameplay&) -> Value { return ZSystem::instance()->curRegionBattleId; }},
    {"wave", [](Gameplay& battle) -> Value { return battle.currWaveBattle + 1; }},
    {"waves", [](Gameplay& battle) -> Value { return battle.numberWaveBattle; }},
    {"zombies", [](Gameplay&) -> Value { return ZSystem::instance()->zombilePool->NumOfActiveZombie(); }},
    {"kills", [](Gameplay& battle) -> Value { return battle.currentZombieDestroyed; }},
    {"health", [](Gameplay&) -> Value { return Player().curHP(); }},
    {"clip", [](Gameplay&) -> Value { return Player().gun->curBullet(); }},
    {"gunModel", ModelOfGunInHand},
    {"victimHealth", [](Gameplay& battle) { return battle.victims ? Value(battle.victims->CurHP) : Value(); }},
    {"replayStep", [](Gameplay& battle) -> Value { return NumberOf(battle.playingLastShotSniperStep); }},
    {"outcome", OutcomeOf},
    {"stalledFor", SecondsOfStall},
    {"nearestHead", NearestPart<&ZombieBase::headPart>},
    {"standingTarget", StandingTarget},
    {"nearestChest", NearestPart<&ZombieBase::bodyPart>},
};

void StartRegionBattle(int battleId) {
    const Ref<ZSystem> hub = ZSystem::instance();
    RegionManager& regions = hub->regionManager();
    for (const RegionMissionType type :
         {RegionMissionType::Main, RegionMissionType::Special, RegionMissionType::Farm}) {
        for (int mission = 1; mission <= regions.curRegion->GetMaxMission(type); ++mission)
            if (regions.curRegion->GetBattleId(mission, type) == battleId) return regions.StartMission(mission, type);
    }
    regions.curRegion->curMissionId = 0;
    hub->missiontype = MissionType::RegionMission;
    hub->curRegionBattleId = battleId;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
}

/// None for a battle whose scene is built in.
std::optional<std::string> DownloadedSceneOf(int battleId) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<BattleConfig> battle = tables->configBattleRegion(RegionMissionType::Main)->GetConfigByID(battleId);
    const Row<PositionConfig> place = battle ? tables->configPosition()->GetConfigByID(battle->idPosition) : nullptr;
    return place ? tables->configCDNRegion()->GetSceneNameFromSceneID(place->idScene) : std::nullopt;
}

Routine DownloadSceneAndStart(std::string scene, int battleId) {
    const std::string bosses = RegionMap::getRegionBossPackName(scene);
    const std::vector<std::string> files = {BundleFile(scene), BundleFile(bosses)};
    for (const std::string& file : files) {
        co_await DownloadManager::Instance()->WaitDownload(file);
        if (!DownloadManager::Instance()->GetFinishedBundle(file)) Log::Warning("the bundle {} did not come", file);
    }
    StartRegionBattle(battleId);
}

}  // namespace

void EnterBattleById(int battleId) {
    const std::optional<std::string> scene = DownloadedSceneOf(battleId);
    if (!scene) return StartRegionBattle(battleId);
    ZSystem::instance()->RunRoutineOnHub(DownloadSceneAndStart(*scene, battleId));
}

void NameBattleForScripts() {
    NamedActions::Add("battle", [](const std::string& argument) {
        const std::optional<int> battleId = ParseWhole(argument);
        if (!battleId) Fail("\"{}\" is no battle's id", argument);
        EnterBattleById(*battleId);
    });
    NamedActions::Add("win", [](const std::string&) { Gameplay::instance()->WinAtOnce(); });
    NamedActions::Add("bot", SwitchBot);
    NamedActions::Add("logBattle", LogBattle);
    NamedValues::Add("bot", [] {
        const Ref<ZSystem> hub = ZSystem::instance();
        if (!hub) return Value();
        const AutoPlay& bot = hub->autoPlay();
        return Value(std::string(!bot.isAutoPlayBattle ? "off" : bot.clumsiness > 0 ? "clumsy" : "on"));
    });
    for (const BattleValue& value : BattleValues) {
        NamedValues::Add(std::string(value.name), [read = value.read] {
            const Ref<Gameplay> battle = Gameplay::instance();
            return battle ? read(*battle) : Value();
        });
    }
}

}  // namespace game

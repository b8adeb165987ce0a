#include "game/battle/Gameplay.hpp"

#include <algorithm>
#include <cstdint>

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/WaveBonusDialog.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigDecor.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {
namespace {

constexpr int ChosenChallenge = 0;

/// Whether the battle's row names its objective, its schedule and its physics.
bool IsSetUpByRow(MissionType kind) {
    using enum MissionType;
    return kind == Normal || kind == Trial || kind == Sniper || kind == Frankenstein ||
           kind == CrossbowEventTrialZombie || kind == RegionMission;
}

int WaveBlockOf(const BattleConfig& battle) {
    if (battle.missionID != 0) return battle.missionID;
    return Random::Shared().Below(ZDefine::MIN_IDMISSION_DAILY_BONUS, ZDefine::MAX_IDMISSION_DAILY_BONUS);
}

bool DoesEventDecorate() {
    if (!*EventStatics::EVENT_DECOR_FOR_MAP) return false;
    const Ref<LazyEventController> event = ZSystem::instance()->lazyEventController;
    return event && event->isValidEventTimeAndDownloadDone() && event->isValidEventConditionInCDNData() &&
           !DeviceInfo::IsWeak();
}

}  // namespace

Gameplay::Gameplay() : progress(std::make_unique<Progress>()) {}
Gameplay::~Gameplay() = default;

void Gameplay::Describe(ClassList<Gameplay>& it) {
    FIELDS(zombieSpawnPoints, residents, missingComponent, Smoke1, Smoke2, Smoke3);
}

void Gameplay::OnCreate() {
    InitMissingComponent();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->Init();
    if (DoesEventDecorate()) LoadDecor(static_cast<int>(hub->curSceneID));
}

void Gameplay::OnDestroy() {
    AbandonFinish();
    if (const Ref<ZSystem> hub = ZSystem::instance()) hub->boss = nullptr;
    RemoveBattleScreens();
}

void Gameplay::InitMissingComponent() {
    for (const std::string& path : missingComponent)
        if (const Ref<Template> original = Resources::Get<Template>(path)) Scenes::Copy(original);
}

void Gameplay::LoadDecor(int mapId) {
    const Row<ConfigDecor> table = ConfigManager::instance()->configDecor;
    if (!table) return;
    for (const Row<DecorRecord> decor : table->GetDecorByMapID(mapId)) {
        const Ref<Template> original = BundleUtil::LoadTemplate("DataEvents/" + decor->decorName);
        if (original) Scenes::Copy(original)->SetLocalPosition({decor->posX, decor->posY, decor->posZ});
    }
}

// ---- The first loading step

void Gameplay::InitBattleData() {
    const Ref<ZSystem> hub = ZSystem::instance();
    ForgetEarlierTry();
    hub->questManager->ResetQuestBattle();
    hub->endBattle = false;
    hub->player->gun->inBattleChangeGunCounter = 0;
    SceneLook::Current()->hasFog = false;

    currMission = hub->GetCurMissionSelect();
    currBattle = hub->GetConfigByID(currMission.battleInfoID);
    if (!currBattle) return;

    playerMovingRecords = ConfigManager::instance()->configPlayerMoving()->GetConfigsById(currBattle->PlayerMoveId);
    hub->userData->countBattleInit = currBattle->minbattleonmap;
    missionID = WaveBlockOf(*currBattle);
    UseChallenge = IsSetUpByRow(hub->missiontype);
    UseSpawnZombieV2 = UseChallenge && ZSystem::IsUseZombieSpawnV2(currBattle);
    UsePhysicObjects = UseChallenge && currBattle->PhysicObjects == 1;
    SetUpObjective();
    if (isPvP()) InitBattlePlayers();
}

void Gameplay::ForgetEarlierTry() {
    StopRoutines();
    AbandonFinish();
    // The pool is kept across scenes, with what was in the air when the last battle was left.
    EffectPoolManager::instance()->pool->ReturnAll();
    *progress = {};
    checker.reset();
    gamePlayWaves.clear();
    ZSystem::instance()->boss = nullptr;
    if (victims) victims->Object().Destroy();
    victims = nullptr;
    target = nullptr;
    stone = nullptr;

    currWaveBattle = -1;
    numberWaveBattle = totalZombie = currZombieActive = currentZombieDestroyed = 0;
    showwingame = showlosegame = isPlayCutScene = isKilledBoss = isLoadingEndlessWave = isLoadingARWave = false;
    zombiesState = eZombiesState::None;
    currentTimePow = 0;
    currentZombieServantState = ZombieServant::None;

    ResetScore();
    playingLastShotSniperStep = ReplayStep::None;
    Hud()->ForgetEarlierTry();
}

void Gameplay::SetUpObjective() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->missiontype == MissionType::Challenge) {
        ChallengeBiasHealth = hub->GetCurChallengeBiasHealth();
        SetupChallengeChecker(ChosenChallenge);
    } else if (UseChallenge) {
        SetupChallengeChecker(currBattle->ChallengeId);
    }
    if (checker) Hud()->UpdateChallengeStatus(challengeChecker());
}

// ---- The third

void Gameplay::StartInitBattle() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetIsWin(false);
    *ZSystem::battleState = BattleState::START;
    if (!currBattle) return;

    LoadWaveNormal();
    Hud()->SetProgressVisible(true);
    Hud()->waveBonusDialog->Object().SetLocalScale(0);
    hub->GetTotalFireEnvirSkill()->totalDam = currBattle->FuelDamage;
    CreateEnvironment();
    StartWorldOps();
    hub->questManager->ProcessOneTimeOffer();
    QuestManager::Counter(QuestType::TakeBattle);

    totalReward.clear();
    itemDrops.clear();
    waveRewards.clear();
    if (hub->missiontype != MissionType::AR) return;
    for (const Ref<SceneObject> smoke : {Smoke1, Smoke2, Smoke3})
        if (smoke) smoke->SetOn(false);
}

void Gameplay::CreateEnvironment() {
    const Ref<ZEnvironment> environment = ZEnvironment::instance();
    const MissionType kind = ZSystem::instance()->missiontype;
    if (kind == MissionType::Endless) {
        environment->CreateEnvironment();
    } else if (kind != MissionType::AR) {
        for (const std::string& part : Split(currBattle->numberEnvironment, "|"))
            if (const auto position = ParseWhole<std::uint16_t>(part)) environment->CreateEnvironment(*position);
    }
    environment->CreateEventObject();
}

bool Gameplay::IsPlayable() const {
    if (!currBattle) return false;
    if (isPvP()) return true;
    if (IsTargetTrial()) return !targetObjects.empty();
    const auto hasZombies = [](const GPWave& wave) { return wave.totalAmountZombie() > 0; };
    return !zombieSpawnPoints.empty() && std::any_of(gamePlayWaves.begin(), gamePlayWaves.end(), hasZombies);
}

// ---- Columns of the battle's row

int Gameplay::GetPowDamageReceived() const { return currBattle ? currBattle->powDamageReceived : 0; }

int Gameplay::GetHealthStone() const { return currBattle ? currBattle->HealthStone : 0; }

int Gameplay::GetBiasReward() const { return currBattle ? currBattle->biasReward : 0; }

float Gameplay::GetMovingTimeZombie() const {
    return currBattle ? ZUtil::GetMovingTimeZombie(currBattle->difficultInfo) : 0;
}

}  // namespace game

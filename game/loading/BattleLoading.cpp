#include "game/loading/BattleLoading.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/navigation/NavMesh.hpp"
#include "engine/scene/Template.hpp"
#include "engine/view/View.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/hits/FastColliderWallGroup.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/HoleManager.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

// ---- The steps of every battle

constexpr Colour FlatAmbientLight{0.68f, 0.68f, 0.68f, 1};

void SwitchOffOnWeakDevice(std::string_view name) {
    if (!DeviceInfo::IsWeak()) return;
    if (const Ref<SceneObject> costly = Scenes::Find(name)) costly->SetOn(false);
}

void SimplifyLightOnWeakDevice() {
    SwitchOffOnWeakDevice("Directional light");
    if (DeviceInfo::IsWeak()) SceneLook::Current()->ambient = FlatAmbientLight;
}

void ClearBattleFlags() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->isGameStarted = false;
    hub->isGameEnded = false;
}

void TurnBack() {
    LoadingManager::instance()->ResetLoading();
    ZSystem::instance()->TurnBackFromBattle();
}

void TurnBackUnlessPlayable() {
    const Ref<Gameplay> battle = Gameplay::instance();
    if (battle->IsPlayable()) return;
    Log::Warning("The battle {} lacks its row, its zombies or a place for them", battle->currMission.battleInfoID);
    TurnBack();
}

void ReadBattleData() {
    if (Gameplay::instance() && ZSystem::instance()->player) return Gameplay::instance()->InitBattleData();
    Log::Warning("The scene {} has no battle controller or no player", Scenes::CurrentName());
    TurnBack();
}

void BuildWaves() {
    Gameplay::instance()->InitZombieWaves();
    TurnBackUnlessPlayable();
}

void PlaceWinCutScene() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Region* region = hub->regionManager().curRegion.get();
    if (!region || region->curMissionId < 1 || hub->missiontype != MissionType::RegionMission) return;
    const std::string name = region->GetCutSceneName(region->curMissionId, region->curMissionType);
    const Ref<Template> original = name.empty() ? nullptr : Resources::Get<Template>("CutScene/" + name);
    if (!original) return;
    Gameplay::instance()->cutScene = Scenes::CopySwitchedOff(original);
    Gameplay::instance()->cutScene->SetPosition({});
}

void ReadyBattle() {
    Gameplay::instance()->StartInitBattle();
    TurnBackUnlessPlayable();
}

void LoadEventEquipment() {
    if (*EventStatics::EVENT_EQUIP_FOR_ZOMBIE) BundleUtil::LoadZombieEventEquipData();
}

void LoadEventSkins() {
    if (*EventStatics::EVENT_SKIN_FOR_ZOMBIE) BundleUtil::LoadZombieSkinData();
}

void LoadBossChallengeLooks() {
    if (ZSystem::instance()->missiontype != MissionType::Frankenstein) return;
    BundleUtil::LoadFrankensteinSkinData();
    Gift::LoadFrankensteinSprite();
}

constexpr LoadingStep CommonSteps[] = {
    {1, {}, ClearBattleFlags},
    {2, {}, Resources::ReleaseUnused},
    {59, "Scene optimization", SimplifyLightOnWeakDevice},
    {60, "Init Battle Data", ReadBattleData},
    {61, "Init Zombie Waves", BuildWaves},
    {62, {}, PlaceWinCutScene},
    {71, "Clear Zombie Prefabs", [] { ZSystem::instance()->zombilePool->ClearZombiePrefabs(); }},
    {72, "Unload unsued assets", Resources::ReleaseUnused},
    {87, {}, LoadEventEquipment},
    {88, {}, LoadEventSkins},
    {89, {}, LoadBossChallengeLooks},
    {90, {}, [] { ZSystem::instance()->zombilePool->LoadZombiePrefabs(true); }},
    {91, "Start Init Battle", ReadyBattle},
    {92, "Cooling down..."},
    {93, {}, View::Rehearse},
    {99, {}, Resources::ReleaseUnused},
};

// ---- The models of the zombies that it spawns

bool IsNeeded(const ZombieKind& kind) {
    const MissionType mission = ZSystem::instance()->missiontype;
    if (mission == MissionType::Endless && kind.loading.alwaysIn != AlwaysIn::None) return true;
    if (mission == MissionType::AR && kind.loading.alwaysIn == AlwaysIn::EndlessAndAR) return true;
    return ZombiePoolManager::IsSpawnedInBattle(kind.model);
}

// ---- The steps of its scene

void LoadScene() {
    const Ref<LoadingManager> manager = LoadingManager::instance();
    BattleLoading::LoadSceneOrTurnBack(manager->GetLoadingScene(), manager->sceneName);
}

void ThinOutEffects() { SwitchOffOnWeakDevice("EF"); }

void ThinOutScenery() { SwitchOffOnWeakDevice("LowEndOff"); }

void InitTrollRoutes() { TrollRouteManager::instance()->Init(); }

constexpr LoadingStep HospitalLoading[] = {{50, "Load Hospital", LoadScene}, {95, {}, InitTrollRoutes}};
constexpr LoadingStep BridgeLoading[] = {{50, "Load Bridge", LoadScene}, {51, {}, ThinOutEffects}};
constexpr LoadingStep PrisonLoading[] = {{50, "Load Prison", LoadScene}, {94, "TrollRoute Init", InitTrollRoutes}};
constexpr LoadingStep TrainStationLoading[] = {{50, "Load Subway", LoadScene}, {51, {}, ThinOutScenery}};
constexpr LoadingStep CityCornerLoading[] = {{50, "Load City Corner", LoadScene}};
constexpr LoadingStep SlumLoading[] = {{50, "Load Slum", LoadScene}, {51, {}, ThinOutEffects}};
constexpr LoadingStep ARLoading[] = {{50, "Load Slum", LoadScene}, {51, {}, ThinOutEffects}};
constexpr LoadingStep RailRoadLoading[] = {{50, "Load RailRoad", LoadScene}};
constexpr LoadingStep ChinaTownLoading[] = {{50, "Load ChinaTown", LoadScene}, {51, {}, ThinOutEffects}};
constexpr LoadingStep BiolabLoading[] = {{50, "Load Biolab", LoadScene}, {51, {}, ThinOutEffects}};
constexpr LoadingStep HarbourLoading[] = {{50, "Load RailRoad", LoadScene}};

std::span<const LoadingStep> StepsOf(SceneID scene) {
    switch (scene) {
    case SceneID::Hospital: return HospitalLoading;
    case SceneID::Bridge: return BridgeLoading;
    case SceneID::Prison: return PrisonLoading;
    case SceneID::Subway_Station: return TrainStationLoading;
    case SceneID::City_Corner: return CityCornerLoading;
    case SceneID::Slum: return SlumLoading;
    case SceneID::ARMap01: return ARLoading;
    case SceneID::RailRoad: return RailRoadLoading;
    case SceneID::ChinaTown:
    case SceneID::ChinaTownView_2: return ChinaTownLoading;
    case SceneID::Biolab: return BiolabLoading;
    case SceneID::Harbour: return HarbourLoading;
    default: Fail("The scene {} holds no battle", static_cast<int>(scene));
    }
}

/// Every scene ends with these.
constexpr LoadingStep ClosingSteps[] = {
    {95, "ColliderWallGroup Init", [] { FastColliderWallGroup::instance()->InitMe(); }},
    {96, "Hole Init", [] { HoleManager::instance()->Init(); }},
    {97, "CrawlRoute Init", [] { CrawlRouteManager::instance()->Init(); }},
    {98, "FlyRoute Init", [] { FlyRouteManager::instance()->Init(); }},
    {99, "SwitchState ACTION PHRASE", [] { ZSystem::instance()->SwitchState(GameState::GAME_STATE_ACTION_PHRASE); }},
    {99, ""},
};

}  // namespace

BattleLoading::BattleLoading(Ref<LoadingManager> runBy, SceneID scene)
    : Loading(runBy, CommonSteps), sceneSteps(StepsOf(scene)) {
    manager->OnLoadedBattle.Add(this, &BattleLoading::OnLoadedBattle);
}

void BattleLoading::Update(int step) {
    Loading::Update(step);
    PreloadSpawnedModels(step);
    RunRows(ClosingSteps, step);
    RunRows(sceneSteps, step);
}

void BattleLoading::PreloadSpawnedModels(int step) {
    for (const ZombieKind& kind : ZombieKind::All()) {
        if (kind.loading.step != step || !IsNeeded(kind)) continue;
        if (!kind.loading.caption.empty()) manager->SetCaption(kind.loading.caption);
        PreloadModel(kind.model);
    }
}

void BattleLoading::PreloadModel(ZombieModel kind) { ZombieModelData::instance()->InitZombieModel(kind); }

void BattleLoading::LoadSceneOrTurnBack(SceneID scene, std::string_view name) {
    if (name.empty() ? Scenes::Load(static_cast<int>(scene)) : Scenes::Load(name)) return;
    TurnBack();
}

void BattleLoading::OnLoadedBattle() {
    // The steps before may have switched walls on or off for this battle.
    NavMesh::BuildAnew();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->ResumeGame();
    hub->isGameStarted = true;
    hub->isGameEnded = false;
    if (const Ref<GuiManager> gui = GuiManager::instance(); gui->IsScreenActive(ScreenId::battleEquip))
        gui->battleEquip()->Close();
    CutSceneManager::SkipCutScence();
}

}  // namespace game

#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/map/ConfigDefaultIcon.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/ControlPointMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

// Rows of the table of default icons.
constexpr std::uint8_t EndlessPoint = 31;
constexpr std::uint8_t NoReloadTrialPoint = 41;
constexpr std::uint8_t ChallengePoint = 51;
constexpr std::uint8_t SniperPoint = 61;
constexpr std::uint8_t ARPoint = 71;

constexpr int GunTrialIcon = 15;
constexpr int GunTrialPosition = 24;

Row<DefaultIconConfig> DefaultIcon(std::uint8_t id) {
    return ConfigManager::instance()->configDefaultIcon()->GetConfigByID(id);
}

Row<IconOnMapUIConfig> IconOf(int iconID) {
    return ConfigManager::instance()->configIconOnMapUI()->GetConfigByID(Wrap<std::uint8_t>(iconID));
}

bool IsPlacedByDefault(const IconOnMapUIConfig& icon) {
    if (icon.funcAction == "NoReloadTrial" || icon.type == "SN" || icon.type == "AR") return false;
    return icon.type != "S" || ZSystem::instance()->level() >= 1;
}

/// A bonus battle needs no waves.
bool CanBeFought(Row<BattleConfig> battle) {
    if (battle->biasReward != 1) return true;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ConfigMission> waves =
        ZSystem::IsUseZombieSpawnV2(battle) ? tables->configMissionV2() : tables->configMission();
    return !waves->GetConfigByMission(battle->missionID).empty();
}

Ref<SceneObject> PlacePoint(Ref<SceneObject> node) {
    const Ref<SceneObject> point = Scenes::Copy(Resources::Get<Template>("Prefab/UI/BigMap/PointOnMap"), node);
    point->SetLocalPosition(Vec3(0));
    point->SetLocalScale({ControlMap2D::PointScale, ControlMap2D::PointScale, 1});
    return point;
}

void RemovePoint(Ref<SceneObject> point) {
    if (point) point->Destroy();
}

}  // namespace

// ---- The view

bool ControlMap2D::IsHeldByTutorial() { return ZTutorialManager::IsRunning(); }

void ControlMap2D::ZoomMe(float zoom) {
    if (zoom <= 0) return;
    const Vec2 inMiddle = Vec2(viewPortCamera->LocalPosition()) / viewPortCamera->LocalScale().x;
    viewPortCamera->SetLocalScale(1 / zoom);
    MoveMapTo(inMiddle / zoom);
}

void ControlMap2D::MoveMapTo(Vec2 place) {
    const Vec2 beyondScreen = MapSize * viewPortCamera->LocalScale().x - UiRoot::Screen().Size();
    const Vec2 reach = glm::max(beyondScreen / 2.f, Vec2(0));
    viewPortCamera->SetLocalPosition({glm::clamp(place, -reach, reach), 0});
}

Ref<SceneObject> ControlMap2D::NodeAt(int idPosition) const {
    const Row<PositionConfig> position = ConfigManager::instance()->configPosition()->GetConfigByID(idPosition);
    return position ? obListPos->Child(std::to_string(position->Pos)) : nullptr;
}

// ---- The missions' points

void ControlMap2D::InitNewMissionV2(int count) { ZSystem::instance()->AddMissions(count); }

int ControlMap2D::CompareBattleConfig(Row<BattleConfig> bc1, Row<BattleConfig> bc2) {
    return bc1->battleInfoID - bc2->battleInfoID;
}

void ControlMap2D::InitIconMission() {
    for (const Ref<SceneObject> point : std::exchange(listGoIconMission, {}))
        if (point) point->DestroyNow();

    OrderedMap<int, MisssionInfo>& saved = Profile().dicMission;
    const OrderedMap<int, MisssionInfo> missions = saved;
    for (const auto& [key, mission] : missions) {
        if (!AddMissionIconOnMap(mission.battleInfoID, mission.iconID, mission.idPosition, MissionType::Normal))
            saved.Remove(key);
    }
    if (goUnderconstruction) ShowByTurning(*goUnderconstruction, missions.IsEmpty());
}

bool ControlMap2D::AddMissionIconOnMap(int battleInfoID, int iconID, int idPosition, MissionType type) {
    const bool isTrial = type == MissionType::Trial;
    const Row<BattleConfig> battle =
        isTrial ? ConfigManager::instance()->configGunTrainBattle()->GetConfigByID(battleInfoID)
                : ZSystem::GetMainMissionBattleConfigById(battleInfoID);
    const Ref<SceneObject> node = NodeAt(isTrial ? GunTrialPosition : idPosition);
    if (!battle || !IconOf(iconID) || !node || !CanBeFought(battle)) return false;
    listGoIconMission.push_back(PlacePoint(node));
    return true;
}

void ControlMap2D::InitIconTrialMission() {
    const int trial = Profile().MissionTrialId;
    if (trial != 0) AddMissionIconOnMap(trial, GunTrialIcon, GunTrialPosition, MissionType::Trial);
}

// ---- The features' points

void ControlMap2D::InitIconDefault() {
    const Row<ConfigDefaultIcon> icons = ConfigManager::instance()->configDefaultIcon();
    if (!icons || icons->GetAllConfig().empty()) return;
    for (const Row<DefaultIconConfig> icon : icons->GetAllConfig()) AddDefaultIconOnMap(icon);
    HideButtonSaleoffEvent();
}

void ControlMap2D::AddDefaultIconOnMap(Row<DefaultIconConfig> record) {
    const Row<IconOnMapUIConfig> icon = record ? IconOf(record->iconID) : nullptr;
    const Ref<SceneObject> node = icon && IsPlacedByDefault(*icon) ? NodeAt(record->idPosition) : nullptr;
    if (!node) return;

    for (const Ref<SceneObject> earlier : node->Children()) earlier->SetLocalScale(0);
    const Ref<SceneObject> point = PlacePoint(node);
    controlPointMap2D = point->Get<ControlPointMap2D>();
    if (icon->funcAction == "TimingGift") controlPointMap2D->pic->Get<TouchArea>()->SetOn(false);
    if (icon->funcAction == "Underconstruction") goUnderconstruction = point;
    if (icon->funcAction == "Sniper") goSniperIcon = point;
    if (icon->funcAction == "AR") goARIcon = point;
}

void ControlMap2D::AddEndlessIcon() {
    const Row<DefaultIconConfig> record = DefaultIcon(EndlessPoint);
    if (!record) return;
    AddDefaultIconOnMap(record);
    haveEndlessIconOnMap = true;
}

void ControlMap2D::AddNoReloadTrialIcon() { AddDefaultIconOnMap(DefaultIcon(NoReloadTrialPoint)); }

void ControlMap2D::RemoveNoReloadTrialIcon() { RemovePoint(goTrialNoReload); }

void ControlMap2D::AddChallengeIcon() { AddDefaultIconOnMap(DefaultIcon(ChallengePoint)); }

void ControlMap2D::RemoveChallengeIcon() {
    const Row<DefaultIconConfig> record = DefaultIcon(ChallengePoint);
    const Ref<SceneObject> node = record ? NodeAt(record->idPosition) : nullptr;
    if (!node) return;
    for (const Ref<SceneObject> point : node->Children()) point->Destroy();
}

void ControlMap2D::AddSniperIcon() { AddDefaultIconOnMap(DefaultIcon(SniperPoint)); }

void ControlMap2D::RemoveSniperIcon() { RemovePoint(goSniperIcon); }

void ControlMap2D::AddARIcon() { AddDefaultIconOnMap(DefaultIcon(ARPoint)); }

void ControlMap2D::RemoveARIcon() { RemovePoint(goARIcon); }

}  // namespace game

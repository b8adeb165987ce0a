#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/PointStandOnScene.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {
namespace {

constexpr Vec3 GroundToEye{0, PlayerController::EyeHeight, 0};
constexpr float ArrivalDistance = 0.5f;
constexpr float WalkAcceleration = 10;
constexpr float WalkTurnSpeed = 180;

/// The battle takes all walkers back into their pool whenever it makes zombies ahead.
bool IsOutOfPool(Ref<NavAgent> walker) { return walker && walker->Object().IsActive(); }

Row<ConfigPlayerPositionRecord> PositionRow(int sceneId, int index) {
    const Row<ConfigPlayerPositionRecord> row =
        ConfigManager::instance()->configPlayerPos()->GetConfigBySceneId(sceneId, index);
    if (!row) Log::Warning("Scene {} has no player position {}", sceneId, index);
    return row;
}

}  // namespace

Vec3 PlayerController::getStandingPosition() const { return Object().Position() - GroundToEye; }

void PlayerController::setStandingPosition(const Vec3& point) { Object().SetPosition(point + GroundToEye); }

/// Without a row the player stays where the scene put them, and may look all round.
void PlayerController::TakeFirstPosition() {
    const Ref<ZSystem> hub = ZSystem::instance();
    newpos = PositionRow(NumberOf(hub->curSceneID), hub->GetPlayerPosIndex());
    if (!newpos) return;
    TakeViewLimits();
    PlayerRotationDefaltY = newpos->PlayerY;
    zombierandominradius = newpos->Random == 1;
    Object().SetEuler({0, PlayerRotationDefaltY, 0});
    setStandingPosition(newpos->position());
}

// ---- Walking to the next position

void PlayerController::MoveToNewPosition(Row<PlayerMovingRecord> move) {
    const Row<ConfigPlayerPositionRecord> position = PositionRow(move->SceneId, move->PlayerPos);
    if (position && move->Speed > 0) return MoveToNewPosition(position, move->Speed);
    // The next wave waits for the arrival.
    Gameplay::instance()->EndGuiCooldown(0);
}

void PlayerController::MoveToNewPosition(Row<ConfigPlayerPositionRecord> position, float speed) {
    if (!IsOutOfPool(navAgent)) MakeWalker();
    isMoving = true;
    newpos = position;
    navAgent->GoTo(position->position());
    navAgent->speed = speed;
    navAgent->acceleration = WalkAcceleration;
    navAgent->turnSpeed = WalkTurnSpeed;
    navAgent->stopped = false;
    if (!AlreadyDead()) currentPlayerState = ePlayerState::Move;
    if (battlePlayer) battlePlayer->StartRunning();
    cameraAnim->PlayCamPlayerMove();
}

void PlayerController::MakeWalker() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Vec3 feet = NavMesh::Nearest(getStandingPosition(), 1).value_or(getStandingPosition());
    navAgent = hub->explorerPool->Spawn(hub->explorer_Player, feet, Object().Rotation())->Get<NavAgent>();
    navAgent->SetOn(true);
    if (battlePlayer) battlePlayer->navAgent = navAgent;
}

bool PlayerController::HasArrived() const {
    if (battlePlayer && !battlePlayer->IsRunning()) return true;
    return glm::distance(navAgent->Object().Position(), navAgent->Destination()) <= ArrivalDistance;
}

void PlayerController::UpdatePlayerPos() {
    // On the way back to the map the walkers are cleared away while the battle still stands.
    if (!navAgent) return;
    setStandingPosition(navAgent->Object().Position());
    if (!HasArrived()) return;

    currentPlayerState = ePlayerState::Nomal;
    if (battlePlayer) battlePlayer->OnPlayerReached();
    isMoving = false;
    // The walker must wait here, or the next walk would begin with a jump.
    navAgent->stopped = true;
    cameraAnim->StopCamPlayerMove();
    TakeViewLimits();
    Gameplay::instance()->EndGuiCooldown(0);
}

// ---- Steps on the grid of stand points

void PlayerController::SetDefaultStandPos(int line, int colum) {
    lineStand = line;
    columStand = colum;
}

Ref<PointStandOnScene> PlayerController::StandGrid() {
    if (pointStandOnScene) return pointStandOnScene;
    if (const Ref<SceneObject> grid = Scenes::Find("PositionCharaterStand"))
        pointStandOnScene = grid->Get<PointStandOnScene>();
    return pointStandOnScene;
}

void PlayerController::Step(int lines, int columns) {
    const Ref<PointStandOnScene> grid = StandGrid();
    const int line = lineStand + lines, column = columStand + columns;
    if (!grid || line < 0 || line >= grid->maxLine || column < 0 || column >= grid->maxColum) return;
    SetDefaultStandPos(line, column);

    Tween::Complete(tweener);
    const Vec3 from = Object().Position();
    Vec3 to = grid->GetPosStandByIndex(line, column);
    to.y = from.y;
    tweener = Tween::Position(Object(), to, glm::distance(from, to) / speedPlayerMove, {.easing = Easing::Linear});
}

void PlayerController::Replay() {
    currentPlayerState = ePlayerState::Nomal;
    isMoving = false;
    gun->isEndBattle = false;
    if (pow) PlayerUnPow();
    cameraAnim->SetAnimationSpeed(1);
    EndDeathView();
    Init();
    if (IsOutOfPool(navAgent)) navAgent->PlaceAt(getStandingPosition());
    if (!StandGrid()) return;
    StandGrid()->Replay();
    Step(0, 0);
}

}  // namespace game

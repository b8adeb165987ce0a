#include "engine/animation/Animator.hpp"
#include "engine/core/Random.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"

namespace game {
namespace {

constexpr float PoorHealth = 0.3f;
constexpr int ScoreOfStaying = 5;

/// Nearer ones are worse. One that runs or shoots counts as four metres nearer.
float ThreatOf(const BattlePlayer& foe, const Vec3& to) {
    constexpr float EachMetre = -5, InTheOpen = 20;
    const bool isOpen = foe.IsIn(BattlePlayer::STATE_RUN) || foe.IsIn(BattlePlayer::STATE_SHOOT);
    return EachMetre * glm::distance(foe.Object().Position(), to) + (isOpen ? InTheOpen : 0);
}

}  // namespace

// ---- In its cover

void BattlePlayer::StateHideAI(Phase phase) {
    if (phase == Phase::Enter) {
        ShowState(STATE_HIDE);
        position = _hidingObs->GetPlayerMovingRecord()->position();
        quat = _hidingObs->Object().Rotation();
        timer = BotDelayTime;
    } else if (phase == Phase::Update) {
        timer -= sm->deltaTime();
        if (timer <= 0) Decide();
    }
}

void BattlePlayer::Decide() {
    EvaluateSitutation();
    timer = BotTargetTime;
    const int key = chooseStateAfterEvaluation();
    switch (key) {
    case STATE_SHOOT: shootTarget = DrawTarget(shootable); break;
    case STATE_HEAL: return Heal();
    case STATE_GRENADE:
        grenadeTargets.clear();
        for (const Ref<BattlePlayer> other : Gameplay::instance()->GetBattlePlayers())
            if (other != this) grenadeTargets.push_back(other);
        shootTarget = DrawTarget(grenadeTargets);
        return ThrowGrenade();
    default: break;
    }
    sm->SwitchState(key);
}

void BattlePlayer::EvaluateSitutation() {
    constexpr float GrenadeReach = 10, LowClip = 0.1f;
    shootable.clear();
    stateScores = {};
    stateScores[STATE_HIDE] = ScoreOfStaying;
    stateScores[STATE_RUN] = SCORE_RUN_SAFE + (gotShootFromBehind ? SCORE_RUN : 0);
    if (static_cast<float>(currentWeapon->bullets) <= LowClip * currentWeapon->rec.clipSize())
        stateScores[STATE_RELOAD] = SCORE_RELOAD;

    const bool hasGrenade = grenadesCount() + grenadeBattleBonus() > 0;
    for (const Ref<BattlePlayer> foe : Gameplay::instance()->GetBattlePlayers()) {
        if (!foe->IsFoeOf(*this)) continue;
        const Vec3 chest = foe->targetCollider->Object().Position();
        if (hasGrenade && glm::distance(Eye(), chest) < GrenadeReach) stateScores[STATE_GRENADE] += SCORE_GRENADE;
        if (!IsLineClear(chest)) continue;
        stateScores[STATE_SHOOT] += SCORE_SHOOT;
        shootable.push_back(foe);
    }

    if (static_cast<float>(Hp) < PoorHealth * static_cast<float>(MaxHP)) {
        stateScores[STATE_RUN] *= 2;
        if (aidKitCount() + aidKitBattleBonus() > 0) stateScores[STATE_HEAL] = SCORE_HEAL;
    }
    scoreTotal = 0;
    for (int& score : stateScores) score = scoreTotal += score;
    std::ranges::sort(shootable, std::greater(),
                      [here = Object().Position()](Ref<BattlePlayer> foe) { return ThreatOf(*foe, here); });
}

/// The state drawn by its weight. Whoever declines to run again takes up what comes after it, if anything, or stays.
int BattlePlayer::chooseStateAfterEvaluation() {
    const int draw = Random::Shared().Below(scoreTotal);
    int chosen = STATE_HIDE, below = 0;
    for (int key = 0; key < NUM_OF_STATES; ++key) {
        const int sum = stateScores[static_cast<std::size_t>(key)];
        const bool hasWeight = sum > std::exchange(below, sum);
        if (!hasWeight || sum <= draw) continue;
        const bool runsAgain = key == STATE_RUN && aiHistoryState == STATE_RUN;
        if (runsAgain && Random::Shared().Below(100) < percent_avoid_continuous_run) continue;
        chosen = key;
        break;
    }
    return aiHistoryState = chosen;
}

// ---- Whom it fights

bool BattlePlayer::IsFoeOf(const BattlePlayer& other) const {
    return &other != this && sm && !IsIn(STATE_DEAD) && !inShadow;
}

Vec3 BattlePlayer::Eye() const { return Object().Position() + 1.5f * Axis::Up; }

bool BattlePlayer::IsLineClear(const Vec3& to) const {
    constexpr float Sight = 100;
    const Vec3 line = to - Eye();
    const std::optional<Hit> hit = Physics::CastRay(Eye(), line, Sight, Layer::Mask(Layer::Ground));
    return !hit || hit->distance >= glm::length(line);
}

bool BattlePlayer::StillShootable() const {
    return shootTarget && IsLineClear(shootTarget->targetCollider->Object().Position());
}

Ref<BattlePlayer> BattlePlayer::DrawTarget(const std::vector<Ref<BattlePlayer>>& targets) const {
    if (targets.empty()) return nullptr;
    return targets[static_cast<std::size_t>(randomTargetIndex(static_cast<int>(targets.size()) - 1))];
}

int BattlePlayer::randomTargetIndex(int max) {
    constexpr int FirstPercent = 60, SecondPercent = 89, ThirdPercent = 98;
    const int roll = Random::Shared().Below(100'000) % 100;
    int index = 0;
    if (roll > ThirdPercent)
        index = Random::Shared().Below(max - 3) + 3;
    else if (roll > FirstPercent)
        index = roll > SecondPercent ? 2 : 1;
    return std::min(index, max);
}

void BattlePlayer::StateShootAI(Phase phase) {
    constexpr float WidestAim = 4;
    if (phase == Phase::Enter) {
        focusPoint = BotAccuracy;
        ShowState(STATE_SHOOT);
        SetFirePace();
    } else if (phase == Phase::Exit) {
        blendUpAngle = blendDownAngle = 0;
    } else {
        UpdateAnimToCamDir();
        if (focusPoint > 0) focusPoint = std::clamp(focusPoint - sm->deltaTime(), 0.f, WidestAim);
        if (currentWeapon->bullets < 1 || gotShootFromBehind || !shootTarget || shootTarget->IsIn(STATE_DEAD))
            sm->SwitchState(STATE_HIDE);
    }
}

// ---- Running to another cover

void BattlePlayer::StateRunAI(Phase phase) {
    constexpr float ArrivalDistance = 0.2f, LongestRun = 12;
    if (phase == Phase::Enter) return BeginRun();
    if (phase == Phase::Exit) {
        // Without a way, or with others in it for good, the run has ended short of the cover.
        navAgent->PlaceAt(_hidingObs->GetPlayerMovingRecord()->position());
        navAgent->stopped = true;
        gotShootFromBehind = false;
        if (_hidingObs->isBattleBoxVisible) _hidingObs->battleBox->OnPlayerClaimBox(*this, true, false);
        return;
    }

    timer += sm->deltaTime();
    if (timer > LongestRun) return sm->SwitchState(STATE_HIDE);
    if (navAgent->stopped) return;
    position = navAgent->Object().Position();
    quat = navAgent->Object().Rotation();
    if (glm::distance(position, navAgent->Destination()) <= ArrivalDistance) sm->SwitchState(STATE_HIDE);
}

void BattlePlayer::BeginRun() {
    constexpr float MeshReach = 1, Acceleration = 10, TurnSpeed = 180;
    timer = 0;
    if (const Ref<BattleObstacle> next = Gameplay::instance()->FindSafeObstacle(_hidingObs)) SetHidingObs(next);
    if (const std::optional<Vec3> goal = NavMesh::Nearest(_hidingObs->GetPlayerMovingRecord()->position(), MeshReach))
        navAgent->GoTo(*goal);
    navAgent->speed = MovingSpeed;
    navAgent->acceleration = Acceleration;
    navAgent->turnSpeed = TurnSpeed;
    navAgent->stopped = true;
    ShowState(STATE_RUN);
}

/// The figure has stood up and runs, so its agent may go.
void BattlePlayer::OnStateEnter(std::string_view state) {
    if (state == "Run_Pose" && IsIn(STATE_RUN) && navAgent) navAgent->stopped = false;
}

}  // namespace game

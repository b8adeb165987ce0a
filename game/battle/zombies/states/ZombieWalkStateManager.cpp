/*
 * Adds to the shared manager what an upright body can do: gaits chosen by speed, drawn variants of
 * death, climbing, jumping and the change to crawling. Requests go through the shared helpers, and
 * reports pass the shared OnStateChanged before the clips peculiar to walking are looked at by
 * name. That order matters, since the later steps correct the state that the shared part has just
 * recorded.
 */
#include "game/battle/zombies/states/ZombieWalkStateManager.hpp"

#include "game/battle/zombies/states/Gaits.hpp"
#include "game/battle/zombies/states/StateNames.hpp"
#include "game/battle/zombies/walkers/ZombieWalk.hpp"

namespace game {
namespace {

constexpr std::string_view Gaits[] = {"Walk1",     "Walk2", "Walk3", "WalkFast1", "WalkFast2",
                                      "WalkFast3", "Run1",  "Run2",  "Run3"};
constexpr std::string_view Blows[] = {"LeftHandDown", "LeftHandUp", "RightHandDown",
                                      "RightHandUp",  "Head",       "RightHandStick"};
constexpr std::string_view Deaths[] = {"Head1",        "Head2",         "Head3",         "BodyUpper1",
                                       "BodyUpper2",   "BodyUpper3",    "BodyBelow",     "LeftArmUpper",
                                       "LeftArmBelow", "RightArmUpper", "RightArmBelow", "LeftLegUpper",
                                       "LeftLegBelow", "RightLegUpper", "RightLegBelow", "SpecState"};
constexpr std::string_view Appearances[] = {"CreepOut",    "ClimbUp",     "FallDown",      "JumpLeft",
                                            "JumpRight",   "JumpWindow1", "JumpWindow2",   "JumpWindow3",
                                            "JumpWindow4", "JumpTube",    "JumpContainer", "JumpRailing"};
constexpr std::string_view WayPointJumps[] = {"StepUpFenceAndJump", "JumpNow", "StepUp"};

AnimDeadType DrawDeath(ZombiePart part) {
    using enum AnimDeadType;
    // The head and the upper body each have three variants to draw from. Other parts, and several
    // parts at once, get None and are told apart by part and skill.
    if (part == ZombiePart::Head) return DrawBetween(DeadHeadType1, DeadHeadType3);
    return part == ZombiePart::BodyUpper ? DrawBetween(DeadBodyUpperType1, DeadBodyUpperType3) : None;
}

}  // namespace

const StateNames& ZombieWalkStateManager::Names() const {
    // Normal.JumpEnd counts as Idle, so a zombie is already idle while it lands. Normal.Waiting
    // and Normal.CrawlIdle are not listed; OnStateChanged knows them by name, and they leave
    // currentState as it was.
    static const StateNames names{
        {ZombieState::Idle, "Normal.Idle"},
        {ZombieState::Move, "Move.Move", {Gaits}},
        {ZombieState::Attack, "Attack.", {Blows}},
        {ZombieState::Throw, "Normal.Throw"},
        {ZombieState::Buff, "Normal.Buff"},
        {ZombieState::BeHit, "BeHit.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
        {ZombieState::Dead, "Dead.", {Deaths, StateNames::Skills, StateNames::Burns}},
        {ZombieState::Appear, "Appear.", {Appearances}},
        {ZombieState::ClimbUp, "Normal.ClimbUp"},
        {ZombieState::ClimbDown, "Normal.ClimbDown"},
        {ZombieState::Jump, "Normal.JumpBegin"},
        {ZombieState::Idle, "Normal.JumpEnd"},
        {ZombieState::StepUpFenceAndJump, "Move.", {WayPointJumps}},
        {ZombieState::ChangeState, "Normal.BeforeCrawl"},
    };
    return names;
}

void ZombieWalkStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) {
    // A leg shot off leads to crawling in place of a flinch; a leg that is merely hit flinches as
    // usual.
    if (isExplode && HasAny(beHitPart, ZombieParts::Legs) && RequestLayer(StateManagerID::Crawl)) return;
    ZombieStateManager::BeHit(beHitPart, beHitSkill, isExplode);
}

void ZombieWalkStateManager::Dead(ZombiePart beDeadPart, AnimSkill beHitSkill, AnimStrength beHitStrength) {
    // Tested before the cause, unlike in the shared version: a zombie in the middle of changing
    // its layer also dies the special death, whatever hit it.
    if (IsLock(BetweenPoses)) return RequestSpecialDeath(beHitStrength);
    if (IsLock(AnimLock::BeingDead) || !HasCause(beDeadPart, beHitSkill)) return;
    RequestDeath(beDeadPart, beHitSkill, beHitStrength, DrawDeath(beDeadPart));
}

void ZombieWalkStateManager::SetMoveSpeed(float moveSpeed) {
    if (!animManager) return;
    ZombieStateManager::SetMoveSpeed(moveSpeed);
    Write(AnimVar::MoveType, moveType = GaitsFor(moveSpeed).Draw());
    // Dropped while a lock is held; the new gait is then written, but no return to Idle is asked
    // for.
    Idle();
}

void ZombieWalkStateManager::SetMoveType() {
    // Asks for no Idle, unlike SetMoveSpeed.
    if (animManager) Write(AnimVar::MoveType, moveType = ChargingGaits.Draw());
}

void ZombieWalkStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    ZombieStateManager::OnStateChanged(previous, current);

    if (current.IsName("Normal.Idle")) return OnIdleAfter(previous);
    // Ends the lock that ClimbUp and ClimbDown take.
    if (current.IsName("Normal.Waiting")) return UnLock(AnimLock::Disappear);
    if (current.IsName("Normal.CrawlIdle")) return BeginCrawling();
    if (current.IsName("Normal.BeforeCrawl")) {
        // The layer is marked as soon as the zombie goes down, while this manager still serves it
        // until Normal.CrawlIdle.
        currentStateManager = StateManagerID::Crawl;
        return ForgetNextLayer();
    }
    if (IsBurning(current)) BeHitByFire = true;
    // Cleared once the jump has begun, so that it is not chosen again.
    if (Names().Of(current.stateName) == ZombieState::StepUpFenceAndJump) Write(AnimVar::JumpType, 0);
}

void ZombieWalkStateManager::OnIdleAfter(const AnimationInfo& previous) {
    if (IsBurning(previous)) BeHitByFire = false;
    // The landing itself counted as Idle, so the lock waits for the real Normal.Idle after it.
    if (previous.IsName("Normal.JumpEnd")) UnLock(AnimLock::Jumping);
    if (Names().Of(previous.stateName) != ZombieState::StepUpFenceAndJump) return;

    if (const Ref<ZombieWalk> walker = zombie.As<ZombieWalk>()) walker->JumpEndTransform();
    // Replaces the Idle that the shared part has just entered. Until the next known state,
    // UpdateState drops flinches and frees their lock.
    currentState = ZombieState::JumpEnd;
}

}  // namespace game

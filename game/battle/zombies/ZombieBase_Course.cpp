#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBehaviorTrigger.hpp"
#include "game/config/battle/ConfigZombieBehavior.hpp"
#include "game/config/battle/ConfigZombieTargetPos.hpp"

namespace game {
namespace {

// What the last behaviour of a course can end in.
constexpr int EndByEscaping = 1;
constexpr int EndByDisappearing = 2;

/// The whole numbers among the pieces between ";".
std::vector<int> IdsIn(std::string_view text) {
    std::vector<int> ids;
    for (const std::string& piece : Split(text, ';')) {
        if (const std::optional<int> id = ParseWhole(piece)) ids.push_back(*id);
    }
    return ids;
}

Row<ConfigZombieTargetPosRecord> PointNamed(std::string_view name) {
    return ConfigManager::instance()->configZombieTargetPos()->GetRecordByName(name);
}

Vec3 PlaceOf(const ConfigZombieTargetPosRecord& point) { return {point.PosX, point.PosY, point.PosZ}; }

}  // namespace

// From one behaviour to the next

void ZombieBase::SetAction(std::string_view strAction) {
    curBehavior = ZombieBehavior::None;
    curBehaviorDetail = nullptr;
    curTriggerId.clear();
    curVictim = nullptr;
    loopPos.clear();
    timemovetonextpos = timeStartBehavior = 0;
    hearShotCount = behitCount = 0;
    hasEscape = false;
    listActionId.clear();
    if (!strAction.empty() && strAction != "0") listActionId = IdsIn(strAction);
}

void ZombieBase::ApplyNextBehavior() {
    while (!listActionId.empty()) {
        timeStartBehavior = static_cast<float>(Clock::GameTime());
        curVictim = nullptr;
        hearShotCount = behitCount = 0;
        curBehaviorDetail = ConfigManager::instance()->configZombieBehavior()->GetRecordById(listActionId.front());
        listActionId.erase(listActionId.begin());
        if (curBehaviorDetail && BeginBehavior(*curBehaviorDetail)) return;
    }
    curBehavior = ZombieBehavior::None;
}

/// Answers whether the behaviour lasts; a teleport is over at once.
bool ZombieBase::BeginBehavior(const ConfigZombieBehaviorRecord& behavior) {
    curBehavior = static_cast<ZombieBehavior>(behavior.Behavior);
    curTriggerId = IdsIn(behavior.ChangeBehaviorTrigger);
    switch (curBehavior) {
    case ZombieBehavior::Move: BeginMove(behavior); return true;
    case ZombieBehavior::Attack:
        curVictim = Gameplay::instance()->FindVictim(behavior.Target);
        AimAtVictimOrPlayer(curVictim);
        SetOff();
        return true;
    case ZombieBehavior::Teleport: return !TeleportTo(behavior.Target);
    default: return true;
    }
}

void ZombieBase::BeginMove(const ConfigZombieBehaviorRecord& behavior) {
    loopPos.clear();
    if (behavior.Target == "Player") {
        AimAtVictimOrPlayer(nullptr);
    } else if (behavior.Target == "NPC") {
        AimAtVictimOrPlayer(Gameplay::instance()->FindVictim(behavior.Target));
    } else if (Contains(behavior.Target, "|")) {
        BeginPatrol(behavior.Target);
    } else {
        AimAtPoint(behavior.Target);
    }

    if (behavior.Param > 0) {
        originalSpeed = behavior.Param;
        TakeUpLastingSpeed();
    }
    SetOff();
}

void ZombieBase::BeginPatrol(std::string_view pointNames) {
    for (std::string& name : Split(pointNames, '|')) {
        if (PointNamed(name)) loopPos.push_back(std::move(name));
    }
    if (loopPos.size() > 1) AimAtNextPatrolPoint();
}

void ZombieBase::MoveNextPos() {
    if (loopPos.empty()) return;
    AimAtNextPatrolPoint();
    SetOff();
}

bool ZombieBase::TeleportTo(std::string_view pointName) {
    const Row<ConfigZombieTargetPosRecord> point = PointNamed(pointName);
    if (!point) return false;
    Teleport(PlaceOf(*point) + Vec3(Random::Shared().InCircle(point->Radius), 0));
    Idle();
    return true;
}

void ZombieBase::GoOnFromBehaviourTarget() {
    const auto now = static_cast<float>(Clock::GameTime());
    if (loopPos.empty()) {
        EndActionEffect();
        ApplyNextBehavior();
        // At the end of its course nothing else may send it on.
        if (curBehavior == ZombieBehavior::None) ChangeDestination();
    } else if (timemovetonextpos == 0) {
        timemovetonextpos = now + PatrolStopSeconds;
        WaitAtPatrolPoint();
    } else if (now > timemovetonextpos) {
        timemovetonextpos = 0;
        MoveNextPos();
    }
}

void ZombieBase::EndActionEffect() {
    if (!curBehaviorDetail || !listActionId.empty() || hasEscape) return;
    if (curBehaviorDetail->EndAction == EndByDisappearing) {
        hasEscape = true;
        ZombieDisappear();
    } else if (curBehaviorDetail->EndAction == EndByEscaping) {
        hasEscape = true;
        Gameplay::instance()->ZombieEscape();
        Despawn(true);
    }
}

// Where it is going

void ZombieBase::AimAtVictimOrPlayer(Ref<Victim> victim) {
    const Ref<TargetPositionZombie> player = TargetPositionZombie::instance();
    CurTargetPos = victim ? victim->Object().Position() : player->GetPos();
    curTargetPosRadius = victim ? victim->Radius : player->radius;
}

/// An unknown name leaves the target as it was.
void ZombieBase::AimAtPoint(std::string_view pointName) {
    const Row<ConfigZombieTargetPosRecord> point = PointNamed(pointName);
    if (!point) return;
    CurTargetPos = PlaceOf(*point);
    curTargetPosRadius = point->Radius;
}

void ZombieBase::AimAtNextPatrolPoint() {
    AimAtPoint(loopPos.front());
    std::rotate(loopPos.begin(), loopPos.begin() + 1, loopPos.end());
}

void ZombieBase::SetOff() {
    ChangeDestination();
    Idle();
}

// Triggers

/// The threshold of the current behaviour's first trigger with this condition.
std::optional<float> ZombieBase::TriggerParam(TriggerBehavior condition) const {
    for (const int id : curTriggerId) {
        const Row<ConfigBehaviorTriggerRecord> trigger =
            ConfigManager::instance()->configBehaviorTrigger()->GetRecordById(id);
        if (trigger && trigger->Condition == NumberOf(condition)) return trigger->Param;
    }
    return std::nullopt;
}

void ZombieBase::UpdateChangeBehavior() {
    if (listActionId.empty()) return;

    const std::optional<float> seconds = TriggerParam(TriggerBehavior::Time);
    if (seconds && Clock::GameTime() + Clock::Tolerance >= timeStartBehavior + *seconds) ApplyNextBehavior();

    const std::optional<float> hits = TriggerParam(TriggerBehavior::Behit);
    if (hits && static_cast<float>(behitCount) >= *hits) ApplyNextBehavior();

    const std::optional<float> percent = TriggerParam(TriggerBehavior::HPZombie);
    if (percent && *percent >= curTotalHP * 100.0 / totalHP) ApplyNextBehavior();
}

void ZombieBase::HearShot() {
    ++hearShotCount;
    if (listActionId.empty()) return;
    const std::optional<float> shots = TriggerParam(TriggerBehavior::PlayerShot);
    if (shots && static_cast<float>(hearShotCount) >= *shots) ApplyNextBehavior();
}

}  // namespace game

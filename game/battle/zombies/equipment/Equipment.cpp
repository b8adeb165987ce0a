/*
 * Counts down a piece's hit points and turns it from something worn into a loose body. Breaking is
 * final: listeners are told, the piece is thrown and its object is destroyed after a delay.
 * Dropping can be undone: the piece is only switched off after a delay, and `PickUp` makes it fit
 * to wear again.
 */
#include "game/battle/zombies/equipment/Equipment.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/equipment/EquipmentType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float SecondsOfBrokenPiece = 2;
constexpr float SecondsOfDroppedPiece = 4;
constexpr Vec3 LiftOfThrownPiece{0, 2, 0};
constexpr Vec3 DriftOfDroppedPiece{0, 0, -4};

int HitPointsInThisBattle(int ofTable) {
    const Ref<Gameplay> battle = Gameplay::instance();
    // The battle's bias counts only for normal missions under the new level design; with a bias of
    // 1.5, 100 points in the table become 150. In any other case the table's number stands.
    if (!ZSystem::IsUseNew100LevelDesign() || ZSystem::instance()->missiontype != MissionType::Normal) return ofTable;
    if (!battle || !battle->currBattle) return ofTable;
    return Whole(static_cast<float>(ofTable) * battle->currBattle->biasHealthZombie);
}

/// The farther from the player a piece is, the faster it flies.
Vec3 VelocityAwayFromPlayer(const SceneObject& piece) {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    // A piece at (0, 0, 3) from the player flies off at (0, 2, 3). Without a player only the lift
    // is left.
    return (player ? piece.Position() - player->Object().Position() : Vec3()) + LiftOfThrownPiece;
}

}  // namespace

void Equipment::Describe(ClassList<Equipment>& it) {
    FIELDS(curHP, totalHp, damage, attackSpeed, moveSpeed, rigidCollider);
}

void Equipment::Init(std::uint16_t _equipId) {
    equipId = _equipId;
    SwitchCollider(false);
    if (const Row<EquipmentItem> row = ConfigManager::instance()->configEquipment()->GetEquipmentItem(equipId)) {
        totalHp = curHP = HitPointsInThisBattle(row->Hp);
        damage = row->Damage;
    } else if (!IsPumpkinHead(equipId)) {
        Log::Debug("Equipment::Init Error with ID: {}", equipId);
    }
}

void Equipment::BeHit(int dame) {
    // Later hits during the two seconds before destruction must not raise `OnDestroyed` again.
    if (isBroken) return;
    curHP = Add(curHP, -dame);
    if (curHP > 0) return;

    isBroken = true;
    // Raised before the piece leaves its bone and gets its velocity, so listeners still find it in
    // place.
    OnDestroyed.Raise(Object());
    Object().PutUnder(nullptr);
    OnBeHit();
    Object().DestroyAfter(SecondsOfBrokenPiece);
}

void Equipment::OnBeHit() {
    SwitchCollider(true);
    Object().GetOrAdd<Body>()->velocity = VelocityAwayFromPlayer(Object());
}

void Equipment::DropAndDeactive(bool force) {
    if (!Object().IsActive()) return;
    Object().PutUnder(nullptr);
    SwitchCollider(true);
    const Ref<Body> body = Object().GetOrAdd<Body>();
    if (force) body->velocity = VelocityAwayFromPlayer(Object()) + DriftOfDroppedPiece;
    Run(WaitForDeactive(SecondsOfDroppedPiece));
}

Routine Equipment::WaitForDeactive(float time) {
    co_await Seconds(time);
    Object().SetOn(false);
}

void Equipment::PickUp() {
    // Stops the pending `WaitForDeactive`, which would otherwise switch the piece off while it is
    // worn again.
    StopRoutines();
    SwitchCollider(false);
    if (const Ref<Body> body = Get<Body>()) body->DestroyNow();
}

void Equipment::SwitchCollider(bool on) {
    if (rigidCollider) rigidCollider->SetOn(on);
}

}  // namespace game

/*
 * Dresses a zombie with a hat, a shield and an event's piece, and keeps its numbers in step with
 * what it wears. Hat and shield are copied from templates by `PutOn`, which adds their bonuses;
 * the event's piece shares one template, shaped by its id, and gives none. Hits go to the piece in
 * the named place. When a piece breaks, its `OnDestroyed` event calls the matching handler here,
 * which takes back any bonuses and clears the references and the flag.
 */
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/equipment/Equipment.hpp"
#include "game/battle/zombies/equipment/EquipmentType.hpp"
#include "game/battle/zombies/states/ZombieWalkStateManager.hpp"
#include "game/config/events/ConfigLazyEventZombieEquip.hpp"
#include "game/config/events/ConfigLazyEventZombieEquipDetail.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {
namespace {

constexpr std::string_view EventPiecePath = "Prefab/Equipment/Event/Event_Equip_Template";
constexpr Vec3 ShieldInHand{84.46295f, 131.5299f, 129.6811f};

/// A copy of a template at a bone's own point; none when there is no such template, or it is no piece.
Ref<Equipment> CopyOfPiece(std::string_view path, Ref<SceneObject> bone) {
    const Ref<Template> original = Resources::Get<Template>(path);
    if (!original || !bone) return nullptr;
    // Checked on the template, before copying, so that a wrong one leaves no stray object on the
    // bone.
    if (!original->Get<Equipment>()) {
        Log::Once("the template {} is no equipment", path);
        return nullptr;
    }
    const Ref<SceneObject> copy = Scenes::Copy(original, bone);
    copy->SetLocalPosition({});
    return copy->Get<Equipment>();
}

void Discard(Ref<SceneObject> piece) {
    if (piece) piece->DestroyNow();
}

/// Gives the first child of the event's template the mesh, material and box of one piece.
void ShapeEventPiece(SceneObject& look, std::uint16_t id) {
    const Ref<ZSystem> hub = ZSystem::instance();
    // Box and look come from separate tables, and each may lack the id. Without a mesh the
    // material is left alone too, so the template's own look stays.
    if (const auto row = hub->lazyEventController->GetZombieEventEquipById(id)) {
        const Ref<Collider> box = look.Get<Collider>();
        box->SetCentre({row->ColliderPosX, row->ColliderPosY, row->ColliderPosZ});
        box->SetBox({row->ColliderSizeX, row->ColliderSizeY, row->ColliderSizeZ});
    }
    const Ref<Mesh>* mesh = hub->zombieEventEquipMesh.Find(id);
    if (!mesh) return;
    look.Get<Renderer>()->mesh = *mesh;
    if (const Ref<Material>* material = hub->zombieEventEquipMaterial.Find(id))
        look.Get<Renderer>()->SetMaterial(*material);
}

void CountPieceBlownOff(EquipType eType) {
    const Ref<ZSystem> hub = ZSystem::instance();
    // Only a piece lost while the player's last act was `FireMGL` counts. A hat then counts for a
    // quest and an event quest, a shield for a quest, and an event's piece for nothing.
    if (!hub->player || hub->player->lastAct != LastAction::FireMGL) return;
    if (eType == EquipType::Shield) QuestManager::Counter(QuestType::ShotOffShield);
    if (eType != EquipType::Hat) return;
    QuestManager::Counter(QuestType::ShotOffHat);
    hub->eventQuestManager->Counter(EventQuestType::RemoveHat, 1, EventQuestManager::AnyObject);
}

}  // namespace

void ZombieEquipment::Describe(ClassList<ZombieEquipment>& it) { FIELDS(Head, RightHand, zombieRoot); }

void ZombieEquipment::FindWearer() {
    if (!zombieRoot) zombieRoot = Get<ZombieBase>();
}

// A dropped piece no longer stands below the zombie.
void ZombieEquipment::OnDestroy() {
    if (EventEquiptObject) EventEquiptObject->Destroy();
}

// ---- Putting on

void ZombieEquipment::InitEquipment(std::uint16_t hatId, std::uint16_t shieldId, std::uint16_t eventEquipId) {
    // Needed first, as the bonuses are added to the wearer's numbers through `zombieRoot`. Those
    // numbers must already be set: assigning them afterwards would wipe the bonuses out.
    FindWearer();
    // A zombie that left the field alive still wears these.
    Discard(HatObject);
    Discard(ShieldObject);
    hasHat = hasShield = hasEventHat = false;

    HatId = hatId;
    ShieldId = shieldId;
    if (HatId != 0) EquipHat(HatId);
    if (ShieldId != 0) EquipShield(ShieldId);
    // Any other id, 0 included, puts on no new event piece and leaves an earlier one as it is.
    if (IsEventHat(eventEquipId) || IsEventHandEquip(eventEquipId)) EquipEventPiece(eventEquipId);
}

void ZombieEquipment::EquipHat(std::uint16_t id) {
    HatEquip = PutOn(id, Head);
    if (!HatEquip) return;
    HatObject = HatEquip->Object();
    // This link is what undoes the hat's bonuses and flag when it breaks; the piece itself knows
    // nothing of its wearer.
    HatEquip->OnDestroyed.Add(this, &ZombieEquipment::DestroyHat);
    hasHat = true;
}

void ZombieEquipment::EquipShield(std::uint16_t id) {
    ShieldEquip = PutOn(id, RightHand);
    if (!ShieldEquip) return;
    ShieldObject = ShieldEquip->Object();
    ShieldObject->SetLocalEuler(ShieldInHand);
    ShieldEquip->OnDestroyed.Add(this, &ZombieEquipment::DestroyShield);
    hasShield = true;
}

Ref<Equipment> ZombieEquipment::PutOn(std::uint16_t id, Ref<SceneObject> bone) {
    const Ref<Equipment> piece = CopyOfPiece(ZUtil::GetEquipmentSourcePath(id), bone);
    if (!piece) return nullptr;
    // `Init` must come before the bonuses, because it reads the damage from the table. Added the
    // other way round, the template's damage would go in and the table's would come out when the
    // piece breaks.
    piece->Init(id);
    AddBonuses(*piece, 1);
    return piece;
}

// With `sign` 1 a piece is put on, with -1 it is taken off: a damage of 5 raises the wearer's by 5
// and later lowers it by 5. The piece's numbers must not change in between.
void ZombieEquipment::AddBonuses(const Equipment& piece, int sign) {
    zombieRoot->damage = Add(zombieRoot->damage, sign * piece.damage);
    zombieRoot->attackSpeed = Add(zombieRoot->attackSpeed, sign * piece.attackSpeed);
    zombieRoot->moveSpeed += static_cast<float>(sign * piece.moveSpeed);
}

// ---- The event's piece

Ref<SceneObject> ZombieEquipment::BoneOfEventPiece(int id) const { return IsEventHat(id) ? Head : RightHand; }

void ZombieEquipment::EquipEventPiece(std::uint16_t id) {
    Discard(EventEquiptObject);
    EventEquiptId = id;
    // Unlike `PutOn`, this calls neither `Init` nor `AddBonuses`, so the piece keeps the
    // template's hit points, and `DestroyEventHat` has nothing to take back.
    EventEquip = CopyOfPiece(EventPiecePath, BoneOfEventPiece(id));
    if (!EventEquip) return;
    EventEquiptObject = EventEquip->Object();
    ShapeEventPiece(*EventEquiptObject->Child(0), id);
    EventEquip->OnDestroyed.Add(this, &ZombieEquipment::DestroyEventHat);
    hasEventHat = true;
}

void ZombieEquipment::ActiveEventEquip(bool value) {
    if (!EventEquiptObject) return;
    // Ends a drop that may still be running, before the piece goes back to its bone; a drop had
    // taken it out from under the zombie.
    EventEquip->PickUp();
    EventEquiptObject->PutUnder(BoneOfEventPiece(EventEquiptId));
    EventEquiptObject->SetLocalPose({}, {});
    EventEquiptObject->SetLocalScale(1);

    const int wearer = NumberOf(zombieRoot->GetZombieType());
    // The fit depends on both the piece and the kind of zombie, and it is applied to the child
    // that carries the look. Without a row the child keeps the pose it had.
    if (const auto fit = ZSystem::instance()->lazyEventController->GetZombieEventEquipDetail(EventEquiptId, wearer)) {
        SceneObject& look = *EventEquiptObject->Child(0);
        look.SetLocalPosition({fit->PosX, fit->PosY, fit->PosZ});
        look.SetLocalEuler({fit->RotX, fit->RotY, fit->RotZ});
        look.SetLocalScale({fit->ScaleX, fit->ScaleY, fit->ScaleZ});
    }
    // Last, so that the piece is in place before it shows. With `value` false it is fitted all the
    // same, but stays off.
    EventEquiptObject->SetOn(value);
}

// ---- Hits and losses

Ref<Equipment> ZombieEquipment::PieceAt(EquipType eType) const {
    switch (eType) {
    case EquipType::Hat: return HatEquip;
    case EquipType::Shield: return ShieldEquip;
    case EquipType::Pumpkin: return EventEquip;
    }
    return nullptr;
}

void ZombieEquipment::BeHit(int damage, EquipType eType) {
    if (const Ref<Equipment> piece = PieceAt(eType)) piece->BeHit(damage);
}

void ZombieEquipment::Remove(EquipType eType) {
    // The copy of the reference matters: breaking the piece raises `OnDestroyed`, whose handler
    // sets the member to null while the piece is still at work.
    const Ref<Equipment> piece = PieceAt(eType);
    if (!piece) return;
    piece->Destroy();
    // An empty place returns above, so nothing is counted for a piece that was not there.
    CountPieceBlownOff(eType);
}

void ZombieEquipment::PlayShieldAnimation(ShieldAnimation anim, float speed) {
    if (ShieldEquip) ShieldEquip->PlayShieldAnimation(anim, speed);
}

void ZombieEquipment::DestroyHat() {
    // Must come before the reference is cleared, as the bonuses are read from the piece itself.
    AddBonuses(*HatEquip, -1);
    HatObject = nullptr;
    HatEquip = nullptr;
    hasHat = false;
}

void ZombieEquipment::DestroyShield() {
    // As with the hat, the bonuses come off while the piece can still be reached.
    AddBonuses(*ShieldEquip, -1);
    ShieldObject = nullptr;
    ShieldEquip = nullptr;
    hasShield = false;
    // One that crawls, is going down to crawl, or is of another kind keeps its manager.
    const ZombieStateManager* const manager = zombieRoot->stateManager.get();
    if (manager && manager->Id() == StateManagerID::BringShield && !manager->IsLock(AnimLock::ChangingState))
        zombieRoot->SetStateManager<ZombieWalkStateManager>();
}

// Clearing the object also makes a later `ActiveEventEquip` do nothing, so a broken piece is not
// put back on.
void ZombieEquipment::DestroyEventHat() {
    EventEquiptObject = nullptr;
    EventEquip = nullptr;
    hasEventHat = false;
}

}  // namespace game

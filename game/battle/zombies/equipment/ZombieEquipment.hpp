#pragma once

#include <cstdint>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/equipment/EquipType.hpp"
#include "game/battle/zombies/equipment/ShieldAnimation.hpp"

namespace game {

class Equipment;
class ZombieBase;

/// What a zombie wears: a hat, a shield and an event's piece. While a hat or shield is worn, the zombie's damage and
/// speeds include those of the piece.
class ZombieEquipment : public Component {
public:
    Ref<SceneObject> Head;       ///< carries hats
    Ref<SceneObject> RightHand;  ///< carries the shield and hand-held pieces
    Ref<ZombieBase> zombieRoot;  ///< that of its own object, unless the template names another

    std::uint16_t HatId = 0, ShieldId = 0;  ///< as given for this life; 0 = none
    std::uint16_t EventEquiptId = 0;        ///< of the last event piece, which is kept from life to life
    // Whether the place holds an unbroken piece; that piece's object and component, else none.
    bool hasHat = false, hasShield = false, hasEventHat = false;
    Ref<SceneObject> HatObject, ShieldObject, EventEquiptObject;
    Ref<Equipment> HatEquip, ShieldEquip, EventEquip;

    /// Dresses the zombie for a new life, once its own numbers are set. An id of 0, or one without a template, is none.
    void InitEquipment(std::uint16_t hatId, std::uint16_t shieldId, std::uint16_t eventEquipId);

    // These four do nothing for an empty place.
    void BeHit(int damage, EquipType eType);
    /// Breaks the piece; after a shot of the grenade launcher that counts for quests.
    void Remove(EquipType eType);
    /// Puts the event's piece in its place on this kind of zombie, and shows or hides it.
    void ActiveEventEquip(bool value);
    void PlayShieldAnimation(ShieldAnimation anim, float speed);

    static void Describe(ClassList<ZombieEquipment>& it);

private:
    void OnStart() override { FindWearer(); }
    void OnDestroy() override;
    void FindWearer();

    void EquipHat(std::uint16_t id);
    void EquipShield(std::uint16_t id);
    void EquipEventPiece(std::uint16_t id);
    Ref<Equipment> PutOn(std::uint16_t id, Ref<SceneObject> bone);
    void AddBonuses(const Equipment& piece, int sign);

    // A piece has broken.
    void DestroyHat();
    void DestroyShield();
    void DestroyEventHat();

    Ref<Equipment> PieceAt(EquipType eType) const;
    Ref<SceneObject> BoneOfEventPiece(int id) const;
};

}  // namespace game

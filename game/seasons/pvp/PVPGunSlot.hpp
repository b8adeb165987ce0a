#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/seasons/pvp/PvPLoadout.hpp"

namespace game {

class ControlWeaponStats;
class PVPGunItem;

/// A slot of the PvP loadout: its gun with the damage that it does and could do, or the call to choose one.
class PVPGunSlot : public Component {
public:
    int slotID = ShotgunSlot;

    void SetDamInfo();
    /// Opens the shop on the parts of the gun.
    void UpgradeGun_OnClick();

    static void Describe(ClassList<PVPGunSlot>& it);

private:
    Ref<PVPGunItem> gun;
    Ref<ControlWeaponStats> damInfo;
    Ref<SceneObject> upgradeGunObj;
    Ref<SceneObject> addGunObj;  ///< stands in for the others while the slot is empty
};

}  // namespace game

#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/missions/EquipSlots.hpp"

namespace engine {
class Label;
}

namespace game {

class GunPicture;

/// A gun of the PvP loadout, or of the list from which it is chosen.
class PVPGunItem : public Component {
public:
    void Init(int newGunID, int newSlotID);
    /// Takes this gun into its slot.
    void OnClickEquipGun();

    static void Describe(ClassList<PVPGunItem>& it);

private:
    void LoadGunIcon();

    Ref<GunPicture> iconGun;
    Ref<Label> gunName;
    Ref<SceneObject>
        downloadIcon;              ///< on while the device lacks the gun's model, which comes at the latest for a fight
    Ref<SceneObject> checkedIcon;  ///< on for the gun that its slot holds; may be none

    int gunID = EmptySlot;
    int slotID = FirstSlot;
};

}  // namespace game

#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class GunPicture;
class OverHeatUIControl;

/// One of the two slots in the shop's equip dialog. The profile changes only when the dialog closes.
class ControlItemEquiped : public Component {
public:
    int curItemID = -1;      ///< the gun that it shows
    int curIDNeedEquip = 0;  ///< the gun that waits for a slot; 0 for none

    void Refresh();
    /// Takes the waiting gun; the one that it held waits in its place.
    void OnClick();
    void ResetEquip() { SetPic(curItemID); }
    void OnOkEquip();

    static void Describe(ClassList<ControlItemEquiped>& it);

private:
    void SetPic(int id);

    Ref<GunPicture> pic;
    Ref<Label> name;
    int indexEquip = 0;
    Ref<ControlItemEquiped> controlItemEquiped;  ///< the other slot
    Ref<OverHeatUIControl> overHeat;             ///< may be none
};

}  // namespace game

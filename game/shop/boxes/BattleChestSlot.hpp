#pragma once

#include "engine/scene/Component.hpp"
#include "game/shop/boxes/BoxViews.hpp"

namespace game {

/// One slot of the `BattleChestUI` above it.
class BattleChestSlot : public Component {
public:
    /// Shows what the profile holds in that slot.
    void Init(int slot);

    /// An empty slot leads to the shop, a ready box opens, and any other brings up the popup.
    void ChestIcon_OnClick();

    static void Describe(ClassList<BattleChestSlot>& it);

private:
    void OnFrame() override { ShowTimeLeft(); }
    void ShowTimeLeft();

    Ref<Label> ChestName;
    Ref<Sprite> ChestIcon;
    Ref<SceneObject> Slot_Empty, Slot_Unlock, Slot_Locked, Slot_Waiting, Slot_Ready;
    Ref<Label> Slot_Unlock_Time, Slot_Locked_Time, Slot_Waiting_Count;

    int slotId = 0;
    ShownSecond shownSecond;
};

}  // namespace game

#pragma once

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/shop/boxes/BoxViews.hpp"

namespace engine {
class Grid;
}  // namespace engine

namespace game {

class BattleChestUI;
struct LootBoxData;

/// The popup of a slot whose box is not ready: it starts the unlocking, opens the box for gold, or shortens the wait by
/// a video. It closes after each of them.
class BattleChestUnlock : public Component {
public:
    static constexpr int NoSlot = -1;
    /// The slot whose wait the next finished video shortens.
    static inline Static<int> curSlotIdReduceTime{[] { return NoSlot; }};

    /// Does nothing for an empty slot.
    void Show(int slot);
    void Hide() { Object().SetOn(false); }

    void Close_OnClick() { Hide(); }
    void UnlockFree_OnClick();
    void OpenNow_OnClick();
    void ReduceTime_OnClick();

    static void Describe(ClassList<BattleChestUnlock>& it);

private:
    void OnFrame() override { ShowTimeLeft(); }
    void ShowContents(const KLootBox& box);
    void ShowChoices(const LootBoxData& held, const KLootBox& box);
    void ShowTimeLeft();

    Ref<BattleChestUI> bar;
    Ref<Sprite> ChestIcon;
    Ref<Label> Title, GeneralInfo1, GeneralInfo2;
    Ref<SceneObject> Status1;  ///< says that another box is unlocking
    Ref<Label> Status2_Text, Status2_Time;
    Ref<Grid> ButtonList;
    Ref<SceneObject> Button_UnlockFree, Button_ReduceTime;
    Ref<Label> Button_OpenNow_GoldPrice, Button_UnlockFree_UnlockTime, Button_ReduceTime_ReducePercent;

    int slotId = NoSlot;
    ShownSecond shownSecond;
};

}  // namespace game

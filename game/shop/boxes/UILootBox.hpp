#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/shop/LootBoxData.hpp"
#include "game/shop/boxes/BoxViews.hpp"

namespace game {

enum class CrateSlotStatus { Empty, ReadyForUnlock, Locked, WaitingOpen, ReadyForOpen };

/// A small view of a slot on the world map. It only shows: boxes are started and opened by `BattleChestUI`.
class UILootBox : public Component {
public:
    Ref<SceneObject> Black;  ///< darkens it while the popup shows another slot
    Row<KLootBox> box;       ///< the kind of box in the slot; may be none
    CrateSlotStatus status = CrateSlotStatus::Empty;

    /// None is an empty slot.
    void SetLootBox(Row<LootBoxData> lootbox);
    void OnClick();

    static void Describe(ClassList<UILootBox>& it);

private:
    Ref<Label> lbCrateSlot, lbStatus, lbTime;
    Ref<Sprite> BoxIcon;
};

/// The popup that tells of the box in a `UILootBox`.
class UILootBoxDetail : public Component {
public:
    Ref<UILootBox> uiLootBox;  ///< the one that it was opened from

    void SetLootBox(Ref<UILootBox> box);
    void Hide();

    static void Describe(ClassList<UILootBoxDetail>& it);

private:
    Ref<Label> lbBoxName, lbTime, lbNumOfPart;
    Ref<Sprite> BoxIcon;
};

}  // namespace game

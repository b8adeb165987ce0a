#pragma once

#include "engine/scene/Component.hpp"
#include "game/shop/boxes/BoxViews.hpp"

namespace game {

/// The tile that leads to the loot-box shop. It shows the best box, and when the next free one comes.
class LootBoxEntry : public Component {
public:
    /// Shows the first box of a running event, else the last of the ordinary ones.
    void Refresh();
    void LootBox_OnClick();

    static void Describe(ClassList<LootBoxEntry>& it);

private:
    void OnEnable() override { Refresh(); }
    void OnFrame() override;

    Ref<Label> battleChestFreeTimer;
    Ref<Sprite> battleChestIcon, battleChestEffect1, battleChestEffect2;
    ShownSecond shownSecond;
};

}  // namespace game
